import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { play } from "../play-steps.fixture";
import { FreeChatSaveDrain } from "./close-after-reply";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each([
  ["with nobody speaking", ["closeSoon"], 0],
  ["at the end of the reply", ["begin", "closeSoon", 9, "playbackEnded"], 9],
  ["after a minute of an endless reply", ["begin", "closeSoon", 30, "closeSoon"], 60],
])("a connection that can't go on closes %s", async (_case, steps, seconds) => {
  const begun = Date.now();
  const closed: number[] = [];
  await play(new FreeChatSaveDrain(() => closed.push((Date.now() - begun) / 1000)), [...steps, 120]);
  expect(closed).toEqual([seconds]);
});
