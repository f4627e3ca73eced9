/*
 * Checks how dates are worded in each language, what an unknown time zone falls back to, and that
 * formatters are made anew after the app's state changes.
 */
import { afterEach, expect, test, vi } from "vitest";
import { moveApp } from "../platform/app-state.fixture";
import { dateText } from "./date-text";

vi.mock("../platform/app-state", () => import("../platform/app-state.fixture"));
afterEach(() => vi.unstubAllEnvs());

test.each([
  ["en", {}, "7/14/2025"],
  ["zh", {}, "2025/7/14"],
  ["zh", { month: "short", day: "numeric" }, "7月14日"],
  ["en", { month: "short", day: "numeric" }, "Jul 14"],
] as const)(
  "a date reads in the learner's language and in the form that is asked for: %s %o",
  (language, form, text) => {
    // Months count from 0, so 6 is July.
    expect(dateText(new Date(2025, 6, 14), language, form)).toBe(text);
    expect(dateText(new Date(Number.NaN), language, form)).toBe("");
  },
);

test("a time zone that the device doesn't know gives way to its own", () => {
  const day = new Date("2025-07-14T12:00:00Z");
  // Kiritimati is 14 hours ahead of UTC: noon on the 14th is 2:00 on the 15th there.
  expect(dateText(day, "en", { timeZone: "Pacific/Kiritimati" })).toBe("7/15/2025");
  expect(dateText(day, "en", { timeZone: "Europe/Atlantis" })).toBe(dateText(day, "en"));
});

test("after a flight, whoever returns to the app reads times as they are there", () => {
  const call = new Date("2025-07-14T12:00:00Z");
  const time = () => dateText(call, "en", { hour: "numeric", hourCycle: "h23" });
  // Berlin is at UTC+2 in July and Tokyo at UTC+9, so 12:00 UTC reads 14, then 21. Without the
  // cleared cache, the second reading would still be 14.
  vi.stubEnv("TZ", "Europe/Berlin");
  moveApp("active");
  expect(time()).toBe("14");
  vi.stubEnv("TZ", "Asia/Tokyo");
  moveApp("background");
  expect(time()).toBe("21");
});
