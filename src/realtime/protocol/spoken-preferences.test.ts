/*
 * Checks what counts as a spoken change of settings: first the strict parser, then the empty form
 * that stands for no change, then the translation of a recognised intent. The translation ends in
 * the same parser, so a value that the parser refuses shows up there as null.
 */
import { expect, test } from "vitest";
import type { Recognition, RecognitionIntent } from "./recognition/recognition-contract";
import { isEmptySpokenPreference, parseSpokenPreference, recognitionSpokenCommand } from "./spoken-preferences";

const asked = { scope: "turn", explicit: true, quote: " slower please ", changes: { speed: "slower" } };

// A row overrides fields of `asked`. The quote with 500 letters fails because of its leading
// space: the limit of 500 counts the untrimmed text.
test.each([
  [{}, true],
  [{ changes: { speed: 1.5, storyPauseSeconds: 30, captions: false } }, true],
  [{ changes: { speed: 1.6 } }, false],
  [{ changes: { speed: "quick" } }, false],
  [{ changes: { storyPauseSeconds: 4.5 } }, false],
  [{ changes: { volume: 3 } }, false],
  [{ changes: {} }, false],
  [{ explicit: false }, false],
  [{ quote: "  " }, false],
  [{ quote: ` ${"a".repeat(500)}` }, false],
  [{ more: 1 }, false],
])("a spoken change with %j", (fields, valid) => {
  // A refused command is null, so the chain ends in undefined and the comparison yields false.
  expect(parseSpokenPreference({ ...asked, ...fields })?.quote.trim() !== undefined).toBe(valid);
});

test("the quote is held trimmed, and the empty form is no change", () => {
  expect(parseSpokenPreference(asked)).toEqual({ ...asked, quote: "slower please" });
  const empty = { scope: "turn", explicit: false, quote: " ", changes: {} };
  expect([empty, { ...empty, explicit: true }, { ...empty, note: "" }, null].map(isEmptySpokenPreference)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

// Null in the third column means no command: two null settings leave nothing to change, a rate of
// 2 is out of range, and `current_playback` isn't translated.
test.each([
  ["update_preferences", { level: "B1", balance: null }, { scope: "persistent", changes: { freeChatLevel: "B1" } }],
  ["update_preferences", { level: null, balance: null }, null],
  [
    "set_speech_rate",
    { operation: "decrease", value: null, target: "future_speech" },
    { changes: { speed: "slower" } },
  ],
  ["set_speech_rate", { operation: "set", value: 0.8, target: "future_speech" }, { changes: { speed: 0.8 } }],
  ["set_speech_rate", { operation: "set", value: 2, target: "future_speech" }, null],
  ["set_speech_rate", { operation: "decrease", value: null, target: "current_playback" }, null],
  ["stop_activity", {}, null],
])("%s %j", (id, parameters, command) => {
  const intent = { id, parameters, evidence: "please" } as RecognitionIntent;
  const recognition: Recognition = { intent, needsClarification: false, signals: [], profileFacts: [] };
  const result = recognitionSpokenCommand(recognition);
  if (command) expect(result).toMatchObject({ explicit: true, quote: "please", ...command });
  else expect(result).toBeNull();
  // Doubt overrules the intent, so even the rows that gave a command must now give null.
  expect(recognitionSpokenCommand({ ...recognition, needsClarification: true })).toBeNull();
});
