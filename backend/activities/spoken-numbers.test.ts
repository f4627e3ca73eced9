import { expect, test } from "vitest";
import { inWords } from "../../src/learning/one-spelling";
import { fiveNumbers, meansNumber } from "./spoken-numbers";

test.for<[number: number, words: string]>([
  [13, "thirteen"],
  [30, "thirty"],
  [47, "forty-seven"],
  [605, "six hundred and five"],
  [2019, "two thousand and nineteen"],
  [9340, "nine thousand three hundred and forty"],
])("%i is %s", ([number, words]) => {
  expect(inWords(number)).toBe(words);
  for (const answer of [String(number), words, words.toUpperCase().replace("-", " ").replace(" AND ", " ")])
    expect(meansNumber(answer, number)).toBe(true);
  expect(meansNumber(String(number + 1), number)).toBe(false);
});

test("a group goes from numbers that sound alike to long ones", () => {
  const [teen = 0, ten = 0, ...longer] = fiveNumbers();
  expect((teen - 10) * 10).toBe(ten);
  expect([...longer].sort((a, b) => a - b)).toEqual(longer);
  expect([meansNumber("a hundred and two", 102), meansNumber("1,250", 1250), meansNumber("1，250", 1250)]).toEqual([
    true,
    true,
    true,
  ]);
});

test("digits and marks of every keyboard count", () => {
  expect(["٤٧", "४७", "４７", "47。", "47!", "٧٤"].map((typed) => meansNumber(typed, 47))).toEqual([
    ...Array(5).fill(true),
    false,
  ]);
});
