/*
 * Holds the stored word times against the library: each reading needs as many times as it has
 * words, and for one article they must agree with a fresh narration.
 */
import { expect, test } from "vitest";
import { narrate } from "../mouth/narration";
import { knownTimes, readTimes } from "./known-times";
import { readingsHere, toRead } from "./ways-to-read";

test("it is known when each word of the library is heard, in every voice", async () => {
  const unknown = [...readingsHere].filter(([name, { article }]) => {
    const words = toRead(article).flatMap((sentence) => sentence.words);
    return readTimes(knownTimes.get(name) ?? "").length !== words.length;
  });
  // `npx tsx scripts/time-readings.ts` notes the times of what is new.
  expect(unknown.map(([name]) => name)).toEqual([]);

  const [name, { article, speaker }] = [...readingsHere].find(([, reading]) => reading.article.id === "swifts-a1")!;
  const { words } = await narrate(toRead(article), speaker);
  for (const [place, { start, end }] of readTimes(knownTimes.get(name)!).entries()) {
    // One digit lets a time differ by less than 0.05 s; the stored ones are rounded to hundredths.
    expect(start).toBeCloseTo(words[place]!.start, 1);
    expect(end).toBeCloseTo(words[place]!.end, 1);
  }
});
