import type { LearnerMemory } from "./stored-memory";

/** What is known, with the words in which the learner told it: the page shows them, too. */
const toldIn = ({ profile, interests }: LearnerMemory) => [
  ...profile.facts.map(({ dimension, words, source }) => ({ name: `${dimension}: ${words}`, source })),
  ...interests.list.map(({ id, source }) => ({ name: id, source })),
];

/** Takes what the learner has deleted out of the quotations, too: “I moved to Leeds with my cat” may stand at the cat. */
export function withoutDeleted(before: LearnerMemory, now: LearnerMemory): LearnerMemory {
  const left = toldIn(now).map(({ name }) => name);
  const deleted = toldIn(before).filter(({ name }) => !left.includes(name));
  const tellsOfIt = ({ requestId, quote }: { requestId: string; quote: string }) =>
    deleted.some(({ source }) => source.requestId === requestId && quote.includes(source.quote));
  const { profile, interests } = now;
  const facts = profile.facts.map((fact) =>
    tellsOfIt(fact.source) ? { ...fact, source: { ...fact.source, quote: fact.words } } : fact,
  );
  const list = interests.list.map((taste) =>
    tellsOfIt(taste.source)
      ? { ...taste, source: { ...taste.source, quote: `${taste.polarity}s ${taste.tag.value}` } }
      : taste,
  );
  return { ...now, profile: { ...profile, facts }, interests: { ...interests, list } };
}
