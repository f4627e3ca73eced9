/*
 * Checks the hint by patterns, not by its full wording: which languages and coach words it holds,
 * and what is left out.
 */
import "../../../backend/test-device";
import { expect, test } from "vitest";
import { coachContextHint, transcriptionHintEvent } from "./transcription-hints";

const prompt = (...hint: Parameters<typeof transcriptionHintEvent>) =>
  transcriptionHintEvent(...hint).session?.audio?.input?.transcription?.prompt ?? "";

test("the hint names the languages once and offers the coach's last words", () => {
  const bare = prompt(undefined, undefined);
  expect(bare).toBe(bare.trim());
  expect(prompt("", { learning: "English", native: "English" })).not.toMatch(/English and English/);
  expect(prompt("Try the museum!", { learning: "English", native: "Thai" })).toMatch(/Thai.*English.*museum/s);
  // No word here is longer than two letters, so no hint is made.
  expect(coachContextHint("to be or a")).toBe("");
  expect(coachContextHint("Museum, museum, don't")).toMatch(/Museum, don't/);
  // Forty words stay under the 400 characters, so only the limit of 30 words cuts: word10 to
  // word39 remain.
  const many = Array.from({ length: 40 }, (_, number) => `word${number}`).join(" ");
  expect(coachContextHint(many)).not.toMatch(/word9\b/);
  expect(coachContextHint(many)).toMatch(/word10\b.*word39/);
});
