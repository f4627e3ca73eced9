import { expect, test } from "vitest";
import { ApiError } from "../api/api-error";
import { failureText } from "../common/failure-text";
import { readingMeterError, readingMeterUtterance, UNKNOWN_VOICE_LIMIT } from "../realtime/session/reports/voice-meter";
import { readableFailure } from "./reported-failures";

function refused(seconds: number): string {
  try {
    return `${readingMeterUtterance(seconds, 60)} seconds were taken`;
  } catch (error) {
    return failureText(error, "");
  }
}

test.each([
  "识别结果未通过校验，未执行任何新操作。",
  "操作已执行，但当前语音确认未完成。请重连；无需重复操作。",
  "操作回执不可用，请重连后查看实际状态；不会自动重复执行。 Your last sentence didn't get through.",
  "已保存确认回复，但尚无可核实的完整操作结果；不会自动重试操作。",
  "尚无可核实的操作结果，未生成回复；不会自动重试操作。",
  UNKNOWN_VOICE_LIMIT,
  readingMeterError(new ApiError(" ", 503)),
  refused(61),
  refused(301),
])("who reads English can read “%s”, too", (failure) => {
  expect(readableFailure(failure, "en")).not.toMatch(/\p{Script=Han}/u);
  expect(readableFailure(failure, "zh")).toBe(failure);
});
