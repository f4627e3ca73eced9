// Tells how English a sentence sounds, in a process of its own. The recogniser writes what it hears, and for that it knows which
// words follow each other: where there is only a soft noise to hear, that is all it goes by. Node runs this file as it is, so
// it imports nothing of ours.
import { readFileSync } from "node:fs";
import { availableParallelism } from "node:os";
import tokenizer from "llama-tokenizer-js";
import { env, InferenceSession, Tensor } from "onnxruntime-web";

export type SoundOrder = { texts: readonly string[] };
/** The parts of each text, and how likely each is after those before it, as logarithms; the end is one, too. */
export type SoundAnswer = { heard: Heard[] };
export type Heard = { parts: number[]; likely: Float32Array };

const model = new URL("model/base/quantized/", import.meta.resolve("@usefulsensors/moonshine-js"));
const [layers, heads, width] = [8, 8, 52];
const ends = 2;
/** So many texts are read at once. */
const together = 8;

env.wasm.numThreads = Math.min(4, Math.ceil(availableParallelism() / 2));
const loaded = (file: string) => InferenceSession.create(readFileSync(new URL(file, model)));
const noise = await softNoise();
const decoder = await loaded("decoder_model_merged.onnx");

async function softNoise(): Promise<Tensor> {
  const encoder = await loaded("encoder_model.onnx");
  let seed = 7;
  const sound = new Float32Array(32_000).map(() => {
    seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
    return (seed / 0x7fffffff - 0.5) * 0.02;
  });
  const { last_hidden_state: heard } = await encoder.run({
    input_values: new Tensor("float32", sound, [1, sound.length]),
  });
  await encoder.release();
  return heard as Tensor;
}

const nothing = new Tensor("float32", [], [0, heads, 1, width]);
const past = Object.fromEntries(
  Array.from({ length: layers }, (_, layer) =>
    ["decoder", "encoder"].flatMap((part) =>
      ["key", "value"].map((kind) => [`past_key_values.${layer}.${part}.${kind}`, nothing]),
    ),
  ).flat(),
);

async function heardTogether(texts: readonly string[]): Promise<Heard[]> {
  const all = texts.map((text) => [...tokenizer.encode(text, true, true), ends]);
  const longest = Math.max(...all.map((parts) => parts.length)) - 1;
  const ids = new BigInt64Array(all.length * longest).fill(BigInt(ends));
  for (const [row, parts] of all.entries())
    for (const [at, part] of parts.slice(0, -1).entries()) ids[row * longest + at] = BigInt(part);
  const frames = noise.dims[1] as number;
  const sound = new Float32Array(all.length * noise.size);
  for (const row of all.keys()) sound.set(noise.data as Float32Array, row * noise.size);
  const { logits } = await decoder.run({
    ...past,
    input_ids: new Tensor("int64", ids, [all.length, longest]),
    encoder_hidden_states: new Tensor("float32", sound, [all.length, frames, heads * width]),
    use_cache_branch: new Tensor("bool", [false]),
  });
  const [chances, many] = [logits?.data as Float32Array, logits?.dims[2] as number];
  return all.map((parts, row) => ({
    parts: parts.slice(1),
    likely: Float32Array.from(parts.slice(1), (part, at) => {
      const from = (row * longest + at) * many;
      return share(chances.subarray(from, from + many), part);
    }),
  }));
}

/** The logarithm of how likely one of all is. */
function share(chances: Float32Array, one: number): number {
  let most = Number.NEGATIVE_INFINITY;
  for (let at = 0; at < chances.length; at++) if ((chances[at] as number) > most) most = chances[at] as number;
  let sum = 0;
  for (let at = 0; at < chances.length; at++) sum += Math.exp((chances[at] as number) - most);
  return (chances[one] as number) - most - Math.log(sum);
}

/** Texts of one length go together. */
async function heardIn(texts: readonly string[]): Promise<Heard[]> {
  const order = [...texts.keys()].sort((one, other) => (texts[one] ?? "").length - (texts[other] ?? "").length);
  const heard: Heard[] = [];
  for (let from = 0; from < order.length; from += together) {
    const some = order.slice(from, from + together);
    const found = await heardTogether(some.map((place) => texts[place] ?? ""));
    for (const [at, place] of some.entries()) heard[place] = found[at] as Heard;
  }
  return heard;
}

// What fails here ends the process: another one may do better.
process.on("message", async ({ id, texts }: SoundOrder & { id: number }) =>
  process.send?.({ id, heard: await heardIn(texts) }),
);
process.once("disconnect", () => process.exit());
