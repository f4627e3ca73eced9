import { wavFile } from "../../src/common/wav-file";
import type { Sound } from "./mouth";

/** A sound as a WAV file. */
export function soundFile(sound: Sound): Uint8Array<ArrayBuffer> {
  return wavFile(soundBytes(sound), sound.rate) ?? new Uint8Array();
}

export function soundBytes({ samples }: Sound): Uint8Array<ArrayBuffer> {
  return new Uint8Array(samples.buffer as ArrayBuffer, samples.byteOffset, samples.byteLength);
}
