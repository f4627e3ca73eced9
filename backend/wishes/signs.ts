import { plainForm } from "../../src/learning/text-forms";
import { rowsOf } from "./alike-words";
import { answerRow } from "./answer-words";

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

/** What some answer with, and nothing else. */
const thumbs: readonly [RegExp, string][] = [
  [/[👍👌✅🆗🙌💪]/gu, " yes "],
  [/[👎❌🙅🚫]/gu, " no "],
];

/** The words of a text in full, in one spelling. */
export function wordsOf(text: string): string[] {
  const said = thumbs.reduce((said, [thumb, word]) => said.replace(thumb, word), text);
  const plain = plainForm(said).replace(quotations, " quoted ");
  const words = (plain.match(/[\p{L}\p{N}']+|\?/gu) ?? []).map((word) => word.replaceAll("'", ""));
  return words.filter(Boolean).flatMap((word) => (shortForms[word] ?? word).split(" "));
}

/**
 * What tells texts apart, a number for each sign: words and pairs of them, letters (which forgive a slip), and the same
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
  ].map((signs) => [...new Set(signs.map(numberOf))]);
}

/**
 * What tells answers apart, besides: how they begin and end, clause by clause, in which order they say yes, no, but and later,
 * and the letters of languages that have no blanks.
 */
export function signsOfAnswer(text: string): number[][] {
  const said = wordsOf(text);
  const clauses = text
    .split(/[.,!?;:()…。，！？、]+|\s[-–—]\s|\b(?:but|because|so|and|then)\b/i)
    .map((clause) => wordsOf(clause))
    .filter((words) => words.length > 0);
  const behindBut = said.lastIndexOf("but") + 1;
  const inClauses = clauses.flatMap((words, at) => {
    const place = at === 0 ? "first" : at === clauses.length - 1 ? "last" : "within";
    const pairs = words.flatMap((word, from) => [word, `${word} ${words[from + 1]}`]);
    return [`=${words.join(" ")}`, `<${words.slice(0, 2).join(" ")}`, ...pairs.map((pair) => `${place} ${pair}`)];
  });
  const letters = [...plainForm(text).matchAll(/[\p{sc=Han}\p{sc=Hira}\p{sc=Kana}\p{sc=Hang}\p{sc=Thai}]/gu)].map(
    ([it]) => it,
  );
  return [
    ...signsOf(text),
    [
      ...inClauses,
      ...[1, 2, 3].map((count) => `^${said.slice(0, count).join(" ")}`),
      ...(behindBut > 0 ? said.map((word, at) => `${at < behindBut ? "before" : "behind"} but ${word}`) : []),
    ].map(numberOf),
    inOrder(said).map(numberOf),
    letters.flatMap((letter, at) => [letter, letter + letters[at + 1]]).map(numberOf),
  ].map((signs) => [...new Set(signs)]);
}

/** The rows of an answer's words, one after another and further apart. */
function inOrder(said: readonly string[]): string[] {
  const rows = ["^", ...said.flatMap((word) => (word === "?" ? word : (answerRow(word) ?? []))), "$"];
  const once = rows.filter((row, at) => row !== rows[at - 1]);
  return once.flatMap((row, at) => [
    `~${row}`,
    `~${once.slice(at, at + 2).join(" ")}`,
    `~${once.slice(at, at + 3).join(" ")}`,
    ...once.slice(at + 2).map((later) => `~${row} … ${later}`),
  ]);
}

const partsOf = (word: string, length: number) =>
  Array.from({ length: Math.max(0, word.length + 1 - length) }, (_, at) => `#${word.slice(at, at + length)}`);

function numberOf(sign: string): number {
  let hash = 2166136261;
  for (let at = 0; at < sign.length; at++) hash = Math.imul(hash ^ sign.charCodeAt(at), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 0x85ebca6b);
  return (hash ^ (hash >>> 13)) >>> 0;
}
