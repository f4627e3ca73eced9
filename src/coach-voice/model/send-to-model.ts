import { failureText } from "../../common/failure-text";
import { randomUuid } from "../../platform/ids";
import { promptText } from "../../prompt-policy/prompt-text";
import type { SentEvent } from "../../realtime/protocol/realtime-event";
import { REALTIME_REASONING_REVEAL_DELAY_MS } from "../../realtime/protocol/turn-timings";
import type { VoiceConnection } from "../connection/voice-connection";
import { guidedRealtimeEvents } from "../cues/turn-guidance";
import { nextTurnChoice } from "../tools/goal-responses";
import { bindTopicLearnerInput, CompiledTopicTurn } from "../turns/topic-turn";
import { awaitWords } from "../turns/words-of-takes";

/** The one way on which a request for a response leaves, with what the coach should know at that moment. */
export function sendToModel(connection: VoiceConnection, event: SentEvent): void {
  const { conversation, topicPolicyScene, topicTurn, sessionInstructions, latency, reply } = connection;
  if (!connection.open) return;
  const events = topicPolicyScene
    ? [topicTurn?.wire(event) ?? event]
    : guidedRealtimeEvents(event, conversation.transcript.messages, sessionInstructions);
  // An error names the request that it means.
  const requestId = randomUuid();
  if (event.type === "response.create") {
    latency.request(Date.now(), reply.latencyInput);
    reply.request(event, requestId);
    const place = conversation.reading.contextEvent();
    if (place) connection.send(place);
  }
  for (const outgoing of events)
    connection.send(outgoing.type === "response.create" ? { ...outgoing, event_id: requestId } : outgoing);
}

/** Lets the learner see their own words for a moment; then asks for the reply to them. */
export function replySoon(connection: VoiceConnection): void {
  connection.timers.reply.arm(
    REALTIME_REASONING_REVEAL_DELAY_MS,
    () => void attempt(connection, () => requestTurnReply(connection)),
  );
}

/** The last turn's request never left: tries that again. */
export function retryTurn(connection: VoiceConnection): void {
  if (connection.takes.unheard) awaitWords(connection);
  void attempt(connection, async () => connection.topicTurn?.submit());
}

/** A failure shows unless the learner has gone on since, who can then try again. */
async function attempt(connection: VoiceConnection, step: () => Promise<void>): Promise<void> {
  const { intentVersion } = connection;
  connection.setStatus("thinking", { waitingStage: "response_wait", error: "" });
  try {
    await step();
  } catch (error) {
    if (connection.closed || connection.intentVersion !== intentVersion) return;
    connection.timers.transcript.cancel();
    const reason = failureText(error, "The AI didn't respond. Please try again.");
    connection.setStatus("listening", { error: reason });
  }
}

async function requestTurnReply(connection: VoiceConnection): Promise<void> {
  if (connection.tools.called.length > 0) return resumeTurn(connection);
  if (connection.topicPolicyScene) {
    connection.topicTurn = topicTurn(connection, connection.topicPolicyScene);
    return connection.topicTurn.submit();
  }
  const { conversation, courseInstructions, nextTurnGate } = connection;
  const gated = nextTurnGate && conversation.topicId !== undefined;
  const gate = gated ? [promptText("nextTurnGate"), promptText("nextTurnWords")] : [];
  const instructions = [courseInstructions, ...gate].filter((part) => part?.trim()).join("\n");
  const response = { ...(instructions && { instructions }), ...(gated && { tool_choice: nextTurnChoice }) };
  connection.reply.tryAnew();
  sendToModel(connection, { type: "response.create", ...(instructions && { response }) });
}

/** Goes on where the line broke: what the model has called isn't carried out twice, and the coach still answers. */
async function resumeTurn(connection: VoiceConnection): Promise<void> {
  const { conversation, topicPolicyScene: scene, tools } = connection;
  if (scene) {
    const said = conversation.transcript.messages.findLast(({ role }) => role === "user");
    connection.topicTurn = topicTurn(connection, scene, said?.wireTurnId);
    connection.topicTurn.adopt(tools.called.map(({ callId }) => callId));
  }
  await tools.resume();
}

/** A turn whose instructions and tools the backend compiles anew. */
function topicTurn(connection: VoiceConnection, scene: string, wireId = randomUuid()): CompiledTopicTurn {
  const { conversation, intentVersion, reply, takes } = connection;
  const turn = new CompiledTopicTurn({
    scene,
    wireId,
    current: () => connection.owned && connection.intentVersion === intentVersion,
    refresh: () =>
      connection.patiently(() => connection.context.ask("voice/topic-context", { sessionId: conversation.id })),
    apply({ sessionInstructions }) {
      connection.sessionInstructions = sessionInstructions;
    },
    send(event) {
      if (event.type !== "response.create") return connection.send(event);
      const { sessionInstructions: instructions } = connection;
      sendToModel(connection, { ...event, response: { ...event.response, instructions } });
    },
  });
  const input = { kind: reply.latencyInput?.kind, modelTranscriptItemId: takes.answered };
  bindTopicLearnerInput(conversation.transcript.messages, turn.wireId, input);
  return turn;
}
