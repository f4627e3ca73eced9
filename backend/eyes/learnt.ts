/*
 * Packs what was learnt into one compressed block of bytes and unpacks it again. A line of JSON
 * stands first and tells how long each array is; the bare numbers of each proposer follow it.
 * Writer and reader share no description of that layout, so a change of order or width in one must
 * be made in the other.
 */
import { readFileSync } from "node:fs";
import { brotliCompressSync, brotliDecompressSync, constants } from "node:zlib";
import type { Learnt } from "./likely-edits";
import type { Judge } from "./second-look";

/** What `npm run eyes:learn` has learnt from the examples, whose digest tells whether they are still the same. */
export type LearntToSee = { proposers: readonly Learnt[]; judge: Judge; digest: string };

export const learntFile = new URL("learnt.br", import.meta.url);

/**
 * The arrays themselves stay out of the JSON; their lengths are needed before the bytes can be cut
 * up.
 */
type Head = Pick<LearntToSee, "judge" | "digest"> & {
  proposers: (Pick<Learnt, "kinds" | "swaps" | "step"> & { signs: number; weights: number })[];
};

export function readLearnt(): LearntToSee {
  const all = brotliDecompressSync(readFileSync(learntFile));
  // JSON.stringify escapes line breaks within strings, so the first one surely ends the head.
  let from = all.indexOf("\n") + 1;
  const { judge, digest, proposers }: Head = JSON.parse(all.toString("utf8", 0, from));
  const next = (bytes: number) => {
    from += bytes;
    // The copy matters: its buffer starts at zero and holds these bytes alone, while that of a
    // subarray would be the whole file.
    return Uint8Array.from(all.subarray(from - bytes, from));
  };
  const numbers = (many: number) => summed(new Int32Array(next(4 * many).buffer));
  // The calls below move `from` onwards, so their order must stay that of the parts in
  // `writtenDown`.
  return {
    judge,
    digest,
    proposers: proposers.map(({ signs, weights, ...rest }) => ({
      ...rest,
      signs: numbers(signs),
      starts: numbers(signs + 1),
      kindOf: next(weights),
      weights: new Int8Array(next(weights).buffer),
    })),
  };
}

export function writtenDown({ proposers, judge, digest }: LearntToSee): Buffer {
  const head: Head = {
    judge,
    digest,
    proposers: proposers.map(({ kinds, swaps, step, signs, weights }) => ({
      kinds,
      swaps,
      step,
      signs: signs.length,
      weights: weights.length,
    })),
  };
  const parts = proposers.flatMap(({ signs, starts, kindOf, weights }) => [
    steps(signs),
    steps(starts),
    kindOf,
    weights,
  ]);
  const bytes = parts.map(({ buffer, byteOffset, byteLength }) => new Uint8Array(buffer, byteOffset, byteLength));
  const all = Buffer.concat([Buffer.from(`${JSON.stringify(head)}\n`), ...bytes]);
  return brotliCompressSync(all, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } });
}

/** Small steps between growing numbers take less room. */
const steps = (numbers: Int32Array) => numbers.map((number, at) => number - (numbers[at - 1] ?? 0));

/**
 * Undoes `steps` in place: 3, 2, 4 becomes 3, 5, 9.
 */
function summed(steps: Int32Array): Int32Array {
  for (let at = 1; at < steps.length; at++) (steps[at] as number) += steps[at - 1] as number;
  return steps;
}
