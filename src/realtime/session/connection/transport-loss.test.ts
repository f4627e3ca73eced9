/*
 * Plays sequences of peer and channel signs against the loss detector and counts how often it
 * reports. Numbers between the signs are seconds that pass.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { play } from "../play-steps.fixture";
import { RealtimeTransportLoss } from "./transport-loss";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// In the third case the repeated sign doesn't restart the wait: 2 + 3 seconds reach the limit of
// five.
test.each([
  ["a short break", ["peerChanged disconnected", 3, "peerChanged connected", 5], 0],
  ["a break that only seems to heal", ["peerChanged disconnected", "peerChanged connecting", 5], 1],
  ["five seconds from the first sign", ["peerChanged disconnected", 2, "peerChanged disconnected", 3], 1],
  ["everything at once", ["channelError", "channelClosed", "peerChanged failed"], 1],
  ["after the end", ["peerChanged disconnected", "stop", "channelClosed", 5], 0],
])("a connection is lost once or not at all: %s", async (_case, steps, times) => {
  const lost = vi.fn();
  await play(new RealtimeTransportLoss(() => true, lost), steps);
  expect(lost).toHaveBeenCalledTimes(times);
});
