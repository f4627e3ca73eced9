import { expect, test, vi } from "vitest";
import { connectionStopNotice, FreeChatVoiceHandshake } from "./voice-handshake";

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
