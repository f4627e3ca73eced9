import { plainForm, words } from "../../src/learning/text-forms";
import { withStraightApostrophes } from "../straight-apostrophes";
import { dayBehind } from "./days-of-plans";

/** Other short words may tell much: a brother is called Li, and works in IT. So do these, where they are names: An, Do, He. */
const small =
  `a am an and are as at be been by come comes coming d do does doing for from go goes going has have having he her his i if
  in is ll m me my of oh on or our re s so t the to up us ve was we were will with`.split(/\s+/);
const nameWithin = /^(?!I$)\p{Lu}/u;
/** So “study”, “studies” and “studying” are one word. */
const ending = /(?<=\w{2})(?:y?ing|ie[ds]|ys?|e[ds]?|s)$/;

/** “Isn't”, “no longer”, “was cancelled”; but a name may be No. */
const denial = /(?<![\p{L}\p{N}])(?:\p{L}+n't|cannot|no(?: longer)?|not|never|cancell?ed|called off)(?![\p{L}\p{N}])/gu;

/** In which only names have a capital. */
export const sentence = (text: string) =>
  withStraightApostrophes(text).replace(/^\p{Lu}/u, (first) => first.toLowerCase());

/** Whether a text tells that something isn't so. */
export const denies = (text: string) => sentence(text).search(denial) >= 0;

/** The words that tell what a text is about: neither the day behind it, nor “at” and “with”, nor whether it is so. */
export const subjectOf = (text: string) => subjectWords(text).map(({ stem }) => stem);

function subjectWords(text: string): { stem: string; name?: string }[] {
  const affirmed = sentence(text.replace(dayBehind, ""))
    .replace(denial, "")
    .replace(/ any ?more\b/, "");
  return words(affirmed.normalize("NFKC"))
    .map((word, place) => ({ word: plainForm(word), isName: place > 0 && nameWithin.test(word) }))
    .filter(({ word, isName }) => isName || !small.includes(word))
    .map(({ word, isName }) => ({ stem: word.replace(ending, ""), name: isName ? word.replace(/s$/, "") : undefined }));
}

/** Whether a text tells all that another one does. */
export function tellsAll(text: string, other: string): boolean {
  const told = subjectWords(text);
  return subjectWords(other).every(({ stem, name }) =>
    // Jane isn't Jan, though “-e” is an ending of other words.
    told.some((word) => word.stem === stem && (!name || !word.name || word.name === name)),
  );
}

/** Whether two texts are about one thing, of which one may tell more. */
export function isSameSubject(one: string, other: string): boolean {
  const tells = [one, other].every((text) => subjectOf(text).length > 0);
  return one === other || (tells && (tellsAll(one, other) || tellsAll(other, one)));
}
