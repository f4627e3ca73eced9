import { apiForAccount, apiNdjsonForAccount } from "../../api/client";
import { failureText } from "../../common/failure-text";
import { submitFreeChatText } from "../../learning/messages/submit-typed-turn";
import { waitForFreeChatReview } from "../../learning/review/preparation-wait";
import { randomUuid } from "../../platform/ids";
import { holdsLearnerText } from "../messages-of-turns";
import type { FreeChatSessionState } from "../session-state";
import type { ChatContext } from "./chat-context";
import type { TypedText } from "./chat-view";
import type { Claim } from "./claim";
import { receiveFreeChatTurn } from "./turn-stream";
import {
  type FreeChatTextPending,
  freeChatTextPending,
  inspectPendingFreeChatText,
  type PendingFreeChatText,
  pendingTextConfirmed,
} from "./typed-text-staging";

/**
 * Sends what the learner types. A text is on the device before it is sent, and stays there until the backend is known to
 * have it; every try of one text goes by one request id, so that it can't arrive twice.
 */
export class TypedTurns {
  readonly #chat: ChatContext;
  readonly #device: FreeChatTextPending;
  /** The last text that didn't get through. */
  #unfinished: TypedText | undefined;
  #preparation: AbortController | undefined;

  constructor(chat: ChatContext) {
    this.#chat = chat;
    this.#device = freeChatTextPending(chat.accountId);
  }

  async send(claim: Claim, text: string, requestId?: string, preserveDraft = false): Promise<void> {
    const chat = this.#chat;
    chat.takeCharge();
    await chat.leaveVoice();
    if (!claim.current()) return;
    const typed = this.#identify(text, requestId, preserveDraft);
    const { entry, existed } = await this.#device.stage({ sessionId: chat.sessionId, ...typed });
    if (!claim.current()) return;
    this.#unfinished = typed;
    const staged = chat.view.get().stagedTexts.filter((other) => other.requestId !== typed.requestId);
    chat.know({ stagedTexts: [...staged, entry], sendingText: typed, preparationPaused: false });
    chat.followLatest();

    if (existed && (await this.#arrivedBefore(claim, entry))) return;
    await this.#submit(claim, typed, entry);
  }

  /** Ends the wait for a review that a typed turn needs. */
  pause(): void {
    this.#preparation?.abort();
  }

  /** Shows the texts that an earlier visit left on the device, and finds out which of them have arrived. */
  async restore(): Promise<void> {
    const chat = this.#chat;
    const claim = chat.claim();
    let staged: PendingFreeChatText[];
    try {
      staged = await this.#device.list(chat.sessionId);
    } catch (error) {
      const screenError = failureText(error, "Pending messages could not be restored.");
      if (claim.current()) chat.know({ screenError });
      return;
    }
    if (!claim.current()) return;
    chat.know({ stagedTexts: staged });
    for (const entry of staged) {
      const known = chat.state;
      try {
        const { state, confirmed } = await this.#inspect(claim, entry);
        // What came meanwhile is newer.
        if (chat.state === known && !claim.take(state)) return;
        if (confirmed) this.#drop(entry);
      } catch {
        // It stays in sight, with its retry.
      }
      if (!claim.current()) return;
    }
  }

  /** A retry keeps the id of its first try, and so does the same text typed again. */
  #identify(text: string, requestId: string | undefined, preserveDraft: boolean): TypedText {
    const earlier = this.#unfinished;
    if (requestId) {
      const preserved = earlier?.requestId === requestId && earlier.preserveDraft;
      return { text, requestId, preserveDraft: preserveDraft || preserved };
    }
    return earlier?.text === text ? earlier : { text, requestId: randomUuid(), preserveDraft };
  }

  async #arrivedBefore(claim: Claim, entry: PendingFreeChatText): Promise<boolean> {
    const { state, confirmed } = await this.#inspect(claim, entry);
    if (!confirmed) return false;
    if (claim.take(state)) {
      this.#drop(entry);
      this.#finish();
    }
    return true;
  }

  #inspect(claim: Claim, entry: PendingFreeChatText) {
    const { sessionId, requestId } = entry;
    const snapshot = () => claim.request("snapshot", { sessionId, requestId });
    return inspectPendingFreeChatText(entry, this.#device, snapshot, claim.current);
  }

  async #submit(claim: Claim, { text, requestId }: TypedText, entry: PendingFreeChatText): Promise<void> {
    const chat = this.#chat;
    this.#preparation = new AbortController();
    const { signal } = this.#preparation;
    const payload = { sessionId: chat.sessionId, requestId, user: text, wholeHistoryReview: true };
    const call = (kind: "turn" | "snapshot", turn: typeof payload) =>
      kind === "turn" ? this.#receive(claim, turn) : claim.request("snapshot", turn);
    const result = await submitFreeChatText(call, payload, {
      signal,
      current: claim.current,
      prepare: () => this.#awaitReview(claim, requestId, signal),
    });
    if (!claim.current()) return;
    chat.know({ replyPreview: "" });

    const { state, ok, cancelled, error } = result;
    if (state) {
      if (!claim.take(state)) return;
      // The answer may have led to another conversation; the text must leave the device all the same.
      if (pendingTextConfirmed(entry, state)) await this.#release(entry);
      if (holdsLearnerText(state, requestId, text)) chat.know({ sendingText: undefined });
    }
    if (ok) this.#finish();
    else if (cancelled) chat.know({ preparationPaused: true });
    else throw error;
  }

  #receive(claim: Claim, turn: object): Promise<FreeChatSessionState> {
    const chat = this.#chat;
    const { accountId } = chat;
    chat.know({ replyPreview: "" });
    const body = { ...turn, expectedAccount: accountId };
    return receiveFreeChatTurn(
      (onEvent) => apiNdjsonForAccount(accountId, "chat2/turn", body, onEvent, "application/x-ndjson"),
      (replyPreview) => chat.know({ replyPreview }),
      claim.current,
    );
  }

  async #awaitReview(claim: Claim, requestId: string, signal: AbortSignal): Promise<void> {
    const chat = this.#chat;
    const question = { sessionId: chat.sessionId, requestId, preparationAttempt: randomUuid() };
    chat.know({ preparingReview: true, typedReviewProgress: undefined });
    try {
      await waitForFreeChatReview(() => apiForAccount(chat.accountId, "chat2/review-context", question), {
        signal,
        current: claim.current,
        progress: (_completed, _total, typedReviewProgress) => chat.know({ typedReviewProgress }),
      });
    } finally {
      chat.know({ preparingReview: false });
    }
  }

  /** What stays on the device although it arrived is found out when the chat opens again. */
  async #release(entry: PendingFreeChatText): Promise<void> {
    await this.#device.acknowledge(entry).catch(() => {});
    this.#drop(entry);
  }

  #drop({ requestId }: PendingFreeChatText): void {
    const { stagedTexts } = this.#chat.view.get();
    this.#chat.know({ stagedTexts: stagedTexts.filter((entry) => entry.requestId !== requestId) });
  }

  #finish(): void {
    this.#unfinished = undefined;
    this.#chat.know({ sendingText: undefined });
  }
}
