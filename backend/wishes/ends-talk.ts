import { isExplicitConversationStop } from "../../src/realtime/session/turns/stop-phrases";

/** Whether the learner says that they have had enough, and nothing else: "I had two slices. Enough." ends no talk. */
export function endsTalk(text: string): boolean {
  const sentences = text.split(/[.!?。！？\n]+/).filter((sentence) => sentence.trim());
  return sentences.length === 1 && isExplicitConversationStop(text);
}
