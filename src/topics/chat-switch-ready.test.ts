/*
 * Runs the polling loop with a wait that resolves at once, so 200 attempts take no real time.
 */
import { expect, test } from "vitest";
import { waitForChatSwitchReady } from "./chat-switch-ready";

const wait = async () => {};

test("the wait for a saved conversation ends when it is ready, gone or too long", async () => {
  let polls = 0;
  // Poll 200 falls on the last default attempt.
  await waitForChatSwitchReady(() => ++polls === 200, { current: () => true, wait });
  await expect(waitForChatSwitchReady(() => false, { current: () => true, wait })).rejects.toThrow(
    "not finished saving",
  );
  await expect(waitForChatSwitchReady(() => true, { current: () => false, wait })).rejects.toThrow("changed while");
});
