import { randomUUID } from "node:crypto";
import type { ChatMessage } from "../../../src/chat/chat-message";
import type { JsonRecord } from "../../../src/common/read-json";
import type { RealtimeEvent, RealtimeItem, RealtimeResponse } from "../../../src/realtime/protocol/realtime-event";
import type { Backend } from "../../backend";
import { conversationOf } from "../../conversations/conversations";
import { coachOf } from "../../conversations/lead";
import { chattingLearner } from "../../free-chat/chatting-learner.fixture";
import { ScriptedModel } from "../../speech-model/scripted-model";
import { toldBy } from "../../speech-model/told-by.fixture";
import { GATE_TOOL } from "./topic-tools";

/** A learner who talks live about topics: what the app sends, between the speech model and the backend and without sound. */
export async function liveLearner(backend: Backend) {
  const { ask, request, email } = await chattingLearner(backend);
  const messages: ChatMessage[] = [];
  const gate = { type: "function", name: GATE_TOOL } as const;
  let answer: JsonRecord = {};
  let model: ScriptedModel | undefined;
  let ended = false;
  let said = "";
  backend.voices.answer = async (_id, offer, { script, session }) => {
    model = new ScriptedModel({ script, session, hear: async () => said });
    return offer;
  };

  const say = (role: ChatMessage["role"], content: string) =>
    messages.push({ id: `item_${randomUUID()}`, role, content, createdAt: new Date().toISOString() });

  const told = (event: RealtimeEvent) => toldBy(model, event);

  /** Runs the calls of a response and asks for the next one, until the coach has spoken. */
  async function respond(response: RealtimeResponse): Promise<string> {
    const events = await told({ type: "response.create", response });
    const output = events.find(({ type }) => type === "response.done")?.response?.output ?? [];
    const calls = output.filter(({ type }) => type === "function_call");
    if (calls.length === 0) {
      const spoken = events.filter(({ type }) => type.endsWith("transcript.done"));
      const { transcript = "" } = spoken[0] ?? {};
      say("assistant", transcript);
      const journal = { captureVersion: 2, connectionId: "connection", sequence: 1, direction: "incoming" };
      await ask("voice/prompt-audit", { ...journal, sessionId: answer.sessionId, events: spoken });
      return transcript;
    }
    for (const call of calls) await run(call);
    return respond(calls.some(({ name }) => name === gate.name) ? { tool_choice: "none" } : {});
  }

  async function run({ name, call_id: callId, arguments: args = "{}" }: RealtimeItem): Promise<void> {
    const { sessionId } = answer;
    const result = await ask("voice/tool", { sessionId, name, callId, args: JSON.parse(args) });
    if (result.message) messages.push(result.message);
    ended ||= result.endAfterReply === true;
  }

  async function reply(): Promise<string> {
    if (answer.topicPolicyScene) await ask("voice/topic-context", { sessionId: answer.sessionId });
    return respond(answer.realtimeNextTurnGate ? { tool_choice: gate } : {});
  }

  return {
    email,
    ask,
    request,
    messages,
    ended: () => ended,
    /** Connects; the coach speaks first in a new conversation. */
    async connect(about: JsonRecord) {
      const start = { sdp: "offer", fresh: true, clientInstanceId: "phone" };
      answer = await ask("voice/session", { ...start, ...about });
      if (answer.message) messages.push(answer.message as ChatMessage);
      if (!about.resumeSessionId) await respond({ tool_choice: "none", instructions: String(answer.opening) });
      return answer;
    },
    /** Says something aloud; by default what a learner would who follows the coach. */
    async take(words?: string): Promise<string> {
      const conversation = conversationOf(backend, email, String(answer.sessionId));
      said = words ?? coachOf(backend, conversation).nextLine(conversation.place);
      await told({ type: "input_audio_buffer.commit" });
      say("user", said);
      return reply();
    },
    async type(text: string): Promise<string> {
      await told({ type: "conversation.item.create", item: { role: "user", content: [{ text }] } });
      say("user", text);
      return reply();
    },
    save: () => ask("voice/save", { sessionId: answer.sessionId, messages, ended }),
  };
}
