import { type Fact, isPlan } from "./fact";
import { denies, subjectOf, tellsAll } from "./same-subject";

/**
 * The fact that a correction ends: the one with most of its words, or the former city. Of two, it is the one that has a day,
 * or the newer one. What the learner wrote stays.
 */
export function corrected(facts: readonly Fact[], told: Fact): Fact | undefined {
  const ofKind = facts.filter(({ dimension }) => dimension === told.dimension);
  const spoken = subjectOf(`${told.words} ${told.source.quote}`);
  const shared = ({ words }: Fact) => subjectOf(words).filter((word) => spoken.includes(word)).length;
  const hasDay = ({ day }: Fact) => Number(day !== undefined);
  const [closest] = ofKind
    .toReversed()
    .sort((one, other) => shared(other) - shared(one) || hasDay(other) - hasDay(one));
  const isMeant = closest && (told.dimension === "city" || shared(closest) > 0);
  return isMeant && !closest.editedAt ? closest : undefined;
}

/** How the learner tells that a plan has another day. */
const moved =
  /\b(?:now|later|earlier|instead|(?:got )?(?:moved|changed|delayed|rescheduled|postponed|put off|pushed back|brought forward)|(?:Mon|Tues|Wednes|Thurs|Fri|Satur|Sun)day|January|February|March|April|May|June|July|August|September|October|November|December)\b/g;

/** A correction with what it leaves as it was: an interview on another day is still at Tesco, and one at Aldi still on Friday. */
export function withWhatStays(ended: Fact, told: Fact): Fact {
  if (!isPlan(told) || denies(ended.words)) return told;
  const addsNothing = tellsAll(ended.words, told.words.replace(moved, ""));
  if (told.day && told.day !== ended.day) return addsNothing ? { ...told, words: ended.words } : told;
  const isAboutIt = subjectOf(told.words).some((word) => subjectOf(ended.words).includes(word));
  return isAboutIt && !addsNothing ? { ...told, day: told.day ?? ended.day } : told;
}
