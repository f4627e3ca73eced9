import { randomUUID } from "node:crypto";
import type { ChatMessage } from "../../src/chat/chat-message";
import type { JsonRecord } from "../../src/common/read-json";
import type { Backend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import type { TurnResult } from "./turn";

/** A learner whose conversations run on recorded turns, sent as the app sends them. */
export async function recordedLearner(backend: Backend) {
  const chat = await chattingLearner(backend);
  const { email, ask, request } = chat;
  const device = randomUUID();
  let sessionId = "";

  /** Gives the result of a turn, or fails with what the learner reads. */
  async function turn(body: JsonRecord, requestId: string = randomUUID()): Promise<TurnResult> {
    const response = await request("text-voice/turn-stream", { sessionId, requestId, ...body });
    const events = (await response.text())
      .trim()
      .split("\n")
      .map((line) => JSON.parse(line));
    const { data, error } = events.at(-1);
    if (!data) throw new Error(error);
    return data;
  }

  return {
    email,
    chat,
    ask,
    request,
    turn,
    type: (text: string) => turn({ text }),
    get sessionId() {
      return sessionId;
    },
    async open(about: JsonRecord) {
      const start = { requestId: randomUUID(), mode: "conversation", clientInstanceId: device, restartCourse: false };
      const opened = await ask("text-voice/session", { ...start, ...about });
      sessionId = opened.sessionId;
      return opened;
    },
    /** Holds the talk button for a moment. */
    async take(requestId: string = randomUUID()): Promise<{ message: ChatMessage; result: TurnResult }> {
      const recording = { audio: Buffer.from("RIFF").toString("base64"), durationMs: 1500 };
      const { message } = await ask("text-voice/transcribe", { sessionId, requestId, ...recording });
      return { message, result: await turn({ userItemId: message.id }, requestId) };
    },
  };
}
