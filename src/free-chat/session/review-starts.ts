import { failureText } from "../../common/failure-text";
import { FREE_CHAT_CARD_REVIEW_REQUEST, FREE_CHAT_DUE_REVIEW_REQUEST } from "../../learning/review/review-records";
import { randomUuid } from "../../platform/ids";
import { uiText } from "../../ui/ui-text";
import { skipSpeakingReview } from "../review/skip-speaking-review";
import { preparedReviewRequestId } from "./background-review";
import type { ChatContext } from "./chat-context";
import type { FreeChatView } from "./chat-view";
import type { Claim } from "./view-gate";

// How a speaking review begins. Each way ends with an answer of the backend that brings `state.speakingReview`.
//
//   typed wish    typed-turns.ts sends it, and waits while the backend prepares the review
//   prepared      background-review.ts says when it can start; `startPrepared`
//   unfinished    background-checks.ts finds it in an earlier conversation; `continueUnfinished`
//   due           background-checks.ts finds out; `startDue` connects voice, then `proceed` asks the coach aloud
//   of a card     auto-voice.ts or `enterCardReview` connects voice, then `proceed` asks the coach aloud
//   invitation    background-checks.ts lets the coach invite: realtime/session/free-chat/ready-review.ts
//
// Aloud, the speech model takes the wish up, and realtime/session/free-chat/prepare-review.ts waits for the backend.

/**
 * Starts speaking reviews: one that the backend has prepared, one of what is due, one of the card just finished. The last
 * two are asked for on the live voice, and wait until it can take them.
 */
export class ReviewStarts {
  readonly #chat: ChatContext;
  /** The request that starts the prepared review, the same for every try until it has begun. */
  #preparedRequest: string | undefined;
  /** The card's conversation whose review was asked for last: each is asked for once. */
  #startedCardReview: string | undefined;

  constructor(chat: ChatContext) {
    this.#chat = chat;
  }

  async startPrepared(claim: Claim): Promise<void> {
    const chat = this.#chat;
    const { loopChoices, preparedAction, backgroundReview } = chat.view.get();
    if (!loopChoices.review && !preparedAction) return;
    chat.takeCharge();
    await chat.leaveVoice();
    if (!claim.current()) return;
    const requestId = preparedReviewRequestId(backgroundReview, this.#preparedRequest, randomUuid);
    this.#preparedRequest = requestId;
    const answer = await claim.request("start-review", { sessionId: chat.sessionId, requestId });
    if (answer.speakingReview) this.#preparedRequest = undefined;
    if (claim.take(answer, { forced: true })) chat.followLatest();
  }

  async continueUnfinished(claim: Claim): Promise<void> {
    const chat = this.#chat;
    const { unfinishedReview } = chat.view.get();
    if (!unfinishedReview) return;
    await chat.leaveVoice();
    if (!claim.current()) return;
    const { sourceSessionId } = unfinishedReview;
    const answer = await claim.request("resume-review", { sessionId: chat.sessionId, sourceSessionId });
    if (claim.take(answer)) chat.know({ unfinishedReview: undefined });
  }

  async startDue(): Promise<void> {
    const chat = this.#chat;
    const claim = chat.claim();
    if (!claim.current() || !chat.props.voiceEnabled) return;
    chat.know({ reviewDue: false });
    chat.takeCharge();
    await this.#connect();
    if (claim.current()) chat.know({ dueReviewRequested: true });
  }

  async enterCardReview(): Promise<void> {
    const chat = this.#chat;
    const claim = chat.claim();
    if (!claim.current() || !chat.props.voiceEnabled) return;
    chat.takeCharge();
    this.#startedCardReview = undefined;
    chat.know({ cardReviewRequested: true });
    await this.#connect();
  }

  /** Skips the sentence that is practised now, if the review is still the one that the learner sees. */
  async skip(claim: Claim, sendText: (text: string) => Promise<void>): Promise<void> {
    const chat = this.#chat;
    const token = chat.state.speakingReview?.token;
    await skipSpeakingReview({
      current: () => claim.current() && Boolean(token) && chat.state.speakingReview?.token === token,
      voiceStatus: chat.voice.state().status,
      sendVoice: (text) => chat.voice.prepareTextAction()?.send(text, "user_question") === true,
      sendText,
    });
  }

  /** Asks for a review that waits, as soon as the coach can take it up. */
  proceed({ state, voice, quiet, dueReviewRequested, cardReviewRequested }: FreeChatView): void {
    const { cardReview } = state;
    if (dueReviewRequested && (voice.status === "error" || voice.status === "idle")) {
      this.#chat.know({ dueReviewRequested: false, reviewDue: true });
      return;
    }
    if (!quiet || voice.status !== "ready" || !this.#chat.isShown) return;
    if (dueReviewRequested) this.#askForDue();
    else if (
      cardReview?.status === "offered" &&
      (cardReview.autoStart || cardReviewRequested) &&
      cardReview.sessionId !== this.#startedCardReview
    ) {
      this.#startedCardReview = cardReview.sessionId;
      this.#chat.know({ cardReviewRequested: false });
      void this.#askForCard(cardReview.sessionId);
    }
  }

  async #connect(): Promise<void> {
    const { voice } = this.#chat;
    if (voice.state().status !== "ready") await voice.connect(false, false);
  }

  #askForDue(): void {
    const chat = this.#chat;
    chat.know({ dueReviewRequested: false });
    if (chat.voice.prepareTextAction()?.send(FREE_CHAT_DUE_REVIEW_REQUEST, "extension")) return;
    const screenError = uiText(
      chat.props.interfaceLanguage,
      "Voice changed before review started. Tap the review button to try again.",
      "语音连接已变化，复盘尚未开始。可点复盘按钮重试。",
    );
    chat.know({ reviewDue: true, screenError });
  }

  async #askForCard(childSessionId: string): Promise<void> {
    const chat = this.#chat;
    const { sessionId } = chat;
    const claim = chat.claim();
    chat.followLatest();
    try {
      const lease = chat.voice.prepareTextAction();
      if (!lease) throw new Error("Voice is not ready. Please reconnect and retry the speaking review.");
      const { connectionId } = lease;
      await claim.request("action", { sessionId, action: "review-start", childSessionId, connectionId });
      if (!claim.current()) return;
      if (!lease.send(FREE_CHAT_CARD_REVIEW_REQUEST, "extension")) {
        throw new Error("Voice changed before the review started. Tap Start speaking review when ready.");
      }
    } catch (error) {
      chat.know({ screenError: failureText(error, "Could not start speaking review. Please retry.") });
    }
  }
}
