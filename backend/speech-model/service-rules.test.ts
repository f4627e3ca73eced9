import { expect, test } from "vitest";
import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import { ServiceRules } from "./service-rules";

const tool = (name: string, fields: object = {}) => ({
  type: "function" as const,
  name,
  parameters: { type: "object", properties: fields },
});
const ask = (response: RealtimeEvent["response"] = {}) => ({ type: "response.create", response });
const output = (call_id: string) => ({
  type: "conversation.item.create",
  item: { type: "function_call_output", call_id, output: "{}" },
});
const faster = { type: "session.update", session: { audio: { output: { speed: 1.5 } } } };

/** A conversation with one item and one call. */
function rules(...before: RealtimeEvent[]) {
  const service = new ServiceRules();
  service.follow({ type: "session.created", session: { tools: [tool("report")], audio: { output: { speed: 1 } } } });
  service.follow({ type: "conversation.item.added", item: { id: "item", type: "function_call", call_id: "call" } });
  for (const event of before) expect(service.refusal(event)).toBeUndefined();
  return service;
}

test.each<[string, RealtimeEvent[], RealtimeEvent]>([
  ["an array that doesn't say what it holds", [], ask({ tools: [tool("other", { list: { type: "array" } })] })],
  ["a forced tool that isn't offered", [], ask({ tool_choice: { type: "function" as const, name: "other" } })],
  ["two tools of one name", [], ask({ tools: [tool("report"), tool("report")] })],
  ["a second response", [ask()], ask()],
  ["a speed without end", [], { type: "session.update", session: { audio: { output: { speed: 0 } } } }],
  ["another speed during a response", [ask()], faster],
  ["the output of an unknown call", [], output("other")],
  ["a second output", [output("call")], output("call")],
  ["a reference to nothing", [], ask({ input: [{ type: "item_reference", id: "other" }] })],
  ["the removal of nothing", [], { type: "conversation.item.delete", item_id: "other" }],
  ["an id of another item", [], { type: "conversation.item.create", item: { type: "message", id: "item" } }],
])("the service refuses %s", (_case, before, event) => {
  expect(rules(...before).refusal({ ...event, event_id: "mine" })).toMatchObject({ event_id: "mine" });
});

test("once a response has ended or is cancelled, the next one may begin", () => {
  const service = rules(ask({ conversation: "none" }), ask());
  service.follow({ type: "response.created", response: { id: "beside", conversation_id: null } });
  service.follow({ type: "response.done", response: { id: "beside", conversation_id: null } });
  expect(service.refusal(ask())).toBeDefined();
  service.follow({ type: "response.created", response: { id: "first" } });
  service.follow({ type: "response.done", response: { id: "first" } });
  expect(service.refusal(faster)).toBeUndefined();
  expect(service.refusal(ask())).toBeUndefined();
  expect(service.refusal({ type: "response.cancel" })).toBeUndefined();
  expect(service.refusal(ask())).toBeUndefined();
});
