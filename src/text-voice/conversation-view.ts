import { type ChatMessage, mergeVoiceMessages } from "../chat/chat-message";
import type { Store } from "../common/store";
import type { ConversationSession, ConversationState } from "../topics/conversation-session";

/** What the learner sees of one conversation, until they leave it. */
export class ConversationView {
  readonly #state: Pick<Store<ConversationSession>, "get" | "patch">;
  #left = false;

  constructor(state: Pick<Store<ConversationSession>, "get" | "patch">) {
    this.#state = state;
  }

  get left(): boolean {
    return this.#left;
  }

  readonly get = (): ConversationState => this.#state.get();

  readonly publish = (change: Partial<ConversationState>): void => {
    if (!this.#left) this.#state.patch(change);
  };

  /** Brings messages up to date, or adds them. */
  readonly show = (...messages: ChatMessage[]): void =>
    this.publish({ messages: mergeVoiceMessages(this.get().messages, messages) });

  readonly hide = (id: string): void =>
    this.publish({ messages: this.get().messages.filter((message) => message.id !== id) });

  leave(): void {
    this.#left = true;
  }
}
