/*
 * Checks that an instant falls on the learner's own calendar day, and that an unusable zone falls
 * back to the default.
 */
import { expect, test } from "vitest";
import { freeChatDay, freeChatTimeZone, localReading } from "./local-day";

/**
 * In Singapore it is already 04:00 on 1 January, in New York still 15:00 on 31 December.
 */
const newYear = new Date("2024-12-31T20:00:00Z");

test.each([
  ["Asia/Singapore", "2025-01-01"],
  ["America/New_York", "2024-12-31"],
  ["", "2025-01-01"],
  [undefined, "2025-01-01"],
  ["Nowhere/City", "2025-01-01"],
  ["A".repeat(81), "2025-01-01"],
])("the day in %j", (timeZone, day) => {
  expect(freeChatDay(newYear, timeZone)).toBe(day);
});

test("an accepted zone keeps its name, and midnight is hour 0", () => {
  expect(freeChatTimeZone("Europe/Madrid")).toBe("Europe/Madrid");
  // Madrid is two hours ahead in summer, so 22:00:05 becomes 00:00:05 on the next day.
  expect(localReading(new Date("2026-07-01T22:00:05Z"), "Europe/Madrid")).toEqual({
    year: 2026,
    month: 7,
    day: 2,
    hour: 0,
    minute: 0,
    second: 5,
  });
});
