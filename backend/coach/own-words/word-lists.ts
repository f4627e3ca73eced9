import { readFileSync } from "node:fs";
import { soundOf } from "./in-latin-letters";
import { bare, plain } from "./spelling";

/** A word or a phrase as its speakers write it, and the English for it. */
export type OwnWord = { said: string; english: string };

type Spellings = ReadonlyMap<string, OwnWord | undefined>;

export type WordList = {
  /** Each with its words in bare letters. */
  words: readonly (OwnWord & { bare: readonly string[] })[];
  exact: Spellings;
  /** Where words differ only in what their spelling leaves out here, it has none of them. */
  bare: Spellings;
  sound: Spellings;
};

/** The words of a phrase, without what stands between them. */
export const joined = (text: string): string => text.match(/[\p{L}\p{M}\p{N}]+/gu)?.join(" ") ?? "";

/** "Estoy cansada" also tells what "cansada" is. */
const iAm: { readonly [language: string]: RegExp } = {
  ar: /^أنا /,
  de: /^ich bin /,
  es: /^(?:estoy|soy|estar|ser) /,
  fr: /^(?:je suis|être) /,
  id: /^(?:saya|aku) /,
  it: /^(?:sono|essere) /,
  pt: /^(?:estou|sou|tô|estar|ser) /,
  ru: /^я /,
  th: /^(?:ฉัน|ผม)/,
  vi: /^tôi /,
};

function wordsIn(file: string, language: string): OwnWord[] {
  const words = file
    .trim()
    .split(/\r?\n/)
    .flatMap((line) => {
      const [forms = "", english = ""] = line.split("\t");
      return forms.split("|").map((said) => ({ said, english }));
    });
  const am = iAm[language];
  const listed = new Set(words.map(({ said }) => plain(said)));
  const alone = words
    .filter(({ said, english }) => am?.test(said) && /^(?:I'm|to be) (?!\w+ing\b)/.test(english))
    .map(({ said, english }) => ({ said: said.replace(am ?? "", ""), english: english.replace(/^(?:I'm|to be) /, "") }))
    .filter(({ said }) => !listed.has(plain(said)));
  return [...words, ...alone];
}

/** What is asked most stands first, and counts where two words are written alike. */
function byFirst(words: readonly OwnWord[], spelled: (said: string) => string): Spellings {
  return new Map(words.toReversed().map((word) => [spelled(word.said), word]));
}

function byOnly(words: readonly OwnWord[], spelled: (said: string) => string | undefined): Spellings {
  const found = new Map<string, OwnWord | undefined>();
  for (const word of words) {
    const spelling = spelled(word.said);
    if (!spelling) continue;
    const other = found.get(spelling);
    found.set(spelling, !found.has(spelling) || other?.english === word.english ? word : undefined);
  }
  return found;
}

function read(language: string): WordList {
  const words = wordsIn(readFileSync(new URL(`lists/${language}.tsv`, import.meta.url), "utf8"), language);
  return {
    words: words.map((word) => ({ ...word, bare: joined(bare(word.said)).split(" ") })),
    exact: byFirst(words, (said) => joined(plain(said))),
    bare: byOnly(words, (said) => joined(bare(said))),
    sound: byOnly(words, (said) => soundOf(said, language)),
  };
}

const known = new Map<string, WordList>();

/** Reads a list once somebody asks for a word of that language. */
export function wordList(language: string): WordList {
  const list = known.get(language) ?? read(language);
  known.set(language, list);
  return list;
}
