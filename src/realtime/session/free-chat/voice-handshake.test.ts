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

test.each<[string, [number, number, boolean], string]>([
  ["", [1, 1, false], "Could not confirm the connection stopped. Reconnect to retry."],
  ["Another failure", [1, 1, false], "Another failure"],
  ["", [1, 2, false], ""],
  ["", [1, 1, true], ""],
])("after a failed cancellation the line %j with %j reads %j", (line, connection, notice) => {
  expect(connectionStopNotice(line, ...connection)).toBe(notice);
});
