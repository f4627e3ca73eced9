/*
 * Runs the idle timer and the activity filter on fake time. The first part moves the clock with
 * its timers, the second moves only the clock, as when a phone sleeps.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { moveApp } from "../../../platform/app-state.fixture";
import { pass } from "../play-steps.fixture";
import { RealtimeIdleTimer, realtimeActivityEvent } from "./idle-timer";

vi.mock("../../../platform/app-state", () => import("../../../platform/app-state.fixture"));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("a connection is idle half an hour after the last sign of talk, and never while it is busy", async () => {
  const expire = vi.fn();
  const idle = new RealtimeIdleTimer(expire);
  idle.touch();
  await pass(1800);
  // The touch before this did nothing, since an idle timer counts only once started.
  idle.start();
  await pass(1799);
  idle.touch();
  await pass(1799);
  idle.setBusy(true);
  await pass(9999);
  idle.setBusy(false);
  await pass(1799);
  expect(expire).not.toHaveBeenCalled();
  await pass(1);
  // Expiry has stopped the timer, so this touch arms nothing.
  idle.touch();
  await pass(1800);
  expect(expire).toHaveBeenCalledOnce();

  idle.start();
  for (const [sleptMinutes, expired] of [
    [29, 1],
    [31, 2],
  ] as const) {
    idle.touch();
    // Sets the clock without firing timers: at 29 minutes waking changes nothing, at 31 it expires
    // at once.
    vi.setSystemTime(Date.now() + sleptMinutes * 60_000);
    moveApp("active");
    expect(expire).toHaveBeenCalledTimes(expired);
  }

  const signs = ["response.output_audio_transcript.delta", "response.text.done", "input_audio_buffer.speech_stopped"];
  // The last one differs from a real sign by one letter, which the anchored pattern must reject.
  const others = ["session.updated", "error", "response.function_call_arguments.done", "response.output_audio.deltas"];
  expect([...signs, ...others].filter(realtimeActivityEvent)).toEqual(signs);
});
