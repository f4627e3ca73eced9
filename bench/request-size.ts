import { createBackend } from "../backend/backend";
import { connectionInstructions } from "../backend/free-chat/instructions";
import { articleById } from "../backend/library/library";
import { freeChatTools, storyTools } from "../backend/speech-model/session-tools";
import { planCoach } from "../backend/topics/plan-coach";
import { lostLuggage } from "../backend/topics/subjects/lost-luggage";
import { storyInstructions } from "../backend/voice/articles/article-instructions";
import {
  replyInstructions,
  recognitionInstructions as topicRecognition,
} from "../backend/voice/topics/topic-instructions";
import { gateTool } from "../backend/voice/topics/topic-tools";
import { freeChat, NO_RECOGNITION, settled } from "../src/realtime/protocol/played-connection.fixture";
import type { RealtimeResponse, SentEvent } from "../src/realtime/protocol/realtime-event";
import { mobileStoryResponse } from "../src/realtime/protocol/story-protocol";

export const title = "What the model reads for a turn: free chat after four others, a topic, a story";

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
  const plan = planCoach(lostLuggage);
  const { place, text } = plan.open();
  const reply = { words: WORDS, ...plan.answer(place, WORDS, { answered: [0] }) };
  const talk = { learner: "learner@example.com", topic: lostLuggage.id, place, messages: [] };
  const topic = { instructions: topicRecognition(backend, { ...talk, aloud: { words: "", text } }), tools: [gateTool] };
  const inTopic = replyInstructions(backend, talk, reply, undefined);
  const told = storyInstructions(backend, "learner@example.com", articleById("blue-umbrella-a1"), 2);
  const ask = (modality: "audio" | "text"): SentEvent => ({
    type: "response.create",
    response: { output_modalities: [modality] },
  });
  const inStory = (modality: "audio" | "text") =>
    mobileStoryResponse(told, ask(modality), { id: "turn" }, "story", 2, "reply", false).response;
  await backend.close();
  return [
    `chat, silent   ${size(silent)}`,
    `chat, spoken   ${size(spoken)}`,
    `topic, silent  ${size(topic)}`,
    `topic, spoken  ${size({ instructions: inTopic })}`,
    `story, silent  ${size({ ...inStory("text"), tools: storyTools() })}`,
    `story, spoken  ${size({ ...inStory("audio") })}`,
  ];
}

function size({ instructions = "", tools = [] }: RealtimeResponse): string {
  const count = (text: string) => text.length.toLocaleString("en").padStart(6);
  return `${count(instructions)} characters of instructions, ${count(tools.length > 0 ? JSON.stringify(tools) : "")} of tools`;
}
