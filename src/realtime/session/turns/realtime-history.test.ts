/*
 * Checks how a list of turns becomes the model's history, both with narrated story parts and
 * without them. One set of 42 turns covers blank texts, an overlong text and the limit on entries.
 */
import { expect, test } from "vitest";
import type { VoiceTurn } from "../voice-state";
import { realtimeHistory, storyHistory } from "./realtime-history";

test("a conversation takes its last sixty texts along, each within its length", () => {
  const turn = (index: number, change: Partial<VoiceTurn> = {}): VoiceTurn => ({
    id: String(index),
    user: `Question ${index}`,
    assistant: `Answer ${index}`,
    extensions: ["card"],
    inputType: "user_question",
    done: true,
    ...change,
  });
  const turns = [
    ...Array.from({ length: 40 }, (_, index) => turn(index)),
    turn(40, { user: "", assistant: "Once upon a time.", narrationPart: 3 }),
    turn(41, { user: "x".repeat(5000), assistant: " " }),
  ];
  const history = realtimeHistory(turns);
  // The 42 turns give 84 texts; the empty question and the blank answer drop out before the cut,
  // so 60 of 82 remain.
  expect(history).toHaveLength(60);
  expect(history.slice(-3)).toEqual([
    { role: "assistant", content: "Answer 39", extensions: ["card"] },
    { role: "assistant", content: "Once upon a time.", extensions: ["card"] },
    { role: "user", content: "x".repeat(4000), inputType: "user_question" },
  ]);
  expect(storyHistory(turns).at(-2)).toEqual({ role: "assistant", content: "Answer 39" });
});
