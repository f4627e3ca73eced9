import { PROFILE_LABELS } from "../../src/learning/learner-profile";
import { freeChatDay } from "../../src/learning/local-day";
import type { BackendContext } from "../context";
import { factsInstructions } from "../memory/known-facts";
import { memoryOf } from "../memory/learner-memory";
import { isSameSubject } from "../memory/same-subject";
import type { Question } from "../mind/language-model";
import type { ChatSession } from "./chat-sessions";
import { lastTalked, lastTurn, longBreak } from "./current-session";
import { earlierChats } from "./earlier-chats";
import { openingInstructions } from "./instructions";
import { mayRead } from "./readable-talk";

/** The coach doesn't begin a chat with what it began with in one of its last so many openings. */
const openingsBack = 5;

/**
 * What a model has to know to begin the first chat of a later day. Undefined for learners who are greeted at once instead:
 * newcomers, those who talk on past midnight, and those who have switched off the coach's memory.
 */
export function openingQuestion(context: BackendContext, session: ChatSession): Question | undefined {
  if (!context.mind.opens) return undefined;
  const { learner, day, timeZone, notes } = session;
  const last = lastTalked(context, session);
  const isBack = last && freeChatDay(last, timeZone) !== day && context.clock.now() - last.getTime() > longBreak;
  const begins = lastTurn(context, session) === undefined && notes.review?.status !== "practice";
  const { enabled, paused } = memoryOf(context, learner).profile;
  if (!isBack || !begins || !enabled) return undefined;
  const facts = factsInstructions(context, learner);
  const earlier = earlierChats(context, session);
  const known = [facts, earlier].join("\n");
  const readable = mayRead(context, learner);
  // What the coach still knows has to be there in any case, or it would begin with that again.
  const asked = askedBefore(context, session).filter((each) => readable(each) || isSameSubject(each.about, known));
  const data = {
    asked: asked.map(({ about }) => about),
    leaveOut: paused.map((dimension) => PROFILE_LABELS[dimension][1]),
  };
  return {
    instructions: [openingInstructions(context, learner), known].join("\n"),
    said: [{ role: "user", content: JSON.stringify(data) }],
  };
}

/** Whether the coach would only say again what it began with on another day. */
export function isRepeated(context: BackendContext, session: ChatSession, about: string): boolean {
  return askedBefore(context, session).some((asked) => isSameSubject(asked.about, about));
}

/** What the coach has begun with before, and when; but no plan whose day is today, which is worth a second question. */
function askedBefore(context: BackendContext, { id, learner, day }: ChatSession): { about: string; at: number }[] {
  const rows = context.sql.all`
    select json_extract(notes, '$.openedAbout') as about,
      (select min(at) from free_chat_turns where session = id) as at
    from free_chat_sessions where learner = ${learner} and id != ${id} and about is not null
    order by number desc limit ${openingsBack}`;
  const today = memoryOf(context, learner).profile.facts.filter((fact) => fact.day === day);
  return rows
    .map(({ about, at }) => ({ about: String(about), at: Number(at) }))
    .filter(({ about }) => !today.some(({ words }) => isSameSubject(words, about)));
}
