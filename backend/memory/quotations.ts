import type { Told } from "../mind/told-facts";
import { subjectOf } from "./same-subject";
import { isGone, type LearnerMemory } from "./stored-memory";

// The page shows everything that is known with the learner's own words for it. “I moved to Leeds with my cat” may stand there
// at the cat, and another day's “My cat hates Leeds”, too, when Leeds has been deleted.

type Quoted = { words: string; quote?: string; requestId?: string };

/** Finds quotations that tell of what was deleted; `left` is all that the learner has left there. */
function tellingOf(deleted: readonly Quoted[], left: readonly Quoted[]): (quoted: Omit<Quoted, "words">) => boolean {
  const subjects = (all: readonly Quoted[]) => all.flatMap(({ words }) => subjectOf(words));
  const kept = new Set(subjects(left));
  const gone = new Set(subjects(deleted).filter((word) => !kept.has(word)));
  return ({ quote = "", requestId }) =>
    subjectOf(quote).some((word) => gone.has(word)) ||
    deleted.some((other) => other.requestId === requestId && other.quote && quote.includes(other.quote));
}

const knownIn = ({ profile, interests }: LearnerMemory): Quoted[] => [
  ...profile.facts.map(({ words, source }) => ({ words, ...source })),
  ...interests.list.map(({ tag, source }) => ({ words: tag.value, ...source })),
];

/** Takes what the learner has deleted out of the quotations, too. */
export function withoutDeleted(before: LearnerMemory, now: LearnerMemory): LearnerMemory {
  const left = knownIn(now);
  const deleted = knownIn(before).filter(({ words }) => !left.some((other) => other.words === words));
  const tells = tellingOf(deleted, left);
  const { profile, interests } = now;
  const facts = profile.facts.map((fact) =>
    tells(fact.source) ? { ...fact, source: { ...fact.source, quote: fact.words } } : fact,
  );
  const list = interests.list.map((taste) =>
    tells(taste.source) ? { ...taste, source: { ...taste.source, quote: inShort(taste) } } : taste,
  );
  return { ...now, profile: { ...profile, facts }, interests: { ...interests, list } };
}

/** What was told at a time, without all that the learner has deleted since. */
export function withoutGone(memory: LearnerMemory, { facts, interests }: Told, at: number): Told {
  const about = ({ dimension, value }: Told["facts"][number]) => ({ about: dimension, words: value });
  const isDeleted = (fact: Told["facts"][number]) => isGone(memory, about(fact), at);
  const left = facts.filter((fact) => !isDeleted(fact));
  const deleted = facts.filter(isDeleted).map(({ value, quote }) => ({ words: value, quote }));
  const noted = memory.gone?.flatMap(({ words, until }) => (words && at <= until ? [{ words }] : [])) ?? [];
  const tells = tellingOf([...deleted, ...noted], [...knownIn(memory), ...left.map(({ value }) => ({ words: value }))]);
  return {
    facts: left.map((fact) => (tells(fact) ? { ...fact, quote: fact.value } : fact)),
    interests: interests.map((taste) => (tells(taste) ? { ...taste, quote: inShort(taste) } : taste)),
  };
}

const inShort = ({ polarity, tag }: Told["interests"][number] | LearnerMemory["interests"]["list"][number]) =>
  `${polarity}s ${tag.value}`;
