import { expect, test } from "vitest";
import { flite } from "../mouth/flite";
import { OwnEars } from "./own-ears";

test("a short answer is heard once, also where the take ends with it, and noise is no words, however long", async () => {
  const ears = new OwnEars();
  for (const [voice, words] of [
    ["nova", "Again."],
    ["echo", "My sister."],
    ["fable", "With my friends."],
  ] as const) {
    const { samples } = await flite.read(words, { voice });
    const end = samples.findLastIndex((sample) => Math.abs(sample) > 300);
    expect(await ears.hear(samples.subarray(0, end))).toBe(words);
  }
  const click = new Int16Array(800).fill(9000);
  const beeps = new Int16Array(320_000).map((_, place) => (place % 16_000 < 3000 ? 8000 * Math.sin(place / 4) : 0));
  for (const noise of [click, beeps]) expect(await ears.hear(noise)).toBe("");
});
