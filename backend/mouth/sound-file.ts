import { HEADER_BYTES, wavFile } from "../../src/common/wav-file";
import type { Sound } from "./mouth";

/** A sound as a WAV file. */
export function soundFile(sound: Sound): Uint8Array<ArrayBuffer> {
  return wavFile(soundBytes(sound), sound.rate) ?? new Uint8Array();
}

/** The samples of a WAV file as it is written here. */
export const samplesIn = (file: Uint8Array) => samplesOf(file.subarray(HEADER_BYTES));

export function soundBytes({ samples }: Sound): Uint8Array<ArrayBuffer> {
  return new Uint8Array(samples.buffer as ArrayBuffer, samples.byteOffset, samples.byteLength);
}

/** Copies them, since samples have to begin at an even place. */
export const samplesOf = (bytes: Uint8Array) => new Int16Array(new Uint8Array(bytes).buffer);
