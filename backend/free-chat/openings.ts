import { randomUUID } from "node:crypto";
import { INITIAL_REVIEW_STATE } from "../../src/learning/review/review-transitions";
import type { BackendContext } from "../context";
import { type ChatSession, noted } from "./chat-sessions";
import { aboutTakes, greeting, resumption, welcomes } from "./coach/greetings";
import { type Speech, spoken } from "./coach/phrase";
import { lastTurn, visitOf } from "./current-session";
import { sentenceInHand } from "./reviews/review-speech";
import { countExchanges, keepTurn } from "./turns";

/** After such a break the coach picks the conversation up again. */
const longBreak = 30 * 60_000;

/**
 * Notes a visit to the chat, and whether the coach has to open it. The opening itself is written when it is asked for.
 * That the learner came back from a card before is past.
 */
export function visited(context: BackendContext, session: ChatSession, entry: string): ChatSession {
  if (session.notes.entry === entry) return session;
  const openingPending = deservesOpening(context, session);
  return noted(context, session, { entry, openingPending, cardVoiceReturn: undefined });
}

/** Writes the opening that a visit waits for, once. */
export function withOpening(context: BackendContext, session: ChatSession): ChatSession {
  const { openingPending, coach, review = INITIAL_REVIEW_STATE } = session.notes;
  if (!openingPending) return session;
  const begun = lastTurn(context, session) !== undefined;
  const visit = visitOf(context, session);
  if (review.status === "practice") {
    return practiceGoesOn(context, noted(context, session, { openingPending: false }), [welcomes[visit]]);
  }
  const { text, memory } = begun ? resumption(coach) : greeting(coach, visit);
  const say = (words: string) => keepTurn(context, { session: session.id, request: randomUUID(), coach: words });
  // A turn of its own, because a voice connection speaks the last one.
  if (!begun && !context.mind.hears) say(spoken(aboutTakes[visit === "newcomer" ? "first" : "later"]));
  say(text);
  // Whoever comes back may be invited to practise soon.
  const returnOpportunity = begun ? { baseline: countExchanges(context, session) } : undefined;
  return noted(context, session, { openingPending: false, coach: memory, review: { ...review, returnOpportunity } });
}

/** The same at once, for whoever doesn't come back for the opening. */
export function openedAtOnce(context: BackendContext, session: ChatSession): ChatSession {
  return withOpening(context, visited(context, session, ""));
}

/** Says again which sentence is practised, after a practice has moved on to another conversation. */
export function practiceGoesOn(context: BackendContext, session: ChatSession, lead: Speech = []): ChatSession {
  const coach = `${spoken(lead)} ${sentenceInHand(context, session)}`.trim();
  keepTurn(context, { session: session.id, request: randomUUID(), coach, practice: true });
  return session;
}

function deservesOpening(context: BackendContext, session: ChatSession): boolean {
  const last = lastTurn(context, session);
  const { child, review = INITIAL_REVIEW_STATE } = session.notes;
  if (child || review.status === "offered" || (review.status === "practice" && last)) return false;
  return !last || (last.learner !== undefined && context.clock.now() - last.at > longBreak);
}
