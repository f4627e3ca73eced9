import "../../../backend/test-device";
import { expect, test } from "vitest";
import {
  coachContextHint,
  implausibleForDuration,
  transcriptionHintEvent,
  unexpectedScript,
} from "./transcription-hints";

const prompt = (...hint: Parameters<typeof transcriptionHintEvent>) =>
  transcriptionHintEvent(...hint).session?.audio?.input?.transcription?.prompt ?? "";

test("the hint names the languages once and offers the coach's last words", () => {
  const bare = prompt(undefined, undefined);
  expect(bare).toBe(bare.trim());
  expect(prompt("", { learning: "English", native: "English" })).not.toMatch(/English and English/);
  expect(prompt("Try the museum!", { learning: "English", native: "Thai" })).toMatch(/Thai.*English.*museum/s);
  expect(coachContextHint("to be or a")).toBe("");
  expect(coachContextHint("Museum, museum, don't")).toMatch(/Museum, don't/);
  const many = Array.from({ length: 40 }, (_, number) => `word${number}`).join(" ");
  expect(coachContextHint(many)).not.toMatch(/word9\b/);
  expect(coachContextHint(many)).toMatch(/word10\b.*word39/);
});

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
