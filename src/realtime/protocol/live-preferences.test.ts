/*
 * Plays the model service for `LivePreferences` by hand: what it sends lands in an array, and the
 * tests feed back session reports or errors. The first test follows changes that are confirmed,
 * the second each way in which a change can fail.
 */
import { afterEach, expect, test, vi } from "vitest";
import { LivePreferences } from "./live-preferences";
import type { RealtimeEvent } from "./realtime-event";

afterEach(() => {
  vi.useRealTimers();
});

/**
 * `confirm` echoes the session sent last, with `changes` laid over it. Empty instructions skip
 * `session.created`, which leaves the connection not ready.
 */
function connect(instructions = "Be kind.") {
  const sent: RealtimeEvent[] = [];
  const live = new LivePreferences((event) => sent.push(event));
  if (instructions) live.handle({ type: "session.created", session: { instructions } });
  const confirm = (changes = {}) =>
    live.handle({ type: "session.updated", session: { ...sent.at(-1)?.session, ...changes } });
  return { sent, live, confirm };
}

test("a change counts once the model has exactly what was sent", async () => {
  const { sent, live, confirm } = connect();
  // The speed 0.1 lies below the coach's range and is sent as 0.4; further down, 2 becomes 1.5.
  const slower = live.apply({ instructions: "Speak slowly.", speed: 0.1 });
  const text = "Be kind.\n[LATEST LEARNER PREFERENCES]\nSpeak slowly.";
  expect(sent).toEqual([
    {
      type: "session.update",
      event_id: "prefs_1",
      session: { type: "realtime", instructions: text, audio: { output: { speed: 0.4 } } },
    },
  ]);
  const settled = vi.fn();
  slower.then(settled);
  confirm({ audio: { output: { speed: 1 } } });
  // Gives `settled` its chance to run, had the report with the wrong speed resolved the change.
  await Promise.resolve();
  expect(settled).not.toHaveBeenCalled();
  confirm();
  expect(await slower).toEqual({ requestEventId: "prefs_1", instructions: text, speed: 0.4 });

  // The stored instructions already hold the first preference. They are cut at the marker, so the
  // new one replaces it and does not pile up.
  const simple = live.apply({ instructions: "Use easy words.", speed: 2, tools: [] });
  confirm();
  expect(await simple).toMatchObject({
    instructions: "Be kind.\n[LATEST LEARNER PREFERENCES]\nUse easy words.",
    speed: 1.5,
  });
  const replaced = live.apply({ instructions: "A new article.", speed: 1, replaceInstructions: true });
  confirm();
  expect(await replaced).toMatchObject({ requestEventId: "prefs_3", instructions: "A new article." });
});

test("whatever ends a change says so", async () => {
  vi.useFakeTimers();
  const change = { instructions: "Faster.", speed: 1.2 };
  await expect(connect("").live.apply(change)).rejects.toThrow("语音连接尚未准备好，请重试。");

  const { live, confirm } = connect();
  const first = live.apply(change);
  const second = live.apply(change);
  await expect(first).rejects.toThrow("设置已被新的调整替代。");
  // The first change no longer waits, so its error is not claimed; only the id of the second one
  // matches.
  expect(live.handle({ type: "error", error: { event_id: "prefs_1" } })).toBe(false);
  expect(live.handle({ type: "error", error: { event_id: "prefs_2" } })).toBe(true);
  await expect(second).rejects.toThrow("即时设置未生效，请重试。");

  const late = live.apply(change);
  vi.advanceTimersByTime(8000);
  await expect(late).rejects.toThrow("即时设置确认超时，请重试。");
  // A confirmation after the timeout finds nothing waiting and must do no harm.
  confirm();

  const last = live.apply(change);
  live.close();
  await expect(last).rejects.toThrow("语音连接已结束。");
  await expect(live.apply(change)).rejects.toThrow("语音连接尚未准备好，请重试。");
  // Every way of ending a change has to cancel its timer.
  expect(vi.getTimerCount()).toBe(0);

  const broken = new LivePreferences(() => {
    throw new Error("closed");
  });
  broken.handle({ type: "session.created", session: { instructions: "x" } });
  await expect(broken.apply(change)).rejects.toThrow("语音连接已断开。");
});
