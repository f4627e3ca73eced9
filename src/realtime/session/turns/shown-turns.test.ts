/*
 * Runs a table of updates against the same four shown turns and compares the resulting order.
 * Reusing a constant passes the very same object, which takes the unchanged path, while calling
 * `turn` again with a known id makes a new object that must be matched by its id.
 */
import { expect, test } from "vitest";
import type { VoiceTurn } from "../voice-state";
import { shownTurns } from "./shown-turns";

const turn = (id: string, assistant = ""): VoiceTurn => {
  return { id, user: "", assistant, extensions: [], inputType: "user_question", done: true };
};
const earlier = turn("earlier");
const first = turn("first");
const narrated = turn("narrated");
const second = turn("second");
/**
 * It shares its id with `second` but is another object, so the shown copy is found and removed.
 */
const unheard: VoiceTurn = { ...second, unheard: true };

test.each([
  ["the same turns again", [first, second], [earlier, first, narrated, second]],
  ["newer words of the last", [first, turn("second", "Hi")], [earlier, first, narrated, turn("second", "Hi")]],
  ["one that finished late", [turn("first", "Hi"), second], [earlier, turn("first", "Hi"), narrated, second]],
  ["a new one", [first, second, turn("third")], [earlier, first, narrated, second, turn("third")]],
  ["one that nobody said", [first, unheard], [earlier, first, narrated]],
  ["one from elsewhere", [turn("narrated", "Once")], [earlier, first, turn("narrated", "Once"), second]],
])("the screen keeps its order with %s", (_case, turns, expected) => {
  expect(shownTurns([earlier, first, narrated, second], turns)).toEqual(expected);
});
