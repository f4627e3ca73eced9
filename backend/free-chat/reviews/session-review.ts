import { randomUUID } from "node:crypto";
import { ApiError } from "../../../src/api/api-error";
import { freeChatReviewCadence } from "../../../src/learning/backend-rules/cadence-settings";
import { freeChatReviewContext } from "../../../src/learning/backend-rules/review-context";
import { freeChatReviewModelProvided } from "../../../src/learning/backend-rules/review-points";
import { freeChatPracticeTeachingSource } from "../../../src/learning/backend-rules/review-texts";
import type { FreeChatReviewAttempt } from "../../../src/learning/review/practice-attempts";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type {
  FreeChatReviewContext,
  FreeChatReviewEvent,
  FreeChatReviewState,
} from "../../../src/learning/review/review-records";
import { applyFreeChatReview, INITIAL_REVIEW_STATE } from "../../../src/learning/review/review-transitions";
import { meantWords, withArticles, withoutBye } from "../../coach/corrections/heard-sentence";
import { sameSentence } from "../../coach/corrections/same-answers";
import { putAgain } from "../../coach/memory";
import type { BackendContext } from "../../context";
import { type ChatSession, noted, type SessionNotes } from "../chat-sessions";
import { mayRead } from "../readable-talk";
import { countExchanges, keepTurn, quotableSources, reviewSources } from "../turns";
import { invitationsPaused } from "./invitations";
import { noteReturn } from "./return-chance";
import { reviewWords } from "./review-speech";
import { ownUse } from "./spontaneous-uses";
import { beginRecord, type OwnUse, type PracticeTry, questionsFor, recordTry } from "./stored-reviews";

/** So many of the learner's last messages a model may quote from; a prepared review reads the whole history. */
const recentSources = 20;

/** Where the review stands. It may draw on the whole talk, so that a learner who wants more sentences gets them. */
function stateOf({ notes }: ChatSession): FreeChatReviewState {
  return { ...INITIAL_REVIEW_STATE, ...notes.review, sourceFloor: -1 };
}

/** What the session's review means for the next turn. */
export function reviewContext(context: BackendContext, session: ChatSession, turns = countExchanges(context, session)) {
  const review = stateOf(session);
  const sources = reviewSources(context, session, recentSources);
  const derived = freeChatReviewContext(review, turns, sources, freeChatReviewCadence(process.env));
  const practiceTeaching = teachingInHand(context, session.learner, review);
  return {
    ...derived,
    ...(invitationsPaused(context, session.learner) && { invitation: "not_due" as const }),
    ...(practiceTeaching && { practiceTeaching }),
  } satisfies FreeChatReviewContext;
}

/** What the coach has said about the practised sentence, as long as a model may read it. */
function teachingInHand(context: BackendContext, learner: string, { practiceTeaching }: FreeChatReviewState) {
  if (!practiceTeaching) return undefined;
  const { at, ...teaching } = practiceTeaching;
  return mayRead(context, learner)({ at: Number(at) }) ? teaching : undefined;
}

type Exchange = { request: string; learner: string; coach: string };

/** What a decision about the review changes in the session's notes. The try that it judges goes on record. */
export function decided(
  context: BackendContext,
  session: ChatSession,
  event: FreeChatReviewEvent | undefined,
  { request, learner, coach }: Exchange,
): Partial<SessionNotes> {
  const before = stateOf(session);
  const cadence = freeChatReviewCadence(process.env);
  const turns = countExchanges(context, session);
  const after = applyFreeChatReview(before, event, turns, quotableSources(context, session, event?.points), cadence);
  if (after === before) return {};
  noteReturn(context, session.learner, before, after, turns);

  const started = after.status === "practice" && before.status !== "practice";
  const reviewId = started
    ? beginRecord(context, session, after.points, questionsFor(context, session, after.points))
    : session.notes.reviewId;
  if (event?.attempt && reviewId) {
    recordTry(context, reviewId, {
      ...assessed(before, event.attempt, learner),
      index: before.index,
      requestId: request,
      user: learner,
      assistant: coach,
      at: new Date(context.clock.now()).toISOString(),
      timeZone: session.timeZone,
      sessionId: session.id,
    });
  }
  const model = after.points[after.index]?.improved ?? "";
  const modelProvided = after.modelProvided || freeChatReviewModelProvided(coach, model);
  const practiceTeaching = freeChatPracticeTeachingSource(before, after, event, {
    text: coach,
    at: context.clock.now(),
  });
  // A scripted coach ends a review with its open question. That one is put now, unless the coach has said nothing.
  const over = after.status === "chat" && before.status !== "chat";
  const isPut = coach !== "" && !context.mind.speaksFreely;
  const { coach: place } = session.notes;
  return {
    reviewId,
    review: { ...after, ...(modelProvided && { modelProvided }), practiceTeaching },
    // A learner who practises has no more use for the cards.
    ...(started && { offers: undefined }),
    ...(over && { coach: isPut ? putAgain(place).memory : { ...place, put: 0 } }),
  };
}

/** The try for the record. If the learner manages the sentence before the coach has said it, it counts as their own. */
function assessed(
  { points, index, promptMode, modelProvided = false }: FreeChatReviewState,
  attempt: FreeChatReviewAttempt,
  words: string,
): PracticeTry | OwnUse {
  const point = points[index];
  const own = point && !modelProvided && attempt.kind.endsWith("_success") ? ownUse(point, words) : undefined;
  return (
    own ?? {
      kind: "practice",
      assessment: attempt,
      promptModeBefore: promptMode,
      modelProvidedBefore: modelProvided,
    }
  );
}

/** Ends the very review that the learner saw, or declines the invitation to it. The coach's last line says so. */
export function finishReview(context: BackendContext, session: ChatSession, token: unknown): ChatSession {
  const { review } = session.notes;
  if (!review || review.status === "chat") return session;
  if (token !== reviewToken(session)) throw new ApiError("This review has already ended.", 409);
  const action = review.status === "offered" ? "decline" : "finish";
  const event: FreeChatReviewEvent = { action, requested: true, points: [] };
  const ending = action === "decline" ? "declined" : "stopped";
  const coach = reviewWords(context, session, { phase: "resume_chat", ending });
  const request = randomUUID();
  const notes = decided(context, session, event, { request, learner: "", coach });
  keepTurn(context, { session: session.id, request, coach });
  return noted(context, session, { ...notes, cardReview: undefined });
}

/** Whether the learner says the very sentence that they practise, and so nothing of themselves. */
export function saysSentenceInHand(session: ChatSession, words: string): boolean {
  const point = pointInHand(session);
  return point !== undefined && sameSentence(words, point.improved);
}

/** What the learner meant with a take. A sentence of their own is left alone: it may well sound like the practised one. */
export function meantInPractice(session: ChatSession, heard: string): string {
  const point = pointInHand(session);
  if (!point) return heard;
  const { original, improved } = point;
  if (session.notes.review?.promptMode === "application") return withoutBye(heard, improved);
  return withArticles(meantWords(heard, improved), improved, original);
}

function pointInHand({ notes }: ChatSession): FreeChatReviewPoint | undefined {
  const { status, points = [], index = 0 } = notes.review ?? {};
  return status === "practice" ? points[index] : undefined;
}

/** Names what the learner has to do now in a practice. */
export function taskInHand({ notes }: ChatSession): string | undefined {
  const { status, index, promptMode } = notes.review ?? {};
  return status === "practice" ? [notes.reviewId, index, promptMode].join(" ") : undefined;
}

/** Whether the coach hasn't come to the sentence in hand yet. */
export function isStillToCome(session: ChatSession): boolean {
  const task = taskInHand(session);
  return task !== undefined && task === session.notes.stillToCome;
}

/** Names one invitation or one review. */
export function reviewToken({ notes }: ChatSession): string | undefined {
  const { review, reviewId } = notes;
  return review?.status === "practice" ? reviewId : `offer:${review?.baseline}`;
}
