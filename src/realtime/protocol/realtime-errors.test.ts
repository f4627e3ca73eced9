/*
 * Checks how errors of the speech service are sorted into harmless races, notices for the learner
 * and failed replies worth another try, and when such a retry fires. The timer test runs on a fake
 * clock and puts the real one back at its end.
 */
import { expect, test, vi } from "vitest";
import {
  benignAudioRace,
  failedReplyRetryMs,
  realtimeErrorNotice,
  scheduleRealtimeReplyRetry,
} from "./realtime-errors";

test("errors of the service are told apart", () => {
  const race = { code: "invalid_value", message: "Audio content of 120ms is already shorter than 200ms now" };
  expect([race, { code: "response_cancel_not_active" }].map(benignAudioRace)).toEqual([true, true]);
  expect([{ ...race, code: "other" }, { code: "invalid_value" }, undefined].map(benignAudioRace)).not.toContain(true);
  expect([race, undefined].map(realtimeErrorNotice)).toEqual([undefined, undefined]);
  expect(realtimeErrorNotice({ code: "rate_limit_exceeded" })).toContain("busy");
});

// The delay is the time named in the message plus 250 ms, held between 300 and 5000: 20 ms gives
// 270, which is raised to 300. A number that can't be read, such as 1.2.3, counts as one second,
// hence 1250.
test.each([
  [{ code: "rate_limit_exceeded", message: "Please try again in 1.2s." }, 1450],
  [{ code: "rate_limit_exceeded", message: "TRY AGAIN IN 800MS" }, 1050],
  [{ code: "server_error", message: "try again in 20 ms" }, 300],
  [{ type: "server_error", message: "try again in 30s" }, 5000],
  [{ type: "server_error", message: "try again in 1.2.3s" }, 1250],
  [{ code: "rate_limit_exceeded" }, 1250],
  [{ code: "invalid_value", message: "try again in 1s" }, undefined],
  [undefined, undefined],
])("a reply that failed with %j is asked for again after %s ms", (error, delay) => {
  expect(failedReplyRetryMs(error && { error })).toBe(delay);
});

test("a reply is asked for again only while it is wanted", () => {
  vi.useFakeTimers();
  const retry = vi.fn();
  scheduleRealtimeReplyRetry(retry, () => false, 300);
  // The trailing call cancels this timer at once, so it stays silent although its reply is still
  // wanted.
  scheduleRealtimeReplyRetry(retry, () => true, 300)();
  vi.advanceTimersByTime(300);
  expect(retry).not.toHaveBeenCalled();
  scheduleRealtimeReplyRetry(retry, () => true, 300);
  vi.advanceTimersByTime(300);
  expect(retry).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
