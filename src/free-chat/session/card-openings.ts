/*
 * Turns a card opening found in the state into a select step. A request waits, without being used
 * up, until the chat is quiet and shown, voice is idle or ready, and its card is visible.
 */
import { act } from "./card-actions";
import type { ChatContext } from "./chat-context";
import type { FreeChatView } from "./chat-view";

/** Opens the card that the learner asked for, once for each time they ask. */
export class CardOpenings {
  readonly #chat: ChatContext;
  readonly #opened = new Set<string>();

  constructor(chat: ChatContext) {
    this.#chat = chat;
    const { cardOpening } = chat.state;
    // A request already there at the start counts as opened, so only a new id selects.
    if (cardOpening) this.#opened.add(cardOpening.requestId);
  }

  proceed({ state, voice, quiet, visibleOffers }: FreeChatView): void {
    const chat = this.#chat;
    const { cardOpening, child, closed } = state;
    const settled = voice.status === "idle" || voice.status === "ready";
    if (!cardOpening || !quiet || !settled || child || closed || !chat.isShown) return;
    const offer = visibleOffers.find(({ id }) => id === cardOpening.cardId);
    if (!offer || this.#opened.has(cardOpening.requestId)) return;
    // Marked before the step runs, so a view change meanwhile can't start it twice.
    this.#opened.add(cardOpening.requestId);
    void chat.work((claim) => act(chat, claim, "select", { offer }));
  }
}
