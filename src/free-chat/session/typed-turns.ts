import { apiForAccount, apiNdjsonForAccount } from "../../api/client";
import { type PendingText, type TypedTextStaging, typedAt } from "../../chat/typed-text-staging";
import { isRefusal } from "../../common/failed-delivery";
import { failureText } from "../../common/failure-text";
import type { FreeChatSessionState } from "../../learning/free-chat-state";
import { submitFreeChatText } from "../../learning/messages/submit-typed-turn";
import { learnerId, replyId } from "../../learning/messages/turn-ids";
import { waitForFreeChatReview } from "../../learning/review/preparation-wait";
import { randomUuid } from "../../platform/ids";
import { TakeMark } from "../../realtime/session/saving/take-mark";
import { sayAgain } from "../../realtime/session/turns/take-notices";
import type { ChatContext } from "./chat-context";
import type { FreeChatView } from "./chat-view";
import { freeChatTextPending, inspectPendingFreeChatText, pendingTextConfirmed } from "./pending-texts";
import { receiveFreeChatTurn } from "./turn-stream";
import type { Claim } from "./view-gate";

/**
 * Sends what the learner types. A text is on the device before it is sent, and stays there until the backend is known to
 * have it; every try of one text goes by one request id, so that it can't arrive twice.
 */
export class TypedTurns {
  readonly #chat: ChatContext;
  readonly #device: TypedTextStaging;
  #preparation: AbortController | undefined;

  constructor(chat: ChatContext) {
    this.#chat = chat;
    this.#device = freeChatTextPending(chat.accountId);
  }

  async send(claim: Claim, text: string, requestId?: string, preserveDraft = false): Promise<void> {
    const chat = this.#chat;
    chat.takeCharge();
    const typed = { text, requestId: requestId ?? this.#waitingRequest(text) ?? randomUuid(), preserveDraft };
    const { draft, stagedTexts } = chat.view.get();
    if (draft.trim() === text && !preserveDraft) chat.know({ draftRequestId: typed.requestId });
    // A text that was first sent in an earlier conversation goes there again: the backend knows it there, and carries
    // it over into the newest one.
    const { sessionId } = stagedTexts.find((entry) => entry.requestId === typed.requestId) ?? chat;
    const { entry, existed } = await this.#device.stage({ sessionId, ...typed });
    if (!claim.current()) return;
    this.#show(entry);
    // The learner may have read only now that a spoken sentence was lost: that line stays until this text has arrived.
    const toldOfLoss = chat.view.get().voice.error.includes(sayAgain());
    if (!toldOfLoss) chat.voice.goOn();
    chat.know({ sendingText: typed, preparationPaused: false });
    chat.followLatest();
    await chat.leaveVoice();
    if (!claim.current()) return;

    if (!existed || !(await this.#arrivedBefore(claim, entry))) await this.#submit(claim, entry);
    if (toldOfLoss && claim.current() && !chat.view.get().screenError) chat.voice.goOn();
  }

  /** “Keep chatting for now”: ends the wait for the speaking review that the learner asked for in writing. */
  pause(): void {
    this.#preparation?.abort();
  }

  /** Gives up a text that didn't arrive. */
  discard(requestId: string): void {
    const { stagedTexts, sendingText } = this.#chat.view.get();
    const entry = stagedTexts.find((staged) => staged.requestId === requestId);
    if (sendingText?.requestId === requestId) this.#chat.know({ sendingText: undefined });
    if (entry) void this.#release(entry);
  }

  /** After each change of the chat: forgets the texts that the backend has, and clears the field of an answered one. */
  proceed({ working, storedIds, stagedTexts, sendingText, draftRequestId, failedRequestId }: FreeChatView): void {
    // While a text is being sent, `#submit` sees to it.
    if (working) return;
    const arrived = ({ requestId }: { requestId: string }) => storedIds.has(learnerId(requestId));
    for (const entry of stagedTexts.filter(arrived)) void this.#release(entry);
    if (sendingText && arrived(sendingText)) this.#chat.know({ sendingText: undefined });
    for (const requestId of [draftRequestId, failedRequestId]) {
      if (requestId && storedIds.has(replyId(requestId))) this.#finish(requestId);
    }
  }

  /** Shows the texts that earlier visits left on the device, and finds out which of them have arrived. */
  async restore(): Promise<void> {
    const chat = this.#chat;
    try {
      const here = await this.#device.list(chat.sessionId);
      this.#show(...here);
      for (const entry of here) if (await this.#hasArrived(entry)) this.#drop(entry);
      // Most texts of earlier conversations have arrived there: the learner sees only those that haven't.
      const elsewhere = await this.#device.listElsewhere(chat.sessionId);
      for (const entry of elsewhere) if (!(await this.#hasArrived(entry))) this.#show(entry);
    } catch (error) {
      const screenError = failureText(error, "Pending messages could not be restored.");
      if (chat.isShown) chat.know({ screenError });
    }
  }

  /** The request under which this very text still waits to arrive or, if it is the last message, for its answer. */
  #waitingRequest(text: string): string | null | undefined {
    const { sessionId, view } = this.#chat;
    const { draft, draftRequestId, stagedTexts, displayMessages } = view.get();
    if (draftRequestId && draft.trim() === text) return draftRequestId;
    const staged = stagedTexts.find((entry) => entry.text === text && entry.sessionId === sessionId);
    const last = displayMessages.findLast(({ role }) => role === "user");
    return staged?.requestId ?? (last?.content === text ? last.unansweredRequestId : undefined);
  }

  async #hasArrived(entry: PendingText): Promise<boolean> {
    const chat = this.#chat;
    const claim = chat.claim();
    const known = chat.state;
    try {
      const { state, confirmed } = await this.#inspect(claim, entry);
      // If the chat has changed meanwhile, or the learner has begun something, this answer is out of date.
      if (chat.state === known && !chat.view.get().working) this.#take(claim, entry, state);
      return confirmed;
    } catch {
      // The text stays on the screen, with “Retry”.
      return false;
    }
  }

  async #arrivedBefore(claim: Claim, entry: PendingText): Promise<boolean> {
    const { state, confirmed } = await this.#inspect(claim, entry);
    if (!confirmed) return false;
    if (this.#take(claim, entry, state)) {
      this.#drop(entry);
      this.#finish(entry.requestId);
    }
    return true;
  }

  #inspect(claim: Claim, entry: PendingText) {
    const { sessionId, requestId } = entry;
    const snapshot = () => claim.request("snapshot", { sessionId, requestId });
    return inspectPendingFreeChatText(entry, this.#device, snapshot, claim.current);
  }

  /** Shows the conversation that came back for a text, unless it is an earlier one. False when it comes too late. */
  #take(claim: Claim, { sessionId }: PendingText, state: FreeChatSessionState): boolean {
    const isHere = [sessionId, state.sessionId].includes(this.#chat.sessionId);
    return isHere ? claim.take(state) : claim.current();
  }

  async #submit(claim: Claim, entry: PendingText): Promise<void> {
    const chat = this.#chat;
    this.#preparation = new AbortController();
    const { signal } = this.#preparation;
    const { sessionId, requestId, text } = entry;
    const payload = { sessionId, requestId, user: text, wholeHistoryReview: true };
    // On a new day, another conversation takes the text, and is then the one to ask about its review.
    let holder = sessionId;
    const call = async (kind: "turn" | "snapshot", turn: typeof payload) => {
      const answer = await (kind === "turn" ? this.#receive(claim, turn) : claim.request("snapshot", turn));
      holder = answer.sessionId;
      return answer;
    };
    const result = await submitFreeChatText(call, payload, {
      signal,
      current: claim.current,
      prepare: () => this.#awaitReview(claim, { sessionId: holder, requestId }, signal),
    });
    chat.know({ replyPreview: "" });
    if (!claim.current()) return;

    const { state, ok, cancelled, error } = result;
    if (ok) new TakeMark(chat.accountId, chat.sessionId).answered();
    // Noted before the answer is shown: if that is a new conversation, these notes go along.
    if (cancelled) chat.know({ preparationPaused: true });
    else if (error) chat.fail(error, requestId);
    if (state) {
      // The backend took the text into a newer conversation than it was written for: the chat goes there.
      const carriedOver = state.sessionId !== sessionId;
      if (!(carriedOver ? claim.take(state) : this.#take(claim, entry, state))) return;
    }
    // The answer may have led to another conversation; the text must leave the device all the same.
    if (ok || (state && pendingTextConfirmed(entry, state))) await this.#release(entry);
    else if (isRefusal(error)) await this.#handBack(entry);
    if (ok || cancelled) this.#finish(requestId);
  }

  /** A text that the backend has refused returns to the field, unless the learner is writing another one there. */
  async #handBack(entry: PendingText): Promise<void> {
    const chat = this.#chat;
    const { draft } = chat.view.get();
    if (!entry.preserveDraft) {
      if (draft.trim() && draft.trim() !== entry.text) return;
      chat.know({ draft: entry.text, draftRequestId: undefined, keyboardMode: true });
    }
    chat.know({ sendingText: undefined });
    await this.#release(entry);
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

  async #awaitReview(claim: Claim, turn: { sessionId: string; requestId: string }, signal: AbortSignal): Promise<void> {
    const chat = this.#chat;
    const question = { ...turn, preparationAttempt: randomUuid() };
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

  /** If the device can't forget a text that has arrived, `restore` finds that out when the chat opens again. */
  async #release(entry: PendingText): Promise<void> {
    this.#drop(entry);
    await this.#device.acknowledge(entry).catch(() => {});
  }

  #show(...entries: PendingText[]): void {
    const ids = entries.map(({ requestId }) => requestId);
    const others = this.#chat.view.get().stagedTexts.filter(({ requestId }) => !ids.includes(requestId));
    this.#chat.know({ stagedTexts: [...others, ...entries].sort((a, b) => typedAt(a) - typedAt(b)) });
  }

  #drop({ requestId }: PendingText): void {
    const { stagedTexts } = this.#chat.view.get();
    this.#chat.know({ stagedTexts: stagedTexts.filter((entry) => entry.requestId !== requestId) });
  }

  /** Nothing is left to do for a text: it leaves the field, and the error that it had leaves the screen. */
  #finish(requestId: string): void {
    const chat = this.#chat;
    const { draftRequestId, sendingText, failedRequestId } = chat.view.get();
    if (sendingText?.requestId === requestId) chat.know({ sendingText: undefined });
    if (failedRequestId === requestId) chat.know({ screenError: "" });
    if (draftRequestId === requestId) chat.know({ draftRequestId: undefined, draft: "" });
  }
}
