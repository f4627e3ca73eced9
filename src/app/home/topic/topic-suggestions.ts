import { failureText } from "../../../common/failure-text";
import { LatestOnly } from "../../../common/latest-only";
import { answeredTopic } from "../../../topics/topic";
import { nextTopicPath } from "../../../topics/topic-paths";
import type { TopicContext } from "./topic-context";
import type { TopicState } from "./topic-state";

/** Suggests a topic to whoever comes without one. */
export class TopicSuggestions {
  readonly #context: TopicContext;
  readonly #loads = new LatestOnly();
  /** A topic has been asked for since the last reset; a failure waits for the learner. */
  #requested = false;
  #lastId: string | undefined;

  constructor(context: TopicContext) {
    this.#context = context;
  }

  /** Leaves the conversation, if there is one, for the choice of topics. */
  startOver(state: Partial<TopicState> = {}): void {
    this.#context.session.get().clearConversation();
    this.#context.moveOn(state);
    this.reset();
  }

  /** Forgets the topic that shows, so that another one is suggested. */
  reset(): void {
    this.#loads.cancel();
    this.#requested = false;
    this.#context.state.patch({ topic: undefined, loading: false, error: "" });
  }

  /** A topic has been chosen, or is being opened. */
  stop(): void {
    this.#loads.cancel();
    this.#requested = true;
  }

  /** Suggests a first topic by itself. */
  proceed(): void {
    const { topic, accepted, loading } = this.#context.state.get();
    if (!topic && !accepted && !loading && !this.#requested) void this.load();
  }

  /** With `replace`, another topic than the one that shows. */
  async load(replace = false): Promise<void> {
    const { state } = this.#context;
    const { loading, topic: shown } = state.get();
    if (loading) return;
    this.#requested = true;
    const { current } = this.#loads.begin();
    state.patch({ loading: true, error: "" });
    const last = this.#lastId ? { id: this.#lastId } : undefined;
    try {
      const topic = answeredTopic(await this.#context.ask(nextTopicPath(replace ? shown : last)));
      if (!current()) return;
      this.#lastId = topic.id;
      state.patch({ topic, loading: false });
    } catch (error) {
      if (!current()) return;
      state.patch({ loading: false, error: failureText(error, "Couldn't prepare a topic. Please try again.") });
    }
  }
}
