import { stopReplay } from "../audio/replay-store";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { patience } from "../common/patience";
import { Store } from "../common/store";
import type { DailyArticleRef } from "../daily/article-records";
import { fetchDailyArticles } from "../daily/article-requests";
import type { DailyLevel } from "../daily/levels";
import { appState, onAppState } from "../platform/app-state";
import { afterMicrophoneQuestion } from "../realtime/session/turns/microphone";
import { uiText } from "../ui/ui-text";
import { loadStory } from "./load-story";
import type { StoryChatProps, StoryLifecycleEvent } from "./story-chat-props";
import { StoryPlayback } from "./story-playback";
import { SEGMENT_PLAN, saveStoryProgress } from "./story-progress";
import { type StoryState, type StoryWork, storyAtFirst } from "./story-state";

/** What learners were writing in their stories when they looked at something else in the app, or at another story. */
const halfWritten = new Map<string, string>();

/** The learner with their story: which one it is, where they left it, and how they leave it now. */
export class StoryListening {
  readonly state: Store<StoryState>;
  readonly playback: StoryPlayback;
  #props: StoryChatProps;
  #open = false;
  readonly #loads = new LatestOnly();
  /** The story that was chosen here. */
  #choice: DailyArticleRef | undefined;
  /** The next story's level: as the learner last chose it, with a story or for all that they hear. */
  #nextLevel: DailyLevel;
  readonly #told = new Set<StoryLifecycleEvent>();

  constructor(props: StoryChatProps) {
    this.#props = props;
    this.#nextLevel = props.level;
    this.state = new Store({ ...storyAtFirst, pickerLevel: props.level });
    this.playback = new StoryPlayback(this.state, {
      props: () => this.#props,
      free: () => this.#open && !this.state.get().work,
      tell: (events) => this.#tell(events),
    });
    this.playback.setRate(props.speed);
  }

  /** Gives back what leaves the story. */
  readonly open = (): (() => void) => {
    this.#open = true;
    const followApp = () => {
      if (appState() === "active") this.#tellOfVisit();
      else void this.playback.pause();
    };
    const stops = [
      this.playback.open(),
      this.state.subscribe(() => this.#tellOfVisit()),
      onAppState(() => afterMicrophoneQuestion(followApp)),
    ];
    void this.load();
    return () => {
      this.#keepReply();
      for (const stop of stops) stop();
      this.#open = false;
      this.#loads.cancel();
    };
  };

  /** Takes what the host gives it now. */
  follow(props: StoryChatProps): void {
    const before = this.#props;
    this.#props = props;
    if (props.level !== before.level) {
      this.#nextLevel = props.level;
      this.lookAt(props.level);
    }
    if (props.speed !== before.speed) this.playback.setRate(props.speed);
    if (props.newChatRequest !== before.newChatRequest) void this.returnToChat(false, true);
  }

  /** Loads the story, at first and whenever that has failed. */
  readonly load = async (): Promise<void> => {
    const current = this.#nextLoad();
    this.state.patch({ error: "" });
    try {
      await this.#takeUp(this.#choice, current);
      if (current()) this.#begin();
    } catch (error) {
      if (current()) this.state.patch({ error: notLoaded(error) });
    }
  };

  readonly showPicker = (pickerOpen: boolean): void => {
    if (this.state.get().work !== "choosing") this.state.patch({ pickerOpen });
  };

  readonly lookAt = (pickerLevel: DailyLevel): void => this.state.patch({ pickerLevel });

  /** Goes over to another story. Should it not load, the learner has the one before again. */
  readonly chooseStory = async (choice: DailyArticleRef): Promise<void> => {
    const { voice, leave } = this.playback;
    const chosen = await this.#work("choosing", notLoaded, async () => {
      await leave();
      stopReplay();
      const { phase } = this.state.get();
      const { sessionId, turns } = voice.state();
      this.#keepReply();
      try {
        await voice.resetConversation().catch(() => {
          throw new Error("Could not save. Try choosing again. / 保存失败，请重新选择。");
        });
        await this.#takeUp(choice, this.#nextLoad());
      } catch (error) {
        voice.restoreConversation(sessionId, turns);
        this.state.patch({ phase });
        throw error;
      }
    });
    if (!chosen) return;
    this.state.patch({ pickerOpen: false });
    this.#begin();
  };

  /** Goes over to the next story of the level. */
  readonly changeStory = async (): Promise<void> => {
    const { voice, leave } = this.playback;
    const notChanged = (error: unknown) => failureText(error, "Could not change the story.");
    const changed = await this.#work("changing", notChanged, async () => {
      void leave();
      const level = this.#nextLevel;
      const { articles } = await fetchDailyArticles(level);
      const next = nextStory(articles, this.state.get().article?.id);
      if (!next) throw new Error("No other story is ready yet.");
      this.#keepReply();
      await voice.resetConversation();
      if (!this.#open) return;
      this.#choice = { id: next.id, level };
      const beginning = { articleId: next.id, level, index: 0, segmentPlan: SEGMENT_PLAN };
      await saveStoryProgress(this.#props, beginning).catch(notKept);
      this.state.patch({ article: undefined, segments: [], index: 0 });
      await this.#takeUp(this.#choice, this.#nextLoad());
    });
    if (changed) this.#begin();
  };

  /** Goes back to the free chat once everything is saved. */
  readonly returnToChat = async (review = false, newChat = false): Promise<void> => {
    const { onReturn } = this.#props;
    const notSaved =
      "Your story conversation has not finished saving. Keep this page open and tap Back to Chat again to retry. No new AI reply will be generated. / 故事对话尚未保存完成，请保持此页面并再次点击返回重试，不会重新生成 AI 回答。";
    if (onReturn) await this.#leave(notSaved, () => onReturn(this.playback.voice.state().sessionId, review, newChat));
  };

  /** Goes back to the article once everything is saved. */
  readonly exitToReader = async (): Promise<void> => {
    const { onExit, interfaceLanguage } = this.#props;
    const notSaved = uiText(
      interfaceLanguage,
      "Your conversation is not saved yet. Tap Back to reading to retry.",
      "对话尚未保存，请再次点返回阅读重试。",
    );
    if (onExit) await this.#leave(notSaved, onExit);
  };

  readonly retryStorySaving = async (): Promise<void> => {
    const { voice, pause } = this.playback;
    await this.#work(
      "retrying",
      () => uiText(this.#props.interfaceLanguage, "Could not save. Please retry.", "保存失败，请重试。"),
      async () => {
        await pause();
        await voice.retrySaving();
      },
    );
  };

  async #leave(notSaved: string, handOver: () => unknown): Promise<void> {
    const { voice, leave } = this.playback;
    await this.#work(
      "leaving",
      () => notSaved,
      async () => {
        const briefly = patience();
        await briefly(leave());
        stopReplay();
        await briefly(voice.flushSaves());
        // The wait may have ended before the saves did.
        if ((await voice.countSaves()) > 0) throw new Error(notSaved);
        if (this.#open) await handOver();
      },
    );
  }

  /** Does one thing at a time for the learner; true when it succeeded. */
  async #work(work: StoryWork, failure: (error: unknown) => string, steps: () => Promise<void>): Promise<boolean> {
    if (!this.#open || this.state.get().work) return false;
    this.state.patch({ work, error: "" });
    try {
      await steps();
      return this.#open;
    } catch (error) {
      this.state.patch({ error: failure(error) });
      return false;
    } finally {
      this.state.patch({ work: undefined });
    }
  }

  #keepReply(): void {
    halfWritten.set(this.playback.voice.state().sessionId, this.state.get().reply);
  }

  /** Nothing is loaded for a learner who has left meanwhile: its player would outlive the screen. */
  #nextLoad(): () => boolean {
    return this.#loads.begin(() => this.#open).current;
  }

  async #takeUp(choice: DailyArticleRef | undefined, current: () => boolean): Promise<void> {
    const { accountId, visitId, level, initialArticleId } = this.#props;
    const wish = choice ?? { id: initialArticleId, level };
    this.state.patch({ phase: "loading" });
    try {
      const story = await loadStory({ accountId, visitId, level: wish.level, articleId: wish.id });
      if (!current()) return;
      await saveStoryProgress(this.#props, story.progress).catch(notKept);
      if (!current()) return;
      this.playback.take(story);
      const reply = halfWritten.get(story.sessionId) ?? "";
      this.state.patch({ reply, typing: reply !== "" });
      this.#choice = choice;
      if (choice) this.#nextLevel = choice.level;
    } catch (error) {
      if (current()) this.state.patch({ phase: "paused" });
      throw error;
    }
  }

  /** The coach comes, and the story begins by itself where that is wanted. */
  #begin(): void {
    const { phase, index, savedAudio } = this.state.get();
    const { voiceEnabled, autoPlay = true } = this.#props;
    if (appState() !== "active") return;
    if (voiceEnabled && !savedAudio) void this.playback.voice.connect();
    if (autoPlay && phase === "paused") void this.playback.play(index);
  }

  #tellOfVisit(): void {
    const { phase, article } = this.state.get();
    if (!article || phase === "loading") return;
    this.#tell(phase === "completed" ? ["content_ready", "controller_completed"] : ["content_ready"]);
  }

  /** Tells the host of a visit what happened in its story. Away from the app nothing else can happen than its end. */
  #tell(events: readonly StoryLifecycleEvent[]): void {
    const { visitId, initialArticleId, onLifecycle } = this.#props;
    if (!visitId || this.state.get().article?.id !== initialArticleId) return;
    for (const event of events) {
      if (this.#told.has(event) || (appState() !== "active" && event !== "narration_interrupted")) continue;
      this.#told.add(event);
      onLifecycle?.(event);
    }
  }
}

/** Without a place on the device the story only begins anew at the next visit. */
const notKept = () => {};

const notLoaded = (error: unknown) => failureText(error, "Could not load a story.");

/** The one after this in the list, from its end to its beginning; nothing when there is no other. */
export function nextStory<Article extends { id: string }>(
  articles: readonly Article[],
  id: string | undefined,
): Article | undefined {
  const next = articles[(articles.findIndex((article) => article.id === id) + 1) % articles.length];
  return next?.id === id ? undefined : next;
}
