import { plainForm, words } from "../../src/learning/text-forms";
import { dayBehind } from "./days-of-plans";

/** Other short words may tell much: a brother is called Li, and works in IT. So do these, where they are names: An, Do, He. */
const small =
  `a am an and as at be by d do for from go has have he her his i if in is ll m me my no not of oh on or our re
  s so t the to up us ve we with`.split(/\s+/);
const nameWithin = /^(?!I$)\p{Lu}/u;
/** So “study”, “studies” and “studying” are one word. */
const ending = /(?<=\w{2})(?:y?ing|ie[ds]|ys?|e[ds]?|s)$/;

/** The words that tell what a text is about: neither the day behind it nor “at” and “with”. */
export function subjectOf(text: string): string[] {
  return words(text.replace(dayBehind, "").normalize("NFKC"))
    .map((word, place) => ({ word: plainForm(word), isName: place > 0 && nameWithin.test(word) }))
    .filter(({ word, isName }) => isName || !small.includes(word))
    .map(({ word }) => word.replace(ending, ""));
}

/** Whether a text tells all that another one does. */
export function tellsAll(text: string, other: string): boolean {
  const told = subjectOf(text);
  return subjectOf(other).every((word) => told.includes(word));
}

/** Whether two texts are about one thing, of which one may tell more. */
export function isSameSubject(one: string, other: string): boolean {
  const tells = [one, other].every((text) => subjectOf(text).length > 0);
  return one === other || (tells && (tellsAll(one, other) || tellsAll(other, one)));
}
