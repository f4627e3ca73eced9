import { allowedKinds, type Learnt } from "../../backend/eyes/likely-edits";
import type { Marked } from "../../backend/eyes/marked";
import { places, signsOf } from "../../backend/eyes/signs";
import { kindsOf } from "../../backend/eyes/word-forms";

const rounds = 5;
const pace = 0.05;
/** What fewer examples show than these isn't learnt. */
const fewestSigns = 5;
const fewestEdits = 8;
const leastWeight = 0.06;

type Example = { ids: Int32Array; wanted: number; may: readonly number[] };

/** Learns which edit each word needs, from sentences whose mistakes are marked. The same ones always give the same. */
export function learn(sentences: readonly Marked[]): Learnt {
  const { kinds, swaps } = kindsIn(sentences);
  const allowed = allowedKinds(kinds, swaps);
  const placeOf = new Map(kinds.map((kind, at) => [kind, at]));
  const signs = sentences.map(({ words }) =>
    signsIn(words.map(({ low }) => low)).map((signs) => Int32Array.from(signs)),
  );
  const seen = new Uint32Array(places);
  for (const sentence of signs) for (const at of sentence) for (const sign of at) (seen[sign] as number)++;
  const idOf = new Int32Array(places).fill(-1);
  const used: number[] = [];
  for (const [sign, count] of seen.entries()) if (count >= fewestSigns) idOf[sign] = used.push(sign) - 1;
  const examples: Example[] = sentences.flatMap(({ words, kinds: wanted }, number) =>
    (signs[number] as Int32Array[]).map((signs, at) => {
      const may = allowed(words[at]?.low ?? "");
      const kind = placeOf.get(wanted[at] as string) ?? 1;
      return {
        ids: signs.map((sign) => idOf[sign] as number).filter((id) => id >= 0),
        wanted: may.includes(kind) ? kind : 1,
        may,
      };
    }),
  );
  const weights = weightsFor(examples, used.length, kinds.length);
  return { kinds, swaps, ...inSmall(weights, used, kinds.length) };
}

function kindsIn(sentences: readonly Marked[]): Pick<Learnt, "kinds" | "swaps"> {
  const counts = new Map<string, number>();
  for (const kind of sentences.flatMap(({ kinds }) => kinds)) counts.set(kind, (counts.get(kind) ?? 0) + 1);
  const often = [...counts].flatMap(([kind, count]) =>
    count >= fewestEdits && kind !== "keep" && kind !== "?" ? kind : [],
  );
  const kinds = ["keep", "?", ...often.sort()].slice(0, 256);
  const swaps: Record<string, number[]> = {};
  for (const sentence of sentences)
    for (const [at, kind] of sentence.kinds.entries()) {
      const place = /^[=-]/.test(kind) ? kinds.indexOf(kind) : -1;
      const word = sentence.words[at]?.low ?? "";
      if (place < 0 || (Object.hasOwn(swaps, word) && swaps[word]?.includes(place))) continue;
      swaps[word] = [...(Object.hasOwn(swaps, word) ? (swaps[word] ?? []) : []), place];
    }
  return { kinds, swaps };
}

function weightsFor(examples: readonly Example[], signs: number, width: number): Float32Array {
  const weights = new Float32Array(signs * width);
  const chances = new Float64Array(width);
  const turns = Int32Array.from(examples, (_, at) => at);
  const rests = new Uint8Array(examples.length);
  const random = dice();
  for (let round = 0; round < rounds; round++) {
    for (let last = turns.length - 1; last > 0; last--) {
      const other = Math.floor(random() * (last + 1));
      [turns[last], turns[other]] = [turns[other] as number, turns[last] as number];
    }
    const step = pace * (1 - round / rounds);
    for (const turn of turns) {
      // What is plain may rest for a round: most words need nothing.
      if (rests[turn]) rests[turn] = 0;
      else if (correct(weights, examples[turn] as Example, chances, step) > 0.995) rests[turn] = 1;
    }
  }
  return weights;
}

/** Gives how likely the right edit already was. */
function correct(weights: Float32Array, { ids, wanted, may }: Example, chances: Float64Array, pace: number): number {
  const width = chances.length;
  chances.fill(0);
  for (let at = 0; at < ids.length; at++) {
    const from = (ids[at] as number) * width;
    for (let n = 0; n < may.length; n++)
      (chances[may[n] as number] as number) += weights[from + (may[n] as number)] as number;
  }
  let most = -1e9;
  for (const kind of may) most = Math.max(most, chances[kind] as number);
  let sum = 0;
  for (const kind of may) sum += chances[kind] = Math.exp((chances[kind] as number) - most);
  const sure = (chances[wanted] as number) / sum;
  if (sure > 0.985) return sure;
  for (const kind of may) {
    const by = pace * ((chances[kind] as number) / sum - (kind === wanted ? 1 : 0));
    if (Math.abs(by) < 1e-5) continue;
    for (let at = 0; at < ids.length; at++) (weights[(ids[at] as number) * width + kind] as number) -= by;
  }
  return sure;
}

/** The same order each time. */
function dice(): () => number {
  let seed = 1;
  return () => {
    seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
    return seed / 0x7fffffff;
  };
}

function inSmall(all: Float32Array, used: readonly number[], width: number) {
  const step = 0.06;
  const [signs, starts, kindOf, weights]: number[][] = [[], [], [], []] as number[][] as [
    number[],
    number[],
    number[],
    number[],
  ];
  for (const [id, sign] of used.entries()) {
    const before = weights!.length;
    for (let kind = 0; kind < width; kind++) {
      const weight = all[id * width + kind] as number;
      if (Math.abs(weight) < leastWeight) continue;
      kindOf!.push(kind);
      weights!.push(Math.max(-127, Math.min(127, Math.round(weight / step))));
    }
    if (weights!.length > before) {
      signs!.push(sign);
      starts!.push(before);
    }
  }
  starts!.push(weights!.length);
  return {
    signs: Int32Array.from(signs!),
    starts: Int32Array.from(starts!),
    kindOf: Uint8Array.from(kindOf!),
    weights: Int8Array.from(weights!),
    step,
  };
}

/** Many sentences come more than once. */
export const knownKinds = new Map<string, string[]>();

function signsIn(words: readonly string[]): number[][] {
  const said = words.join(" ");
  const kinds = knownKinds.get(said) ?? kindsOf(words);
  knownKinds.set(said, kinds);
  return signsOf(words, kinds);
}
