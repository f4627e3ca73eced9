import { ApiError } from "../../src/api/api-error";
import { SerialChain } from "../../src/common/serial-chain";
import { BackgroundWorker, inProcess } from "../background-worker";
import type { Sound } from "../mouth/mouth";
import { resampled } from "../mouth/resampled";
import { SPEECH_RATE } from "./ears";
import type { RecordedFile } from "./recording-reader";

/** Even on a busy machine, the longest recordings take two seconds to read. */
const patience = 20_000;

/** So long the reader stays ready after the last recording: it takes 0.2 GB of memory. */
const rest = 600_000;

/** One recording is read after the other: each may take much memory. */
const recordings = new SerialChain();

/** The sound of a recorded file at `SPEECH_RATE`. Fails with what the learner reads. */
export async function soundOf(bytes: Uint8Array): Promise<Int16Array> {
  const sound = await recordings.run(() => read({ bytes, format: formatOf(bytes) }));
  return resampled(sound, SPEECH_RATE).samples;
}

/** Phones record MP4, and so do browsers that can; the others take WebM or Ogg. */
export function formatOf(bytes: Uint8Array): RecordedFile["format"] {
  const beginning = Buffer.from(bytes.subarray(0, 4)).toString("latin1");
  if (beginning === "RIFF") return "wav";
  if (beginning === "OggS") return "ogg";
  return beginning === "\x1aE\xdf\xa3" ? "webm" : "mp4";
}

const reader = new BackgroundWorker<RecordedFile, Sound>(
  new URL("./recording-reader.ts", import.meta.url),
  inProcess,
  rest,
);

async function read(file: RecordedFile): Promise<Sound> {
  const end = setTimeout(() => reader.rest(), patience);
  try {
    return await reader.run(file);
  } catch {
    throw new ApiError("This recording can't be read. Please record it again.", 422);
  } finally {
    clearTimeout(end);
  }
}
