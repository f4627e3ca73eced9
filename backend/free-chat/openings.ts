import { randomUUID } from "node:crypto";
import { withDeadline } from "../../src/common/deadline";
import { SingleFlight } from "../../src/common/single-flight";
import { freeChatDay } from "../../src/learning/local-day";
import type { FreeChatReviewState } from "../../src/learning/review/review-records";
import { INITIAL_REVIEW_STATE } from "../../src/learning/review/review-transitions";
import { greeting, resumption, welcomes } from "../coach/greetings";
import { ownWay } from "../coach/memory";
import { type Speech, spoken } from "../coach/phrase";
import type { BackendContext } from "../context";
import { listenSoon } from "../memory/learner-memory";
import type { Question } from "../mind/language-model";
import type { Opening } from "../mind/opening";
import { type ChatSession, noted, sessionOf } from "./chat-sessions";
import { lastTalked, lastTurn, longBreak, visitOf } from "./current-session";
import { isRepeated, openingQuestion } from "./opening-question";
import { mayRead } from "./readable-talk";
import { mayInviteOnReturn } from "./reviews/return-chance";
import { sentenceInHand } from "./reviews/review-speech";
import { countExchanges, keepTurn } from "./turns";

/**
 * Notes a visit to the chat, and whether the coach has to open it. The opening itself is written when it is asked for.
 * That the learner came back from a card before is past.
 */
export function visited(context: BackendContext, session: ChatSession, entry: string): ChatSession {
  if (session.notes.entry === entry) return session;
  const openingPending = deservesOpening(context, session);
  return noted(context, session, { entry, openingPending, cardVoiceReturn: undefined });
}

/** So long the app waits for more than a greeting. */
const patience = 6000;

/** What the coach thinks about at this moment, by session. */
const openingsInTheMaking = new SingleFlight<void>();

/** Writes the opening that a visit waits for, or lets the coach think about it: then it is there when it is asked for again. */
export function withOpening(context: BackendContext, session: ChatSession): ChatSession {
  const question = session.notes.openingPending ? openingQuestion(context, session) : undefined;
  if (!question) return opened(context, session);
  // Whoever is gone needs none, and whoever asks again after a failure gets another try.
  openingsInTheMaking.run(() => thoughtOut(context, session, question), session.id).catch(() => {});
  return session;
}

async function thoughtOut(context: BackendContext, { learner, id }: ChatSession, question: Question): Promise<void> {
  const begun = { at: context.clock.now() };
  const think = async (signal: AbortSignal) => context.mind.opens?.({ ...question, signal });
  const opening = await withDeadline(patience, think).catch(() => undefined);
  const session = sessionOf(context, learner, id);
  // The learner may have deleted what it is about.
  const fits = opening && mayRead(context, learner)(begun) && !isRepeated(context, session, opening.about);
  opened(context, session, fits ? opening : undefined);
}

/** Writes an opening once, unless the learner has begun by themselves. */
function opened(context: BackendContext, session: ChatSession, opening?: Opening): ChatSession {
  const { openingPending, coach, review = INITIAL_REVIEW_STATE } = session.notes;
  if (!openingPending) return session;
  if (!deservesOpening(context, session)) {
    // Whoever has written before the coach had thought of an opening has come back as well.
    const isBack = review.status === "chat" && isAnotherDay(context, session);
    return noted(context, session, { openingPending: false, ...(isBack && { review: withReturn(context, session) }) });
  }
  const begun = lastTurn(context, session) !== undefined;
  // What the learner said last in another chat isn't in the one that begins now.
  if (!begun) listenSoon(context, session.learner, 1);
  const visit = visitOf(context, session);
  if (review.status === "practice") {
    return practiceGoesOn(context, noted(context, session, { openingPending: false }), { before: [welcomes[visit]] });
  }
  const greeted = () => (begun ? resumption(coach) : greeting(coach, visit));
  const { text, memory } = opening ? { text: opening.words, memory: ownWay(coach) } : greeted();
  keepTurn(context, { session: session.id, request: randomUUID(), coach: text });
  const isBack = begun || isAnotherDay(context, session);
  const notes = { openingPending: false, coach: memory, review: isBack ? withReturn(context, session) : review };
  return noted(context, session, { ...notes, ...(opening && { openedAbout: opening.about }) });
}

/** Whoever comes back may soon be invited to practise. */
function withReturn(context: BackendContext, session: ChatSession): FreeChatReviewState {
  const { review = INITIAL_REVIEW_STATE } = session.notes;
  const mayInvite = mayInviteOnReturn(context, session.learner);
  return { ...review, returnOpportunity: mayInvite ? { baseline: countExchanges(context, session) } : undefined };
}

/** The same at once, for whoever doesn't come back for the opening. */
export function openedAtOnce(context: BackendContext, session: ChatSession): ChatSession {
  return opened(context, visited(context, session, ""));
}

/** Says again which sentence is practised, after a practice has moved on to another conversation. */
export function practiceGoesOn(
  context: BackendContext,
  session: ChatSession,
  { before = [], after = [] }: { before?: Speech; after?: Speech } = {},
): ChatSession {
  const coach = `${spoken(before)} ${sentenceInHand(context, session)} ${spoken(after)}`.trim();
  keepTurn(context, { session: session.id, request: randomUUID(), coach, practice: true });
  return session;
}

/** Whether the learner has talked with the coach before, but not today. */
function isAnotherDay(context: BackendContext, session: ChatSession): boolean {
  const last = lastTalked(context, session);
  return last !== undefined && freeChatDay(last, session.timeZone) !== session.day;
}

function deservesOpening(context: BackendContext, session: ChatSession): boolean {
  const last = lastTurn(context, session);
  const { child, review = INITIAL_REVIEW_STATE } = session.notes;
  if (child || review.status === "offered" || (review.status === "practice" && last)) return false;
  return !last || (last.learner !== undefined && context.clock.now() - last.at > longBreak);
}
