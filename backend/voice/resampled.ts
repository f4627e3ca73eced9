/** The same sound at another rate, each sample drawn from its two neighbours. */
export function resampled(samples: Int16Array, from: number, to: number): Int16Array<ArrayBuffer> {
  const result = new Int16Array(Math.floor((samples.length * to) / from));
  for (let place = 0; place < result.length; place++) {
    const exact = (place * from) / to;
    const before = Math.floor(exact);
    const left = samples[before] ?? 0;
    result[place] = left + ((samples[before + 1] ?? left) - left) * (exact - before);
  }
  return result;
}
