/** A word or a mark of a text, and where it stands there. */
export type Word = { text: string; low: string; from: number; to: number };

const word = /[\p{L}\p{N}]+(?:['’]\p{L}+)?|\S/gu;

export const wordsOf = (text: string): Word[] =>
  [...text.matchAll(word)].map(({ 0: text, index }) => ({
    text,
    low: low(text),
    from: index,
    to: index + text.length,
  }));

const low = (text: string) => text.toLowerCase().replace("’", "'");

const mark = /^[^\p{L}\p{N}]$/u;
export const isMark = (low: string): boolean => mark.test(low);

/** The sentences of a text, as its words. An end counts where the next word stands apart: not in "3.50". */
export function sentencesOf(words: readonly Word[]): Word[][] {
  const sentences: Word[][] = [[]];
  for (const [place, word] of words.entries()) {
    const before = words[place - 1];
    const ended = before && /^[.!?…\p{Extended_Pictographic}]$/u.test(before.low) && word.from > before.to;
    if (ended) sentences.push([]);
    sentences.at(-1)?.push(word);
  }
  return sentences.filter((sentence) => sentence.length > 0);
}
