import { expect, test } from "vitest";
import { resampled } from "./resampled";

/** A second of a tone. */
const tone = (rate: number, pitch: number) => ({
  samples: Int16Array.from({ length: rate }, (_, place) => 10_000 * Math.sin((2 * Math.PI * pitch * place) / rate)),
  rate,
});

const loudest = (samples: Int16Array) => samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);

test("a voice sounds the same at each rate, and what is too high for one doesn't come back as noise", () => {
  for (const [from, to] of [
    [48_000, 16_000],
    [44_100, 16_000],
    [16_000, 24_000],
  ] as const) {
    const [{ samples }, expected] = [resampled(tone(from, 200), to), tone(to, 200)];
    expect(samples).toHaveLength(to);
    const difference = loudest(samples.map((sample, place) => sample - expected.samples[place]!));
    expect([from, difference < 500]).toEqual([from, true]);
  }
  expect(loudest(resampled(tone(48_000, 15_000), 16_000).samples)).toBeLessThan(1000);
});
