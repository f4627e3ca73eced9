import { keptWords } from "../../../src/learning/kept-words";
import { adjectives, my, nouns, number, pluralNouns } from "./common-words";

type Word = { text: string; start: number; end: number };

const wordsOf = (text: string): Word[] =>
  [...text.matchAll(/\S+/g)].map(({ 0: word, index }) => ({ text: word, start: index, end: index + word.length }));

const same = ({ text }: Word) => text.toLowerCase().replace(/’/g, "'");

/** So many words show what a change is about: mostly who does it, and the word that follows. */
const mostBefore = 2;
const mostAfter = 1;
const opens = new RegExp(`^(?:an?|many|same|some|the|these|this|${adjectives}|${my}|${number})$`, "i");
const aThing = new RegExp(`^(?:${nouns}|${pluralNouns}|mistakes?|years)\\W*$`, "i");
const border = /[.,;:!?)]["”]?$/;
const subject = /^(?:I|you|he|she|it|we|they)$/i;
const leads = /^(?:and|as|because|but|if|or|so|that|then|when|while)$/i;
const goesOn =
  /^(?:a|an|and|as|at|because|but|for|from|his|her|i|in|its|my|of|on|or|our|so|that|the|their|to|too|very|when|who|with|your)$/i;

export type Change = {
  said: string;
  better: string;
  /** Where its changed words stand in the whole. */
  from: number;
  to: number;
};

/** "He makes" says nothing without "the same mistake"; of "has a maths test", nobody here knows where the thing ends. */
function wordsAfter(rest: readonly Word[]): number {
  const open = rest.slice(0, rest.findIndex(({ text }) => border.test(text)) + 1 || rest.length);
  const thing = open.findIndex(({ text }) => !opens.test(text));
  if (thing > 0 && aThing.test(open[thing]?.text ?? "")) return thing + 1;
  return open[0] && !goesOn.test(open[0].text) ? mostAfter : 0;
}

/** What has changed from one sentence to the other, each with the words around it, but none from beyond a comma. */
export function changesIn(said: string, better: string): Change[] {
  const [before, after] = [wordsOf(said), wordsOf(better)];
  const asksWhen = /^when\b[^,]*\?$/i.test(said);
  const kept = keptWords(before.map(same), after.map(same));
  const ends: [number, number][] = [...kept, [before.length, after.length]];
  const changes = ends.flatMap(([i, j], place) => {
    const [lastI, lastJ] = kept[place - 1] ?? [-1, -1];
    return i - lastI > 1 || j - lastJ > 1 ? [{ from: [lastI + 1, lastJ + 1], to: [i, j] }] : [];
  });
  const found: { from: number[]; to: number[]; core: [number, number] }[] = [];
  for (const {
    from: [i = 0, j = 0],
    to: [endI = 0, endJ = 0],
  } of changes) {
    let left = 0;
    const isSubject = () => left > 0 && subject.test(before[i - left]?.text ?? "");
    while (left < mostBefore && i - left > 0 && !isSubject() && !border.test(before[i - left - 1]?.text ?? "")) left++;
    while (left > 0 && !(asksWhen && left === i) && leads.test(before[i - left]?.text ?? "")) left--;
    const right = wordsAfter(before.slice(endI));
    const last = found.at(-1);
    if (last && (last.to[0] ?? 0) > i - left) {
      last.to = [endI + right, endJ + right];
      last.core[1] = endI;
    } else found.push({ from: [i - left, j - left], to: [endI + right, endJ + right], core: [i, endI] });
  }
  const part = (text: string, words: readonly Word[], from = 0, to = 0) =>
    text.slice(words[from]?.start ?? text.length, words[to - 1]?.end ?? 0).replace(/[.,;:!?]+$/, "");
  return found.map(({ from, to, core: [first, end] }) => ({
    said: part(said, before, from[0], to[0]),
    better: part(better, after, from[1], to[1]),
    from: first,
    to: end,
  }));
}
