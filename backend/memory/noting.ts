import { type Fact, formOf, isPlan, passes, saySame } from "./fact";
import { isSameSubject, subjectOf, tellsAll } from "./same-subject";
import { withRoom } from "./texts";

/** Adds what the learner has told, in place of what it corrects or says anew; but never of what they wrote themselves. */
export function withFact(before: readonly Fact[], heard: Fact, corrects = false): readonly Fact[] {
  const ended = corrects ? corrected(before, heard) : undefined;
  const facts = ended ? before.filter((known) => known !== ended) : before;
  const ofKind = facts.filter(({ dimension }) => dimension === heard.dimension);
  const sameAs = (fact: Fact) => ofKind.filter((known) => isSame(known, fact));
  const passing = passes(heard) ? sameAs(heard).filter(passes) : [];
  // “It's at Tesco” says more about the interview on Friday: the day stays.
  const dated = passing.findLast(({ day }) => exactnessOf(day) > exactnessOf(heard.day));
  const onDay = { ...heard, day: dated?.day ?? heard.day };
  const same = sameAs(onDay);
  if (same.some((known) => tellsAsMuch(known, onDay))) return facts;
  // And “It's on Friday” about the one at Tesco.
  const fuller = same.find((known) => passing.includes(known) && saysMore(known, heard));
  const told = { ...onDay, words: fuller?.words ?? heard.words };
  const left = ofKind.filter((known) => known.editedAt || !same.includes(known));
  const now = formOf(told) === "shared" ? withRoom([...left, told], told.told) : [...left, told];
  if (!now.includes(told)) return facts;
  return [...facts, told].filter((fact) => fact.dimension !== told.dimension || now.includes(fact));
}

/** Two models may take one fact from a turn, in different words; what is told on another day has to sound the same. */
function isSame(known: Fact, told: Fact): boolean {
  if (formOf(told) === "one") return true;
  if (known.day && told.day && !known.day.startsWith(told.day) && !told.day.startsWith(known.day)) return false;
  const isOneThing = isPlan(told) || isOneTurn(known, told);
  return saySame(known, told) || (isOneThing && isSameSubject(known.words, told.words));
}

const isOneTurn = (known: Fact, told: Fact) => known.source.requestId === told.source.requestId;

/** A day is more exact than its month. */
const exactnessOf = (day = "") => day.length;

const saysMore = (known: Fact, told: Fact) => tellsAll(known.words, told.words) && !tellsAll(told.words, known.words);

function tellsAsMuch(known: Fact, told: Fact): boolean {
  const exactness = ({ day, scope, words }: Fact) =>
    exactnessOf(day) * 1000 + (scope === "durable" ? 1000 : 0) + (formOf(told) === "one" ? 0 : subjectOf(words).length);
  const more = exactness(known) - exactness(told);
  if (known.editedAt) return formOf(told) === "one" || more >= 0 || !told.day;
  return more > 0 || (more === 0 && isOneTurn(known, told));
}

/** The fact that a correction ends: the one with most of its words, or the former city. What the learner wrote stays. */
function corrected(facts: readonly Fact[], told: Fact): Fact | undefined {
  const ofKind = facts.filter(({ dimension }) => dimension === told.dimension);
  const spoken = subjectOf(`${told.words} ${told.source.quote}`);
  const shared = ({ words }: Fact) => subjectOf(words).filter((word) => spoken.includes(word)).length;
  const [closest] = ofKind.toReversed().sort((one, other) => shared(other) - shared(one));
  const isMeant = closest && (told.dimension === "city" || shared(closest) > 0);
  return isMeant && !closest.editedAt ? closest : undefined;
}
