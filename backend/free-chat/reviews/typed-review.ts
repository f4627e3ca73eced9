import type { FreeChatReviewAttempt } from "../../../src/learning/review/practice-attempts";
import type { FreeChatReviewEvent } from "../../../src/learning/review/review-records";
import { freeChatReviewSpokenTurn } from "../../../src/learning/review/spoken-review-plan";
import type { BackendContext } from "../../context";
import { looksToTake } from "../../corrections/look-at-words";
import type { ChatSession, SessionNotes } from "../chat-sessions";
import { type Speech, spoken } from "../coach/phrase";
import { farewell } from "../coach/small-talk";
import { quotableSources, reviewSources } from "../turns";
import { assessedTry, tryJudgedAs } from "./assess-try";
import { preparedPoints } from "./choose-points";
import { type Preparation, preparationOf, prepared } from "./preparation";
import { reviewWords } from "./review-speech";
import { decided, reviewContext } from "./session-review";

/** What the coach answers, and what the session remembers of it. */
export type TypedReply = { coach: string; notes: Partial<SessionNotes>; practice?: boolean };

/** The review has to be prepared before the coach can answer. */
export type Preparing = { preparation: Preparation };

/** Starts the review once it is prepared for this request; before that, it says what has to be prepared. */
export function startReview(
  context: BackendContext,
  session: ChatSession,
  request: string,
  words: string,
  wish?: string,
): TypedReply | Preparing {
  const { preparation } = session.notes;
  if (preparation?.requestId !== request) return { preparation: preparationFor(context, session, request, { wish }) };
  const ready = prepared(preparation, context.clock.now());
  return ready ? firstSentence(context, session, request, words) : { preparation };
}

export function preparationFor(
  context: BackendContext,
  session: ChatSession,
  request: string,
  { live = false, wish }: { live?: boolean; wish?: string },
): Preparation {
  const learnerTurns = reviewSources(context, session, 1000).length;
  const looks = looksToTake(context, session.learner);
  const chooses = context.mind.chooseSentences !== undefined;
  return preparationOf(request, { learnerTurns, looks, live, chooses, wish }, context.clock.now());
}

/** Begins to practise with the sentences that are worth it. */
export function firstSentence(context: BackendContext, session: ChatSession, request: string, words = ""): TypedReply {
  const event: FreeChatReviewEvent = { action: "accept", requested: true, points: preparedPoints(context, session) };
  return { ...reviewReply(context, session, event, request, words), practice: true };
}

export function declineReview(
  context: BackendContext,
  session: ChatSession,
  request: string,
  words: string,
): TypedReply {
  return reviewReply(context, session, { action: "decline", requested: true, points: [] }, request, words);
}

type Judged = {
  /** What the learner wants, besides trying the sentence: to stop, or even to leave. */
  stops: boolean;
  leaves: boolean;
  /** What their words are, where somebody has judged them, and what there is to say to them. */
  attempt?: FreeChatReviewAttempt["kind"];
  remark?: string;
};

export function practised(
  context: BackendContext,
  session: ChatSession,
  request: string,
  words: string,
  { stops, leaves, attempt, remark }: Judged,
): TypedReply {
  const review = reviewContext(context, session);
  const event = attempt ? tryJudgedAs(review, words, attempt, stops) : assessedTry(review, words, stops);
  const reply = { ...reviewReply(context, session, event, request, words, remark), practice: true };
  // Whoever goes is asked nothing more; "I must go home" may be the sentence in hand.
  if (event?.action !== "finish" || !leaves) return reply;
  const coach = { ...session.notes.coach, put: 0 };
  return { ...reply, coach: spoken([farewell]), notes: { ...reply.notes, coach } };
}

/** The coach's words follow from the plan that the rules make of a decision. */
function reviewReply(
  context: BackendContext,
  session: ChatSession,
  event: FreeChatReviewEvent | undefined,
  request: string,
  learner: string,
  remark?: string,
): TypedReply {
  const review = reviewContext(context, session);
  const sources = quotableSources(context, session, event?.points);
  const plan = freeChatReviewSpokenTurn({ ...review, sources, practiceSources: [] }, event);
  const coach =
    plan.phase === "none" || plan.phase === "invite"
      ? spoken(againPlease)
      : reviewWords(context, session, { ...plan, promptMode: review.promptMode, typed: true, remark });
  const notes = decided(context, session, event, { request, learner, coach });
  return { coach, notes: { ...notes, preparation: undefined } };
}

export const againPlease: Speech = [["Could you say that once more?", "你能再说一遍吗？"]];
