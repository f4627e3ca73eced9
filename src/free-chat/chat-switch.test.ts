import { expect, test } from "vitest";
import { leaveCardForNewChat, waitForChatSwitchReady } from "./chat-switch";

const wait = async () => {};

test("the wait for a saved conversation ends when it is ready, gone or too long", async () => {
  let polls = 0;
  await waitForChatSwitchReady(() => ++polls === 200, { current: () => true, wait });
  await expect(waitForChatSwitchReady(() => false, { current: () => true, wait })).rejects.toThrow(
    "not finished saving",
  );
  await expect(waitForChatSwitchReady(() => true, { current: () => false, wait })).rejects.toThrow("changed while");
});

test("leaving a card stops at the step in which the learner went elsewhere", async () => {
  const steps: string[] = [];
  const leave = (gone?: string) =>
    leaveCardForNewChat({
      current: () => steps.at(-1) !== gone,
      save: async () => steps.push("save"),
      release: async (saved) => steps.push(`release ${saved}`),
      create: async () => steps.push("create"),
    });
  expect(await leave("save")).toBe(false);
  expect(await leave()).toBe(true);
  expect(steps).toEqual(["save", "save", "release 2", "create"]);
});
