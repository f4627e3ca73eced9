import { createHash } from "node:crypto";
import type { FreeChatInterest, FreeChatInterestSettings } from "../../src/learning/interests";
import {
  MULTI_VALUE_PROFILE_DIMENSIONS,
  type ProfileDimension,
  type ProposedFact,
  profileFactIdentity,
} from "../../src/learning/learner-profile";
import { collapsedForm, wordForm, words } from "../../src/learning/text-forms";
import type { BackendContext } from "../context";
import { toldIn } from "./told";

export type RememberedFact = {
  dimension: ProfileDimension;
  value: string;
  scope: "durable" | "dated";
  source: { sessionId: string; requestId: string; capturedAt: string; quote: string };
  editedAt?: string;
};

type Profile = { revision: number; enabled: boolean; facts: RememberedFact[]; paused: ProfileDimension[] };

export type LearnerMemory = {
  profile: Profile;
  interests: { settings: FreeChatInterestSettings; list: FreeChatInterest[]; forgotten: string[] };
  /** Everything said up to here has been heard. */
  heardUntil: number;
};

const name = "memory";
const nothing: LearnerMemory = {
  profile: { revision: 0, enabled: true, facts: [], paused: [] },
  interests: { settings: { enabled: true, revision: 0 }, list: [], forgotten: [] },
  heardUntil: 0,
};

/** What is known of a learner, with all that they have said in free chat since it was last asked for. */
export function memoryOf(context: BackendContext, learner: string): LearnerMemory {
  const { sql, records } = context;
  let memory = records.get<LearnerMemory>(learner, name) ?? nothing;
  const said = sql.all`
    select session, request, position, free_chat_turns.learner as words, at
    from free_chat_turns join free_chat_sessions on session = id
    where free_chat_sessions.learner = ${learner} and free_chat_turns.learner is not null
      and practice = 0 and at > ${memory.heardUntil}
    order by at`;
  for (const { session, request, position, words, at } of said) {
    const place = {
      sessionId: String(session),
      requestId: String(request),
      capturedAt: new Date(Number(at)).toISOString(),
    };
    memory = withTurn(memory, String(words), place, Math.floor(Number(position)));
    memory = { ...memory, heardUntil: Number(at) };
  }
  if (said.length > 0) keepMemory(context, learner, memory);
  return memory;
}

export function keepMemory({ records }: BackendContext, learner: string, memory: LearnerMemory): void {
  records.set(learner, name, memory);
}

/** Forgotten interests are known by what they were about. */
function interestId({ tag }: Pick<FreeChatInterest, "tag">): string {
  return sha256(`${tag.kind}:${tag.value}`).slice(0, 16);
}

type Place = Omit<RememberedFact["source"], "quote">;

function withTurn(memory: LearnerMemory, words: string, place: Place, position: number): LearnerMemory {
  const told = toldIn(words);
  const { profile, interests } = memory;
  // The speech model may have understood them already, and better.
  const understood = profile.facts.some(({ source }) => source.requestId === place.requestId);
  let { list } = interests;
  for (const { quote, ...stance } of interests.settings.enabled ? told.interests : []) {
    const id = interestId(stance);
    if (interests.forgotten.includes(id)) continue;
    const source = { ...place, position, quote, contentHash: sha256(words), ruleRevision: "0000000000000001" };
    list = [...list.filter((known) => known.id !== id), { version: 1, id, ...stance, source }];
  }
  return {
    ...memory,
    profile: understood ? profile : withFacts(profile, told.facts, place),
    interests: { ...interests, list },
  };
}

/** These hold one value, but there is more to tell: who studies pharmacy may also find it hard. */
const growing: readonly ProfileDimension[] = [
  "learning_goal",
  "english_use",
  "practice",
  "difficulty",
  "work_study",
  "routine",
  "plan",
];

/** The newest comes last; what is oldest goes when it gets too long to keep. */
function grown(known: string, told: string): string {
  const parts = [...known.split("; ").filter((part) => collapsedForm(part) !== collapsedForm(told)), told];
  while (parts.join("; ").length > 300) parts.shift();
  return parts.join("; ");
}

type ToldFact = ProposedFact & { corrects?: boolean };

/** The known fact that a new one takes the place of: of several brothers, the one who is spoken of, or else the newest. */
function replacedBy({ dimension, value, quote, corrects }: ToldFact, facts: readonly RememberedFact[]) {
  const ofKind = facts.filter((known) => known.dimension === dimension);
  if (!MULTI_VALUE_PROFILE_DIMENSIONS.includes(dimension)) return ofKind[0];
  if (!corrects) return undefined;
  const said = words(wordForm(`${value} ${quote}`));
  const shared = (known: RememberedFact) => words(wordForm(known.value)).filter((word) => said.includes(word)).length;
  return ofKind.toReversed().sort((one, other) => shared(other) - shared(one))[0];
}

/** Takes up what the learner has told, each fact in place of the one that it says anew or corrects. */
export function withFacts(profile: Profile, told: readonly ToldFact[], place: Place): Profile {
  let { facts } = profile;
  for (const { quote, corrects, ...fact } of profile.enabled ? told : []) {
    if (profile.paused.includes(fact.dimension)) continue;
    const same = facts.find((known) => profileFactIdentity(known) === profileFactIdentity(fact));
    const before = replacedBy({ ...fact, quote, corrects }, facts);
    const lasts = (known?: RememberedFact) => known?.scope === "durable";
    // What is true of one day neither ends what lasts nor becomes a part of it.
    if (fact.scope === "dated" && (lasts(before) || lasts(same))) continue;
    const value =
      before && lasts(before) && !corrects && growing.includes(fact.dimension)
        ? grown(before.value, fact.value)
        : fact.value;
    const others = facts.filter((known) => known !== before && known !== same);
    facts = [...others, { ...fact, value, source: { ...place, quote } }];
  }
  return facts === profile.facts ? profile : { ...profile, facts, revision: profile.revision + 1 };
}

const sha256 = (text: string) => createHash("sha256").update(text).digest("hex");
