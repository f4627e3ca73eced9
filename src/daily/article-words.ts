// How the timed words of an article are read. Translations belong to the sentence groups by their place, so the backend
// goes by these rules too: odd cases included.

/** A word with the punctuation that hangs on it, or punctuation alone. */
export type ArticleWord = {
  /** Identifies the word within its article. */
  i: number;
  text: string;
  /** Seconds in the narration; starts never decrease. */
  start: number;
  end: number;
  /** Number of the paragraph; 0 when absent. */
  para?: number;
};

const ABBREVIATIONS =
  "Mr Mrs Ms Miss Dr Prof Sr Jr St Mt vs etc eg ie No Vol pp Fig Inc Ltd Co Corp Dept Gen Gov Sen Rep Lt Col Capt Sgt " +
  "Jan Feb Mar Apr Jun Jul Aug Sep Sept Oct Nov Dec";
const CLOSING = `["')\\]]*$`;
const ABBREVIATION = new RegExp(`^(?:${ABBREVIATIONS.replaceAll(" ", "|")})\\.?${CLOSING}`, "i");
const SENTENCE_END = new RegExp(`[.!?…]${CLOSING}`);
const LONE_PERIOD = new RegExp(`^\\.${CLOSING}`);
const INITIALS = /^[a-z](?:\.[a-z])+\.?$/i;
const READABLE = /[\p{L}\p{N}]/u;

function endsSentence(token: string, previous = ""): boolean {
  const text = token.trim();
  if (!SENTENCE_END.test(text) || INITIALS.test(text) || ABBREVIATION.test(text)) return false;
  return !(LONE_PERIOD.test(text) && ABBREVIATION.test(previous.trim()));
}

const readable = ({ text }: ArticleWord) => READABLE.test(text);

/** The words of each sentence. What holds punctuation alone belongs to none. */
export function dailySentenceGroups(words: readonly ArticleWord[]): ArticleWord[][] {
  const groups: ArticleWord[][] = [];
  let open: ArticleWord[] = [];
  for (const word of words) {
    const previous = open.at(-1)?.text;
    open.push(word);
    if (!endsSentence(word.text, previous)) continue;
    groups.push(open);
    open = [];
  }
  return [...groups, open].filter((group) => group.some(readable));
}

export function paragraphGroups(words: readonly ArticleWord[]): ArticleWord[][] {
  const paragraphs = new Map<number, ArticleWord[]>();
  for (const word of words) {
    const number = Math.max(0, word.para ?? 0);
    const paragraph = paragraphs.get(number);
    if (paragraph) paragraph.push(word);
    else paragraphs.set(number, [word]);
  }
  return [...paragraphs].sort(([a], [b]) => a - b).map(([, paragraph]) => paragraph);
}

/** Words light up a little before they are heard. */
const LEAD_SECONDS = 0.035;

/** The place of the word that is spoken at a time, or -1 when there is nothing to read. Allocates nothing. */
export function activeWordIndex(words: readonly ArticleWord[], seconds: number): number {
  let from = 0;
  let to = words.length;
  while (from < to) {
    const middle = (from + to) >> 1;
    if ((words[middle]?.start ?? 0) <= seconds + LEAD_SECONDS) from = middle + 1;
    else to = middle;
  }
  for (let place = from - 1; place >= 0; place--) if (READABLE.test(words[place]?.text ?? "")) return place;
  return words.findIndex(readable);
}

export type DailyWordParts = { before: string; word: string; after: string };

/** A token's word between the punctuation around it. */
export function dailyWordParts(text: string): DailyWordParts {
  const [, before = "", word = "", after = ""] = /^([^\p{L}\p{N}]*)(.*[\p{L}\p{N}])?(.*)$/su.exec(text) ?? [];
  return { before, word, after };
}

/** Whether a token is drawn directly against the word before it. */
export function dailyWordClosesPrevious(text: string): boolean {
  return /^[,.;:!?%…)\]}”’]+$/.test(text.trim());
}

/** The form in which answers to a dictation are compared. */
export function normalizedDictation(text: string): string {
  return text
    .normalize("NFKC")
    .toLowerCase()
    .replace(/[^\p{L}\p{N}']+/gu, " ")
    .trim();
}

export type DictationSentence = {
  answer: string;
  /** Seconds in the narration. */
  start: number;
  end: number;
  words: string[];
};

const SHORTEST_CLIP = 0.5;

export function dictationSentences(words: readonly ArticleWord[]): DictationSentence[] {
  return dailySentenceGroups(words).map((group) => {
    const start = group[0]?.start ?? 0;
    const text = group.map((word) => word.text).join(" ");
    return {
      answer: text.replace(/\s+(?=[,.;:!?])/g, ""),
      start,
      end: Math.max(group.at(-1)?.end ?? start, start + SHORTEST_CLIP),
      words: text.match(/[\p{L}\p{N}']+/gu) ?? [],
    };
  });
}

export type GapDictation = {
  prompt: string;
  answer: string;
  /** Places count the sentence's words. */
  blanks: { word: string; index: number }[];
  tokens: { word: string; index: number; blank: boolean }[];
};

/** A sentence with a fifth of its words left out, spread over the longer ones. */
export function gapDictation({ words }: Pick<DictationSentence, "words">): GapDictation {
  const all = words.map((word, index) => ({ word, index }));
  const long = all.filter(({ word }) => normalizedDictation(word).length >= 4);
  const candidates = long.length > 0 ? long : all;
  const count = Math.min(4, Math.max(1, Math.ceil(words.length / 5)));
  const step = Math.max(1, Math.floor(candidates.length / count));
  const blanks = candidates.filter((_, place) => place % step === 0).slice(0, count);
  const tokens = all.map((token) => ({ ...token, blank: blanks.includes(token) }));
  return {
    prompt: tokens.map(({ word, blank }) => (blank ? "_____" : word)).join(" "),
    answer: blanks.map(({ word }) => word).join(" "),
    blanks,
    tokens,
  };
}

export type ShuffledWord = { word: string; index: number; rank: number };

/** The words in an order that is scrambled alike on every device. */
export function shuffledSentenceWords(words: readonly string[]): ShuffledWord[] {
  const codePoints = (word: string) => [...word].reduce((sum, character) => sum + Number(character.codePointAt(0)), 0);
  const shuffled = words
    .map((word, index) => ({ word, index, rank: codePoints(word) * 31 + index * 17 }))
    .sort((a, b) => a.rank - b.rank || b.index - a.index);
  const [first, ...rest] = shuffled;
  return first && shuffled.every(({ index }, place) => index === place) ? [...rest, first] : shuffled;
}
