// Recognises English in a process of its own: a long sentence takes half a second of computing, and the recogniser 0.7 GB of
// memory. Node runs this file as it is, so it imports nothing of ours.
import { readFileSync } from "node:fs";
import { availableParallelism } from "node:os";
import tokenizer from "llama-tokenizer-js";
import { env, InferenceSession, Tensor } from "onnxruntime-web";

/** Sound of less than 15 seconds, at 16,000 samples a second between -1 and 1; with none, the recogniser only loads. */
export type RecogniserOrder = { sound?: Float32Array };

/** The package's own program is for web pages; only its recogniser is used. */
const model = new URL("model/base/quantized/", import.meta.resolve("@usefulsensors/moonshine-js"));
const [layers, heads, width] = [8, 8, 52];
const [begins, ends] = [1, 2];
/** Nobody speaks faster; else it might repeat itself without an end. */
const mostTokensASecond = 8;

// More make it no faster.
env.wasm.numThreads = Math.min(4, Math.ceil(availableParallelism() / 2));
const loaded = (file: string) => InferenceSession.create(readFileSync(new URL(file, model)));
const encoder = await loaded("encoder_model.onnx");
const decoder = await loaded("decoder_model_merged.onnx");

const pasts = Array.from({ length: layers }, (_, layer) =>
  ["decoder", "encoder"].flatMap((part) => ["key", "value"].map((kind) => `${layer}.${part}.${kind}`)),
).flat();

async function wordsIn(sound: Float32Array): Promise<string> {
  const input = new Tensor("float32", sound, [1, sound.length]);
  const { last_hidden_state: heard } = await encoder.run({ input_values: input });
  const nothing = new Tensor("float32", [], [0, heads, 1, width]);
  const past: Record<string, Tensor> = Object.fromEntries(pasts.map((name) => [`past_key_values.${name}`, nothing]));
  const most = (sound.length / 16_000) * mostTokensASecond;
  const tokens: number[] = [];
  for (let next = begins; next !== ends && tokens.length < most; ) {
    const result = await decoder.run({
      ...past,
      input_ids: new Tensor("int64", [BigInt(next)], [1, 1]),
      encoder_hidden_states: heard as Tensor,
      use_cache_branch: new Tensor("bool", [tokens.length > 0]),
    });
    // What it knows of the sound is told the first time only.
    for (const name of pasts)
      if (tokens.length === 0 || name.includes("decoder"))
        past[`past_key_values.${name}`] = result[`present.${name}`] as Tensor;
    next = likeliest(result.logits?.data as Float32Array);
    tokens.push(next);
  }
  return tokenizer.decode(
    tokens.filter((token) => token !== ends),
    false,
    false,
  );
}

function likeliest(chances: Float32Array): number {
  let best = 0;
  for (let token = 1; token < chances.length; token++) if ((chances[token] ?? 0) > (chances[best] ?? 0)) best = token;
  return best;
}

process.on("message", async ({ id, sound }: RecogniserOrder & { id: number }) => {
  try {
    process.send?.({ id, words: sound ? await wordsIn(sound) : "" });
  } catch (error) {
    process.send?.({ id, error });
  }
});
process.once("disconnect", () => process.exit());
