// Reads recordings in a process of its own: a false file of a few bytes can ask for more memory than there is, and then ends
// only this. Node runs this file as it is, so it imports nothing of ours.
import { isMainThread, parentPort, Worker } from "node:worker_threads";

const codecs = { mp4: "m4a", ogg: "opus", wav: "wav", webm: "webm" } as const;

export type RecordedFile = { bytes: Uint8Array; format: keyof typeof codecs };

const mostMemory = 1_000_000_000;
/** In seconds. The app ends each take before; what follows isn't read. */
const longest = 90;
/** In samples a second. A small file that claims fewer would become hours of sound. */
const lowestRate = 8000;
/** In larger steps, a file of 20 KB may become a quarter of an hour at once, and a minute of WebM takes half a minute to read. */
const step = 1024;

async function* steps(bytes: Uint8Array) {
  for (let place = 0; place < bytes.length; place += step) yield bytes.subarray(place, place + step);
}

async function soundOf({ bytes, format }: RecordedFile) {
  const { default: decode } = await import("audio-decode");
  const parts: Int16Array<ArrayBuffer>[] = [];
  let [rate, length] = [48_000, 0];
  for await (const { channelData, sampleRate } of decode(steps(bytes), codecs[format])) {
    if (!(sampleRate >= lowestRate)) throw new Error(`${sampleRate} samples a second`);
    const part = oneChannel(channelData);
    parts.push(part);
    length += part.length;
    rate = sampleRate;
    if (length > longest * rate) break;
  }
  const samples = new Int16Array(await new Blob(parts).arrayBuffer());
  return { samples: samples.slice(0, longest * rate), rate };
}

function oneChannel(channels: readonly Float32Array[]): Int16Array<ArrayBuffer> {
  const result = new Int16Array(channels[0]?.length ?? 0);
  for (let place = 0; place < result.length; place++) {
    let level = 0;
    for (const channel of channels) level += (channel[place] ?? 0) / channels.length;
    result[place] = Math.max(-1, Math.min(1, level)) * 32_767;
  }
  return result;
}

if (isMainThread) {
  const thread = new Worker(new URL(import.meta.url), { resourceLimits: { maxOldGenerationSizeMb: 128 } });
  thread.once("error", () => process.exit(1));
  process.on("message", ({ id, ...file }: RecordedFile & { id: number }) => {
    // Sound lies outside of what a thread's limit counts.
    const watch = setInterval(() => process.memoryUsage.rss() > mostMemory && process.kill(process.pid, "SIGKILL"), 20);
    thread.once("message", (sound) => {
      clearInterval(watch);
      process.send?.({ id, ...sound });
    });
    thread.postMessage(file);
  });
  process.once("disconnect", () => process.exit());
} else parentPort?.on("message", async (file) => parentPort?.postMessage(await soundOf(file)));
