import { freeChatNeedsNewSegment, freeChatStage } from "../../src/learning/backend-rules/conversation-days";
import { carryFreeChatReview } from "../../src/learning/backend-rules/review-carry";
import { freeChatDay, freeChatTimeZone } from "../../src/learning/local-day";
import type { Visit } from "../coach/greetings";
import { changeThread, freshMemory } from "../coach/memory";
import type { BackendContext } from "../context";
import { addSession, type ChatSession, latestSession, noted } from "./chat-sessions";
import { turnsBefore } from "./turns";

/** After such a break the coach picks the conversation up again. */
export const longBreak = 30 * 60_000;

type Wanted = { timeZone?: string; fresh?: boolean };

/** The learner's session of today, new if need be. A review under way goes on in it, unless they want a fresh start. */
export function currentSession(
  context: BackendContext,
  learner: string,
  { timeZone, fresh }: Wanted = {},
): ChatSession {
  const latest = latestSession(context, learner);
  if (latest && !fresh && isOpen(context, latest)) return latest;
  const zone = freeChatTimeZone(timeZone ?? latest?.timeZone);
  const review = latest && !fresh ? carryFreeChatReview(latest.notes.review, latest.id) : undefined;
  if (latest && review) noted(context, latest, { review: undefined, reviewId: undefined });
  return addSession(context, {
    learner,
    day: freeChatDay(new Date(context.clock.now()), zone),
    timeZone: zone,
    notes: {
      // What they mentioned in another chat, the learner may have deleted since.
      coach: latest ? changeThread({ ...latest.notes.coach, own: undefined }) : freshMemory,
      ...(review && { review, reviewId: latest?.notes.reviewId }),
    },
  });
}

/** Where a conversation goes on: in itself, unless it is over or the learner has begun another one. */
export function sessionAfter(context: BackendContext, session: ChatSession): ChatSession {
  const isLatest = latestSession(context, session.learner)?.id === session.id;
  return isLatest && isOpen(context, session) ? session : currentSession(context, session.learner);
}

/** Whether a session still takes turns: today's, as long as it wasn't ended. */
function isOpen(context: BackendContext, { day, timeZone, notes }: ChatSession): boolean {
  const { child, closedAt } = notes;
  return !freeChatNeedsNewSegment({ child, closedAt, day, timeZone }, new Date(context.clock.now()));
}

/** When the learner or the coach last said something in another of the learner's sessions. */
export function lastTalked({ sql }: BackendContext, { learner, id }: ChatSession): Date | undefined {
  const row = sql.get`
    select max(at) as last from free_chat_turns join free_chat_sessions on session = id
    where free_chat_sessions.learner = ${learner} and id != ${id}`;
  return row?.last == null ? undefined : new Date(Number(row.last));
}

/** Whether the learner is new here, comes back, or comes back after a long time. */
export function visitOf(context: BackendContext, session: ChatSession): Visit {
  return freeChatStage(lastTalked(context, session)?.toISOString(), new Date(context.clock.now()));
}

export function lastTurn(context: BackendContext, session: ChatSession) {
  return turnsBefore(context, session.id, Number.MAX_SAFE_INTEGER, 1)[0];
}
