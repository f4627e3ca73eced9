// Tells how English sentences sound, in a process of its own. The recogniser writes what it hears, and for that it knows which
// words follow each other: where there is only a soft noise to hear, that is all it goes by. Node runs this file as it is, so
// it imports nothing of ours.
import { readFileSync } from "node:fs";
import tokenizer from "llama-tokenizer-js";
import { env, InferenceSession, Tensor } from "onnxruntime-web";

/** A sentence, and others that differ from it in some words. */
export type SoundOrder = { texts: readonly string[] };
export type SoundAnswer = { heard: Heard[] };
/** The parts of a text, and how likely each is after those before it, as logarithms. The end is a part, too. */
export type Heard = { parts: number[]; likely: Float32Array };

const model = new URL("model/base/quantized/", import.meta.resolve("@usefulsensors/moonshine-js"));
const [layers, heads, width] = [8, 8, 52];
const [begins, ends] = [1, 2];

// Sentences are short: more make it no faster.
env.wasm.numThreads = 1;
const loaded = (file: string) => InferenceSession.create(readFileSync(new URL(file, model)));

/** What it knows after some parts of texts, and the chances that it gave each next one. */
type Memory = { past: Record<string, Tensor>; chances: Float32Array; many: number };

const names = Array.from({ length: layers }, (_, layer) =>
  ["decoder", "encoder"].flatMap((part) => ["key", "value"].map((kind) => `${layer}.${part}.${kind}`)),
).flat();

const noise = await softNoise();
const decoder = await loaded("decoder_model_merged.onnx");
const nothing = new Tensor("float32", [], [0, heads, 1, width]);
const begun = await goOn(Object.fromEntries(names.map((name) => [name, nothing])), [[begins]], false);

async function softNoise(): Promise<Tensor> {
  const encoder = await loaded("encoder_model.onnx");
  let seed = 7;
  const sound = new Float32Array(16_000).map(() => {
    seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
    return (seed / 0x7fffffff - 0.5) * 0.02;
  });
  const { last_hidden_state: heard } = await encoder.run({
    input_values: new Tensor("float32", sound, [1, sound.length]),
  });
  await encoder.release();
  return heard as Tensor;
}

/** Reads on in several texts of one length at once. */
async function goOn(past: Memory["past"], texts: readonly (readonly number[])[], remembers = true): Promise<Memory> {
  const [rows, length] = [texts.length, texts[0]?.length ?? 0];
  const result = await decoder.run({
    ...Object.fromEntries(names.map((name) => [`past_key_values.${name}`, past[name] as Tensor])),
    input_ids: new Tensor("int64", BigInt64Array.from(texts.flat(), BigInt), [rows, length]),
    encoder_hidden_states: repeated(noise, rows),
    use_cache_branch: new Tensor("bool", [remembers]),
  });
  // What it knows of the noise is told the first time only.
  const now = names.map((name) => [
    name,
    remembers && name.includes("encoder") ? past[name] : result[`present.${name}`],
  ]);
  return {
    past: Object.fromEntries(now),
    chances: result.logits?.data as Float32Array,
    many: result.logits?.dims[2] as number,
  };
}

function repeated(one: Tensor, times: number): Tensor {
  const data = new Float32Array(one.size * times);
  for (let time = 0; time < times; time++) data.set(one.data as Float32Array, time * one.size);
  return new Tensor("float32", data, [times, ...one.dims.slice(1)]);
}

/** What it knew of a text when it had read only so many parts, for several that begin alike. */
function asOf({ past }: Memory, parts: number, texts: number): Memory["past"] {
  const shorter = names.map((name) => {
    const all = past[name] as Tensor;
    const length = all.dims[2] as number;
    if (name.includes("encoder")) return [name, repeated(all, texts)];
    const data = new Float32Array(heads * parts * width);
    for (let head = 0; head < heads; head++) {
      const from = head * length * width;
      data.set((all.data as Float32Array).subarray(from, from + parts * width), head * parts * width);
    }
    return [name, repeated(new Tensor("float32", data, [1, heads, parts, width]), texts)];
  });
  return Object.fromEntries(shorter);
}

/** The logarithm of how likely a part is at a place. */
function likelyAt({ chances, many }: Memory, place: number, part: number): number {
  const all = chances.subarray(place * many, (place + 1) * many);
  let most = Number.NEGATIVE_INFINITY;
  for (let at = 0; at < many; at++) if ((all[at] as number) > most) most = all[at] as number;
  let sum = 0;
  for (let at = 0; at < many; at++) sum += Math.exp((all[at] as number) - most);
  return (all[part] as number) - most - Math.log(sum);
}

/** Reads the first text, and of the others only what comes after their common beginning with it. */
async function heardIn(texts: readonly string[]): Promise<Heard[]> {
  const [first = [], ...others] = texts.map((text) => [...tokenizer.encode(text, true, true), ends]);
  const whole = await goOn(begun.past, [first.slice(1, -1)]);
  const inFirst = (place: number, part: number) =>
    place === 0 ? likelyAt(begun, 0, part) : likelyAt(whole, place - 1, part);
  const likely = Float32Array.from(first.slice(1), (part, place) => inFirst(place, part));
  const heard: Heard[] = [{ parts: first.slice(1), likely }];
  if (others.length === 0) return heard;
  const alike = others.map((parts) => {
    let same = 1;
    while (same < Math.min(parts.length, first.length) - 1 && parts[same] === first[same]) same++;
    return same;
  });
  const same = Math.min(...alike, ...others.map((parts) => parts.length - 2));
  const length = Math.max(...others.map((parts) => parts.length - 1 - same));
  const rest = others.map((parts) =>
    Array.from({ length }, (_, at) => (same + at < parts.length - 1 ? (parts[same + at] as number) : ends)),
  );
  const after = await goOn(asOf(whole, same, others.length), rest);
  return [
    ...heard,
    ...others.map((parts, row) => ({
      parts: parts.slice(1),
      likely: Float32Array.from(parts.slice(1), (part, place) => {
        if (place < (alike[row] as number) - 1) return likely[place] as number;
        return place < same ? inFirst(place, part) : likelyAt(after, row * length + place - same, part);
      }),
    })),
  ];
}

// What fails here ends the process: another one may do better.
process.on("message", async ({ id, texts }: SoundOrder & { id: number }) =>
  process.send?.({ id, heard: await heardIn(texts) }),
);
process.once("disconnect", () => process.exit());
