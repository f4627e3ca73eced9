/*
 * Checks that failures worded in Chinese can be read in English and stay untouched for Chinese
 * readers.
 */
import { expect, test } from "vitest";
import { ApiError } from "../api/api-error";
import { failureText } from "../common/failure-text";
import { readingMeterError, readingMeterUtterance } from "../realtime/session/reports/voice-meter";
import { readableFailure, reportedFailure, reportedFailures } from "./reported-failures";

/**
 * Gives the text of the refusal, or an English sentence when the length is taken.
 */
function refused(seconds: number, maxSeconds: number): string {
  try {
    return `${readingMeterUtterance(seconds, maxSeconds)} seconds were taken`;
  } catch (error) {
    return failureText(error, "");
  }
}

// The added sentence proves that a wording is also found inside a longer text.
test.each([
  ...reportedFailures.map((name) => `${reportedFailure(name, 60)} Your last sentence didn't get through.`),
  readingMeterError(new ApiError(" ", 503)),
  refused(61, 60),
  refused(50, 45.5),
])("who reads English can read “%s”, too", (failure) => {
  // Full-width punctuation counts as untranslated too.
  expect(readableFailure(failure, "en")).not.toMatch(/[\p{Script=Han}，。；（）]/u);
  expect(readableFailure(failure, "zh")).toBe(failure);
});

test("a limit is named in either language", () => {
  expect(readableFailure(refused(50, 45.5), "en")).toMatch(/^You can talk for 45\.5 seconds at a time,/);
});
