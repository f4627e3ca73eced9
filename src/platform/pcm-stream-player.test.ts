/*
 * Checks how the stream player ends when the network or the sound clock fails, and that a long
 * rest doesn't count as a failure. A real ReadableStream feeds it through the mocked `httpFetch`,
 * while the mocked audio context takes its time from `device`. Fake timers run through the long
 * waits at once.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type PcmEvent, pcmStreamPlayer } from "./pcm-stream-player";

const device = vi.hoisted(() => ({ answer: new Response(), time: () => 0, closed: 0 }));
vi.mock("./http", () => ({ httpFetch: async () => device.answer }));
vi.mock("./web-audio", () => ({
  openSoundOutput: async () => ({
    context: {
      get currentTime() {
        return device.time();
      },
      createBuffer: (_channels: number, length: number, rate: number) => ({
        duration: length / rate,
        copyToChannel() {},
      }),
      createBufferSource: () => ({ connect() {}, start() {} }),
    },
    close: async () => void device.closed++,
  }),
}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * One second of sound: 24,000 samples of two bytes.
 */
const second = new Uint8Array(48_000);
/**
 * An error also empties the stream's queue, so the second put in before it is never read.
 */
const breakOff = (body: Body) => body.error(new TypeError("Failed to fetch"));

test.each([
  ["stops coming", "The request timed out. Please try again.", () => performance.now() / 1000, () => {}],
  ["breaks off", "Can't connect. Check your network and try again.", () => performance.now() / 1000, breakOff],
  ["nobody can hear", "Playback stopped responding. Please try again.", () => 0, (body: Body) => body.close()],
])("a stream that %s fails instead of waiting for ever", async (_case, message, time, end) => {
  const cancel = vi.fn();
  const start = (body: Body) => {
    body.enqueue(second);
    end(body);
  };
  Object.assign(device, { answer: new Response(new ReadableStream({ start, cancel })), time, closed: 0 });
  const told: PcmEvent[] = [];
  const stop = pcmStreamPlayer.onEvent((event) => told.push(event));
  pcmStreamPlayer.play("/speech", {});
  // When the clock stays at 0, the sound is due to end at 1.15, so the player waits in steps of
  // 1000 ms and gives up after the eleventh, as 11,000 exceeds 10,000.
  await vi.advanceTimersByTimeAsync(40_000);
  stop();
  expect(told.at(-1)).toEqual({ type: "pcmError", message });
  expect([device.closed, vi.getTimerCount()]).toEqual([1, 0]);
});

test("a stream that rests during a phone call goes on after it", async () => {
  let now = 0;
  const start = (body: Body) => {
    body.enqueue(second);
    body.close();
  };
  Object.assign(device, { answer: new Response(new ReadableStream({ start })), time: () => now });
  const told: string[] = [];
  const stop = pcmStreamPlayer.onEvent(({ type }) => told.push(type));
  pcmStreamPlayer.play("/speech", {});
  await vi.advanceTimersByTimeAsync(100);
  // Measured by this clock, the 600 seconds would use up the patience of 10; the player adds up
  // its own steps instead, about two seconds here.
  const clock = vi.spyOn(performance, "now").mockReturnValue(performance.now() + 600_000);
  await vi.advanceTimersByTimeAsync(2000);
  clock.mockRestore();
  now = 2;
  await vi.advanceTimersByTimeAsync(1000);
  stop();
  expect(told).toEqual(["pcmStarted", "pcmProgressStarted", "pcmPlaybackEnded", "pcmFinished"]);
});

type Body = ReadableStreamDefaultController<Uint8Array>;
