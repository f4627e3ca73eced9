import { fromChinese } from "./chinese-words";
import { areForms, changesWords } from "./endings";
import { soundOf } from "./in-latin-letters";
import { littleWords } from "./little-words";
import { bare, plain } from "./spelling";
import { joined, type OwnWord, wordList } from "./word-lists";

const scripts: readonly (readonly [script: RegExp, languages: readonly string[]])[] = [
  [/\p{Script=Hangul}/u, ["ko"]],
  [/[\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Han}]/u, ["ja"]],
  [/\p{Script=Thai}/u, ["th"]],
  [/\p{Script=Devanagari}/u, ["hi"]],
  [/\p{Script=Arabic}/u, ["ar"]],
  [/\p{Script=Cyrillic}/u, ["ru"]],
];
const inLatinLetters = ["de", "es", "fr", "id", "it", "pt", "tr", "vi"];
const listed = [...scripts.flatMap(([, languages]) => languages), ...inLatinLetters];

export type Search = {
  /** The words may only lack their accents. */
  exactly?: boolean;
  /** Nobody may have meant another language. */
  onlyOwn?: boolean;
};

/** The word of a list for a phrase that is nothing else. */
function wordFor(phrase: string, language: string, search: Search = {}): OwnWord | undefined {
  const { exact, bare: inBareLetters, sound } = wordList(language);
  const itself = joined(plain(phrase));
  const spelled = exact.get(itself);
  const bareLetters = joined(bare(phrase));
  // In Vietnamese, another accent makes another word.
  const lacksAccents = language !== "vi" || bareLetters === itself;
  const found = spelled ?? (lacksAccents ? inBareLetters.get(bareLetters) : undefined);
  if (found || search.exactly) return found;
  const rest = withoutLittleWords(itself);
  if (rest && rest !== itself) return wordFor(rest, language, search);
  // "Muede" is "müde".
  const umlauts = language === "de" ? itself.replace(/([aou])e/g, "$1") : "";
  // Without vowels, too much sounds alike.
  const sounds = /^[\p{Script=Latin}\p{N}\P{L}]+$/u.test(phrase) && !(search.onlyOwn && /^(?:ar|th)$/.test(language));
  const heard = sounds ? soundOf(phrase, language) : undefined;
  return inBareLetters.get(umlauts) ?? ofForm(phrase, language) ?? sound.get(heard ?? "");
}

function withoutLittleWords(phrase: string): string {
  const words = phrase.split(" ");
  const isTelling = (word: string) => !littleWords.has(word);
  return words.slice(words.findIndex(isTelling), words.findLastIndex(isTelling) + 1).join(" ");
}

/** "Yorgunum" comes from "yorgun". What may come from words of different senses tells nothing. */
function ofForm(phrase: string, language: string): OwnWord | undefined {
  if (!changesWords(language)) return undefined;
  const words = joined(bare(phrase)).split(" ");
  const isForm = (one: string, place: number) => one === words[place] || areForms(one, words[place] ?? "", language);
  const found = wordList(language).words.filter((word) => word.bare.length === words.length && word.bare.every(isForm));
  return found.every(({ english }) => english === found[0]?.english) ? found[0] : undefined;
}

/** A word that one of these hasn't got in its list may mean something else in another one: "polvo" is dust, and an octopus. */
const related = ["es", "fr", "it", "pt"];

/** The English for a phrase. The learner's own language comes first; the others help as far as they agree. */
export function englishOf(phrase: string, language: string, search: Search = {}): string | undefined {
  const own = listed.includes(language) ? wordFor(phrase, language, search) : undefined;
  if (own) return own.english;
  const script = scripts.find(([letters]) => letters.test(phrase))?.[1];
  if (!script && search.onlyOwn) return undefined;
  if (/^\p{Script=Han}+$/u.test(phrase) && language !== "ja") return fromChinese(phrase);
  const others = (script ?? inLatinLetters).filter(
    (other) => other !== language && !(related.includes(language) && related.includes(other)),
  );
  const found = others.flatMap((other) => {
    const word = script ? wordFor(phrase, other, search) : wordList(other).exact.get(joined(plain(phrase)));
    return word?.english ?? [];
  });
  const isClear = new Set(found).size === 1 && phrase.length > (script ? 0 : 3);
  return isClear ? found[0] : undefined;
}
