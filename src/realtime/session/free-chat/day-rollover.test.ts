import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { FreeChatRollover } from "./day-rollover";
import { deferFreeChatVoiceResume } from "./voice-resume";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const midnight = Date.UTC(2026, 11, 24);

function rollover({ at = midnight } = {}) {
  const time = { now: at };
  const rotate = vi.fn();
  const day = new FreeChatRollover(
    { day: "2026-12-23", timeZone: "UTC", serverNow: at },
    { now: () => time.now, current: () => true, rotate },
  );
  day.start();
  return { day, rotate, time };
}

const passed = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);

test("the new day waits for the reply and for every save, and comes once", async () => {
  const { day, rotate } = rollover();
  day.submitted();
  day.submitted();
  day.phase("ready");
  day.acknowledged("one");
  day.acknowledged("one");
  day.phase("speaking");
  day.acknowledged("two");
  await passed(20_000);
  expect(rotate).not.toHaveBeenCalled();
  day.phase("ready");
  await passed();
  day.phase("ready");
  await passed(20_000);
  expect(rotate).toHaveBeenCalledOnce();
  expect(day.input()).toBe(false);
});

test("a take that ends at midnight is submitted first", async () => {
  const { day, rotate } = rollover();
  day.phase("ready");
  day.submitted();
  await passed();
  expect(rotate).not.toHaveBeenCalled();
  day.phase("ready");
  day.stop();
  await passed(20_000);
  expect(rotate).not.toHaveBeenCalled();
});

test("the day is watched while nobody speaks, and input is refused once it is over", async () => {
  const { day, rotate, time } = rollover({ at: midnight - 1 });
  day.phase("ready");
  await passed(10_000);
  expect(rotate).not.toHaveBeenCalled();
  expect(day.input()).toBe(true);
  time.now = midnight;
  await passed(10_000);
  expect(rotate).not.toHaveBeenCalled();
  day.phase("ready");
  expect(day.input()).toBe(false);
  await passed();
  expect(rotate).toHaveBeenCalledOnce();
});

test("voice resumes once an entry, unless it is cancelled", async () => {
  const resume = vi.fn();
  const entry = { current: false };
  deferFreeChatVoiceResume(entry, resume)();
  await passed();
  expect(resume).not.toHaveBeenCalled();
  deferFreeChatVoiceResume(entry, resume);
  deferFreeChatVoiceResume(entry, resume);
  await passed();
  expect(resume).toHaveBeenCalledOnce();
});
