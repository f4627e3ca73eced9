import { type FreeChatReviewOutcome, freeChatReviewOutcome } from "../../src/learning/review/practice-attempts";
import type { BackendContext } from "../context";
import { RepliesInTheMaking } from "../replies-in-the-making";
import type { ChatSession } from "./chat-sessions";
import { choosePoints } from "./reviews/choose-points";
import { prepared, stepsDone } from "./reviews/preparation";
import { reviewToken } from "./reviews/session-review";
import { countExchanges, messagesOf, type StoredMessage, turnOf, turnsBefore } from "./turns";

const pageOfTurns = 30;

export const repliesInTheMaking = new RepliesInTheMaking<void>();

/** The whole state of a session, with which the backend answers every request of the free chat. */
export function sessionAnswer(context: BackendContext, session: ChatSession) {
  const { id: sessionId, notes } = session;
  const { openingPending, selectionId, child, closedAt, resumeVoice, cardVoiceReturn, offers, cardOpening } = notes;
  const { messages, historyCursor } = messagePage(context, session);
  return {
    sessionId,
    messages,
    historyCursor,
    openingStatus: openingPending ? "pending" : "ready",
    selectionId,
    child,
    closed: closedAt !== undefined,
    outcome: outcomeOf(context, session),
    speakingReview: speakingReviewOf(session),
    cardVoiceReturn,
    cardReview: notes.cardReview,
    cardReviewUnavailable: notes.cardReviewUnavailable,
    replyRequest: replyRequestOf(session, messages),
    reviewPreparation: preparationOf(context, session),
    offers: offers?.cards ?? [],
    offerGroupId: offers?.id,
    cardOpening,
    stage: notes.review?.status ?? "chat",
    resumeVoice,
  };
}

export type SessionAnswer = ReturnType<typeof sessionAnswer> & {
  /** The messages of the request about which the app has asked. */
  requestMessages?: StoredMessage[];
  /** The request's words were taken by today's session, because the one that it named is over. */
  textRequestRollover?: { fromSessionId: string; toSessionId: string; requestId: string };
};

/** A page of messages that ends before a cursor, by default the newest one. */
export function messagePage(
  context: BackendContext,
  { id }: ChatSession,
  cursor = Number.MAX_SAFE_INTEGER,
): { messages: StoredMessage[]; historyCursor?: string } {
  const turns = turnsBefore(context, id, cursor, pageOfTurns);
  const first = turns[0]?.position;
  const older = first !== undefined && turnsBefore(context, id, first, 1).length > 0;
  return { messages: messagesOf(turns), ...(older && { historyCursor: String(first) }) };
}

function speakingReviewOf(session: ChatSession) {
  const { review } = session.notes;
  if (!review || review.status === "chat") return undefined;
  const { status, index, points } = review;
  return { status, index, total: points.length, token: reviewToken(session) };
}

function replyRequestOf({ learner }: ChatSession, messages: readonly StoredMessage[]) {
  const id = messages.findLast(({ unansweredRequestId }) => unansweredRequestId)?.unansweredRequestId;
  return id && repliesInTheMaking.isWritten({ learner, request: id }) ? { id, status: "pending" } : undefined;
}

const outcomeLasts = 3;

/** The summary of the last review, until the chat has gone on for a while or brought cards. */
function outcomeOf(context: BackendContext, session: ChatSession) {
  const { review, closedAt, reviewId, summedUp } = session.notes;
  const turns = countExchanges(context, session);
  const recent = review?.status === "chat" && summedUp !== reviewId && turns < review.baseline + outcomeLasts;
  const progress = (recent || closedAt !== undefined) && review?.progress;
  const summary: FreeChatReviewOutcome | undefined = progress ? freeChatReviewOutcome(progress) : undefined;
  const shown = summary?.total ? summary : undefined;
  return shown || closedAt !== undefined ? { completedTurns: turns, ...(shown && { review: shown }) } : undefined;
}

function preparationOf(context: BackendContext, session: ChatSession) {
  const { preparation } = session.notes;
  if (!preparation || turnOf(context, session.learner, preparation.requestId)?.coach) return undefined;
  const { requestId, startedInBackground } = preparation;
  if (startedInBackground === undefined) return { requestId, background: false };
  const now = context.clock.now();
  if (!prepared(preparation, now)) {
    return { requestId, background: true, status: stepsDone(preparation, now) ? "running" : "queued" };
  }
  const targetCount = choosePoints(context, session).length;
  return { requestId, background: true, status: "completed", fullyPrepared: true, targetCount };
}
