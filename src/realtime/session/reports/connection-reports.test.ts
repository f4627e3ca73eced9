/*
 * Checks how a connection's life turns into reports, on fake time and without a backend.
 * ConnectionHealth is driven through play, whose closing number lets the chain of slow sends run
 * out, while the peer diagnostics take elapsed time from the faked performance clock. The usage
 * report depends on its arguments alone and is called directly.
 */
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
    // Ready takes longest, so reports sent side by side would note an ending before it. Each send
    // also rejects after noting its event: a failure must neither hold back the next report nor
    // surface as an unhandled rejection.
    await new Promise((resolve) => setTimeout(resolve, event === "ready" ? 1000 : 0));
    events.push(event);
    throw new Error("Offline");
  };
  await play(new ConnectionHealth(report), [...steps, 5]);
  expect(events).toEqual(reported);
});

test("a peer's states are told once each, from the moment that counts", async () => {
  const told: unknown[] = [];
  const peer = new RealtimePeerDiagnostics((record) => void told.push(record));
  const observe = (state: string, appState?: string) =>
    peer.observe(
      () => state,
      () => appState,
    );
  await pass(1);
  observe("connecting", "active");
  observe("connecting", "active");
  peer.channelOpened();
  await pass(2);
  observe("connected");
  observe("strange", "active");
  // Two records exist by now, and each of these 99 changes differs from the state told last. Only
  // the first 62 get through, because 2 + 62 reaches the limit of 64.
  for (let change = 0; change < 99; change++) observe(change % 2 ? "connected" : "disconnected", "active");
  expect(told.slice(0, 2)).toEqual([
    { state: "connecting", elapsedMs: 1000, basis: "connect_start", foreground: "active" },
    { state: "connected", elapsedMs: 2000, basis: "channel_open", foreground: "unknown" },
  ]);
  expect(told).toHaveLength(64);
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
