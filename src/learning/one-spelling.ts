/*
 * Brings an answer into one written form, so that two answers can be compared whatever their
 * number style or regional spelling. The text is first put in plain form, then goes through the
 * number rules and after them the spelling rules, each working on the result of the one before.
 * answerForm finally reduces that to its words.
 */
import { latinDigits, plainForm, wordForm } from "./text-forms";

const small =
  "zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen nineteen".split(
    " ",
  );
/**
 * The two empty places let the tens digit serve as the index.
 */
const tens = ["", "", "twenty", "thirty", "forty", "fifty", "sixty", "seventy", "eighty", "ninety"];

/** A whole number below a million in English words. */
export function inWords(number: number): string {
  if (number < 20) return small[number] ?? "";
  // A zero unit is filtered out, so 40 gives "forty" and 42 "forty-two".
  if (number < 100) return [tens[Math.floor(number / 10)], number % 10 && small[number % 10]].filter(Boolean).join("-");
  const [size, unit] = number < 1000 ? [100, "hundred"] : [1000, "thousand"];
  const rest = number % size;
  const head = `${inWords(Math.floor(number / size))} ${unit}`;
  // "and" comes only before a rest below 100: 2010 gives "two thousand and ten", 1900 "one
  // thousand nine hundred".
  return rest === 0 ? head : `${head} ${rest < 100 ? "and " : ""}${inWords(rest)}`;
}

const irregularOrdinals: Record<string, string> = {
  one: "first",
  two: "second",
  three: "third",
  five: "fifth",
  eight: "eighth",
  nine: "ninth",
  twelve: "twelfth",
};

/**
 * Only the last word changes: 21 gives "twenty-first", 20 "twentieth".
 */
const ordinal = (number: number) =>
  inWords(number).replace(/[a-z]+$/, (last) => irregularOrdinals[last] ?? `${last.replace(/y$/, "ie")}th`);

/** Years are read in pairs: nineteen ninety. */
const centuries = new Map([...small.slice(11), "twenty"].map((word, place) => [word, inWords(100 * (11 + place))]));
/**
 * The empty places of tens are cut off, as they would let the pattern match nothing.
 */
const fromTen = [...small.slice(10), ...tens.slice(2)].join("|");

type Rewriting = readonly [written: RegExp, alike: string | ((written: string, digits: string) => string)];

/**
 * The order matters. Commas go first, or "2,010" would be read as 2 and 10; hyphens and "and" go
 * once the digits are words, so that both ways of writing meet. Runs of over six digits stay as
 * they are, beyond the reach of inWords.
 */
const numbers: readonly Rewriting[] = [
  [/(?<=\d),(?=\d{3}\b)/g, ""],
  [/\b(\d{1,6})(?:st|nd|rd|th)\b/g, (_, digits) => ordinal(Number(digits))],
  [/\b\d{1,6}\b/g, (digits) => inWords(Number(digits))],
  [/(?<=\b\w+ty)-/g, " "],
  [/\ba (?=(?:hundred|thousand)\b)/g, "one "],
  [/(?<=\b(?:hundred|thousand)) and\b/g, ""],
  [new RegExp(`\\b(?:${[...centuries.keys()].join("|")})(?= (?:${fromTen})\\b)`, "g"), (word) => centuries.get(word)!],
  [/ ?%| per cent\b/g, " percent"],
];

/** Mostly from American to British. */
const spellings: readonly Rewriting[] = [
  [/\b(arm|behavi|col|endeav|fav|flav|harb|hon|hum|lab|neighb|od|rum|sav)or/g, "$1our"],
  [/\b(cent|fib|lit|(?:centi|kilo|milli)?met|theat)er(?=s?\b)/g, "$1re"],
  [/(?<=\w{3})iz(?=(?:e[drs]?|es|ers|ing|ations?)\b)/g, "is"],
  [/(?<=\b(?:anal|paral))yz/g, "ys"],
  [/\b(cancel|counsel|fuel|jewel|label|level|marvel|model|quarrel|signal|travel)(?=(?:ed|ers?|ing)\b)/g, "$1l"],
  [/\b(enrol|fulfil|instal)l(?=s?\b|ment)/g, "$1"],
  [/\b(def|off|pret)ense/g, "$1ence"],
  [/\b(licen|practi)s(?=e[ds]?\b|ing\b)/g, "$1c"],
  [/\b(catal|dial)og(?=s?\b)/g, "$1ogue"],
  [/\b(burn|dream|lean|leap|learn|spoil)t\b/g, "$1ed"],
  [/\bprogram(?=s?\b)/g, "programme"],
  [/\bgray/g, "grey"],
  [/\btire(?=s?\b)/g, "tyre"],
  [/\bjewelry\b/g, "jewellery"],
  [/\bmom(?=s?\b|my\b)/g, "mum"],
  [/\bpajamas\b/g, "pyjamas"],
  [/\bmath\b/g, "maths"],
];

/**
 * An answer in small letters as it would be written if everybody wrote alike: numbers in words, and one spelling for
 * British and American English. Marks stay.
 */
export function inOneSpelling(answer: string): string {
  return [...numbers, ...spellings].reduce(
    (text, [written, alike]) => text.replace(written, alike as string),
    latinDigits(plainForm(answer)),
  );
}

/** The words of an answer, to compare it with another one. */
export const answerForm = (answer: string) => wordForm(inOneSpelling(answer));
