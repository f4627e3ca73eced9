import { plainForm, wordForm } from "../../../src/learning/text-forms";
import { easiestMeanings } from "./easiest-words";
import { idioms } from "./idioms";
import { meanings } from "./meanings";
import { irregularlyFrom, otherSpellings, regularlyFrom } from "./word-forms";

export type Meaning = { word: string; english: string; chinese: string };

const linesOf = (text: string): Meaning[] =>
  text
    .trim()
    .split("\n")
    .map((line) => {
      const [word = "", english = "", chinese = ""] = line.split(" | ");
      return { word, english, chinese };
    });
const easiestLines = linesOf(easiestMeanings);
const plainLines = [...easiestLines, ...linesOf(meanings)];

/** All that the coach can explain, as it is written down. */
export const explainedWords: readonly Meaning[] = [...plainLines, ...linesOf(idioms)];

/** Whoever is meant: "pull my leg" and "pull somebody's leg" are one phrase. */
const anybody = /(?<= )(?:my|your|his|her|our|their|me|you|him|us|them|(?:one|somebody|someone)(?: s)?)(?= |$)/g;
const keyOf = (words: string) =>
  /^[a-z]+$/.test(words)
    ? words
    : wordForm(plainForm(words).replace(/'m\b/g, " am").replace(/'re\b/g, " are")).replace(anybody, "one");

const known = new Map(explainedWords.map((meaning) => [keyOf(meaning.word), meaning]));
const easiest = new Set(easiestLines.map(({ word }) => word));

/** What the coach can explain of a word or a phrase, whatever its form and its spelling: "argue" for "argued". */
export function meaningOf(asked: string): Meaning | undefined {
  const key = keyOf(asked);
  const itself = written(key) ?? written(key.replace(/^(?:to|an?) /, ""));
  if (itself) return itself;
  const rest = key.replace(person, "");
  // "I'm out" and "it's on" have a sense of their own.
  return isEasiest(rest) ? undefined : written(rest);
}

/** "I'm broke" is asked about as it was heard. */
const person = /^(?:i|you|he|she|it|we|they)(?: (?:am|are|is|was|were|s))? /;

/** The longest phrase in a sentence that somebody doesn't understand: "It's raining cats and dogs." */
export function phraseIn(sentence: string): Meaning | undefined {
  const words = keyOf(sentence).split(" ");
  for (let length = words.length - 1; length > 1; length--) {
    for (let from = 0; from + length <= words.length; from++) {
      const found = written(words.slice(from, from + length).join(" "));
      // "I'm in" has a sense of its own, but not in "I'm in a meeting".
      if (found && !/^I'm /.test(found.word)) return found;
    }
  }
  return undefined;
}

const allIdioms = new Set(linesOf(idioms).map(({ word }) => word));

/** A phrase that means something else than its words, in the middle of others. */
export function idiomIn(text: string): string | undefined {
  const phrase = phraseIn(text)?.word;
  return phrase && allIdioms.has(phrase) ? phrase : undefined;
}

function written(key: string): Meaning | undefined {
  const itself = known.get(key);
  if (itself) return itself;
  const words = key.split(" ");
  if (words.length === 1) return ofForm(key);
  // "Gives up" and "traffic jams": it is the first word that changes, or the last. "Let me down" has somebody in it.
  const [first = ""] = words;
  const last = words.at(-1) ?? "";
  const others = [
    words.length > 2 ? words.filter((word) => word !== "one" && word !== "it") : [],
    ...plainForms(first).map((form) => [form, ...words.slice(1)]),
    ...plainForms(last).map((form) => [...words.slice(0, -1), form]),
  ];
  return others.map((phrase) => (phrase.length > 1 ? known.get(phrase.join(" ")) : undefined)).find(Boolean);
}

function ofForm(form: string): Meaning | undefined {
  const easily = easilyFrom(form);
  if (easily) return known.get(easily);
  for (const plain of plainForms(form)) {
    if (easiest.has(plain)) return undefined;
    const meaning = known.get(plain);
    if (meaning && !(/(?:er|est)$/.test(form) && isThingOrAction(meaning))) return meaning;
  }
  return undefined;
}

/** Only what something is like can be compared: a baker doesn't come from "bake" as "cheaper" does from "cheap". */
const isThingOrAction = ({ english }: Meaning) => /^(?:to|an?|the) /.test(english);

const plainForms = (word: string): readonly string[] => {
  const forms = (spelled: string) => [...irregularlyFrom(spelled), ...regularlyFrom(spelled)];
  const others = otherSpellings(word);
  return [...forms(word), ...others, ...others.flatMap(forms)];
};

/** The word from which one comes that everybody knows: "go" for "went", "easy" for "easily". */
const easilyFrom = (form: string): string | undefined =>
  easiest.has(form) ? undefined : plainForms(form).find((plain) => easiest.has(plain) && !formless.has(plain));

/** A "herring" has nothing to do with "her". */
const formless = new Set("all an and but for her his not off on one our out the".split(" "));

/** By their Chinese: what a word means first goes before what else it may mean, and the easiest words before the others. */
const inEnglish = new Map<string, string>();
// Whoever asks for 去睡觉 doesn't want to "hit the hay".
const senses = plainLines.map(({ word, chinese }) => ({ word, senses: chinese.split(/[，；]/) }));
for (const isFirst of [true, false])
  for (const {
    word,
    senses: [first = "", ...others],
  } of senses)
    for (const sense of isFirst ? [first] : others) if (!inEnglish.has(sense)) inEnglish.set(sense, word);

/** The English for a Chinese word. Whoever asks for 高兴 means “glad” rather than “delight”. */
export const englishFor = (chinese: string): string | undefined =>
  inEnglish.get(`${chinese}的`) ?? inEnglish.get(chinese);

/** Whether nobody needs to have a word explained, in this form or in its plain one. */
export const isEasiest = (word: string): boolean => [word, ...plainForms(word)].some((plain) => easiest.has(plain));

/** Whether a word is written down as it stands, here or among the easiest. */
export const isWritten = (word: string): boolean => known.has(word) || easiest.has(word);
