import { denies, sentence, subjectOf, tellsAll } from "./same-subject";

/** What stands before a reason: “not going to the party, has to study”. */
const reason = /[,;]| (?:and|because|but|since) /;

/** What stands before another fact in the same words: “is a nurse and works at night”, but not “Rome and Florence”. */
const another = / and (?=\p{Ll}+s )/u;

/** Whether one of two texts tells that the other isn't so. */
export function isDenial(one: string, other: string): boolean {
  if (denies(one) === denies(other)) return false;
  const [denying, told] = denies(one) ? [one, other] : [other, one];
  const isOver = (denied: string) => told.split(another).every((fact) => isWhole(denied, fact));
  return sentence(denying)
    .split(reason)
    .some((denied) => denies(denied) && tellsAll(told, denied) && isOver(denied));
}

/** What stands before details, such as where, when and with whom. */
const detail = /\b(?:about|after|at|because|before|by|called|during|for|from|in|named|near|of|on|to|with)\b/;

const going = /\b(?:com|go)(?:e|es|ing)?\b/;
const isOwn = /^(?:ha(?:s|ve) |is |will )?(?:\p{L}+n't|no|not)\b/u;

/** What hasn't happened so far may lie ahead: “has never been to Rome”. */
const soFar = /\bha(?:s|ve)(?:n't| not| never)\b/;

/** Who has no car may buy one, and who isn't married may marry. */
const isNow = /^(?:ha(?:s|ve)|do(?:es)?n't have|is(?:n't| not)) /;
const becomes = /^(?!(?:has|goes|comes) )\p{L}+s /u;

/** A brother may have a son, and his sister none; or he plays the piano, and she doesn't. */
const ofAnother = /^(?!(?:ha(?:s|ve)|is) ).+ (?:ha(?:s|ve)|is|are) /;
const doesNot = /^do(?:es)?n't (?!have )/;

/** Whether a text is true although another is denied: it lies ahead, or is about somebody else. */
function mayBeBoth(denied: string, told: string): boolean {
  if (soFar.test(denied)) return true;
  const [first = ""] = subjectOf(told);
  if (going.test(denied) || subjectOf(denied).includes(first)) return false;
  const isAnother = doesNot.test(denied) || (isOwn.test(denied) && ofAnother.test(told));
  return isAnother || (isNow.test(denied) && becomes.test(told));
}

/**
 * Whether nothing is left of a text: of “school play at six”, that takes “no play”, and not only “no school”. Learners who
 * aren't going to Rome have no trip there, either; but if their husband isn't, only what he does is off.
 */
function isWhole(denied: string, told: string): boolean {
  if (mayBeBoth(denied, told)) return false;
  const things = told.split(detail).flatMap((part) => subjectOf(part).slice(-1));
  const done = isOwn.test(denied) ? things : subjectOf(told).slice(0, 1);
  const meant = going.test(denied) ? done : things.slice(0, 1);
  return meant.some((thing) => subjectOf(denied).includes(thing));
}
