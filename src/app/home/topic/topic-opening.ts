import { failureText } from "../../../common/failure-text";
import { LatestOnly } from "../../../common/latest-only";
import { filled, listOf, record, text } from "../../../common/read-json";
import type { DailyArticleRef } from "../../../daily/article-records";
import { showAlert } from "../../../platform/alerts";
import type { ConversationSession, LiveEngine } from "../../../topics/conversation-session";
import { openSelectedTopic } from "../../../topics/open-selected-topic";
import { answeredTopic, type Topic } from "../../../topics/topic";
import { coachTabs } from "../header/coach-tab";
import type { TopicContext } from "./topic-context";
import { type TopicState, textOnly } from "./topic-state";
import type { TopicSuggestions } from "./topic-suggestions";

type Subject = Pick<TopicState, "topic" | "article" | "parent">;

/** What leads to a topic, if not the learner's choice among the topics. */
type Occasion = Pick<Subject, "article" | "parent"> & {
  /** Begins anew, although a conversation on the topic may be under way. */
  restart?: boolean;
};

/** Opens a conversation on a topic, or takes up an earlier one; the learner can go elsewhere meanwhile. */
export class TopicOpening {
  readonly #context: TopicContext;
  readonly #suggestions: TopicSuggestions;
  readonly #openings = new LatestOnly();

  constructor(context: TopicContext, suggestions: TopicSuggestions) {
    this.#context = context;
    this.#suggestions = suggestions;
  }

  /** Fails with what the learner reads, which shows on the suggested topic, too. */
  readonly open = (topicId: string, { article, parent, restart = false }: Occasion = {}): Promise<void> =>
    this.#begin(async (current, present) => {
      const { ports, session } = this.#context;
      const inWriting = textOnly({ parent });
      const begin = (carrier: () => ConversationSession) => (id: string, resumeSessionId?: string) =>
        carrier().start({ restart: resumeSessionId === undefined, resumeSessionId, topicId: id });
      await openSelectedTopic(topicId, {
        current,
        restart,
        textOnly: inWriting,
        // Until the topic is presented, the engine of the conversation before it is in charge.
        preparePrevious: async () => {
          const before = session.get();
          // What hasn't arrived yet stays with its topic: nobody can press "Retry" in another one.
          const staysThere = !restart || before.waitingForRetry;
          await (staysThere ? before.park() : before.prepareReview(false));
          if (!inWriting) await this.#context.engineKnown();
        },
        loadTopic: (id) => this.#load(id),
        currentConversation: (id) => this.#underWay(id, inWriting),
        clearPrevious: () => session.get().clearConversation(),
        present: (topic) => present({ topic, article, parent }),
        start: begin(session.get),
        startText: begin(ports.engines.text.session.get),
      });
    });

  /** Goes on with a conversation from the history. */
  readonly resume = (sessionId: string, topicId?: string): Promise<void> =>
    this.#continue(topicId, () => this.#context.session.get().resume(sessionId), sessionId);

  /** Talks about a topic from the history once more. */
  readonly relearn = (topicId: string): Promise<void> =>
    this.#continue(topicId, () => this.#context.session.get().start({ restart: true, topicId }));

  /** Begins the same topic once more. The conversation so far stays if that fails. */
  readonly restart = (topicId: string, article?: DailyArticleRef): Promise<void> =>
    this.open(topicId, { article, restart: true }).catch((error) =>
      showAlert("Couldn't start a new conversation", failureText(error, "Please try again.")),
    );

  /** The learner has turned to something else before the conversation came: it doesn't take them away from that. */
  readonly giveUp = (): void => {
    if (this.#context.state.get().opening) this.cancel();
  };

  cancel(): void {
    this.#openings.cancel();
    this.#context.state.patch({ opening: false, loading: false });
  }

  /** A topic that is gone doesn't keep the learner from its conversation. */
  #continue(topicId: string | undefined, carryOn: () => Promise<void>, sessionId?: string): Promise<void> {
    return this.#begin(async (current, present) => {
      await this.#context.session.get().park();
      await this.#context.engineKnown();
      if (sessionId && this.#writes(false)) await this.#context.ports.engines.voice.deliver(sessionId);
      const topic = topicId ? await this.#load(topicId).catch(() => undefined) : undefined;
      if (!current()) return;
      present({ topic });
      await carryOn();
    }).catch(() => {});
  }

  /** What fails before the new conversation is presented leaves the one before it as it was. */
  async #begin(open: (current: () => boolean, present: (subject: Subject) => void) => Promise<void>): Promise<void> {
    const { state, ports } = this.#context;
    if (state.get().opening) return;
    const { current } = this.#openings.begin();
    let presented = false;
    const present = ({ topic, article, parent }: Subject) => {
      presented = true;
      this.#context.moveOn({ topic, article, parent, accepted: true, opening: false });
      ports.navigator.show({ tab: coachTabs.topics, backTab: coachTabs.daily });
    };
    this.#suggestions.stop();
    state.patch({ opening: true, loading: true, error: "" });
    try {
      await open(current, present);
    } catch (error) {
      if (!current()) return;
      state.patch({ error: failureText(error, "Couldn't start this discussion.") });
      if (presented) state.patch({ accepted: false, parent: undefined });
      throw error;
    } finally {
      if (current()) state.patch({ opening: false, loading: false });
    }
  }

  async #load(topicId: string): Promise<Topic> {
    return answeredTopic(await this.#context.ask(`topics/${encodeURIComponent(topicId)}`));
  }

  /**
   * The conversation on a topic in which something was said last, also if the backend doesn't know that yet. What is written
   * there would come before words that still wait: if they can't be sent now, there is none to go on with.
   */
  async #underWay(topicId: string, inWriting: boolean): Promise<UnderWay | undefined> {
    const { voice } = this.#context.ports.engines;
    // What arrives from now on is in the backend's answer.
    const unsaved = await voice.unsaved();
    const last = await this.#lastOn(topicId, unsaved);
    const waits = last && unsaved.some(({ id }) => id === last.id);
    if (waits && this.#writes(inWriting) && !(await voice.deliver(last.id))) return undefined;
    return last;
  }

  async #lastOn(topicId: string, unsaved: Unsaved): Promise<UnderWay | undefined> {
    const answer = await this.#context.ask(`conversations/current?topicId=${encodeURIComponent(topicId)}`);
    const known = underWay(answer.conversation);
    for (const { id, saidAt } of unsaved) {
      if (known && (id === known.id || saidAt < known.saidAt)) break;
      const found = underWay(await this.#context.ask(`conversations/${id}`).catch(() => undefined));
      if (found?.topicId === topicId) return found;
    }
    return known;
  }

  /** The backend has each turn of the next conversation at once, and not only once a live voice has saved it. */
  #writes(inWriting: boolean): boolean {
    return inWriting || this.#context.state.get().pipeline !== "realtime";
  }
}

type Unsaved = Awaited<ReturnType<LiveEngine["unsaved"]>>;

type UnderWay = { id: string; topicId?: string; saidAt: string };

function underWay(conversation: unknown): UnderWay | undefined {
  const { id, topicId, messages } = record(conversation) ?? {};
  const last = listOf(record)(messages)?.at(-1);
  const known = filled(id);
  return known === undefined
    ? undefined
    : { id: known, topicId: text()(topicId), saidAt: text()(last?.createdAt) ?? "" };
}
