import type { Sound } from "./mouth";

/**
 * The same sound at another rate. Each sample is the mean of those that it stands for, so that nothing too high for the rate
 * comes back as noise; where it stands for less than one, it is drawn from its two neighbours.
 */
export function resampled(sound: Sound, rate: number): Sound {
  const { samples, rate: from } = sound;
  if (rate === from) return sound;
  const result = new Int16Array(Math.floor((samples.length * rate) / from));
  const width = Math.max(1, from / rate);
  for (let place = 0; place < result.length; place++) {
    const start = (place * from) / rate;
    const end = Math.min(start + width, samples.length);
    let sum = 0;
    for (let sample = Math.floor(start); sample < end; sample++)
      sum += samples[sample]! * (Math.min(sample + 1, end) - Math.max(sample, start));
    result[place] = sum / (end - start);
  }
  return { samples: result, rate };
}
