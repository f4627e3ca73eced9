/*
 * Hands `VoiceTools` a host whose callbacks write what they are told into one `log`, so the tests
 * can compare the order of steps as a plain list. `called` builds the event with which the model
 * asks for tools, and the `run` given to `workshop` decides what comes back. The tests cover
 * repeated calls, endings, an interruption and the limits on arguments and calls.
 */
import "../../../backend/test-device";
import { expect, test } from "vitest";
import type { RealtimeEvent } from "../../realtime/protocol/realtime-event";
import type { VoiceToolResult } from "./voice-tool-result";
import { VoiceTools } from "./voice-tools";

/** Tools in the hands of a test, and what becomes of their calls, in order. */
function workshop(run: (name: string) => VoiceToolResult | Promise<VoiceToolResult> = () => ({ ok: true })) {
  const log: string[] = [];
  const note = (word: string) => () => void log.push(word);
  const tools = new VoiceTools({
    run: async (name, callId) => {
      log.push(`run ${callId}`);
      return run(name);
    },
    send(event) {
      // An event with an item is the output of a call; anything else asks for a reply, logged as
      // "any" when it sets no `tool_choice`.
      const { item, response }: RealtimeEvent = event;
      if (item) log.push(`output ${item.call_id} ${JSON.parse(item.output ?? "").ok}`);
      else log.push(`reply ${JSON.stringify(response?.tool_choice ?? "any")}`);
    },
    closed: () => false,
    nextTurnParameters: () => undefined,
    applyPreferences: async () => {},
    show: ({ id }) => void log.push(`show ${id}`),
    end: note("end"),
    endAfterReply: note("end after reply"),
    failed: (name) => void log.push(`failed ${name}`),
    recovered: note("recovered"),
  });
  return { tools, log };
}

const called = (...calls: [name: string, id: string, args?: string][]): RealtimeEvent => ({
  type: "response.done",
  response: {
    output: calls.map(([name, call_id, args]) => ({ type: "function_call", name, call_id, arguments: args })),
  },
});
const card = { id: "card", role: "assistant", content: "A card", createdAt: "" } as const;

test("every call is run once, gets its output, and the model goes on after the last", async () => {
  const { tools, log } = workshop((name) => ({ ok: true, ...(name === "show" && { message: card }) }));
  // The spread adds just the output, so the status stays "cancelled", and call "0" leaves no trace
  // in the log.
  await tools.handle({ type: "response.done", response: { status: "cancelled", ...called(["show", "0"]).response } });
  // Both events are handled at once and share "b". It runs once, the second batch starts after the
  // first has asked for its reply, and each batch asks once.
  await Promise.all([
    tools.handle(called(["show", "a"], ["wait", "b"])),
    tools.handle(called(["wait", "b"], ["wait", "c"])),
  ]);
  expect(log).toEqual([
    ...["run a", "show card", "output a true", "run b", "output b true", 'reply "any"'],
    ...["run c", "output c true", 'reply "any"'],
  ]);
});

test("a conversation ends at once, or after the reply that follows", async () => {
  // The name of the tool becomes the flag in its result: calling "end" answers `end: true`.
  const { tools, log } = workshop((name) => ({ ok: true, [name]: true }));
  await tools.handle(called(["endAfterReply", "a"]));
  await tools.handle(called(["end", "b"], ["wait", "c"]));
  expect(log.filter((step) => !/run|output/.test(step))).toEqual(["end after reply", 'reply "any"', "end"]);
});

test("once the learner has acted, a call still gets its output, and nothing else comes of it", async () => {
  const { tools, log } = workshop(() => {
    // Interrupts while the call is still running, so the card, the end and the reply are all
    // dropped.
    tools.interrupt();
    return { ok: true, message: card, end: true };
  });
  await tools.handle(called(["show", "a"]));
  expect(log).toEqual(["run a", "output a true"]);
});

test("arguments that are too long or unreadable fail, and so does everything after 64 calls", async () => {
  const { tools, log } = workshop();
  // The frame around the x's takes 8 characters, so the whole text is exactly `length` long:
  // 10,000 passes and 10,001 fails.
  const args = (length: number) => `{"a":"${"x".repeat(length - 8)}"}`;
  await tools.handle(called(["a", "1", args(10_000)], ["b", "2", args(10_001)], ["c", "3", "{"]));
  expect(log).toEqual([
    ...["run 1", "output 1 true", "failed b", "output 2 false", "failed c", "output 3 false", 'reply "any"'],
  ]);
  log.length = 0;
  // The three calls above count, even the two that failed without running. Ids 4 to 64 make 61
  // runs, and 65 is over the limit.
  for (let id = 4; id <= 65; id++) await tools.handle(called(["a", `${id}`]));
  expect(log.filter((step) => step.startsWith("run"))).toHaveLength(61);
  expect(log.slice(-3)).toEqual(["failed a", "output 65 false", 'reply "any"']);
});
