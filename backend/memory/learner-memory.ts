import { createHash } from "node:crypto";
import { withDeadline } from "../../src/common/deadline";
import { SingleFlight } from "../../src/common/single-flight";
import type { FreeChatInterest, FreeChatInterestSettings } from "../../src/learning/interests";
import {
  MULTI_VALUE_PROFILE_DIMENSIONS,
  type ProfileDimension,
  profileFactIdentity,
} from "../../src/learning/learner-profile";
import { freeChatDay } from "../../src/learning/local-day";
import { wordForm, words } from "../../src/learning/text-forms";
import type { BackendContext } from "../context";
import { inTurn } from "../in-turn";
import { localDay } from "../learner/today";
import type { HeardOnDay } from "../mind/heard";
import type { Search } from "../mind/right-of-way";
import { takeSome } from "../mind/take-some";
import type { Told } from "../mind/told-facts";
import { isOwn, ownWords, withMore } from "./own-words";
import { currentPlans, heardPlan, type OwnPlan, olderPlans, withPlan } from "./plans";
import { toldIn } from "./told";

export type RememberedFact = {
  dimension: ProfileDimension;
  value: string;
  scope: "durable" | "dated";
  source: { sessionId: string; requestId: string; capturedAt: string; quote: string };
  editedAt?: string;
  /** Of the plans, those that the learner wrote themselves. */
  own?: readonly OwnPlan[];
  /** The same of anything else. */
  written?: readonly string[];
};

type Profile = { revision: number; enabled: boolean; facts: RememberedFact[]; paused: ProfileDimension[] };

export type LearnerMemory = {
  profile: Profile;
  interests: { settings: FreeChatInterestSettings; list: FreeChatInterest[]; forgotten: string[] };
  /** Everything said up to here has been heard. */
  heardUntil: number;
  /** But for these requests: what was asked about their words got no clear answer, and is asked once more. */
  unclear?: string[];
  /** When the learner last changed or deleted something themselves. */
  changedAt?: number;
};

const name = "memory";
const nothing: LearnerMemory = {
  profile: { revision: 0, enabled: true, facts: [], paused: [] },
  interests: { settings: { enabled: true, revision: 0 }, list: [], forgotten: [] },
  heardUntil: 0,
};

type HeardTurn = HeardOnDay & { place: Place; position: number; at: number };

/** What the learner has said in free chat since their words were last taken in, oldest first. */
function newTurns({ sql }: BackendContext, learner: string, { heardUntil, unclear }: LearnerMemory): HeardTurn[] {
  const rows = sql.all`
    select turn.session, turn.request, turn.position, turn.learner as words, turn.at, time_zone as zone, (
      select coach from free_chat_turns
      where session = turn.session and position < turn.position order by position desc limit 1
    ) as before
    from free_chat_turns as turn join free_chat_sessions on turn.session = id
    where free_chat_sessions.learner = ${learner} and turn.learner is not null
      and practice = 0
      and (at > ${heardUntil} or turn.request in (select value from json_each(${JSON.stringify(unclear ?? [])})))
    order by at`;
  return rows.map(({ session, request, position, words, at, zone, before }) => ({
    said: String(words),
    day: freeChatDay(new Date(Number(at)), String(zone)),
    ...(before != null && { answers: String(before) }),
    place: { sessionId: String(session), requestId: String(request), capturedAt: new Date(Number(at)).toISOString() },
    position: Math.floor(Number(position)),
    at: Number(at),
  }));
}

function storedMemory(context: BackendContext, learner: string): LearnerMemory {
  const memory = context.records.get<LearnerMemory>(learner, name) ?? nothing;
  const today = localDay(context, learner);
  const facts = memory.profile.facts.flatMap((fact) => {
    if (!isPlan(fact)) return fact;
    const plans = knownPlans(context, learner, fact);
    const value = currentPlans(plans, today);
    return value ? { ...plans, value } : [];
  });
  return { ...memory, profile: { ...memory.profile, facts } };
}

/** What is known of a learner, with all that they have said in free chat as far as that takes no time. */
export function memoryOf(context: BackendContext, learner: string): LearnerMemory {
  const memory = storedMemory(context, learner);
  if (context.mind.listen) return memory;
  const said = newTurns(context, learner, memory);
  const now = said.reduce((known, turn) => withTurn(known, turn, toldIn(turn.said)), memory);
  if (said.length > 0) keepMemory(context, learner, now);
  return now;
}

/** Listens to all that was said since the last time, if it is enough to be worth a request. */
async function listen(context: BackendContext, learner: string, { enough, waits }: Listening): Promise<void> {
  const { listen: takeIn } = context.mind;
  if (!takeIn) return;
  const tried = new Set<string>();
  const waiting = () => {
    const memory = storedMemory(context, learner);
    const said = isKept(memory) ? newTurns(context, learner, memory) : [];
    return said.filter(({ place }) => !tried.has(place.requestId));
  };
  const hear = async (said: readonly HeardTurn[], search: Search) => {
    const words = said.map(({ said: spoken, day, answers }) => ({ said: spoken, day, answers }));
    const told = await takeIn(words, search);
    const toldBy = new Map(said.map(({ place }, index) => [place.requestId, told[index]]));
    for (const request of toldBy.keys()) tried.add(request);
    // What the learner has deleted meanwhile, and said before that, stays forgotten.
    const memory = storedMemory(context, learner);
    const heard = newTurns(context, learner, memory).filter(({ place }) => toldBy.has(place.requestId));
    const now = heard.reduce((known, turn) => withTurn(known, turn, toldBy.get(turn.place.requestId)), memory);
    if (heard.length > 0) keepMemory(context, learner, now);
  };
  const work = async (awaited: AbortSignal) => {
    for (let said = waiting(); said.length >= enough; said = waiting()) {
      // What comes meanwhile waits until there is enough of it again.
      const last = said.at(-1)?.at ?? 0;
      while (await takeSome(() => waiting().filter(({ at }) => at <= last), hear, awaited));
    }
  };
  await inTurn(context, { learner, kind: "facts", waits, work });
}

type Listening = {
  /** So many turns are worth a request. */
  enough: number;
  waits: boolean;
};

/** With both switches off, nobody looks for anything in the learner's words. */
const isKept = ({ profile, interests }: LearnerMemory) => profile.enabled || interests.settings.enabled;

/** In the background, a few turns are listened to together: what was said just now, the coach knows anyway. */
export function listenSoon(context: BackendContext, learner: string, enough = 5): void {
  const work = () => listen(context, learner, { enough, waits: false });
  inBackground.run(work, `${enough} ${learner}`).catch(() => {});
}

const inBackground = new SingleFlight<void>();

/** Listens to all, for whoever wants to see what is known of them; what fails or takes too long comes later. */
export async function listenNow(context: BackendContext, learner: string): Promise<void> {
  await withDeadline(patience, () => listen(context, learner, { enough: 1, waits: true })).catch(() => {});
}

const patience = 15_000;

export function keepMemory({ records }: BackendContext, learner: string, memory: LearnerMemory): void {
  records.set(learner, name, memory);
}

/** Keeps what the learner has changed themselves: nothing that they said before changes it again. */
export function keepOwnChange(context: BackendContext, learner: string, memory: LearnerMemory): void {
  const heardUntil = Math.max(memory.heardUntil, ...newTurns(context, learner, memory).map(({ at }) => at));
  keepMemory(context, learner, { ...memory, heardUntil, unclear: undefined, changedAt: context.clock.now() });
}

/** Forgotten interests are known by what they were about. */
function interestId({ tag }: Pick<FreeChatInterest, "tag">): string {
  return sha256(`${tag.kind}:${tag.value}`).slice(0, 16);
}

type Place = Omit<RememberedFact["source"], "quote">;

function withTurn(memory: LearnerMemory, turn: HeardTurn, told?: Told): LearnerMemory {
  const { said, day, place, position, at } = turn;
  const { profile, interests, unclear = [] } = memory;
  const heard = {
    heardUntil: Math.max(memory.heardUntil, at),
    unclear: unclear.filter((request) => request !== place.requestId),
  };
  if (!told) {
    const isFirst = !unclear.includes(place.requestId);
    return { ...memory, ...heard, ...(isFirst && { unclear: [...unclear, place.requestId] }) };
  }
  // The speech model may have understood some of it already, and better, except for the day of a plan.
  const known = profile.facts.filter(({ source }) => source.requestId === place.requestId);
  const isNews = (fact: ToldFact) => isPlan(fact) || known.every(({ dimension }) => dimension !== fact.dimension);
  const facts = told.facts.filter(isNews);
  let { list } = interests;
  for (const { quote, ...stance } of interests.settings.enabled ? told.interests : []) {
    const id = interestId(stance);
    if (interests.forgotten.includes(id)) continue;
    const source = { ...place, position, quote, contentHash: sha256(said), ruleRevision: "0000000000000001" };
    list = [...list.filter((known) => known.id !== id), { version: 1, id, ...stance, source }];
  }
  return {
    ...memory,
    profile: withFacts(profile, facts, place, day),
    interests: { ...interests, list },
    ...heard,
  };
}

type ToldFact = Told["facts"][number];

/** The known fact that a new one takes the place of: of several brothers, the one who is spoken of, or else the newest. */
function replacedBy({ dimension, value, quote, corrects }: ToldFact, facts: readonly RememberedFact[]) {
  const ofKind = facts.filter((known) => known.dimension === dimension);
  if (!MULTI_VALUE_PROFILE_DIMENSIONS.includes(dimension)) return ofKind[0];
  if (!corrects) return undefined;
  const said = words(wordForm(`${value} ${quote}`));
  const shared = (known: RememberedFact) => words(wordForm(known.value)).filter((word) => said.includes(word)).length;
  const [closest] = ofKind.toReversed().sort((one, other) => shared(other) - shared(one));
  return closest && !isOwn(closest) ? closest : undefined;
}

export const isPlan = ({ dimension }: Pick<RememberedFact, "dimension">) => dimension === "plan";

/** Memories from before the learner's own plans were noted tell them by who changed the text last. */
function knownPlans(context: BackendContext, learner: string, fact: RememberedFact): RememberedFact {
  const { value, scope, editedAt, source, own } = fact;
  if (own) return fact;
  if (scope === "durable" && !editedAt) return { ...fact, own: [] };
  const told = localDay(context, learner, Date.parse(editedAt ?? source.capturedAt));
  return { ...fact, ...olderPlans(value, told, editedAt ? "learner" : "coach") };
}

/** Takes up what the learner told on a day, each fact in place of the one that it says anew or corrects. */
export function withFacts(profile: Profile, told: readonly ToldFact[], place: Place, today: string): Profile {
  let { facts } = profile;
  for (const { quote, corrects, day, ...fact } of profile.enabled ? told : []) {
    if (profile.paused.includes(fact.dimension)) continue;
    if (isPlan(fact)) {
      const known = facts.find(isPlan);
      const plan = heardPlan(fact.value, today, day);
      const value = known ? withPlan(known, today, plan, corrects ? quote : undefined) : plan;
      if (value === known?.value) continue;
      const others = facts.filter((other) => other !== known);
      const own = known?.own ?? [];
      facts = [...others, { ...fact, value, scope: "dated", source: { ...place, quote }, own }];
      continue;
    }
    const same = facts.find((known) => profileFactIdentity(known) === profileFactIdentity(fact));
    const before = replacedBy({ ...fact, quote, corrects }, facts);
    const lasts = (known?: RememberedFact) => known && (known.scope === "durable" || isOwn(known));
    // What is true of one day neither ends what lasts nor becomes a part of it.
    if (fact.scope === "dated" && (lasts(before) || lasts(same))) continue;
    const value = before && lasts(before) ? withMore(before, fact.value, corrects) : fact.value;
    if ((same && isOwn(same)) || (before && isOwn(before) && value === before.value)) continue;
    const others = facts.filter((known) => known !== before && known !== same);
    facts = [...others, { ...fact, value, source: { ...place, quote }, written: before && ownWords(before) }];
  }
  return facts === profile.facts ? profile : { ...profile, facts, revision: profile.revision + 1 };
}

const sha256 = (text: string) => createHash("sha256").update(text).digest("hex");
