import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { retainedNativeInput } from "../article/retained-input";
import { ConnectionHealth, RealtimePeerDiagnostics, realtimeUsageReport } from "../reports/connection-reports";
import { FreeChatSaveDrain } from "../saving/save-drain";
import { prepareConnectionLanes, settleConnectionAudio } from "./connection-preparation";
import { RealtimeIdleTimer, realtimeActivityEvent } from "./idle-timer";
import { RealtimeTransportLoss } from "./transport-loss";
import { connectionStopNotice, FreeChatVoiceHandshake } from "./voice-handshake";

vi.mock("../../../api/client", () => ({}));
vi.mock("../../../platform/ids", () => ({}));
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

/** Calls "method argument" after "method argument"; a number lets seconds pass. */
async function play(target: object, steps: readonly (string | number)[]) {
  for (const step of steps) {
    if (typeof step === "number") {
      await pass(step);
    } else {
      const [method = "", argument] = step.split(" ");
      (target as Record<string, (argument?: string) => void>)[method]?.(argument);
    }
  }
}

test("only an attempt that was asked for and never opened is cancelled, until that succeeds", async () => {
  const cancel = vi.fn(async (_id: string) => {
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
  const stops = [lost.stop(), lost.stop()];
  expect((await Promise.allSettled(stops)).map(({ status }) => status)).toEqual(["rejected", "rejected"]);
  expect([lost.connected(), lost.needsCancellation]).toEqual([false, true]);
  await lost.stop();
  await lost.stop();
  expect(cancel.mock.calls).toEqual([["lost"], ["lost"]]);
});

test.each([
  ["", {}, "Could not confirm the connection stopped. Reconnect to retry."],
  ["Another failure", {}, "Another failure"],
  ["", { currentGeneration: 2 }, ""],
  ["", { connectionActive: true }, ""],
])("after a failed cancellation the line %j with %j reads %j", (line, change, notice) => {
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

test("a retained input goes out once, after its context, for its own connection", async () => {
  const owner = { current: true, offline: true };
  const commit = vi.fn();
  const refresh = vi.fn(async () => {
    if (owner.offline) throw new Error("Offline");
  });
  const input = retainedNativeInput({ current: () => owner.current, refresh, commit });
  await expect(Promise.all([input.submit(), input.submit()])).rejects.toThrow("Offline");
  expect(refresh).toHaveBeenCalledOnce();
  owner.current = false;
  await expect(input.submit()).rejects.toThrow("Native input owner changed");
  Object.assign(owner, { current: true, offline: false });
  await Promise.all([input.submit(), input.submit()]);
  await input.submit();
  expect([refresh, commit].map((call) => call.mock.calls.length)).toEqual([2, 1]);
});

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
  await pass(1800);
  idle.start();
  await pass(1799);
  idle.touch();
  await pass(1799);
  idle.setBusy(true);
  await pass(9999);
  idle.setBusy(false);
  await pass(1799);
  expect(expire).not.toHaveBeenCalled();
  await pass(1);
  idle.touch();
  await pass(1800);
  expect(expire).toHaveBeenCalledOnce();
  const signs = ["response.output_audio_transcript.delta", "response.text.done", "input_audio_buffer.speech_stopped"];
  const others = ["session.updated", "error", "response.function_call_arguments.done", "response.output_audio.deltas"];
  expect([...signs, ...others].filter(realtimeActivityEvent)).toEqual(signs);
});

test.each([
  ["with nobody speaking", ["saveFailed"], 0],
  ["at the end of the reply", ["begin", "saveFailed", 9, "playbackEnded"], 9],
  ["after a minute of an endless reply", ["begin", "saveFailed", 30, "saveFailed"], 60],
])("a connection whose turn isn't saved closes %s", async (_case, steps, seconds) => {
  const begun = Date.now();
  const closed: number[] = [];
  await play(new FreeChatSaveDrain(() => closed.push((Date.now() - begun) / 1000)), [...steps, 120]);
  expect(closed).toEqual([seconds]);
});

test.each([
  ["never asked for", ["failed", "close"], []],
  ["timed out", ["begin", "failed", "connected", "close"], ["setup_failed"]],
  ["lost", ["begin", "connected", "failed", "close"], ["ready", "connection_lost"]],
  ["closed", ["begin", "connected", "close"], ["ready", "closed"]],
])("a connection's health is reported in order: %s", async (_case, steps, reported) => {
  const events: string[] = [];
  const report = async (event: string) => {
    await new Promise((resolve) => setTimeout(resolve, event === "ready" ? 1000 : 0));
    events.push(event);
    throw new Error("Offline");
  };
  await play(new ConnectionHealth(report), [...steps, 5]);
  expect(events).toEqual(reported);
});

test("a peer's states are logged once each, from the moment that counts", async () => {
  const log = vi.spyOn(console, "debug").mockImplementation(() => {});
  const peer = new RealtimePeerDiagnostics();
  await pass(1);
  peer.observe("connecting", "active");
  peer.observe("connecting", "active");
  peer.channelOpened();
  await pass(2);
  peer.observe("connected", undefined);
  peer.observe("strange", "active");
  for (let change = 0; change < 99; change++) peer.observe(change % 2 ? "connected" : "disconnected", "active");
  expect(log.mock.calls.slice(0, 2)).toEqual([
    ["[Quorvel peer state]", { state: "connecting", elapsedMs: 1000, basis: "connect_start", foreground: "active" }],
    ["[Quorvel peer state]", { state: "connected", elapsedMs: 2000, basis: "channel_open", foreground: "unknown" }],
  ]);
  expect(log).toHaveBeenCalledTimes(64);
  log.mockRestore();
});

test("usage is reported of a known call only", () => {
  const response = { type: "response.done", response: { id: "r1", usage: { total: 3 } } };
  const caption = {
    type: "conversation.item.input_audio_transcription.completed",
    item_id: "i1",
    usage: { seconds: 2 },
  };
  expect([response, caption].map((event) => realtimeUsageReport("call", event))).toEqual([
    { callId: "call", responseId: "r1", kind: "response", usage: { total: 3 } },
    { callId: "call", responseId: "i1", kind: "transcription", usage: { seconds: 2 } },
  ]);
  expect(realtimeUsageReport(undefined, response)).toBeUndefined();
  expect(realtimeUsageReport("call", { type: "response.done", response: { id: "r1" } })).toBeUndefined();
});
