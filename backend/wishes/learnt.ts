import { readFileSync } from "node:fs";
import { brotliDecompressSync } from "node:zlib";
import type { ExampleSet } from "./examples";

/** What `npm run wishes:learn` has learnt from the examples. */
export type Learnt = {
  kinds: readonly string[];
  /** Tells whether the examples have changed since. */
  digest: string;
  /** How rare the signs of each place are, in steps of `rareStep`; 0 for those that hardly any example has. */
  rareness: Uint8Array;
  /** How much each sign speaks for each kind, in steps of `step`. */
  weights: Int8Array;
  step: number;
};

export const learntFile = (set: ExampleSet) => new URL(`./${set}.br`, import.meta.url);
export const rareStep = 1 / 20;

export function readLearnt(set: ExampleSet): Learnt {
  const bytes = brotliDecompressSync(readFileSync(learntFile(set)));
  const end = bytes.indexOf("\n");
  const { kinds, digest, step, places } = JSON.parse(bytes.toString("utf8", 0, end));
  const rareness = new Uint8Array(bytes.subarray(end + 1, end + 1 + places));
  return { kinds, digest, step, rareness, weights: new Int8Array(bytes.subarray(end + 1 + places)) };
}

/** The places of the signs in a text. There are fewer places than signs, but few of those that count share one. */
export const placesOf = (signs: readonly number[][], places: number) =>
  signs.map((group) => [...new Set(group.map((sign) => sign % places))]);

/** The places of the signs of a text, and how much each counts in it: a rare one more, and a group of signs as much as any other. */
export type Weighed = { signs: number[]; shares: number[] };

export function weighed(signs: readonly number[][], rareness: Uint8Array): Weighed {
  const groups = placesOf(signs, rareness.length).map((group) => group.filter((sign) => rareness[sign]));
  const shares = groups.flatMap((signs) => {
    const length = Math.hypot(...signs.map((sign) => rareness[sign] as number)) || 1;
    return signs.map((sign) => (rareness[sign] as number) / length);
  });
  return { signs: groups.flat(), shares };
}

/** How likely a text is of each kind. */
export function chances({ signs, shares }: Weighed, weights: Float32Array | Int8Array, kinds: number, step = 1) {
  const sums = new Float64Array(kinds);
  for (let at = 0; at < signs.length; at++) {
    const from = (signs[at] as number) * kinds;
    const share = (shares[at] as number) * step;
    for (let kind = 0; kind < kinds; kind++) (sums[kind] as number) += (weights[from + kind] as number) * share;
  }
  const most = Math.max(...sums);
  const powers = sums.map((sum) => Math.exp(sum - most));
  const all = powers.reduce((sum, power) => sum + power, 0);
  return powers.map((power) => power / all);
}
