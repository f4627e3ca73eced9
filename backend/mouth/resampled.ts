import type { Sound } from "./mouth";

/** The same sound at another rate, each sample drawn from its two neighbours. */
export function resampled(sound: Sound, rate: number): Sound {
  const { samples, rate: from } = sound;
  if (rate === from) return sound;
  const result = new Int16Array(Math.floor((samples.length * rate) / from));
  for (let place = 0; place < result.length; place++) {
    const exact = (place * from) / rate;
    const before = Math.floor(exact);
    const left = samples[before] ?? 0;
    result[place] = left + ((samples[before + 1] ?? left) - left) * (exact - before);
  }
  return { samples: result, rate };
}
