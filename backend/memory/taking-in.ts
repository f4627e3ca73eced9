import { createHash } from "node:crypto";
import type { FreeChatInterest } from "../../src/learning/interests";
import { freeChatDay } from "../../src/learning/local-day";
import type { BackendContext } from "../context";
import { mayRead } from "../free-chat/readable-talk";
import { repeatedSentence } from "../free-chat/reviews/repeated-sentence";
import type { HeardOnDay } from "../mind/heard";
import type { Told } from "../mind/told-facts";
import { plannedDay } from "./days-of-plans";
import { type Fact, isPlan } from "./fact";
import { withFact } from "./noting";
import { withoutGone } from "./quotations";
import { isGone, type LearnerMemory } from "./stored-memory";
import { asPart } from "./texts";

export type HeardTurn = HeardOnDay & { place: Omit<Fact["source"], "quote">; position: number; at: number };

/**
 * What the learner has said in free chat since their words were last taken in, oldest first. Only a model can tell the news in
 * a practice from its exercises, and nobody from an old sentence that is said again: their old job may stand in it.
 */
export function newTurns(context: BackendContext, learner: string, memory: LearnerMemory): HeardTurn[] {
  const { sql, mind } = context;
  const { heardUntil, unclear = [] } = memory;
  const rows = sql.all`
    select turn.session, turn.request, turn.position, turn.learner as words, turn.at, turn.practice, time_zone as zone,
      before.coach, before.at as asked
    from free_chat_turns as turn join free_chat_sessions on turn.session = id
    left join free_chat_turns as before on before.session = turn.session and before.request = (
      select request from free_chat_turns
      where session = turn.session and position < turn.position order by position desc limit 1
    )
    where free_chat_sessions.learner = ${learner} and turn.learner is not null
      and (turn.practice = 0 or ${Number(mind.listen !== undefined)})
      and (turn.at > ${heardUntil} or turn.request in (select value from json_each(${JSON.stringify(unclear)})))
    order by turn.at`;
  const repeats = rows.some(({ practice }) => practice) ? repeatedSentence(context, learner) : () => false;
  const own = rows.filter(({ practice, words }) => !practice || !repeats(String(words)));
  const readable = mayRead(context, learner);
  return own.map(({ session, request, position, words, at, practice, zone, coach, asked }) => ({
    said: String(words),
    day: freeChatDay(new Date(Number(at)), String(zone)),
    ...(coach != null && readable({ at: Number(asked) }) && { answers: String(coach) }),
    ...(practice === 1 && { practises: true }),
    place: { sessionId: String(session), requestId: String(request), capturedAt: new Date(Number(at)).toISOString() },
    position: Math.floor(Number(position)),
    at: Number(at),
  }));
}

/** Adds what a model or the patterns have found in a turn. A turn without a clear answer is looked at once more. */
export function withTurn(memory: LearnerMemory, turn: HeardTurn, found?: Told): LearnerMemory {
  const { said, place, position, at } = turn;
  const { unclear = [], interests } = memory;
  const others = unclear.filter((request) => request !== place.requestId);
  const heard = { ...memory, heardUntil: Math.max(memory.heardUntil, at), unclear: others };
  if (!found) return unclear.includes(place.requestId) ? heard : { ...heard, unclear: [...others, place.requestId] };
  const told = withoutGone(memory, found, at);
  let { list } = interests;
  const isWanted = interests.settings.enabled && !isGone(memory, { about: "tastes" }, at);
  for (const { quote, ...stance } of isWanted ? told.interests : []) {
    const id = interestId(stance);
    if (interests.forgotten.includes(id)) continue;
    const source = { ...place, position, quote, contentHash: sha256(said), ruleRevision: "0000000000000001" };
    list = [...list.filter((known) => known.id !== id), { version: 1, id, ...stance, source }];
  }
  return withFacts({ ...heard, interests: { ...interests, list } }, told.facts, turn);
}

/** Adds facts as they were told in one turn, of which the learner has deleted nothing since. */
export function withFacts(
  memory: LearnerMemory,
  told: Told["facts"],
  { place, day: today }: Pick<HeardTurn, "place" | "day">,
): LearnerMemory {
  const { profile } = memory;
  let { facts } = profile;
  for (const { dimension, value, quote, corrects, ...more } of profile.enabled ? told : []) {
    const scope = isPlan({ dimension }) ? "dated" : more.scope;
    const day = scope === "dated" ? (more.day ?? plannedDay(value, today)) : undefined;
    const words = asPart(value, day);
    if (!words || profile.paused.includes(dimension)) continue;
    facts = withFact(facts, { dimension, words, scope, day, told: today, source: { ...place, quote } }, corrects);
  }
  if (facts === profile.facts) return memory;
  return { ...memory, profile: { ...profile, facts, revision: profile.revision + 1 } };
}

/** The id of an interest follows from its subject, so that one that the learner has deleted is known again. */
function interestId({ tag }: Pick<FreeChatInterest, "tag">): string {
  return sha256(`${tag.kind}:${tag.value}`).slice(0, 16);
}

const sha256 = (text: string) => createHash("sha256").update(text).digest("hex");
