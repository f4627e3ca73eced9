/*
 * Checks when `AutoConnect` calls its callback, with fake timers so that the long pauses take no
 * real time. The mock is shared, so its count is cleared before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AutoConnect } from "./auto-connect";

const connect = vi.fn();
let auto: AutoConnect;
beforeEach(() => {
  vi.useFakeTimers();
  connect.mockClear();
  auto = new AutoConnect(connect);
});
afterEach(() => vi.useRealTimers());

test("connects on arrival, and after losses with growing pauses, five times", () => {
  expect(auto.retry()).toBe("inactive");
  auto.update(true, true);
  auto.update(true, true);
  expect(connect).toHaveBeenCalledOnce();
  // Arrival was call 1. For the first pause the count must still be 1 after 1499 ms and 2 after
  // 1500 ms.
  for (const [tries, pause] of [1500, 3000, 6000, 12_000, 24_000].entries()) {
    expect([auto.retry(), auto.retry()]).toEqual(["scheduled", "pending"]);
    vi.advanceTimersByTime(pause - 1);
    expect(connect).toHaveBeenCalledTimes(tries + 1);
    vi.advanceTimersByTime(1);
    expect(connect).toHaveBeenCalledTimes(tries + 2);
  }
  expect(auto.retry()).toBe("exhausted");
  auto.connected();
  expect(auto.retry()).toBe("scheduled");
});

test("whoever leaves or pauses is left alone until they come back", () => {
  auto.update(true, true);
  auto.retry();
  auto.update(true, false);
  vi.runAllTimers();
  expect(connect).toHaveBeenCalledTimes(1);
  auto.update(true, true);
  auto.pause();
  auto.refresh();
  // Two calls for two arrivals: the waiting retry was cancelled, and `refresh` does nothing while
  // paused.
  expect([auto.retry(), connect.mock.calls.length]).toEqual(["inactive", 2]);
  auto.connected();
  auto.refresh();
  expect(connect).toHaveBeenCalledTimes(3);
});
