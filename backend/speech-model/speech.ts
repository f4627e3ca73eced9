import { FliteThread } from "./flite-thread";

/** Samples per second of everything that is spoken here: 16 bits each, one channel. */
export const SPEECH_RATE = 16_000;

export type SpeechOptions = {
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
export const WAV_HEADER = 44;

/** Speaks for everyone who talks with the coach. */
const thread = new FliteThread();

/** English text as a WAV file. */
export async function speechFile(text: string, options?: SpeechOptions): Promise<Uint8Array> {
  const { wav } = await thread.run({ args: speaking(text, options) });
  return wav;
}

export async function speechSamples(text: string, options?: SpeechOptions): Promise<Int16Array> {
  const wav = await speechFile(text, options);
  return new Int16Array(wav.buffer, wav.byteOffset + WAV_HEADER);
}

/** What the synthesiser is told to say a text as one sentence. */
export function speaking(text: string, { voice = "", speed = 1 }: SpeechOptions = {}): string[] {
  const stretch = `duration_stretch=${1 / (speed * 0.9)}`;
  return ["-voice", SPEAKERS[voice] ?? "slt", "--setf", stretch, "-t", speakable(text)];
}

/** The synthesiser reads plain letters; anything else would be read as noise. */
export function speakable(text: string): string {
  return text
    .replace(/[‘’]/g, "'")
    .replace(/\s*[–—]\s*/g, ", ")
    .normalize("NFKD")
    .replace(/\p{M}/gu, "")
    .replace(/[*_`#]+/g, "")
    .replace(/[^ -~]+/g, " ");
}
