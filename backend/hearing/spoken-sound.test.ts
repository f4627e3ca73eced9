import { expect, test } from "vitest";
import { spokenSound } from "./spoken-sound";

const moment = 512;
/** The place of each moment that is left of a take, and the places of the cuts; silence and voice take turns, in moments. */
function heard(...lengths: number[]) {
  const voice = lengths.flatMap((length, turn) => Array<number>(length).fill(turn % 2));
  const take = Int16Array.from({ length: voice.length * moment }, (_, sample) => sample / moment);
  const { sound, cuts } = spokenSound(take, voice);
  return { left: [...sound].filter((_, sample) => sample % moment === 0), cuts: cuts.map((cut) => cut / moment) };
}

const places = (from: number, to: number) => Array.from({ length: to - from }, (_, place) => from + place);
const silence = Array<number>(8).fill(0);

test("a quarter of a second stays on each side of a voice, so no silence is longer than half a second", () => {
  expect(heard(100, 20, 14, 20, 50, 5, 10).left).toEqual([...places(92, 162), ...places(196, 217)]);
  expect(heard(0, 20).left).toEqual([...silence, ...places(0, 20), ...silence]);
});

test("soft beginnings and ends belong to a voice that is sure elsewhere; without one, nothing does", () => {
  const [soft, sure] = [Array<number>(30).fill(0.2), Array<number>(5).fill(0.9)];
  const lengthOf = (voice: number[]) => spokenSound(new Int16Array(voice.length * moment), voice).sound.length / moment;
  expect(lengthOf([...soft, ...sure, ...soft])).toBe(8 + 65 + 8);
  expect(lengthOf([...soft, ...sure.slice(1), ...soft])).toBe(0);
});

test("nobody speaks in silence, or where something sounds like a voice for a moment", () => {
  for (const take of [heard(), heard(80), heard(30, 4, 10, 4, 30), heard(30, 4)])
    expect(take).toEqual({ left: [], cuts: [] });
});

test("what is longer than a recogniser can hear at once is cut in the longest pause, or else where the voice is softest", () => {
  expect(heard(0, 850).cuts).toEqual([]);
  expect(heard(0, 500, 6, 100, 14, 100, 6, 600).cuts).toEqual([expect.closeTo(621, -1)]);
  const soft = Array<number>(1500).fill(1).fill(0.6, 700, 703);
  expect(spokenSound(new Int16Array(1500 * moment), soft).cuts).toEqual([expect.closeTo(710 * moment, -4)]);
});
