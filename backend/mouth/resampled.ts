import type { Sound } from "../mouth/mouth";

/** The same sound at another rate, each sample drawn from its two neighbours. */
export function resampled({ samples, rate: from }: Sound, rate: number): Sound {
  const result = new Int16Array(Math.floor((samples.length * rate) / from));
  for (let place = 0; place < result.length; place++) {
    const exact = (place * from) / rate;
    const before = Math.floor(exact);
    const left = samples[before] ?? 0;
    result[place] = left + ((samples[before + 1] ?? left) - left) * (exact - before);
  }
  return { samples: result, rate };
}
