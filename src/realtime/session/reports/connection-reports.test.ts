import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { pass, play } from "../play-steps.fixture";
import { ConnectionHealth, RealtimePeerDiagnostics, realtimeUsageReport } from "./connection-reports";

vi.mock("../../../api/client", () => ({}));
vi.mock("../../../platform/ids", () => ({}));
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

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
