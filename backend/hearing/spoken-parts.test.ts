import { expect, test } from "vitest";
import { SPEECH_RATE } from "./ears";
import { spokenParts } from "./spoken-parts";

/** A voice that speaks for some seconds and is silent for others, in a room that hums. */
function recording(hum: number, ...seconds: number[]): Int16Array {
  const loudness = seconds.flatMap((length, place) => Array(length * SPEECH_RATE).fill(place % 2 ? 4000 : hum));
  return Int16Array.from(loudness, (loud, place) => loud * Math.sin(place / 10));
}

const lengths = (take: Int16Array) => spokenParts(take).map(({ length }) => length / SPEECH_RATE);

test("a quarter of a second stays of the silence at each end, also where the room hums", () => {
  for (const hum of [0, 50, 200]) expect(lengths(recording(hum, 3, 1, 5))).toEqual([1.5]);
  expect(lengths(recording(0, 0, 2))).toEqual([2]);
  for (const silent of [new Int16Array(), recording(50, 4)]) expect(spokenParts(silent)).toEqual([]);
});

test("a soft voice stays, however loud the learner puts something down", () => {
  const voice = recording(0, 1, 1, 1).map((sample) => sample / 5);
  const knock = new Int16Array(SPEECH_RATE / 10).fill(30_000);
  expect(lengths(Int16Array.from([...knock, ...voice]))).toEqual([2.35]);
  expect(lengths(Int16Array.from([...voice, ...knock]))).toEqual([2.35]);
});

test("what is longer than a recogniser can hear at once is cut where the learner pauses, and nothing is lost", () => {
  expect(lengths(recording(20, 0, 3, 1, 7, 1, 7, 1, 9))).toEqual([11.25, 7.5, 9.25]);
  const withinWord = recording(50, 0, 9, 0.5, 6).fill(0, 12 * SPEECH_RATE, 12.05 * SPEECH_RATE);
  expect(lengths(withinWord)).toEqual([9.25, 6.15]);
  const withoutPause = recording(0, 0, 40);
  expect(lengths(withoutPause).reduce((sum, length) => sum + length)).toBeCloseTo(40);
  expect(Math.max(...lengths(withoutPause))).toBeLessThanOrEqual(15);
});
