import { keptWords } from "../../../src/learning/kept-words";
import type { LessonId } from "../correction-lessons";

/** A change to the words of a text: what stands `from` one place `to` another becomes something better. */
export type Edit = { from: number; to: number; better: string; lessons: readonly LessonId[] };

type Word = { text: string; start: number; end: number };

const wordsOf = (text: string): Word[] =>
  [...text.matchAll(/\S+/g)].map(({ 0: word, index }) => ({ text: word, start: index, end: index + word.length }));

const same = ({ text }: Word) => text.toLowerCase().replace(/’/g, "'");

/** Whether the words before these two were kept, too, or there are none. */
const isBeside = ([lastI, lastJ]: readonly [number, number] = [-1, -1], i: number, j: number) =>
  lastI === i - 1 && lastJ === j - 1;

/** What has changed from one text to the other. Blanks go and come with their words. */
export function editsBetween(said: string, better: string, lessons: readonly LessonId[] = []): Edit[] {
  const [before, after] = [wordsOf(said), wordsOf(better)];
  const kept = keptWords(before.map(same), after.map(same)).filter(
    // "Is hot" becomes "It is hot": the word beside has changed, too.
    ([i, j], place, all) => before[i]?.text === after[j]?.text || isBeside(all[place - 1], i, j),
  );
  return [...kept, [before.length, after.length] as const].flatMap(([i, j], place) => {
    const [lastI, lastJ] = kept[place - 1] ?? [-1, -1];
    const [left, came] = [before.slice(lastI + 1, i), after.slice(lastJ + 1, j)];
    if (left.length + came.length === 0) return [];
    const words = came.length > 0 ? better.slice(came[0]?.start, came.at(-1)?.end) : "";
    const [next, last] = [before[i], before[lastI]];
    if (left[0] && (words || (!next && !last))) {
      return { from: left[0].start, to: left.at(-1)?.end ?? 0, better: words, lessons };
    }
    if (next) return { from: left[0]?.start ?? next.start, to: next.start, better: words && `${words} `, lessons };
    const end = last?.end ?? 0;
    return { from: end, to: left.at(-1)?.end ?? end, better: words && ` ${words}`, lessons };
  });
}

/** Whether two edits touch the same words, or the same place between words. */
export const meet = (one: Edit, other: Edit): boolean => one.from <= other.to && other.from <= one.to;

/** A part of a text with the edits that stand in it, in their order. */
export function edited(text: string, edits: readonly Edit[], from = 0, to = text.length): string {
  let place = from;
  const pieces = edits.map((edit) => {
    const piece = text.slice(place, edit.from) + edit.better;
    place = edit.to;
    return piece;
  });
  return pieces.join("") + text.slice(place, to);
}

/** A text after one more change, and the lesson that it teaches. */
export type Step = { better: string; lesson: LessonId };

/** What has changed from a text to its last step. A later step may change again what an earlier one did: both teach something. */
export function editsInSteps(said: string, steps: readonly Step[]): Edit[] {
  const touched: (Edit & { lesson: LessonId })[] = [];
  let edits: Edit[] = [];
  for (const { better, lesson } of steps) {
    const now = editsBetween(said, better);
    const isNew = (edit: Edit) => !edits.some((other) => other.from === edit.from && other.better === edit.better);
    touched.push(...now.filter(isNew).map((edit) => ({ ...edit, lesson })));
    edits = now;
  }
  const lessonsOf = (edit: Edit) => touched.filter((other) => meet(edit, other)).map(({ lesson }) => lesson);
  return edits.map((edit) => ({ ...edit, lessons: [...new Set(lessonsOf(edit))] }));
}
