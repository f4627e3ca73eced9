import { randomUUID } from "node:crypto";
import type { ChatMessage } from "../../src/chat/chat-message";
import type { JsonRecord } from "../../src/common/read-json";
import type { Backend } from "../backend";
import { conversationOf } from "../conversations/conversations";
import { coachOf } from "../conversations/lead";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { soundFile } from "../mouth/sound-file";
import type { TurnResult } from "./turn";

/** A moment of silence. */
export const recording = Buffer.from(soundFile({ samples: new Int16Array(1600), rate: 16_000 })).toString("base64");

type Take = { words?: string; requestId?: string };

/** A learner whose conversations run on recorded turns, sent as the app sends them. The backend hears what a test names. */
export async function recordedLearner(backend: Backend) {
  const chat = await chattingLearner(backend);
  const { email, ask, request } = chat;
  const device = randomUUID();
  const { ears } = backend.mind;
  ears.attend = undefined;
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
    /** Says something aloud; by default what a learner would who follows the coach. */
    async take({ words, requestId = randomUUID() }: Take = {}): Promise<{ message: ChatMessage; result: TurnResult }> {
      const conversation = conversationOf(backend, email, sessionId);
      const said = words ?? coachOf(backend, conversation).nextLine(conversation.place);
      ears.hear = async () => said;
      const take = { sessionId, requestId, audio: recording, durationMs: 1500 };
      const { message } = await ask("text-voice/transcribe", take);
      return { message, result: await turn({ userItemId: message.id }, requestId) };
    },
  };
}
