/*
 * Moves a story through its phases: `play` prepares the sound and starts a part, positions
 * reported by the narrator end it at a checkpoint, and the talk's action, the learner or the
 * countdown then starts the next part or finishes the story. Starting and stopping both go through
 * `#rest`, which cancels the run in progress, so an async step that resumes late finds `current()`
 * false and leaves the state alone. The phase lives in the store shared with the talk, while the
 * time window of the sounding part is kept here, and status updates without a window are ignored.
 * `take` has to supply a story before `play` does anything.
 */
import { playbackAudioMode } from "../audio/open-audio-session";
import { stopReplay } from "../audio/replay-store";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";
import { type ArticleWord, activeWordIndex } from "../daily/article-words";
import type { AudioPlayerStatus } from "../platform/audio-player-type";
import { setAudioMode } from "../platform/audio-session";
import type { StoryAction } from "../realtime/protocol/turn-client-types";
import { type LiveVoice, openVoice } from "../realtime/session/open-voice";
import { Story, type StoryRealtimeOptions } from "../realtime/session/story/story";
import type { LoadedStory } from "./load-story";
import { prepareStoryAudio } from "./story-audio-route";
import type { StoryChatProps } from "./story-chat-props";
import { StoryNarrator, storyPlaybackStart } from "./story-narrator";
import { createStoryPlaybackObservations, type NarrationEvent } from "./story-observations";
import { SEGMENT_PLAN, type StoryListeningProgress, saveStoryProgress } from "./story-progress";
import { isDiscussionBreak, isLastPart, isTalkTime, type StoryState, voiceBusy } from "./story-state";
import { StoryTalk } from "./story-talk";

/**
 * Asked at the moment of use rather than copied, so a changed setting or a learner who has turned
 * elsewhere counts at the next call.
 */
type PlaybackPorts = {
  props(): StoryChatProps;
  /** The screen is there, and the learner does nothing else with it. */
  free(): boolean;
  /**
   * Also gets empty lists, since the observations return one whenever they found nothing new.
   */
  tell(events: readonly NarrationEvent[]): void;
};

/** Tells a story part by part, and stops after each for the coach and the learner to talk about it. */
export class StoryPlayback {
  readonly voice: LiveVoice<StoryRealtimeOptions, Story["operations"]>;
  readonly talk: StoryTalk;
  readonly soundingWord = new Store<ArticleWord | undefined>(undefined);
  readonly #state: Store<StoryState>;
  readonly #ports: PlaybackPorts;
  readonly #narrator = new StoryNarrator((status) => this.#follow(status));
  readonly #plays = new LatestOnly();
  /**
   * Replaced as a whole by `take`, because one set of observations raises each event only once.
   */
  #observations = createStoryPlaybackObservations([]);
  /** What plays now, in seconds of the narration. */
  #window: { start: number; end: number; started: boolean; voice: boolean } | undefined;
  /**
   * Set only by an introduction that wasn't cut off, so a first part stopped during it is
   * introduced again.
   */
  #introduced = false;

  /**
   * The state and the ports are stored first because `#voiceOptions` reads both, and the talk
   * needs the voice to be there already.
   */
  constructor(state: Store<StoryState>, ports: PlaybackPorts) {
    this.#state = state;
    this.#ports = ports;
    this.voice = openVoice(Story, this.#voiceOptions());
    this.talk = new StoryTalk(state, {
      voice: this.voice,
      pauseSeconds: () => ports.props().pauseSeconds,
      goOn: () => this.handleAction("advance"),
      pause: () => void this.pause(),
    });
  }

  /** Returns the function that ends it. */
  open(): () => void {
    this.voice.open();
    const endTalk = this.talk.open();
    return () => {
      // Comes before `endTalk`: it disarms the story while the talk still listens to the store,
      // and that is what stops a running countdown.
      this.#rest();
      endTalk();
      this.#narrator.close();
      this.voice.close();
    };
  }

  /** Takes up a story where the learner left it. */
  take(story: LoadedStory): void {
    const { article, segments, sound, sessionId, turns, index, completed } = story;
    this.voice.restoreConversation(sessionId, turns);
    this.#observations = createStoryPlaybackObservations(segments);
    this.#narrator.open(sound);
    this.#introduced = false;
    // A finished story stays `completed`, which lets it be talked about and makes `listen` begin
    // again at part 0.
    const phase = completed ? "completed" : "paused";
    this.#show({ article, segments, index, heard: false, onlyListens: false, phase });
  }

  setRate(rate: number): void {
    this.#narrator.setRate(rate);
  }

  /** Plays a part from its beginning. */
  readonly play = async (index: number): Promise<void> => {
    const { article, segments, savedAudio } = this.#state.get();
    const segment = segments[index];
    if (!this.#ports.free() || !article || !segment) return;
    this.#rest();
    this.voice.stopTalk(true);
    stopReplay();
    this.#show({ index, heard: false, phase: "starting", error: "" });
    // Begun after `#rest`, which would otherwise cancel this very run. `current()` is asked again
    // after the waits below, because the learner may have paused or chosen another part meanwhile.
    const { current } = this.#plays.begin();
    try {
      this.voice.setStoryListening(true);
      const route = await prepareStoryAudio({
        voice: this.#ports.props().voiceEnabled && !savedAudio,
        current,
        prepareVoice: () => this.#prepareVoice(index, current),
        stopVoice: () => this.voice.disconnect(),
        prepareStoredAudio: () => setAudioMode(playbackAudioMode(false)),
      });
      if (!route) return;
      if (!route.voice) this.#goOnWithoutCoach();
      await this.#narrator.announce(current);
      if (!current()) return;
      const start = storyPlaybackStart(segment.start);
      await this.#narrator.seekTo(start);
      if (!current()) return;
      // The window opens after the seek and before the sound, so positions from the preparation
      // don't count and the first ones of the part do. A part from 25 to 50 gets the window 24.88
      // to 50, with the lead-in.
      this.#ports.tell(this.#observations.begin(index, start));
      this.#window = { start, end: segment.end, started: false, voice: route.voice };
      this.#showNarration(segment.text, index);
      this.#state.patch({ phase: "listening" });
      this.#narrator.play();
      // A place that isn't kept is only a part to hear again.
      this.#saveProgress({}).catch(() => {});
    } catch (error) {
      // A run that was cancelled fails silently, as the state now belongs to whatever replaced it.
      if (current()) this.#fail(failureText(error, "Could not play this part."));
    }
  };

  /** The learner wants to hear the part in hand from its beginning, or a finished story once more. */
  readonly listen = (): void => {
    const { phase, index } = this.#state.get();
    this.voice.goOn();
    void this.play(phase === "completed" ? 0 : index);
  };

  /** Resolves when the phone's sound is free. */
  readonly pause = (): Promise<void> => {
    this.#rest();
    const { phase } = this.#state.get();
    // A story that still loads has nothing to pause, and a finished one must stay `completed`.
    if (phase !== "loading" && phase !== "completed") this.#state.patch({ phase: "paused" });
    return this.voice.disconnect();
  };

  /** Pauses for a learner who turns to something else. */
  readonly leave = (): Promise<void> => {
    this.voice.leaveConversation();
    return this.pause();
  };

  /** Stops within a part, so that the learner can say something. */
  readonly discuss = async (): Promise<void> => {
    if (!this.#ports.free()) return;
    this.#rest();
    // `heard` is left alone: in the middle of a part it is still false, so `continueStory` plays
    // that part again instead of the next.
    this.#state.patch({ phase: "checkpoint", savedAudio: false, error: "" });
    const { current } = this.#plays.begin();
    try {
      await this.voice.prepareStoryDiscussion();
    } catch (error) {
      if (current()) this.#state.patch({ error: failureText(error, "Could not prepare discussion.") });
    }
  };

  /** Does what came out of the talk about a part. */
  readonly handleAction = (action: StoryAction): void => {
    const { index, heard } = this.#state.get();
    // An answer may still come after the learner has paused the story or left it.
    if (!this.#ports.free() || !isTalkTime(this.#state.get()) || action === "wait") return;
    // At index 3 of four parts, "advance" finishes the story, while "stop" finishes it only if the
    // part was heard to its end and otherwise pauses.
    const over = isLastPart(this.#state.get()) && (action === "advance" || (heard && action === "stop"));
    if (action === "replay") void this.play(index);
    else if (over) void this.finishStory();
    else if (action === "pause" || action === "stop") void this.pause();
    else void this.play(index + 1);
  };

  /** Goes on; a part that was cut short is heard again, so that nothing of the story is lost. */
  readonly continueStory = (): void => {
    const { phase, heard } = this.#state.get();
    const voice = this.voice.state();
    if (phase !== "checkpoint" || voiceBusy(this.#state.get(), voice)) return;
    // Past the check above the voice can only be ready, idle or in error; in the last two cases
    // the next part plays without the coach.
    if (voice.status !== "ready") this.#goOnWithoutCoach();
    this.voice.goOn();
    this.handleAction(heard ? "advance" : "replay");
  };

  readonly finishStory = async (): Promise<void> => {
    if (!this.#ports.free()) return;
    // Sets the phase to `paused` before it returns its promise, so `completed` has to be written
    // after it.
    void this.pause();
    this.#state.patch({ phase: "completed" });
    await this.#saveProgress({ completed: true }).catch(() =>
      this.#state.patch({
        error: "The story is finished, but its progress could not be saved. / 故事已听完，但完成进度暂未保存。",
      }),
    );
  };

  async #prepareVoice(index: number, current: () => boolean): Promise<void> {
    await this.voice.prepareStoryPlayback();
    // The introduction belongs to the first part alone, and is skipped when that part is heard
    // again.
    if (index > 0 || this.#introduced || !current()) return;
    this.#state.patch({ phase: "introducing" });
    await this.voice.introduceStory();
    if (current()) this.#introduced = true;
  }

  /** A part that is taken up again needn't stand there twice. */
  #showNarration(text: string, index: number): void {
    // Only the last turn is compared: once something was said after the narration, the text is
    // shown again below it.
    if (this.voice.state().turns.at(-1)?.narrationPart !== index) this.voice.showNarration(text, index);
  }

  #follow(status: AudioPlayerStatus): void {
    const playing = this.#window;
    // A sound that fails while no window is open isn't lost: the narrator remembers it and loads
    // it anew before the next part.
    if (!playing) return;
    const { currentTime: position, didJustFinish } = status;
    // Has to come before `#endPart`, whose `#rest` calls `interrupt`: a part that reached its end
    // would otherwise be reported as interrupted.
    this.#ports.tell(this.#observations.observe({ ...status, position }));
    // With a start of 24.88, a position of 24.8 counts as begun and 24.5 doesn't.
    if (status.playing && position >= playing.start - 0.1) playing.started = true;
    // An error goes before an end in the same status, so a broken part isn't marked as heard.
    if (status.error !== undefined) this.#fail("Could not play this part.");
    else if (status.interrupted) void this.pause();
    else if (didJustFinish || (playing.started && position >= playing.end)) this.#endPart(playing);
    else if (playing.started) this.soundingWord.set(this.#wordAt(position));
  }

  #wordAt(position: number): ArticleWord | undefined {
    const { words = [] } = this.#state.get().article ?? {};
    return words[activeWordIndex(words, position)];
  }

  /**
   * Takes the window as an argument because `#rest` clears the field.
   */
  #endPart({ voice }: { voice: boolean }): void {
    const { segments, index } = this.#state.get();
    this.#rest();
    this.#state.patch({ phase: "checkpoint", heard: true });
    this.voice.setStoryListening(false);
    this.voice
      .recordNarration(segments[index]?.text ?? "")
      .catch(() => this.#state.patch({ error: "Story played, but history could not be saved." }));
    // The coach is called only if the part was played with the voice, the setting is still on and
    // the voice hasn't become idle or failed meanwhile.
    const { status } = this.voice.state();
    if (voice && this.#ports.props().voiceEnabled && status !== "idle" && status !== "error") {
      void this.voice.connect(true);
    } else {
      this.#goOnWithoutCoach();
    }
  }

  /** The story plays without the coach until the learner wants to talk. */
  #goOnWithoutCoach(): void {
    // With the voice switched off this writes false, as there is no coach to bring back. Once
    // true, it keeps `play` from trying the voice until `discuss` or `connectToDiscuss` clears it.
    this.#state.patch({ savedAudio: this.#ports.props().voiceEnabled });
  }

  #fail(error: string): void {
    this.#rest();
    this.voice.setStoryListening(false);
    this.#state.patch({ phase: "paused", error });
  }

  /** Silences the story and whatever was about to play. */
  #rest(): void {
    // The phase is left to the caller. A second call in a row reports nothing, since `interrupt`
    // has no window left.
    this.talk.cancelAutoContinue();
    this.#plays.cancel();
    this.#ports.tell(this.#observations.interrupt());
    this.#window = undefined;
    this.soundingWord.set(undefined);
    this.#narrator.rest();
  }

  /** Everybody is told of the story and its part at the same time. */
  #show(change: Partial<StoryState>): void {
    // The store is changed first because `#voiceOptions` reads the story and the part from it.
    this.#state.patch(change);
    this.voice.follow(this.#voiceOptions());
  }

  /**
   * The values are a snapshot that `#show` renews, whereas the callbacks read the store when they
   * are called.
   */
  #voiceOptions(): StoryRealtimeOptions {
    const { article, index } = this.#state.get();
    return {
      accountId: this.#ports.props().accountId,
      itemId: article?.id ?? "",
      maxVoiceSeconds: 60,
      segmentIndex: index,
      style: "contextual",
      discussionBreak: isDiscussionBreak(this.#state.get()),
      lastPart: isLastPart(this.#state.get()),
      // With ten parts, the stop after index 2 waits for the learner, while the one after index 3
      // arms the countdown. An answer that comes outside a checkpoint arms nothing.
      onCheckpoint: () => {
        const story = this.#state.get();
        if (story.phase === "checkpoint") this.#state.patch({ armed: !isDiscussionBreak(story) });
      },
      onAction: this.handleAction,
      onTalkWanted: (wanted) => this.#state.patch({ onlyListens: !wanted }),
    };
  }

  /**
   * The record is written whole, so starting a finished story again also removes its `completed`
   * mark.
   */
  async #saveProgress(change: Partial<StoryListeningProgress>): Promise<void> {
    const { article, index } = this.#state.get();
    const { sessionId } = this.voice.state();
    if (!article) return;
    const place = { articleId: article.id, level: article.level, sessionId, index, segmentPlan: SEGMENT_PLAN };
    await saveStoryProgress(this.#ports.props(), { ...place, ...change });
  }
}
