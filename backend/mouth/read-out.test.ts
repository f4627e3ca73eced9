import { expect, test } from "vitest";
import type { Sound } from "./mouth";
import { withoutSilence } from "./read-out";

const rate = 24_000;
const sounds = (seconds: number, loudness: number): number[] => Array(seconds * rate).fill(loudness);

/** The same sound in parts of so many seconds. */
async function* inParts(samples: readonly number[], seconds: number): AsyncGenerator<Sound, void> {
  const length = seconds * rate;
  for (let place = 0; place < samples.length; place += length)
    yield { samples: Int16Array.from(samples.slice(place, place + length)), rate };
}

test.each([10, 0.3, 0.02])(
  "in parts of %d seconds, the soft end of a word stays, and the silence behind it goes",
  async (seconds) => {
    const said = [...sounds(0.25, 5000), ...sounds(0.5, 0), ...sounds(0.25, 5000), ...sounds(0.05, 150)];
    const heard: number[] = [];
    for await (const { samples } of withoutSilence(inParts([...said, ...sounds(1, 0)], seconds)))
      heard.push(...samples);
    expect(heard.slice(0, said.length)).toEqual(said);
    expect(heard.length - said.length).toBeLessThan(0.1 * rate);
  },
);
