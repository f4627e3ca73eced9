import type { Sound } from "./mouth";
import { samplesOf } from "./sound-file";

/** What servers send that were asked for plain samples. */
const askedRate = 24_000;

/** Other files: played as samples, they would be a loud noise. */
const compressed = /^(?:ID3|OggS|fLaC|\xff[\xf1-\xf3\xf9-\xfb])/;

/** Some servers say that they can't speak as if all were well. No sound begins with so many letters. */
const words = /^(?!RIFF)[\t\n\r -~]{12}/;

/** The sound that a server sends: plain samples as it was asked, or a WAV file all the same. */
export async function* receivedSound(parts: AsyncIterable<Uint8Array>): AsyncGenerator<Sound, void> {
  let rate: number | undefined;
  let left = Buffer.alloc(0);
  for await (const part of parts) {
    left = Buffer.concat([left, part]);
    if (!rate) {
      const beginning = beginningOf(left);
      if (!beginning) continue;
      rate = beginning.rate;
      left = left.subarray(beginning.length);
    }
    const whole = left.length - (left.length % 2);
    if (whole > 0) yield { samples: samplesOf(left.subarray(0, whole)), rate };
    left = left.subarray(whole);
  }
  if (!rate) throw new Error("It sent no sound");
}

/** The sound of a whole WAV file, whatever else stands in it. */
export function soundIn(file: Buffer): Sound {
  const beginning = file.toString("latin1", 0, 4) === "RIFF" ? beginningOf(file) : undefined;
  if (!beginning) throw new Error("It made no WAV file");
  const { rate, length, size } = beginning;
  const samples = file.subarray(length, length + size);
  return { samples: samplesOf(samples.subarray(0, samples.length - (samples.length % 2))), rate };
}

/** What stands before the samples, once all of it is there, and how many bytes they have; senders may not know that yet. */
function beginningOf(bytes: Buffer): { rate: number; length: number; size: number } | undefined {
  if (bytes.length < 12) return undefined;
  const text = bytes.toString("latin1");
  if (compressed.test(text)) throw new Error("It sent a compressed sound");
  if (words.test(text)) throw new Error(`It sent words in place of a sound: ${text}`);
  if (!text.startsWith("RIFF")) return { rate: askedRate, length: 0, size: Number.POSITIVE_INFINITY };
  let rate = askedRate;
  let place = 12;
  while (place + 8 <= bytes.length) {
    const name = bytes.toString("latin1", place, place + 4);
    const size = bytes.readUInt32LE(place + 4);
    if (name === "data") return { rate, length: place + 8, size };
    if (name === "fmt " && place + 24 <= bytes.length) {
      rate = bytes.readUInt32LE(place + 12);
      if (bytes.readUInt16LE(place + 10) !== 1 || bytes.readUInt16LE(place + 22) !== 16)
        throw new Error("It sent a WAV file that hasn't one channel of 16 bits");
    }
    place += 8 + size + (size % 2);
  }
  return undefined;
}
