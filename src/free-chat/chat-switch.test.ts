/*
 * Checks with recorded steps that leaveCardForNewChat stops after the save when the learner is
 * gone.
 */
import { expect, test } from "vitest";
import { leaveCardForNewChat } from "./chat-switch";

test("leaving a card stops at the step in which the learner went elsewhere", async () => {
  const steps: string[] = [];
  const leave = (gone?: string) =>
    leaveCardForNewChat({
      current: () => steps.at(-1) !== gone,
      // `push` returns the new length, so the second save hands 2 to `release`.
      save: async () => steps.push("save"),
      release: async (saved) => steps.push(`release ${saved}`),
      create: async () => steps.push("create"),
    });
  expect(await leave("save")).toBe(false);
  expect(await leave()).toBe(true);
  expect(steps).toEqual(["save", "save", "release 2", "create"]);
});
