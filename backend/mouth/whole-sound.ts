import type { Sound } from "./mouth";
import { resampled } from "./resampled";

/** All parts as one sound, which has the rate of the first. Where there are none, it is a moment of silence. */
export async function wholeSound(parts: AsyncIterable<Sound>): Promise<Sound> {
  const all: Sound[] = [];
  for await (const part of parts) all.push(resampled(part, all[0]?.rate ?? part.rate));
  const { rate } = all[0] ?? { rate: 24_000 };
  const length = all.reduce((sum, { samples }) => sum + samples.length, 0);
  const whole = new Int16Array(length || rate / 10);
  let place = 0;
  for (const { samples } of all) {
    whole.set(samples, place);
    place += samples.length;
  }
  return { samples: whole, rate };
}
