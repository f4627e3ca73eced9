import type { Sound } from "./mouth";
import { resampled } from "./resampled";

/** All parts as one sound, which has the rate of the first. Where there are none, it is a moment of silence. */
export async function wholeSound(parts: AsyncIterable<Sound>): Promise<Sound> {
  const all: Sound[] = [];
  for await (const part of parts) all.push(resampled(part, all[0]?.rate ?? part.rate));
  const { rate } = all[0] ?? { rate: 24_000 };
  const samples = joined(all.map((part) => part.samples));
  return { samples: samples.length > 0 ? samples : new Int16Array(rate / 10), rate };
}

export function joined(parts: readonly Int16Array[]): Int16Array {
  const whole = new Int16Array(parts.reduce((sum, { length }) => sum + length, 0));
  let place = 0;
  for (const part of parts) {
    whole.set(part, place);
    place += part.length;
  }
  return whole;
}
