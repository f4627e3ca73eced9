/*
 * Checks how a topic turn asks the model and which responses and calls it lets count. `turn`
 * builds one with a fake sender: requests pass through `wire` and land in `sent`, and `answer`
 * plays the model by handing a request's marks back. Setting `state.current` to false stands for a
 * learner who has gone on.
 */
import { expect, test } from "vitest";
import type { ChatMessage } from "../../chat/chat-message";
import type { RealtimeEvent } from "../../realtime/protocol/realtime-event";
import { bindTopicLearnerInput, CompiledTopicTurn } from "./topic-turn";

/**
 * `topicContext` turns down a context whose gate tool has no `recognition` property.
 */
const gate = { name: "resolve_realtime_next_turn", parameters: { type: "object", properties: { recognition: {} } } };
const context = { topicPolicyScene: "topic", sessionInstructions: "Talk.", tools: [gate] };

function turn(refresh: () => Promise<unknown> = async () => context) {
  const sent: RealtimeEvent[] = [];
  const state = { current: true };
  const topic: CompiledTopicTurn = new CompiledTopicTurn({
    scene: "topic",
    wireId: "w1",
    current: () => state.current,
    refresh,
    apply() {},
    send: (event) => void sent.push(topic.wire(event)),
  });
  /** The model answers a request, in this case by a call. */
  const answer = (request: RealtimeEvent | undefined, id: string) => {
    const metadata = request?.response?.metadata;
    // Binding comes first: `acceptToolEvent` finds the request by the response id that is noted
    // here.
    topic.bind({ type: "response.created", response: { id, metadata } }, []);
    const output = [{ type: "function_call", call_id: `call ${id}` }];
    return topic.acceptToolEvent({ type: "response.done", response: { id, metadata, output } });
  };
  return { topic, sent, state, answer };
}

test("the model is asked once, with the newest context", async () => {
  const { topic, sent } = turn();
  expect(topic.pending).toBe(true);
  await Promise.all([topic.submit(), topic.submit()]);
  await topic.submit();
  expect(topic.pending).toBe(false);
  expect(sent).toMatchObject([
    { type: "session.update", session: { instructions: "Talk.", tools: [gate] } },
    { type: "response.create", response: { output_modalities: ["text"], metadata: { topic_request_index: "1" } } },
  ]);
});

// In turn: another scene, blank instructions, a gate without parameters, and no answer at all.
test.each([
  { ...context, topicPolicyScene: "daily" },
  { ...context, sessionInstructions: " " },
  { ...context, tools: [{ name: gate.name }] },
  undefined,
])("a context that can't be used asks for nothing, and the turn can be tried again", async (answer) => {
  const answers = [answer, context];
  const { topic, sent } = turn(async () => answers.shift());
  await expect(topic.submit()).rejects.toThrow("Topic compiled context unavailable");
  // The context is checked before anything is sent, so no request is counted and the turn stays
  // pending.
  expect([sent, topic.pending]).toEqual([[], true]);
  await topic.submit();
  expect(sent).toHaveLength(2);
});

test("only the newest request of each phase has a say, and none once the learner has gone on", async () => {
  const { topic, sent, state, answer } = turn();
  await topic.submit();
  const [, first] = sent;
  // Any choice but "none" counts as recognition, so this is request 2 and request 1 is outdated:
  // response "a" is never bound, nor is its call noted.
  const repeated = topic.wire({ type: "response.create", response: { tool_choice: "auto" } });
  expect(answer(first, "a")).toBe(false);
  expect([answer(repeated, "b"), topic.acceptToolCall("call b"), topic.acceptToolCall("call a")]).toEqual([
    ...[true, true, false],
  ]);
  // The index runs on across the phases, but being newest is judged within each: request 2 still
  // holds for recognition.
  const speech = topic.wire({ type: "response.create", response: { tool_choice: "none" } });
  expect(speech.response?.metadata).toMatchObject({ topic_phase: "speech", topic_request_index: "3" });
  // Calls in a speech response are never run, yet the response is bound, so its words can be
  // marked below.
  expect(answer(speech, "c")).toBe(false);
  const messages = ["said", "elsewhere"].map((id) => message(id, "assistant"));
  topic.bind({ type: "response.output_audio_transcript.delta", response_id: "c", item_id: "said" }, messages);
  expect(messages.map(({ wireTurnId }) => wireTurnId)).toEqual(["w1", undefined]);
  state.current = false;
  // The same call was accepted above; ownership is asked anew each time.
  expect(topic.acceptToolCall("call b")).toBe(false);
  expect(() => topic.wire({ type: "response.create" })).toThrow("Topic input owner changed");
});

// Kind, transcript id, marked message: a known id wins over the newer "b", without one the
// learner's last message counts, and text ignores the id.
test.each([
  ["voice", "a", "a"],
  ["voice", undefined, "b"],
  ["text", "a", "b"],
] as const)("a turn by %s answers the right words", (kind, modelTranscriptItemId, answered) => {
  const messages = [message("a", "user"), message("b", "user"), message("c", "assistant")];
  bindTopicLearnerInput(messages, "w1", { kind, modelTranscriptItemId });
  expect(messages.filter(({ wireTurnId }) => wireTurnId).map(({ id }) => id)).toEqual([answered]);
});

const message = (id: string, role: ChatMessage["role"]): ChatMessage => ({ id, role, content: id, createdAt: "" });
