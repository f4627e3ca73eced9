/*
 * Checks what a new connection accepts from the backend and which earlier texts it takes along.
 * The cases feed plain values to functions and compare the results, without a connection or a
 * clock.
 */
import { expect, test } from "vitest";
import { realtimeHistory, storyHistory } from "../turns/realtime-history";
import type { VoiceTurn } from "../voice-state";
import { acceptNativeContext, connectionTerms } from "./connect-answer";

test("a connection has no more than the backend clearly grants", () => {
  // Version 7 is cut to 1, "yes" doesn't count as true, and an empty id or calendar becomes
  // undefined. `reviewReadyEnabled` is on although the answer doesn't mention it.
  expect(
    connectionTerms({ cardSearchVersion: 7, profileGuidance: "yes", connectionId: "", calendar: {} }),
  ).toMatchObject({
    cardSearchVersion: 1,
    profileGuidance: false,
    reviewReadyEnabled: true,
    connectionId: undefined,
    calendar: undefined,
  });
});

// A missing count is taken as 0. The incoming one must be a whole number, not negative, and no
// smaller than the current: 5 after 7 would forget two turns.
test.each([
  [undefined, undefined, true],
  [undefined, 0, true],
  [7, undefined, false],
  [7, 7, true],
  [7, 5, false],
  [undefined, -1, false],
  [undefined, 1.5, false],
])("instructions that know of %s turns, replaced by ones that know of %s: %s", (current, incoming, accepted) => {
  expect(acceptNativeContext(current, incoming)).toBe(accepted);
});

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
  // Forty full turns give 80 texts and the last two turns one each, as blank sides are skipped. Of
  // these 82 the first 22 fall away.
  const turns = [
    ...Array.from({ length: 40 }, (_, index) => turn(index)),
    turn(40, { user: "", assistant: "Once upon a time.", narrationPart: 3 }),
    turn(41, { user: "x".repeat(5000), assistant: " " }),
  ];
  const history = realtimeHistory(turns);
  expect(history).toHaveLength(60);
  expect(history.slice(-3)).toEqual([
    { role: "assistant", content: "Answer 39", extensions: ["card"] },
    { role: "assistant", content: "Once upon a time.", extensions: ["card"] },
    { role: "user", content: "x".repeat(4000), inputType: "user_question" },
  ]);
  // The narrated turn is left out here, so Answer 39 moves up to second last, and it comes without
  // its extensions.
  expect(storyHistory(turns).at(-2)).toEqual({ role: "assistant", content: "Answer 39" });
});
