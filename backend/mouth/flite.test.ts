import { expect, test } from "vitest";
import { FLITE_RATE, flite } from "./flite";
import { narrate } from "./narration";
import { samplesIn } from "./sound-file";

const samplesOf = async (...spoken: Parameters<typeof flite.read>) => (await flite.read(...spoken)).samples;

test("text is spoken, at the pace and in the voice asked for", async () => {
  const text = "I went to the park with my sister.";
  const samples = await samplesOf(text);
  const seconds = samples.length / FLITE_RATE;
  expect(seconds).toBeGreaterThan(1.5);
  expect(seconds).toBeLessThan(4);
  expect(Math.max(...samples)).toBeGreaterThan(5000);
  const slowly = await samplesOf(text, { speed: 0.5 });
  expect(slowly.length / samples.length).toBeCloseTo(2, 1);
  expect(await samplesOf(text, { voice: "echo" })).not.toEqual(samples);
});

test("marks of typography sound like plain ones", async () => {
  expect(await samplesOf("It’s a café — isn’t it?")).toEqual(await samplesOf("It's a cafe, isn't it?"));
  expect(await samplesOf("That is **very** good.")).toEqual(await samplesOf("That is very good."));
  expect((await samplesOf("你好")).length).toBeLessThan(FLITE_RATE);
});

/** How loud a stretch of a narration is. */
function loudness(samples: Int16Array, from: number, to: number): number {
  const stretch = samples.subarray(from * FLITE_RATE, to * FLITE_RATE);
  return Math.sqrt(stretch.reduce((sum, sample) => sum + sample ** 2, 0) / stretch.length);
}

test("a narration tells when each word is heard", async () => {
  const texts = ["Doctor Lee, who was 63, – well – laughed.", "“It’s late,” she said.", "Dr. Lee left."];
  const sentences = texts.map((text, paragraph) => ({ words: text.split(" "), paragraph }));
  const { wav, words } = await narrate(sentences, {});
  const samples = samplesIn(wav);
  expect(words).toHaveLength(sentences.flatMap((sentence) => sentence.words).length);
  expect(words.at(-1)?.end).toBeLessThan(samples.length / FLITE_RATE);
  const spoken = words.filter(({ start, end }) => end > start);
  expect(words.length - spoken.length).toBe(2); // the dashes
  for (const { start, end } of spoken) expect(loudness(samples, start, end)).toBeGreaterThan(500);
  const pauses = words.slice(1).flatMap(({ start }, place) => {
    const { end = 0 } = words[place] ?? {};
    expect(start).toBeGreaterThanOrEqual(end);
    return start - end > 0.1 ? [loudness(samples, end + 0.02, start - 0.02)] : [];
  });
  expect(pauses.length).toBeGreaterThanOrEqual(5);
  expect(Math.max(...pauses)).toBeLessThan(500);
});
