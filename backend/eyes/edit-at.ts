/*
 * Turns an edit, given as a short code at one word, into a stretch of the text and what takes its
 * place. `changeAt` sends moves to `moved` and works out removed, added and replaced words itself;
 * `changed` then puts the result into the text. Positions count in the text as it was said, so
 * once a change is made, those of later changes no longer fit.
 */
import type { Edit } from "../coach/corrections/edits";
import { type EditKind, editedWord } from "./edit-kinds";
import { isMark, type Word } from "./words";

/**
 * `to` is the first place after the stretch. Where it equals `from`, nothing is taken away and
 * `better` is only put in.
 */
export type Change = Omit<Edit, "lessons">;

/** “an hour”, but “a university”. */
const vowel = /^(?:[aeio]|u(?!ni|s[ae]|suall|k\b|til)|hour|honest)/i;

/** The change to a text that an edit at one of its words makes; the blanks go and come with their words. */
export function changeAt(text: string, words: readonly Word[], at: number, kind: EditKind): Change | undefined {
  const word = words[at];
  // The sign gives the direction and the number the distance: ">2" goes two words on, "<1" one
  // back. Moves must leave here, since what follows changes one word in its place.
  if (/^[<>]/.test(kind)) return moved(text, words, at, (kind[0] === ">" ? 1 : -1) * Number(kind.slice(1)));
  const better = editedWord(kind, word?.low ?? "");
  if (better === undefined) return undefined;
  const [before, next] = [words[at - 1], words[at + 1]];
  // A capital on the first word belongs to the beginning, not to the word, so it has to pass to
  // whatever comes first afterwards.
  const begins = at === 0 && /^\p{Lu}/u.test(text.slice(word?.from));
  const large = (said: string) => (begins ? said.replace(/^./u, (letter) => letter.toUpperCase()) : said);
  if (kind === "-") {
    if (begins && next) return { from: word!.from, to: next.to, better: large(next.text) };
    return next && next.from > word!.to
      ? { from: word!.from, to: next.from, better: "" }
      : { from: before?.to ?? word!.from, to: word!.to, better: "" };
  }
  if (kind.startsWith("+")) {
    let added = kind.slice(1);
    if (added === "a" && vowel.test(word?.text ?? "")) added = "an";
    if (/^i\b/.test(added)) added = added.replace("i", "I");
    // The old first word gives up its capital: "Weather was fine" becomes "The weather was fine".
    // "I" and words that `isName` knows keep theirs.
    if (begins) {
      const small =
        /^(?:I\b|I['’])/.test(word!.text) || isName(word!.text)
          ? word!.text
          : word!.text.replace(/^./u, (letter) => letter.toLowerCase());
      return { from: word!.from, to: word!.to, better: `${large(added)} ${small}` };
    }
    // Before a mark, the new word joins the end of the word in front: "waiting?" becomes "waiting
    // for?", with no blank before the mark.
    if (word && !/^[.,!?;:…)]/.test(word.text)) return { from: word.from, to: word.from, better: `${added} ` };
    const end = before?.to ?? text.length;
    return { from: end, to: end, better: ` ${added}` };
  }
  const spelled = better.replace(/^i(?=$|')/, "I");
  return { from: word!.from, to: word!.to, better: large(spelled) };
}

/**
 * One capital at the beginning proves nothing, so a second one is asked for, as in "USA".
 */
const isName = (word: string) => /^\p{Lu}.*\p{Lu}/u.test(word);

export const changed = (text: string, { from, to, better }: Change): string =>
  text.slice(0, from) + better + text.slice(to);

/** A word that goes some places on, or back. */
function moved(text: string, words: readonly Word[], at: number, by: number): Change | undefined {
  const [first, last] = [Math.min(at, at + by), Math.max(at, at + by)];
  const part = words.slice(first, last + 1);
  // A move may neither leave the words given nor cross a mark; then there is no change at all.
  if (first < 0 || last >= words.length || part.some(({ low }) => isMark(low))) return undefined;
  const said = part.map((word, place) => text.slice(word.from, part[place + 1]?.from ?? word.to).trimEnd());
  // The moved word changes ends and the others close up: for "is the station" and 2 places on,
  // "is" goes last and gives "the station is".
  const turned = by > 0 ? [...said.slice(1), said[0] as string] : [said.at(-1) as string, ...said.slice(0, -1)];
  const begins = first === 0 && /^\p{Lu}/u.test(text.slice(part[0]?.from));
  const better = begins
    ? turned.map((word, place) => (place === 0 ? word.replace(/^./u, (c) => c.toUpperCase()) : lowered(word)))
    : turned;
  return { from: part[0]!.from, to: part.at(-1)!.to, better: better.join(" ") };
}

const lowered = (word: string) =>
  /^I(?:$|['’])/.test(word) || isName(word) ? word : word.replace(/^./u, (c) => c.toLowerCase());
