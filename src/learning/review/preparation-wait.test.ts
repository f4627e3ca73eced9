/*
 * Drives the polling loop with scripted answers and a simulated clock, so that minutes pass at
 * once and the order of polls, progress reports and pauses can be compared as one string. The
 * abort tests use real signals or fake timers instead, and check that neither listeners nor timers
 * outlive the wait.
 */
import { getEventListeners } from "node:events";
import { expect, test, vi } from "vitest";
import { waitForFreeChatReview } from "./preparation-wait";

type Answer = Record<string, unknown>;

/** Plays the answers and notes what the wait does between them; every poll takes `pollTime`. */
async function play(answers: Answer[], { pollTime = 0 } = {}) {
  const log: string[] = [];
  let time = 0;
  const poll = async () => {
    time += pollTime;
    log.push("poll");
    // When the script runs out, an answer without `pending` ends the loop.
    return answers.shift() ?? { done: true };
  };
  const wait = async (milliseconds: number) => {
    time += milliseconds;
    log.push(`pause ${milliseconds}`);
  };
  const progress = (completed: number, total: number) => log.push(`${completed}/${total}`);
  const result = await waitForFreeChatReview(poll, { now: () => time, wait, progress }).catch((error) => error.message);
  return { result, log: log.join(", ") };
}

const at = (completed: unknown, more: Answer = {}) => ({ pending: true, completed, total: 9, ...more });

test("pauses only after an unchanged answer", async () => {
  expect(await play([])).toEqual({ result: { done: true }, log: "poll" });
  // The second 0 and the second 3 repeat the answer before them and bring a pause; the fall from 5
  // to 3 is a change and brings none.
  const { log } = await play([at(0), at(0), at(5), at(3), at(3)]);
  expect(log).toBe("poll, 0/9, poll, 0/9, pause 1000, poll, 5/9, poll, 3/9, poll, 3/9, pause 1000, poll");
});

test("five minutes without new progress end the wait; falling back is no progress", async () => {
  const saved = "Review preparation is saved. Please retry to continue.";
  // The first answer comes at 100,000 ms and moves the deadline to 400,000. Nothing later exceeds
  // 2, so the fourth poll ends on the deadline and fails before its progress is reported.
  expect(await play([at(2), at(1), at(2), at(1)], { pollTime: 100_000 })).toEqual({
    result: saved,
    log: "poll, 2/9, poll, 1/9, poll, 2/9, poll",
  });
  // Each answer beats the best so far and renews the deadline, so the wait outlasts 1,000,000 ms.
  expect((await play([at(1), at(2), at(3), at(4)], { pollTime: 250_000 })).result).toEqual({ done: true });
});

test.each([
  [at(4, { total: 3 }), "Invalid review progress"],
  [at(2.5), "Invalid review progress"],
  [at(2, { phase: "scan", phaseCompleted: 0, phaseTotal: 0 }), "Invalid review phase progress"],
  [at(2, { phase: "scan", phaseCompleted: 3, phaseTotal: 4 }), "Invalid review phase progress"],
  [at(2, { phase: "sleep", phaseCompleted: 1, phaseTotal: 4 }), "Invalid review phase progress"],
  [at(2, { background: true }), "SPEAKING_REVIEW_BACKGROUND"],
])("%o fails with %s", async (answer, message) => {
  expect((await play([answer])).result).toBe(message);
});

test("an abort ends a running poll or pause at once, and nothing stays on the signal", async () => {
  const cancelled = "Review preparation was cancelled";
  const never = new Promise<never>(() => undefined);
  // The first poll hangs itself; the second repeats its answer, so the abort meets the loop in its
  // pause.
  for (const poll of [() => never, async () => at(0)]) {
    const controller = new AbortController();
    const { signal } = controller;
    setTimeout(() => controller.abort(), 5);
    await expect(waitForFreeChatReview(poll, { signal, wait: () => never })).rejects.toThrow(cancelled);
    expect(getEventListeners(signal, "abort")).toEqual([]);
  }
  const { signal } = new AbortController();
  await waitForFreeChatReview(async () => ({ done: true }), { signal });
  expect(getEventListeners(signal, "abort")).toEqual([]);
  await expect(waitForFreeChatReview(async () => at(0), { current: () => false })).rejects.toThrow(cancelled);
});

test("an abort leaves no timer of a pause behind", async () => {
  vi.useFakeTimers();
  const controller = new AbortController();
  const waiting = waitForFreeChatReview(async () => at(0), { signal: controller.signal }).catch(String);
  // Advancing by zero lets the pending promises run until the loop has seen the same answer twice
  // and stands in its pause.
  await vi.advanceTimersByTimeAsync(0);
  expect(vi.getTimerCount()).toBe(1);
  controller.abort();
  await waiting;
  expect(vi.getTimerCount()).toBe(0);
  vi.useRealTimers();
});
