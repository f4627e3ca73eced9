/*
 * Checks the turn's stopwatch with a clock set by hand: which marks reach the reporter, with what
 * elapsed time and count, and that a throwing reporter is contained.
 */
import { expect, test, vi } from "vitest";
import { RealtimeTurnTimings, type TurnTimingSample } from "./turn-timings";

test("stages count from the turn's start: once, but for the silent requests", () => {
  const samples: TurnTimingSample[] = [];
  let clock = 100;
  const timings = new RealtimeTurnTimings(
    "turn",
    (sample) => samples.push(sample),
    () => clock,
  );
  clock = 100.5;
  timings.mark("first_text_signal");
  timings.mark("first_text_signal");
  timings.mark("metadata_requested");
  timings.mark("metadata_requested");
  // 99 - 100 gives -1, and NaN isn't finite, so both marks are dropped before they are counted;
  // the mark at 101 is still occurrence 1.
  clock = 99;
  timings.mark("answer_requested");
  clock = Number.NaN;
  timings.mark("answer_requested");
  clock = 101;
  timings.mark("answer_requested");
  expect(samples.map(({ stage, elapsedMs, occurrence }) => [stage, elapsedMs, occurrence])).toEqual([
    ["input_submitted", 0, 1],
    ["first_text_signal", 0.5, 1],
    ["metadata_requested", 0.5, 1],
    ["metadata_requested", 0.5, 2],
    ["answer_requested", 1, 1],
  ]);
});

test("a report that fails doesn't disturb the turn", () => {
  const report = vi.fn(() => {
    throw new Error("gone");
  });
  new RealtimeTurnTimings("turn", report).mark("first_text_signal");
  // One call comes from the constructor's own mark, one from the explicit mark.
  expect(report).toHaveBeenCalledTimes(2);
});
