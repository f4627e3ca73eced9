import { type EditKind, editedWord } from "./edit-kinds";
import { places, signsOf } from "./signs";

/** What was learnt of the edits that words need: for each sign, the kinds of edit for or against which it speaks. */
export type Learnt = {
  kinds: readonly EditKind[];
  /** The kinds that replace a word or leave it out, for each word that ever needed one. */
  swaps: Readonly<Record<string, readonly number[]>>;
  /** The places of the signs that count, in their order, and where the weights of each begin. */
  signs: Int32Array;
  starts: Int32Array;
  kindOf: Uint8Array;
  weights: Int8Array;
  step: number;
};

export type Likely = { kind: EditKind; sure: number };

/** Tells for each place of a sentence how likely each edit is there. */
export function proposerFor({ kinds, swaps, signs, starts, kindOf, weights, step }: Learnt) {
  const idOf = new Int32Array(places).fill(-1);
  for (const [id, sign] of signs.entries()) idOf[sign] = id;
  const allowed = allowedKinds(kinds, swaps);
  return (words: readonly string[]): Likely[][] =>
    signsOf(words).map((signs, at) => {
      const sums = new Float64Array(kinds.length);
      for (const sign of signs) {
        const id = idOf[sign] as number;
        if (id < 0) continue;
        for (let place = starts[id] as number; place < (starts[id + 1] as number); place++)
          (sums[kindOf[place] as number] as number) += (weights[place] as number) * step;
      }
      const may = allowed(words[at] ?? "");
      const most = Math.max(...may.map((kind) => sums[kind] as number));
      const powers = may.map((kind) => Math.exp((sums[kind] as number) - most));
      const all = powers.reduce((sum, power) => sum + power, 0);
      return may.map((kind, place) => ({ kind: kinds[kind] as EditKind, sure: (powers[place] as number) / all }));
    });
}

/** Which kinds may be needed at a word, by their places. */
export function allowedKinds(kinds: readonly EditKind[], swaps: Learnt["swaps"]) {
  const anywhere = kinds.flatMap((kind, at) => (/^(?:keep|[?+<>].*)$/.test(kind) ? [at] : []));
  const forms = kinds.flatMap((kind, at) => (kind.startsWith(":") ? [at] : []));
  const known = new Map<string, number[]>();
  return (word: string): number[] => {
    let all = known.get(word);
    if (!all) {
      const own = Object.hasOwn(swaps, word) ? (swaps[word] as number[]) : [];
      all = [...anywhere, ...own, ...forms.filter((form) => editedWord(kinds[form] as EditKind, word))];
      known.set(word, all);
    }
    return all;
  };
}
