import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { RealtimeEvent } from "../../protocol/realtime-event";
import { FreeChatGreeting } from "./spoken-greeting";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const noSound = "Opening audio could not play. You can keep chatting or reconnect.";
const noEnd = "Opening audio did not finish. You can keep chatting or reconnect.";
const created = { type: "response.created", response: { id: "r1", metadata: { free_chat_greeting: "greeting" } } };
const started = { type: "output_audio_buffer.started", response_id: "r1" };
const generated = { type: "response.done", response: { id: "r1", status: "completed" } };
const stopped = { type: "output_audio_buffer.stopped", response_id: "r1" };

test.each<[string, RealtimeEvent[], string[]]>([
  ["heard", [created, started, generated, stopped, started], ["speaking", "completed", "ready"]],
  [
    "between other sounds",
    [started, created, { ...stopped, response_id: "r0" }, started, generated, stopped],
    ["speaking", "completed", "ready"],
  ],
  [
    "refused",
    [created, { type: "response.done", response: { id: "r1", status: "failed" } }, started],
    ["output_audio_buffer.clear", "ready", noSound],
  ],
  ["an error", [{ type: "error" }], ["response.cancel", "output_audio_buffer.clear", "ready", noSound]],
  ["endless", [created, started], ["speaking", "response.cancel", "output_audio_buffer.clear", "ready", noEnd]],
  ["endless sound", [created, started, generated], ["speaking", "output_audio_buffer.clear", "ready", noEnd]],
])("a greeting leaves the connection ready: %s", (_case, events, end) => {
  const log: string[] = [];
  const greeting = new FreeChatGreeting("greeting", {
    send: ({ type }) => log.push(type),
    status: (value) => log.push(value),
    error: (message) => log.push(message),
    completed: () => log.push("completed"),
  });
  greeting.start(" ");
  greeting.start("Hello!");
  greeting.start("Hello!");
  for (const event of events) greeting.handle(event);
  vi.advanceTimersByTime(30_000);
  expect(log).toEqual(["thinking", "response.create", ...end]);
});

test("a greeting on a closed channel says that it can't be stopped", () => {
  const log: string[] = [];
  const greeting = new FreeChatGreeting("greeting", {
    send: ({ type }) => {
      if (type === "response.cancel") throw new Error("Realtime output channel is closed");
    },
    status: (value) => log.push(value),
    error: (message) => log.push(message),
  });
  greeting.start("Hello!");
  greeting.handle({ type: "error" });
  expect(log).toEqual(["thinking", "Opening audio could not be stopped. Please reconnect."]);
});
