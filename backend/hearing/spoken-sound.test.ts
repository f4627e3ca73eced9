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

test("a quarter of a second stays on each side of a voice, so no silence is longer than half a second", () => {
  expect(heard(100, 20, 14, 20, 50, 5, 10).left).toEqual([...places(92, 162), ...places(196, 217)]);
  expect(heard(0, 20).left).toEqual([...places(0, 20), ...Array(8).fill(0)]);
});

test("nobody speaks in silence, or where something sounds like a voice for a moment", () => {
  for (const take of [heard(), heard(80), heard(30, 4, 10, 4, 30), heard(30, 4)])
    expect(take).toEqual({ left: [], cuts: [] });
});

test("what is longer than a recogniser can hear at once is cut in the longest pause, or else where the voice is softest", () => {
  expect(heard(0, 860).cuts).toEqual([]);
  expect(heard(0, 500, 6, 100, 14, 100, 6, 600).cuts).toEqual([expect.closeTo(613, -1)]);
  const soft = Array<number>(1500).fill(1).fill(0.6, 700, 703);
  expect(spokenSound(new Int16Array(1500 * moment), soft).cuts).toEqual([expect.closeTo(702 * moment, -4)]);
});
