import { type Fact, formOf, identityOf, isPlan, passes } from "./fact";
import { isSameSubject, subjectOf } from "./same-subject";
import { withRoom } from "./texts";

/** Takes up what the learner has told, in place of what it says anew or corrects. What they wrote themselves stays. */
export function withFact(before: readonly Fact[], heard: Fact, corrects = false): readonly Fact[] {
  const ended = corrects ? corrected(before, heard) : undefined;
  const facts = ended ? before.filter((known) => known !== ended) : before;
  const ofKind = facts.filter(({ dimension }) => dimension === heard.dimension);
  const same = ofKind.filter((known) => isSame(known, heard));
  // “It's at Tesco” tells more of the interview on Friday.
  const dated = passes(heard) ? same.find((known) => passes(known) && known.day) : undefined;
  const told = { ...heard, day: heard.day ?? dated?.day };
  if (same.some((known) => tellsAsMuch(known, told))) return facts;
  const left = ofKind.filter((known) => known.editedAt || !same.includes(known));
  const now = formOf(told) === "shared" ? withRoom([...left, told], told.told) : [...left, told];
  if (!now.includes(told)) return facts;
  return [...facts, told].filter((fact) => fact.dimension !== told.dimension || now.includes(fact));
}

/** One turn may be understood twice, in other words; what is told another day is the same only if it sounds the same. */
function isSame(known: Fact, told: Fact): boolean {
  if (formOf(told) === "one") return true;
  if (known.day && told.day && known.day !== told.day) return false;
  const isOneThing = isPlan(told) || isOneTurn(known, told);
  return identityOf(known) === identityOf(told) || (isOneThing && isSameSubject(known.words, told.words));
}

const isOneTurn = (known: Fact, told: Fact) => known.source.requestId === told.source.requestId;

function tellsAsMuch(known: Fact, told: Fact): boolean {
  const exactness = ({ day, scope, words }: Fact) =>
    (day ? 2000 : 0) + (scope === "durable" ? 1000 : 0) + (formOf(told) === "one" ? 0 : subjectOf(words).length);
  const more = exactness(known) - exactness(told);
  if (known.editedAt) return formOf(told) === "one" || more >= 0 || !told.day;
  return more > 0 || (more === 0 && isOneTurn(known, told));
}

/** What a correction ends: the fact with most of its words, or the city where they lived before. Never the learner's own. */
function corrected(facts: readonly Fact[], told: Fact): Fact | undefined {
  const ofKind = facts.filter(({ dimension }) => dimension === told.dimension);
  const spoken = subjectOf(`${told.words} ${told.source.quote}`);
  const shared = ({ words }: Fact) => subjectOf(words).filter((word) => spoken.includes(word)).length;
  const [closest] = ofKind.toReversed().sort((one, other) => shared(other) - shared(one));
  const isMeant = closest && (told.dimension === "city" || shared(closest) > 0);
  return isMeant && !closest.editedAt ? closest : undefined;
}
