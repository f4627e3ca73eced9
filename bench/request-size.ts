import { createBackend } from "../backend/backend";
import { connectionInstructions } from "../backend/free-chat/instructions";
import { freeChatTools } from "../backend/speech-model/session-tools";
import { freeChat, NO_RECOGNITION, settled } from "../src/realtime/protocol/played-connection.fixture";
import type { RealtimeResponse } from "../src/realtime/protocol/realtime-event";

export const title = "What the model reads for a spoken turn of free chat, after four others";

const WORDS = "I usually take the train because it is cheaper than flying.";

export async function run(): Promise<string[]> {
  const backend = createBackend();
  const { recognitionInstructions, conversationInstructions } = connectionInstructions(backend, "learner@example.com");
  const chat = freeChat(
    {
      freeChatRecognitionInstructions: () => recognitionInstructions,
      dispatchRecognition: async (requestId) => ({
        ok: true,
        conversationReply: { requestId, status: "prepared", instructions: conversationInstructions },
      }),
    },
    freeChatTools(),
  );
  let silent: RealtimeResponse = {};
  for (let turn = 1; turn <= 5; turn++) {
    chat.take();
    silent = chat.request();
    chat.call("set_reading_extensions", { recognition: NO_RECOGNITION, latestLearnerText: WORDS, flow: "continuing" });
    await settled();
    if (turn < 5) chat.speak(WORDS);
  }
  const spoken = chat.request();
  await backend.close();
  return [`silent request  ${size(silent)}`, `spoken request  ${size(spoken)}`];
}

function size({ instructions = "", tools = [] }: RealtimeResponse): string {
  const count = (text: string) => text.length.toLocaleString("en").padStart(6);
  return `${count(instructions)} characters of instructions, ${count(tools.length > 0 ? JSON.stringify(tools) : "")} of tools`;
}
