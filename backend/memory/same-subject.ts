import { wordForm, words } from "../../src/learning/text-forms";

const small = /^(?:[a-z]{1,2}|and|for|from|has|have|her|his|our|not|the|with)$/;
/** So “study”, “studies” and “studying” are one word. */
const ending = /(?<=\w{2})(?:y?ing|ie[ds]|ys?|e[ds]?|s)$/;

/** The words that tell what a text is about: neither a day in brackets nor “at” and “with”. */
export function subjectOf(text: string): string[] {
  return words(wordForm(text.replace(/\([^()]*\)$/, "")))
    .filter((word) => !small.test(word))
    .map((word) => word.replace(ending, ""));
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
