/*
 * Runs the reporter and the connection timer on fake time and looks at what each hands to its
 * callback. The `reporter` fixture records a batch before its send settles, so batches that fail
 * are seen as well. The expected sizes follow from 48 samples a batch and 96 waiting.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { RealtimeConnectionTimings, type RealtimeTimingBatch, RealtimeTimingReporter } from "./realtime-timings";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const id = (number: number) => `00000000-0000-4000-8000-${String(number).padStart(12, "0")}`;
const mark = (number: number, change = {}) => ({
  turnId: id(number),
  stage: "metadata_requested" as const,
  elapsedMs: 12.5,
  occurrence: 1,
  ...change,
});

function reporter(send?: () => Promise<void>) {
  const batches: RealtimeTimingBatch[] = [];
  const timings = new RealtimeTimingReporter(id(0), "free_chat", "baseline", async (batch) => {
    batches.push(batch);
    await send?.();
  });
  return { timings, sizes: () => batches.map(({ samples }) => samples.length), batches };
}

test("marks leave after five seconds, each once and in good form only", async () => {
  const { timings, batches } = reporter();
  timings.connection({ stage: "connection_requested", elapsedMs: 0.2 });
  // The first of the five is kept, its 12.5 ms rounded to 13. The second repeats it, occurrence 9
  // is above 8, 600,000.4 ms is out of range before rounding could bring it back, and "turn" is no
  // UUID.
  for (const change of [{}, {}, { occurrence: 9 }, { elapsedMs: 600_000.4 }, { turnId: "turn" }]) {
    timings.turn(mark(1, change));
  }
  await vi.advanceTimersByTimeAsync(4999);
  expect(batches).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(batches).toEqual([
    {
      attemptId: id(0),
      mode: "free_chat",
      variant: "baseline",
      samples: [
        { kind: "connection", sampleId: id(0), stage: "connection_requested", elapsedMs: 0, occurrence: 1 },
        { kind: "turn", sampleId: id(1), stage: "metadata_requested", elapsedMs: 13, occurrence: 1 },
      ],
    },
  ]);
});

test("a full batch leaves at once, one at a time; a lost one holds up nothing", async () => {
  const { timings, sizes } = reporter(async () => {
    await new Promise((resolve) => setTimeout(resolve, 100));
    throw new Error("Offline");
  });
  // Mark 48 sends the first batch. Marks 49 to 144 fill the 96 places behind it, and 145 to 200
  // are dropped.
  for (let turn = 1; turn <= 200; turn++) timings.turn(mark(turn));
  expect(sizes()).toEqual([48]);
  await vi.advanceTimersByTimeAsync(100);
  expect(sizes()).toEqual([48, 48]);
  // Turn 1 left with the first batch, so it is no duplicate in the buffer and becomes the single
  // sample of the last batch. The mark after `close` is ignored.
  timings.turn(mark(1));
  timings.close();
  timings.turn(mark(2));
  await vi.runAllTimersAsync();
  expect(sizes()).toEqual([48, 48, 48, 1]);
});

test.each([
  [
    ["channel_open", "cancelled", "greeting_output_signal", "greeting_output_signal"],
    ["channel_open", "greeting_output_signal"],
  ],
  [["failed", "cancelled", "greeting_output_signal"], ["failed"]],
  [
    ["local_offer_ready", "local_offer_ready", "cancelled"],
    ["local_offer_ready", "cancelled"],
  ],
] as const)("a connection reports each stage once and ends once: %j", (stages, reported) => {
  const seen: string[] = [];
  const timings = new RealtimeConnectionTimings("story", ({ stage }) => seen.push(stage));
  for (const stage of stages) timings.mark(stage);
  expect(seen).toEqual(["connection_requested", ...reported]);
});
