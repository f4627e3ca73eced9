/*
 * Checks when a typed text counts as delivered, and what that does to the copy kept on the device.
 * Each test stages a text for a new learner, then asks about it through handmade conversation
 * states or the staging list. Only a confirmed inspection may take the text off that list.
 */
import { expect, test, vi } from "vitest";
import { keyValueStore } from "../../../backend/test-device";
import { newLearner } from "../../realtime/session/played-voice.fixture";
import { freeChatTextPending, inspectPendingFreeChatText, pendingTextConfirmed } from "./pending-texts";

test("only the same words in the same conversation, or where it was carried to, count as arrived", async () => {
  const pending = freeChatTextPending(await newLearner());
  const { entry } = await pending.stage({ sessionId: "monday", text: "Hello?", requestId: "r1" });
  const state = (sessionId: string, content = entry.text, more = {}) =>
    ({ sessionId, messages: [{ id: "u_r1", role: "user", content }], ...more }) as never;
  // The rollover must match in all three: monday as source, tuesday as the conversation now read,
  // and r1 as request.
  const carried = { textRequestRollover: { fromSessionId: "monday", toSessionId: "tuesday", requestId: "r1" } };
  expect(pendingTextConfirmed(entry, state("monday"))).toBe(true);
  expect(pendingTextConfirmed(entry, state("monday", "Hello"))).toBe(false);
  expect(pendingTextConfirmed(entry, state("tuesday"))).toBe(false);
  expect(pendingTextConfirmed(entry, state("tuesday", entry.text, carried))).toBe(true);

  const inspect = (answer: never) =>
    inspectPendingFreeChatText(
      entry,
      pending,
      async () => answer,
      () => true,
    );
  await expect(inspect(state("tuesday"))).rejects.toThrow("The conversation changed");
  // The rollover fits here, but "Hello" isn't "Hello?": an unconfirmed text is tolerated only in
  // its own conversation.
  await expect(inspect(state("tuesday", "Hello", carried))).rejects.toThrow("The conversation changed");
  // Both failed inspections left the entry staged, so it can still be retried.
  expect(await pending.list("monday")).toHaveLength(1);
  expect((await inspect(state("monday"))).confirmed).toBe(true);
  expect(await pending.list("monday")).toEqual([]);
});

test("a new learner can write on a device that can't", async () => {
  // Every write now rejects, yet staging must resolve and list the entry.
  const full = vi.spyOn(keyValueStore, "set").mockRejectedValue(new Error("SQLITE_FULL"));
  const pending = freeChatTextPending(await newLearner());
  const { entry } = await pending.stage({ sessionId: "monday", text: "Hello?", requestId: "r1" });
  expect(await pending.list("monday")).toEqual([entry]);
  full.mockRestore();
});
