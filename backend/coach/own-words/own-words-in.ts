import { isEasiest, meaningOf } from "../words/meaning-of";
import { alsoEnglish } from "./also-english";
import { littleWords } from "./little-words";
import { englishOf, type Search } from "./own-word";
import { plain } from "./spelling";
import { joined } from "./word-lists";

/** What somebody says in their own language, as they wrote it, and the English for it. */
export type Wording = { said: string; english: string };

export type Word = { from: number; to: number; text: string };

const setsNoBlanks = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Thai}]/u;
const segments = new Intl.Segmenter("ja", { granularity: "word" });

/** The words of a text with their places, also where no blanks tell them apart. */
export function wordsIn(text: string): Word[] {
  const words = [...text.matchAll(/[\p{L}\p{M}\p{N}]+(?:['’-][\p{L}\p{M}\p{N}]+)*/gu)];
  return words.flatMap(({ 0: word, index }) => {
    const parts = setsNoBlanks.test(word) ? [...segments.segment(word)] : [{ segment: word, index: 0 }];
    return parts.map(({ segment, index: place }) => {
      const from = index + place;
      return { from, to: from + segment.length, text: segment };
    });
  });
}

/** Whether a word may be an English one, in whatever form. */
export function isEnglish(word: string): boolean {
  const [itself = "", ending = "s"] = plain(word)
    .replace(/(?<!ca|wo)n't$/, "")
    .split("'");
  if (!/^[a-z\d-]+$/.test(itself) || !/^(?:s|m|re|ve|ll|d|t)$/.test(ending)) return false;
  return (
    /^(?:[a-z]|\d+)$/.test(itself) || alsoEnglish.has(itself) || isEasiest(itself) || meaningOf(itself) !== undefined
  );
}

/** Whether English has the word itself: "udon" is "udon noodles". */
export const isSameInEnglish = ({ said, english }: Wording): boolean =>
  ` ${joined(plain(english))} `.includes(` ${joined(plain(said))} `);

const longestPhrase = 8;

/**
 * The longest phrase in a text for which there is English. It counts only if nobody could have meant it in English, and is no name,
 * but German writes its nouns like names.
 */
export function ownWordIn(text: string, language: string, search: Search = {}): Wording | undefined {
  const all = wordsIn(text);
  const foreign = all.filter((word) => !isEnglish(word.text));
  // "Ayer me robaron el celular" has a word that English has, too.
  const isOwnSentence = all.length > 3 && foreign.length > all.length / 2;
  const words = all.map((word) => ({ ...word, isForeign: isOwnSentence || foreign.includes(word) }));
  // "Chua" alone isn't what "cà chua" means, nor does "mãe" tell what somebody feels in "saudades da minha mãe".
  const goesOn = (place: number, step: 1 | -1): boolean => {
    const next = words[place];
    return next?.isForeign === true && (!littleWords.has(plain(next.text)) || goesOn(place + step, step));
  };
  const isName = ({ text: word, from }: Word) => from > 0 && language !== "de" && /^\p{Lu}/u.test(word);
  for (let length = Math.min(words.length, longestPhrase); length > 0; length--) {
    for (let first = 0; first + length <= words.length; first++) {
      const phrase = words.slice(first, first + length);
      if (!phrase.some(({ isForeign }) => isForeign) || (length === 1 && phrase.some(isName))) continue;
      if (goesOn(first - 1, -1) || goesOn(first + length, 1)) continue;
      const said = text.slice(phrase[0]?.from, phrase.at(-1)?.to);
      const exactly = search.exactly || phrase.some(({ isForeign }) => !isForeign);
      const english = englishOf(said, language, { ...search, exactly });
      if (english && !isSameInEnglish({ said, english })) return { said, english };
    }
  }
  return undefined;
}
