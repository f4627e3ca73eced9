import { plainForm } from "../../src/learning/text-forms";
import { rowsOf } from "./alike-words";

/** So many places there are for signs. Few of those that count share one. */
export const places = 1 << 16;

const shortForms: Readonly<Record<string, string>> = {
  im: "i am",
  ive: "i have",
  id: "i would",
  ill: "i will",
  youre: "you are",
  its: "it is",
  thats: "that is",
  whats: "what is",
  lets: "let us",
  cant: "can not",
  cannot: "can not",
  dont: "do not",
  didnt: "did not",
  doesnt: "does not",
  isnt: "is not",
  wasnt: "was not",
  wont: "will not",
  couldnt: "could not",
  wouldnt: "would not",
  wanna: "want to",
  gotta: "have to",
  u: "you",
  ur: "your",
  pls: "please",
  plz: "please",
};

/** What is quoted was said by somebody else, or is asked about: it wants nothing itself. */
const quotations = /["“”„«][^"“”»]*["“”»]|(?<!\w)'[^']+'(?!\w)/g;

/** The words of a text in full, in one spelling. */
export function wordsOf(text: string): string[] {
  const plain = plainForm(text).replace(quotations, " quoted ");
  const words = (plain.match(/[\p{L}\p{N}']+|\?/gu) ?? []).map((word) => word.replaceAll("'", ""));
  return words.filter(Boolean).flatMap((word) => (shortForms[word] ?? word).split(" "));
}

/**
 * What tells texts apart, by the places of the signs: words and pairs of them, letters (which forgive a slip), and the same
 * for rows of words that are alike.
 */
export function signsOf(text: string): number[][] {
  const said = wordsOf(text);
  const words = ["^", ...said, "$"];
  const rows = words.map((word) => (rowsOf(word).length > 0 ? rowsOf(word) : ["*"]));
  const named = [...new Set(rows.flat())].filter((row) => row !== "*").sort();
  return [
    words.flatMap((word, at) => [word, `${word} ${words[at + 1]}`]),
    said.flatMap((word) => [3, 4].flatMap((length) => partsOf(` ${word} `, length))),
    [
      ...rows.flatMap((here, at) => [
        ...here.map((row) => `@${row}`),
        ...here.flatMap((row) => (rows[at + 1] ?? []).map((next) => `@${row} ${next}`)),
      ]),
      ...named.flatMap((row, at) => named.slice(at + 1).map((other) => `&${row} ${other}`)),
    ],
  ].map((signs) => [...new Set(signs.map(placeOf))]);
}

const partsOf = (word: string, length: number) =>
  Array.from({ length: Math.max(0, word.length + 1 - length) }, (_, at) => `#${word.slice(at, at + length)}`);

function placeOf(sign: string): number {
  let hash = 2166136261;
  for (let at = 0; at < sign.length; at++) hash = Math.imul(hash ^ sign.charCodeAt(at), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 0x85ebca6b);
  return ((hash ^ (hash >>> 13)) >>> 0) % places;
}
