import { corrected, withWhatStays } from "./correcting";
import { isDenial } from "./denial";
import { type Fact, formOf, isPlan, passes, saySame } from "./fact";
import { denies, isSameSubject, subjectOf, tellsAll } from "./same-subject";
import { withRoom } from "./texts";

/** Adds what the learner has told, in place of what it corrects or says anew; but never of what they wrote themselves. */
export function withFact(before: readonly Fact[], told: Fact, corrects = false): readonly Fact[] {
  // “Not nervous about the exam any more” corrects something, but not the exam.
  const ended = corrects && !denies(told.words) ? corrected(before, told) : undefined;
  const heard = ended ? withWhatStays(ended, told) : told;
  const isOver = (known: Fact) => known === ended || (!known.editedAt && isDenied(known, heard));
  const facts = before.some(isOver) ? before.filter((known) => !isOver(known)) : before;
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
  const added = { ...onDay, words: fuller?.words ?? heard.words };
  const left = ofKind.filter((known) => known.editedAt || !same.includes(known));
  const now = formOf(added) === "shared" ? withRoom([...left, added], added.told) : [...left, added];
  if (!now.includes(added)) return facts;
  return [...facts, added].filter((fact) => fact.dimension !== added.dimension || now.includes(fact));
}

const mayBeOneDay = ({ day: one }: Fact, { day: other }: Fact) =>
  !one || !other || one.startsWith(other) || other.startsWith(one);

/** Two models may take one fact from a turn, in different words; what is told on another day has to sound the same. */
function isSame(known: Fact, told: Fact): boolean {
  if (formOf(told) === "one") return true;
  if (!mayBeOneDay(known, told) || denies(known.words) !== denies(told.words)) return false;
  const isOneThing = isPlan(told) || isOneTurn(known, told);
  return saySame(known, told) || (isOneThing && isSameSubject(known.words, told.words));
}

/** Who isn't going to the party no longer “goes to Anna's party”, nor the other way round. */
const isDenied = (known: Fact, told: Fact) =>
  known.dimension === told.dimension && mayBeOneDay(known, told) && isDenial(known.words, told.words);

const isOneTurn = (known: Fact, told: Fact) => known.source.requestId === told.source.requestId;

/** A day is more exact than its month. */
const exactnessOf = (day = "") => day.length;

const saysMore = (known: Fact, told: Fact) => tellsAll(known.words, told.words) && !tellsAll(told.words, known.words);

function tellsAsMuch(known: Fact, told: Fact): boolean {
  const more = comparison(known, told);
  if (known.editedAt) return formOf(told) === "one" || more >= 0 || !told.day;
  return more > 0 || (more === 0 && isOneTurn(known, told));
}

/**
 * Above 0 if the first of two facts tells more: the more exact day counts first, then that a fact lasts, and then the number
 * of words. Of two names, a longer one tells no more.
 */
function comparison(one: Fact, other: Fact): number {
  const lasts = ({ scope }: Fact) => Number(scope === "durable");
  const length = (fact: Fact) => (formOf(fact) === "one" ? 0 : subjectOf(fact.words).length);
  return exactnessOf(one.day) - exactnessOf(other.day) || lasts(one) - lasts(other) || length(one) - length(other);
}
