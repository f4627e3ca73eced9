/*
 * Drives a voice meter on fake time, where `pass` moves the clock in seconds, and compares the
 * seconds it posts; the last test checks limits and error texts on their own. The fixture's post
 * takes five seconds and records a report only at its end, so a later turn can begin while an
 * earlier report is still out.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ApiError } from "../../../api/api-error";
import { TimeOut } from "../../../common/deadline";
import {
  readingMeterError,
  readingMeterUtterance,
  readingVoiceLimit,
  VoiceMeter,
  type VoiceMeterReport,
} from "./voice-meter";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function meter(maxSeconds = 60) {
  const reports: VoiceMeterReport[] = [];
  const account = { current: true };
  const voice = new VoiceMeter({
    maxSeconds: () => maxSeconds,
    callId: () => "call",
    owned: () => account.current,
    post: async (report) => {
      await new Promise((resolve) => setTimeout(resolve, 5000));
      reports.push(report);
    },
  });
  return { voice, reports, account };
}

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

test("a slow report neither loses nor stretches the next turn's time", async () => {
  const { voice, reports } = meter();
  voice.begin();
  voice.submitTake(60_004);
  await pass(70);
  // `report` reads the clock and clears the start before it first waits, so the `begin` that
  // follows can't change the 70 seconds. The take of 60.004 seconds was already cut to the limit
  // of 60.
  void voice.report();
  voice.begin();
  await pass(1);
  void voice.report();
  voice.begin();
  voice.discard();
  void voice.report();
  await pass(60);
  expect(reports).toEqual([
    { callId: "call", turnId: "1", seconds: 70, utteranceSeconds: 60 },
    { callId: "call", turnId: "2", seconds: 1 },
  ]);
});

test("a review's preparation and all beyond ten minutes don't count", async () => {
  const { voice, reports } = meter();
  voice.begin();
  await pass(10);
  voice.pause();
  await pass(100);
  // Moves the start from second 0 to 100, so at second 115 the turn has 15.
  voice.resume();
  await pass(5);
  void voice.report();
  voice.begin();
  await pass(20);
  voice.pause();
  await pass(30);
  void voice.report();
  // Without this the pause from second 135 would stand, and a turn begun at 165 would count max(0,
  // 135 - 165) = 0 seconds.
  voice.resume();
  voice.begin();
  await pass(700);
  void voice.report();
  await pass(10);
  expect(reports.map(({ seconds }) => seconds)).toEqual([15, 20, 600]);
});

test("a take too short for a turn, or of another account, is not reported", async () => {
  const { voice, reports, account } = meter();
  // Without a `begin` the take itself starts the time; its 0.2 seconds are below the shortest
  // utterance of 0.25.
  voice.submitTake(200);
  await voice.report();
  voice.begin();
  account.current = false;
  await voice.report();
  expect(reports).toEqual([]);
});

test("limits are checked in the learner's words", () => {
  expect([0.25, 300].map(readingVoiceLimit)).toEqual([{ seconds: 0.25 }, { seconds: 300 }]);
  for (const seconds of [0, 0.2, Number.NaN]) expect(() => readingVoiceLimit(seconds)).toThrow("无法确认语音单次上限");
  expect(() => readingVoiceLimit(301)).toThrow("当前语音传输最多支持 300 秒，请联系支持更新客户端。");
  // The transport's 300 seconds are checked before the allowed 400.
  expect(() => readingMeterUtterance(301, 400)).toThrow("语音超过 300 秒传输保护，未截短或提交，请重新录音。");
  let tooLong: unknown;
  try {
    readingMeterUtterance(61, 60);
  } catch (error) {
    tooLong = error;
  }
  expect(tooLong).toMatchObject({ code: "voice_utterance_too_long", maxSeconds: 60 });
  expect(readingMeterError(tooLong)).toBe("语音每次最长 60 秒，请缩短发言后重试。（voice_utterance_too_long）");
  expect(readingMeterError(new ApiError(" ", 503))).toBe("语音用量保存失败，请重新连接后重试。（503）");
  expect(readingMeterError(new Error("Can't connect."))).toBe("Can't connect.");
  expect(readingMeterError(new TimeOut("The request timed out."))).toBe("The request timed out.");
});
