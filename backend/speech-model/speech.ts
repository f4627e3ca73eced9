import { Worker } from "node:worker_threads";
import type { SpeechOrder } from "./voice-worker";

/** Samples per second of everything that is spoken here: 16 bits each, one channel. */
export const SPEECH_RATE = 16_000;

type SpeechOptions = {
  /** One of the voices that learners choose from. */
  voice?: string;
  /** 1 is the pace of a calm conversation. */
  speed?: number;
};

const SPEAKERS: Record<string, string> = {
  ash: "rms",
  ballad: "rms",
  cedar: "rms",
  echo: "rms",
  onyx: "rms",
  verse: "rms",
  fable: "awb",
};
const WAV_HEADER = 44;

/** English text as a WAV file. */
export function speechFile(text: string, { voice = "", speed = 1 }: SpeechOptions = {}): Promise<Uint8Array> {
  return speak({ text: speakable(text), voice: SPEAKERS[voice] ?? "slt", speed: speed * 0.9 });
}

export async function speechSamples(text: string, options?: SpeechOptions): Promise<Int16Array> {
  const wav = await speechFile(text, options);
  return new Int16Array(wav.buffer, wav.byteOffset + WAV_HEADER);
}

/** The synthesiser reads plain letters; anything else would be read as noise. */
function speakable(text: string): string {
  return text
    .replace(/[‘’]/g, "'")
    .replace(/\s*[–—]\s*/g, ", ")
    .normalize("NFKD")
    .replace(/\p{M}/gu, "")
    .replace(/[^ -~]+/g, " ");
}

type Waiting = { resolve(wav: Uint8Array): void; reject(error: unknown): void };

const waiting = new Map<number, Waiting>();
let worker: Worker | undefined;
let orders = 0;

function speak(order: Omit<SpeechOrder, "id">): Promise<Uint8Array> {
  worker ??= startWorker();
  const id = ++orders;
  return new Promise((resolve, reject) => {
    waiting.set(id, { resolve, reject });
    worker?.postMessage({ id, ...order });
  });
}

/** One thread speaks for everyone. It never keeps the process alive, and a new one takes the place of one that broke. */
function startWorker(): Worker {
  const started = new Worker(new URL("./voice-worker.ts", import.meta.url), {
    execArgv: ["--disable-warning=ExperimentalWarning"],
  });
  started.on("message", ({ id, wav, error }) => {
    const { resolve, reject } = waiting.get(id) ?? {};
    waiting.delete(id);
    if (wav) resolve?.(wav);
    else reject?.(error);
  });
  started.on("error", (error) => {
    worker = undefined;
    for (const { reject } of waiting.values()) reject(error);
    waiting.clear();
  });
  started.unref();
  return started;
}
