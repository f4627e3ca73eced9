/*
 * Checks the small helpers around a connection: the handshake that cancels an abandoned attempt,
 * the notice after a failed stop, the order of preparation and teardown, the detection of a lost
 * connection, and the idle timer. Fake timers let hours pass at once, and a replaced app state
 * lets a test bring the app to the foreground.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { moveApp } from "../../../platform/app-state.fixture";
import { pass, play } from "../play-steps.fixture";
import { prepareConnectionLanes, settleConnectionAudio } from "./connection-preparation";
import { RealtimeIdleTimer, realtimeActivityEvent } from "./idle-timer";
import { RealtimeTransportLoss } from "./transport-loss";
import { connectionStopNotice, FreeChatVoiceHandshake } from "./voice-handshake";

vi.mock("../../../platform/app-state", () => import("../../../platform/app-state.fixture"));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("only an attempt that was asked for and never opened is cancelled, until that succeeds", async () => {
  const cancel = vi.fn(async (_id: string) => {
    // The mock records a call before it runs it, so the count is 1 during the first one: that
    // fails and later ones succeed.
    if (cancel.mock.calls.length === 1) throw new Error("Offline");
  });
  const open = new FreeChatVoiceHandshake("open", cancel);
  open.begin();
  open.connected();
  const early = new FreeChatVoiceHandshake("early", cancel);
  await Promise.all([open.stop(), early.stop()]);
  expect(cancel).not.toHaveBeenCalled();
  expect(() => early.begin()).toThrow("Voice connection was stopped before it started");

  const lost = new FreeChatVoiceHandshake("lost", cancel);
  lost.begin();
  // Two stops at the same time share one cancellation: both are rejected, though `cancel` has run
  // once.
  const stops = [lost.stop(), lost.stop()];
  expect((await Promise.allSettled(stops)).map(({ status }) => status)).toEqual(["rejected", "rejected"]);
  // An opening that is reported after the stop no longer counts, and the failed cancellation is
  // still owed.
  expect([lost.connected(), lost.needsCancellation]).toEqual([false, true]);
  await lost.stop();
  // Once a cancellation has succeeded, another stop does nothing, which leaves two calls in total.
  await lost.stop();
  expect(cancel.mock.calls).toEqual([["lost"], ["lost"]]);
});

test.each([
  ["", {}, "Could not confirm the connection stopped. Reconnect to retry."],
  ["Another failure", {}, "Another failure"],
  ["", { currentGeneration: 2 }, ""],
  ["", { connectionActive: true }, ""],
])("after a failed cancellation the line %j with %j reads %j", (line, change, notice) => {
  // By default the stop still concerns the current generation and no connection is active, so the
  // notice is due. A newer generation or an active connection each suffices to keep it away.
  const stopped = { stopGeneration: 1, currentGeneration: 1, connectionActive: false, ...change };
  expect(connectionStopNotice(line, stopped)).toBe(notice);
});

test("a preparation ends between its lanes, and its audio is stopped again", async () => {
  const log: string[] = [];
  let current = true;
  const preparation = prepareConnectionLanes(
    async () => {
      await pass(1);
      log.push("settings");
      current = false;
    },
    async () => void log.push("audio"),
    () => current,
  );
  const stop = async () => {
    log.push("stop");
    throw new Error("Not running");
  };
  await settleConnectionAudio(preparation, stop);
  expect(log).toEqual(["stop", "settings", "stop"]);
  await settleConnectionAudio(undefined, stop);
  expect(log).toHaveLength(4);
});

// The numbers are seconds. The five seconds run from the first "disconnected": 2 and 3 add up even
// though the sign is repeated between them. "connecting" doesn't end the wait, while "connected"
// does.
test.each([
  ["a short break", ["peerChanged disconnected", 3, "peerChanged connected", 5], 0],
  ["a break that only seems to heal", ["peerChanged disconnected", "peerChanged connecting", 5], 1],
  ["five seconds from the first sign", ["peerChanged disconnected", 2, "peerChanged disconnected", 3], 1],
  ["everything at once", ["channelError", "channelClosed", "peerChanged failed"], 1],
  ["after the end", ["peerChanged disconnected", "stop", "channelClosed", 5], 0],
])("a connection is lost once or not at all: %s", async (_case, steps, times) => {
  const lost = vi.fn();
  await play(new RealtimeTransportLoss(() => true, lost), steps);
  expect(lost).toHaveBeenCalledTimes(times);
});

test("a connection is idle half an hour after the last sign of talk, and never while it is busy", async () => {
  const expire = vi.fn();
  const idle = new RealtimeIdleTimer(expire);
  idle.touch();
  // Touching a timer that hasn't started has no effect, so this half hour doesn't count.
  await pass(1800);
  idle.start();
  await pass(1799);
  idle.touch();
  await pass(1799);
  idle.setBusy(true);
  await pass(9999);
  idle.setBusy(false);
  // The end of the busy time begins a whole new half hour: 1799 seconds aren't enough, and the one
  // after them is.
  await pass(1799);
  expect(expire).not.toHaveBeenCalled();
  await pass(1);
  // After it has expired, a touch doesn't wake the timer again; that takes another `start`.
  idle.touch();
  await pass(1800);
  expect(expire).toHaveBeenCalledOnce();

  idle.start();
  for (const [sleptMinutes, expired] of [
    [29, 1],
    [31, 2],
  ] as const) {
    idle.touch();
    // Moves the clock without running timers, as when the phone sleeps. On the return to the
    // foreground the time slept must count: 29 minutes stay below the limit, 31 exceed it.
    vi.setSystemTime(Date.now() + sleptMinutes * 60_000);
    moveApp("active");
    expect(expire).toHaveBeenCalledTimes(expired);
  }

  const signs = ["response.output_audio_transcript.delta", "response.text.done", "input_audio_buffer.speech_stopped"];
  // The last name differs from a real sign by one letter, so a test on the beginning of the name
  // would wrongly let it through.
  const others = ["session.updated", "error", "response.function_call_arguments.done", "response.output_audio.deltas"];
  expect([...signs, ...others].filter(realtimeActivityEvent)).toEqual(signs);
});
