import { keptWords } from "../learning/kept-words";
import { plainForm } from "../learning/text-forms";

/** A word, or the white space between two, of the better version. */
export type DiffSegment = { text: string; changed: boolean };

const isBlank = (run: string) => !/\S/.test(run);

/** The better version in pieces that give it back exactly, each word marked unless the learner said it in this order. */
export function reviewDiffSegments(said: string, better: string): DiffSegment[] {
  const runs = better.match(/\s+|\S+/g) ?? [];
  const learner = (said.match(/\S+/g) ?? []).map(comparable);
  const wanted = runs.filter((run) => !isBlank(run)).map(comparable);
  const kept = new Set(keptWords(learner, wanted).map(([, place]) => place));
  let word = 0;
  return runs.map((text) => ({ text, changed: !isBlank(text) && !kept.has(word++) }));
}

/** Few enough words have changed to be worth a look. */
export function shouldHighlightReviewDiff(segments: readonly DiffSegment[]): boolean {
  const words = segments.filter(({ text }) => !isBlank(text)).length;
  const changed = segments.filter((segment) => segment.changed).length;
  // In whole tenths: 0.4 × 5 must stay 2.
  return changed >= 1 && changed < words && changed <= Math.max(2, Math.ceil((words * 4) / 10));
}

function comparable(word: string): string {
  return plainForm(word).replace(/^[^\p{L}\p{N}]+|[^\p{L}\p{N}]+$/gu, "");
}
