import type { FreeChatInterest, FreeChatInterestSettings } from "../../src/learning/interests";
import type { ProfileDimension } from "../../src/learning/learner-profile";
import type { BackendContext } from "../context";
import { localDay } from "../learner/today";
import { type Fact, isPast } from "./fact";
import { factsOf, type OlderFact } from "./older-facts";
import { isSameSubject } from "./same-subject";

export type LearnerMemory = {
  profile: { revision: number; enabled: boolean; facts: readonly Fact[]; paused: readonly ProfileDimension[] };
  interests: { settings: FreeChatInterestSettings; list: FreeChatInterest[]; forgotten: string[] };
  /** Facts were looked for in all that the learner had said until then. */
  heardUntil: number;
  /** But for the words of these requests: the model gave no clear answer about them, and is asked once more. */
  unclear?: string[];
  /** What the learner has deleted, for as long as a model may still find it in what they said before. */
  gone?: readonly (Gone & { until: number })[];
  /** When the learner last deleted something. */
  changedAt?: number;
};

/** Without `words`, all that is known of that kind. */
export type Gone = { about: ProfileDimension | "tastes"; words?: string };

const name = "memory";
const nothing: LearnerMemory = {
  profile: { revision: 0, enabled: true, facts: [], paused: [] },
  interests: { settings: { enabled: true, revision: 0 }, list: [], forgotten: [] },
  heardUntil: 0,
};

export function storedMemory(context: BackendContext, learner: string): LearnerMemory {
  const memory = context.records.get<LearnerMemory>(learner, name) ?? nothing;
  const { profile } = memory;
  const today = localDay(context, learner);
  const dayOf = (time: string) => localDay(context, learner, Date.parse(time));
  const isOlder = (fact: Fact | OlderFact): fact is OlderFact => "value" in fact;
  const facts = profile.facts.flatMap((fact) => (isOlder(fact) ? factsOf(fact, dayOf) : fact));
  const now = { ...memory, profile: { ...profile, facts: facts.filter((fact) => !isPast(fact, today)) } };
  if (profile.facts.some(isOlder)) keepMemory(context, learner, now);
  return now;
}

export function keepMemory({ records }: BackendContext, learner: string, memory: LearnerMemory): void {
  records.set(learner, name, memory);
}

/** Whether the learner has deleted what they had told at a time. */
export function isGone({ gone = [] }: LearnerMemory, { about, words }: Gone, at: number): boolean {
  const known = gone.filter((other) => other.about === about && at <= other.until);
  return known.some((other) => !other.words || isSameSubject(other.words, words ?? ""));
}
