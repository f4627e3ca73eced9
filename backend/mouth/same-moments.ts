import type { Sound } from "./mouth";
import type { HeardTime } from "./word-times";

/** Seconds from one moment to the next. */
const STEP = 0.02;
/** What it costs when one of them waits for the other. In doubt, both go on at an even pace. */
const WAIT = 1;

/**
 * When the words of a sentence are heard as another voice says it. How loud both are from moment to moment tells which
 * moments belong together: a vowel here is one there, and so is a pause.
 */
export function timesInAnotherVoice(words: readonly HeardTime[], narration: Sound, said: Sound): HeardTime[] {
  const [start, end] = [words[0]?.start ?? 0, words.at(-1)?.end ?? 0];
  const { samples, rate } = narration;
  const steps = Math.max(1, Math.ceil((end - start) / STEP));
  const moments = sameMoments(
    loudness(samples.subarray(start * rate, end * rate), steps),
    loudness(said.samples, steps),
  );
  const secondsAStep = said.samples.length / said.rate / steps;
  const heard = (time: number) => (moments[Math.round(((time - start) / (end - start)) * steps)] ?? 0) * secondsAStep;
  return words.map((word) => ({ start: heard(word.start), end: heard(word.end) }));
}

/** How loud each of so many parts is, compared with the others. */
function loudness(samples: Int16Array, parts: number): number[] {
  const loud = Array.from({ length: parts }, (_, part) => {
    const sound = samples.subarray((part * samples.length) / parts, ((part + 1) * samples.length) / parts);
    return Math.log(1 + sound.reduce((sum, sample) => sum + sample ** 2, 0) / (sound.length || 1));
  });
  const middle = loud.reduce((sum, each) => sum + each, 0) / parts;
  const spread = Math.sqrt(loud.reduce((sum, each) => sum + (each - middle) ** 2, 0) / parts) || 1;
  return loud.map((each) => (each - middle) / spread);
}

/**
 * Goes through two rows of the same length together, from end to end, where they are most alike. Gives the place in the
 * other row for each place in the first, and for its end.
 */
function sameMoments(one: readonly number[], other: readonly number[]): number[] {
  const width = other.length + 1;
  const costs = new Float64Array(width * width).fill(Number.POSITIVE_INFINITY);
  costs[0] = 0;
  const cost = (row: number, column: number) => costs[row * width + column] ?? 0;
  const together = (row: number, column: number) => cost(row - 1, column - 1);
  const otherWaits = (row: number, column: number) => cost(row - 1, column) + WAIT;
  const oneWaits = (row: number, column: number) => cost(row, column - 1) + WAIT;
  for (let row = 1; row < width; row++)
    for (let column = 1; column < width; column++)
      costs[row * width + column] =
        Math.abs((one[row - 1] ?? 0) - (other[column - 1] ?? 0)) +
        Math.min(together(row, column), otherWaits(row, column), oneWaits(row, column));

  const moments = [...one.map(() => 0), other.length];
  for (let row = one.length, column = other.length; row > 0 && column > 0; ) {
    moments[row - 1] = column - 1;
    const best = Math.min(together(row, column), otherWaits(row, column), oneWaits(row, column));
    if (best === together(row, column)) {
      row--;
      column--;
    } else if (best === otherWaits(row, column)) row--;
    else column--;
  }
  return moments;
}
