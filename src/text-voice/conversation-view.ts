import { type ChatMessage, mergeVoiceMessages } from "../chat/chat-message";
import type { Store } from "../common/store";
import type { Preferences } from "../settings/preferences";
import type { ConversationSession, ConversationState } from "../topics/conversation-session";

/** What the learner sees of one conversation. What comes while they are in another one shows if they return. */
export class ConversationView {
  readonly #state: Pick<Store<ConversationSession>, "get" | "patch">;
  /** What there is to see, once the learner has left. */
  #unseen: ConversationState | undefined;

  constructor(state: Pick<Store<ConversationSession>, "get" | "patch">) {
    this.#state = state;
  }

  get left(): boolean {
    return this.#unseen !== undefined;
  }

  readonly get = (): ConversationState => this.#unseen ?? this.#state.get();

  readonly publish = (change: Partial<ConversationState>): void => {
    if (this.#unseen) this.#unseen = { ...this.#unseen, ...change };
    else this.#state.patch(change);
  };

  /** They hold in every conversation. */
  takePreferences(updatedPreferences: Preferences): void {
    this.#state.patch({ updatedPreferences });
  }

  /** Brings messages up to date, or adds them. */
  readonly show = (...messages: ChatMessage[]): void =>
    this.publish({ messages: mergeVoiceMessages(this.get().messages, messages) });

  readonly hide = (id: string): void =>
    this.publish({ messages: this.get().messages.filter((message) => message.id !== id) });

  leave(): void {
    this.#unseen ??= this.#state.get();
  }

  comeBack(): void {
    if (!this.#unseen) return;
    // These belong to no single conversation, and may have changed meanwhile.
    const { voiceInputEnabled, updatedPreferences, reviewRequested, ...own } = this.#unseen;
    this.#unseen = undefined;
    this.#state.patch(own);
  }
}
