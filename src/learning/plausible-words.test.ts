/*
 * Pins two checks on transcribed text through tables of cases: whether its letters fit the scripts
 * of two languages, and whether so much can be said in the given time.
 */
import { expect, test } from "vitest";
import { implausibleForDuration, unexpectedScript } from "./plausible-words";

test.for<[text: string, codes: string[], unexpected: boolean]>([
  ["I like 茶, 123!", ["en", "zh-CN"], false],
  ["Привет", ["en", "zh"], true],
  ["お茶", ["en", "zh"], true],
  ["お茶", ["en", "ja"], false],
  ["コーヒー", ["en", "ja"], false],
  ["コーヒー", ["en", "zh"], true],
  ["مرحبـا", ["en", "ar"], false],
  ["茶", ["en", "en"], true],
  ["café", ["en", "en"], false],
  ["It's π times r squared.", ["en", "zh"], false],
  ["Πού είσαι;", ["en", "zh"], true],
])("%j for speakers of %j: unexpected %j", ([text, codes, unexpected]) => {
  expect(unexpectedScript(text, codes)).toBe(unexpected);
});

// The bound is 3 words plus 5 a second, so at 1000 ms 8 words pass and 9 do not. An East Asian
// character weighs half a word, hence 16 and 17.
test.for<[words: number, word: string, ms: number | undefined, implausible: boolean]>([
  [8, "word ", 1000, false],
  [9, "word ", 1000, true],
  [16, "茶", 1000, false],
  [17, "茶", 1000, true],
  [8, "ー、", 1000, false],
  [8, "किताबें ", 1000, false],
  [9, "किताबें ", 1000, true],
  [99, "word ", 0, false],
  [99, "word ", undefined, false],
])("%d times %j in %j ms: implausible %j", ([words, word, ms, implausible]) => {
  expect(implausibleForDuration(word.repeat(words), ms)).toBe(implausible);
});
