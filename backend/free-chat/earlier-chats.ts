import { freeChatDay } from "../../src/learning/local-day";
import { seenFrom } from "../calendar";
import type { BackendContext } from "../context";
import { isRefused } from "../corrections/kept-mistakes";
import { memoryOf } from "../memory/learner-memory";
import type { ChatSession } from "./chat-sessions";
import { shortened } from "./earlier-talk";

const mostTurns = 30;
const longestText = 80;

/**
 * What the learner said last in the chats before this one, practices included: they come back to a name or a joke of
 * yesterday that nobody would note down as a fact. Nothing for who doesn't want to be known, and nothing from before they
 * deleted something.
 */
export function earlierChats(context: BackendContext, { id, learner, day }: ChatSession): string | undefined {
  const { profile, changedAt = 0 } = memoryOf(context, learner);
  if (!profile.enabled) return undefined;
  const rows = context.sql.all`
    select turn.learner as words, at, time_zone as zone
    from free_chat_turns as turn join free_chat_sessions on session = id
    where free_chat_sessions.learner = ${learner} and id != ${id} and turn.learner is not null and coach is not null
      and at > ${changedAt}
    order by at desc limit ${mostTurns}`;
  const said: Record<string, string[]> = {};
  for (const { words, at, zone } of rows.reverse()) {
    if (isRefused(context, learner, String(words))) continue;
    const told = seenFrom(day, freeChatDay(new Date(Number(at)), String(zone)));
    said[told] = [...(said[told] ?? []), shortened(String(words), longestText)];
  }
  return Object.keys(said).length > 0
    ? `What they said in your last chats, shortened: ${JSON.stringify(said)}`
    : undefined;
}
