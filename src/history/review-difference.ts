import { plainForm } from "../learning/text-forms";

/** A word, or the white space between two, of the better version. */
export type DiffSegment = { text: string; changed: boolean };

const isBlank = (run: string) => !/\S/.test(run);

/** The better version in pieces that give it back exactly, each word marked unless the learner said it in this order. */
export function reviewDiffSegments(said: string, better: string): DiffSegment[] {
  const runs = better.match(/\s+|\S+/g) ?? [];
  const learner = (said.match(/\S+/g) ?? []).map(comparable);
  const wanted = runs.filter((run) => !isBlank(run)).map(comparable);
  const kept = commonWords(learner, wanted);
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

/** The places in `wanted` of the longest run of words that both have in the same order. */
function commonWords(learner: readonly string[], wanted: readonly string[]): Set<number> {
  const common = Array.from({ length: learner.length + 1 }, () => new Array<number>(wanted.length + 1).fill(0));
  const length = (i: number, j: number) => common[i]![j]!;
  for (let i = learner.length - 1; i >= 0; i--)
    for (let j = wanted.length - 1; j >= 0; j--)
      common[i]![j] =
        learner[i] === wanted[j] ? length(i + 1, j + 1) + 1 : Math.max(length(i + 1, j), length(i, j + 1));
  const kept = new Set<number>();
  for (let i = 0, j = 0; i < learner.length && j < wanted.length; ) {
    if (learner[i] === wanted[j]) {
      kept.add(j++);
      i++;
    } else if (length(i + 1, j) >= length(i, j + 1)) i++;
    else j++;
  }
  return kept;
}

function comparable(word: string): string {
  return plainForm(word).replace(/^[^\p{L}\p{N}]+|[^\p{L}\p{N}]+$/gu, "");
}
