/*
 * Tears a connection down while its preparation is still saving settings, on fake timers, and
 * checks the order of what happens.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { pass } from "../play-steps.fixture";
import { prepareConnectionLanes, settleConnectionAudio } from "./connection-preparation";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("a preparation ends between its lanes, and its audio is stopped again", async () => {
  const log: string[] = [];
  let current = true;
  const preparation = prepareConnectionLanes(
    async () => {
      await pass(1);
      log.push("settings");
      current = false;
    },
    async () => void log.push("audio"),
    () => current,
  );
  const stop = async () => {
    log.push("stop");
    throw new Error("Not running");
  };
  await settleConnectionAudio(preparation, stop);
  // "audio" is missing because `current` turned false during the first lane. Both stops throw, yet
  // nothing rejects.
  expect(log).toEqual(["stop", "settings", "stop"]);
  await settleConnectionAudio(undefined, stop);
  expect(log).toHaveLength(4);
});
