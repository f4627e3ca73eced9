/*
 * Runs the prompt journal against a port in memory, on fake time. Sends and finished saves go into
 * one log, so its order shows whether an event left before or after the record that holds it.
 * Tests call send or receive in one go, stop the clock in the middle of a 100 ms save where an
 * interruption matters, and then let the queue run empty.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ApiError } from "../../../api/api-error";
import type { RealtimeEvent, SentEvent } from "../../protocol/realtime-event";
import { type PromptAuditRecord, RealtimePromptJournal } from "./prompt-journal";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * A journal whose saves take 100 ms, of which the first are refused; `log` tells what was sent and what was saved, in
 * order.
 */
function journal(refusals = 0) {
  const log: string[] = [];
  const records: PromptAuditRecord[] = [];
  const channel = { open: true };
  const network = { lost: false };
  let refusing = refusals;
  const port = new RealtimePromptJournal({
    connectionId: "connection",
    open: () => channel.open,
    send: ({ type }) => log.push(type),
    save: async (record) => {
      await new Promise((resolve) => setTimeout(resolve, 100));
      if (network.lost) throw new Error("Network request failed");
      // Only an ApiError uses up one of the three tries. The plain error above is repeated until
      // the time for retries is over, and it leaves this counter untouched.
      if (refusing-- > 0) throw new ApiError("Busy", 429);
      records.push(record);
      log.push(`${record.sequence} ${record.direction}: ${record.events.map(({ type }) => type).join(", ")}`);
    },
    failed: (message) => log.push(message),
  });
  const send = (...types: string[]) => types.forEach((type) => void port.send({ type } as SentEvent));
  return { port, send, log, records, channel, network };
}

/**
 * Longer than the 6 seconds for which a save is repeated, so a save that can't succeed has been
 * given up by then.
 */
const settle = () => vi.advanceTimersByTimeAsync(10_000);

test("a prompt leaves only after it and all before it are saved, and only on an open channel", async () => {
  const { port, send, log, channel } = journal();
  send("conversation.item.create", "response.create", "input_audio_buffer.commit");
  await vi.advanceTimersByTimeAsync(50);
  expect(log).toEqual(["conversation.item.create"]);
  void port.close();
  channel.open = false;
  await settle();
  // The channel closed during the first save, so the response is recorded as cancelled instead of
  // sent. The commit behind it finds the channel closed before it is noted as unsaved, and leaves
  // no record.
  expect(log.slice(1)).toEqual([
    "1 outgoing: conversation.item.create, response.create",
    "2 outgoing: client.dispatch.cancelled",
  ]);
});

test("closing saves what left without a prompt", async () => {
  const { port, send, log } = journal();
  send("response.create", "input_audio_buffer.commit");
  await settle();
  void port.close();
  await settle();
  expect(log).toEqual([
    "1 outgoing: response.create",
    "response.create",
    "input_audio_buffer.commit",
    "2 outgoing: input_audio_buffer.commit",
  ]);
});

test("a cancelled response never leaves, before its save or during it", async () => {
  const before = journal();
  before.send("response.create", "response.cancel");
  await settle();
  // Overtaken before its step began, the response needs no record. The cancel itself left at once
  // and still waits for a later prompt or close to save it.
  expect(before.log).toEqual(["response.cancel"]);

  const during = journal();
  during.send("response.create");
  await vi.advanceTimersByTimeAsync(50);
  during.send("input_audio_buffer.clear", "session.update");
  await settle();
  // The clear leaves during save 1, but is noted as unsaved only when its turn in the queue comes,
  // hence record 3. An interruption holds back responses only, so the session update still leaves.
  expect(during.log).toEqual([
    "input_audio_buffer.clear",
    "1 outgoing: response.create",
    "2 outgoing: client.dispatch.cancelled",
    "3 outgoing: input_audio_buffer.clear, session.update",
    "session.update",
  ]);

  // Clearing the output silences what is being said without counting as an interruption, so the
  // waiting response survives it.
  const silenced = journal();
  silenced.send("response.create", "output_audio_buffer.clear");
  await settle();
  expect(silenced.log).toContain("response.create");
});

test("a prompt waits for a network that comes back as soon as the line itself would have to", async () => {
  const { send, log, network } = journal(1);
  network.lost = true;
  send("response.create");
  await vi.advanceTimersByTimeAsync(5000);
  network.lost = false;
  await settle();
  // The record keeps number 1 through all its tries, because the sequence is counted before the
  // first one.
  expect(log).toEqual(["1 outgoing: response.create", "response.create"]);

  const cut = journal();
  cut.network.lost = true;
  cut.send("response.create");
  await settle();
  expect(cut.log).toEqual(["Prompt history could not be saved. Please reconnect before continuing."]);
});

test("three refused saves end the session; what silences the model still leaves", async () => {
  const twice = journal(2);
  twice.send("response.create", "session.update");
  await settle();
  expect(twice.records.map(({ sequence }) => sequence)).toEqual([1, 2]);

  // The third refusal blocks the queue for good: both session updates are skipped and the failure
  // is told once. The cancel gets out because it is sent before anything is queued.
  const { port, send, log, channel } = journal(3);
  send("response.create", "session.update");
  await settle();
  send("session.update", "response.cancel");
  await settle();
  expect(log).toEqual(["Prompt history could not be saved. Please reconnect before continuing.", "response.cancel"]);
  channel.open = false;
  expect(() => port.send({ type: "response.cancel" })).toThrow("Realtime output channel is closed");
  expect(() => port.send({ type: "input_audio_buffer.clear" })).not.toThrow();
});

test("what the model reports is saved in batches that an outgoing event ends", async () => {
  const { port, send, log, records } = journal();
  const receive = (event: RealtimeEvent, times = 1) => {
    for (let time = 0; time < times; time++) port.receive(event);
  };
  receive({ type: "session.created" });
  receive({ type: "response.output_audio_transcript.delta", delta: "Hi" });
  // Lets the first save begin, which closes its batch. Otherwise the 40 events would join it and
  // split as 32 and 9 instead of 1, 32 and 8.
  await vi.advanceTimersByTimeAsync(50);
  receive({ type: "response.done" }, 40);
  send("input_audio_buffer.commit");
  receive({ type: "error" });
  await settle();
  expect(records.map(({ events }) => events.length)).toEqual([1, 32, 8, 1]);
  expect(log.at(-1)).toBe("4 incoming: error");

  const large = { type: "response.done", transcript: "x".repeat(200_000) };
  receive(large, 2);
  receive({ ...large, transcript: "x".repeat(300_000) });
  await settle();
  // Two events of 200,000 characters exceed the limit of 256,000 together, so each gets its own
  // record. The larger one exceeds it alone and is still saved whole, since the limit only decides
  // whether an event may join an open batch.
  expect(records.slice(4).map(({ events }) => events.length)).toEqual([1, 1, 1]);
});
