import {
  emptyReviewPractice,
  type FreeChatReviewAttempt,
  type ReviewPractice,
} from "../../../src/learning/review/practice-attempts";
import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { FreeChatReviewEvent, FreeChatReviewState } from "../../../src/learning/review/review-records";
import { freeChatReviewSpokenTurn } from "../../../src/learning/review/spoken-review-plan";
import type { CoachMemory } from "../../coach/memory";
import { type Speech, spoken } from "../../coach/phrase";
import { farewell } from "../../coach/small-talk";
import type { BackendContext } from "../../context";
import { looksToTake } from "../../corrections/look-at-words";
import type { ChatSession, SessionNotes } from "../chat-sessions";
import { quotableSources, reviewSources } from "../turns";
import { assessedTry, finish, tryJudgedAs, wantsAnother } from "./assess-try";
import { mostPoints, otherPoints, preparedPoints, unique } from "./choose-points";
import { type Preparation, preparationOf, prepared, readyWith } from "./preparation";
import { preparedAhead } from "./prepare-ahead";
import { howItWent, type Plan, reviewSpeech, reviewWords, sentenceInHand } from "./review-speech";
import { decided, isStillToCome, reviewContext, taskInHand } from "./session-review";

/** What the coach answers, and what the session remembers of it. */
export type TypedReply = { coach: string; notes: Partial<SessionNotes>; practice?: boolean };

/** The review has to be prepared before the coach can answer. After it, the talk may go on from another place. */
export type Preparing = { preparation: Preparation; goesOn?: CoachMemory };

/** Starts the review once it is prepared for this request; before that, it says what has to be prepared. */
export function startReview(
  context: BackendContext,
  session: ChatSession,
  request: string,
  words: string,
  { wish, ...more }: Pick<Preparation, "wish" | "beside" | "replaces">,
): TypedReply | Preparing {
  const known = session.notes.preparation;
  const preparation =
    known?.requestId === request ? known : { ...preparationFor(context, session, request, { wish }), ...more };
  const ready = prepared(preparation, context.clock.now());
  const notes = { ...session.notes, preparation };
  return ready ? firstSentence(context, { ...session, notes }, request, words) : { preparation };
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
  const preparation = preparationOf(request, { learnerTurns, looks, live, chooses, wish }, context.clock.now());
  const ahead = wish ? undefined : preparedAhead(session);
  return ahead ? readyWith(preparation, ahead) : preparation;
}

/**
 * Begins to practise with the sentences that are worth it. Who names some in the middle of a practice gets them next, and
 * then those left over: what a practice holds can't change, so it ends, and another one begins.
 */
export function firstSentence(
  context: BackendContext,
  session: ChatSession,
  request: string,
  words = "",
  { typed = true, voiceRests }: Pick<Plan, "typed" | "voiceRests"> = {},
): TypedReply {
  const { review, preparation } = session.notes;
  const { attempt, remark } = preparation?.beside ?? {};
  const begin = (from: ChatSession, points: FreeChatReviewPoint[]) => {
    const event: FreeChatReviewEvent = { action: "accept", requested: true, points };
    return { ...reviewReply(context, from, event, request, words, { typed, voiceRests, remark }), practice: true };
  };
  if (review?.status !== "practice") return begin(session, preparedPoints(context, session));
  const named = preparation?.chosen?.points;
  if (!named?.length) {
    const why = spoken(named ? reviewSpeech.noneLikeThat : reviewSpeech.cantChoose);
    const told = `${remark ?? ""} ${why}`.trim();
    const judged = { stops: false, leaves: false, attempt: attempt ?? "clarification", remark: told } as const;
    return practised(context, session, request, words, judged);
  }
  const tried = attempt && tryJudgedAs(reviewContext(context, session), words, attempt, false)?.attempt;
  const exchange = { request, learner: words, coach: remark ?? "" };
  const ended = decided(context, session, { ...finish, attempt: tried }, exchange);
  const left = leftOver({ ...review, progress: ended.review?.progress });
  const points = unique([...named, ...left]).slice(0, mostPoints);
  return begin({ ...session, notes: { ...session.notes, ...ended } }, points);
}

/** What the learner has neither managed nor skipped yet of a practice. */
function leftOver({ points, index, progress = [] }: FreeChatReviewState): FreeChatReviewPoint[] {
  const done = ({ independent, supported, skipped }: ReviewPractice = emptyReviewPractice()) =>
    skipped || independent + supported > 0;
  return points.filter((_point, place) => place >= index && !done(progress[place]));
}

/** The learner turns to something else. A try beside that counts. */
export function declineReview(
  context: BackendContext,
  session: ChatSession,
  request: string,
  words: string,
  attempt?: FreeChatReviewAttempt["kind"],
): TypedReply {
  const decline: FreeChatReviewEvent = { action: "decline", requested: true, points: [] };
  const tried = attempt && tryJudgedAs(reviewContext(context, session), words, attempt, true);
  const reply = reviewReply(context, session, tried ?? decline, request, words);
  return tried?.attempt ? { ...reply, practice: true } : reply;
}

type Judged = {
  /** What the learner wants, besides trying the sentence: to stop, or even to leave. */
  stops: boolean;
  leaves: boolean;
  /** What their words are, where somebody has judged them, and what there is to say to them. */
  attempt?: FreeChatReviewAttempt["kind"];
  remark?: string;
  /** The remark is all that there is to say now. */
  waits?: boolean;
};

export function practised(
  context: BackendContext,
  session: ChatSession,
  request: string,
  words: string,
  { stops, leaves, attempt, remark, waits }: Judged,
): TypedReply {
  const review = reviewContext(context, session);
  if (attempt && !stops && !waits && isStillToCome(session)) {
    const coach = [remark, sentenceInHand(context, session)].filter(Boolean).join(" ");
    const back = tryJudgedAs(review, words, "clarification", false);
    const notes = decided(context, session, back, { request, learner: words, coach });
    return { coach, notes: { ...notes, stillToCome: undefined }, practice: true };
  }
  const event = attempt ? tryJudgedAs(review, words, attempt, stops) : assessedTry(review, words, stops);
  const said = attempt ? undefined : words;
  const reply = { ...reviewReply(context, session, event, request, words, { remark, said, waits }), practice: true };
  // Whoever goes is asked nothing more; "I must go home" may be the sentence in hand.
  if (event?.action !== "finish" || !leaves) return reply;
  const coach = { ...session.notes.coach, put: 0 };
  return { ...reply, coach: remark || spoken([farewell]), notes: { ...reply.notes, coach } };
}

type ReplyBeside = Pick<Plan, "typed" | "voiceRests" | "remark" | "said"> & Pick<Judged, "waits">;

/** The coach's words follow from the plan that the rules make of a decision. */
function reviewReply(
  context: BackendContext,
  session: ChatSession,
  event: FreeChatReviewEvent | undefined,
  request: string,
  learner: string,
  { typed = true, waits = false, remark, ...more }: ReplyBeside = {},
): TypedReply {
  const review = reviewContext(context, session);
  const sources = quotableSources(context, session, event?.points);
  const plan = freeChatReviewSpokenTurn({ ...review, sources, practiceSources: [] }, event);
  const words = () =>
    plan.phase === "none" || plan.phase === "invite"
      ? spoken(againPlease)
      : reviewWords(context, session, { ...plan, ...more, typed, remark });
  const told = waits && remark;
  const coach = told || words();
  const notes = decided(context, session, event, { request, learner, coach });
  const over = plan.phase === "resume_chat" && plan.ending === "round_finished" ? plan : undefined;
  const points = over && wantsAnother(more.said ?? "") ? otherPoints(context, session) : [];
  if (over && points.length > 0) {
    const after = { ...session, notes: { ...session.notes, ...notes } };
    const accept: FreeChatReviewEvent = { action: "accept", requested: true, points };
    const praise = howItWent(session, { ...over, ...more });
    const next = reviewReply(context, after, accept, request, learner, { typed, remark: praise });
    return { ...next, notes: { ...notes, ...next.notes } };
  }
  // Whoever told something beside their last try comes to what is next when they are back.
  const next = taskInHand({ ...session, notes: { ...session.notes, ...notes } });
  const stillToCome = told && next !== taskInHand(session) && { stillToCome: next };
  return { coach, notes: { ...notes, ...stillToCome, preparation: undefined } };
}

export const againPlease: Speech = [["Could you say that once more?", "你能再说一遍吗？"]];
