import { dailyRealtimeInstructions } from "../../../src/realtime/protocol/daily-protocol";
import { STORY_NATIVE_PROTOCOL_PREFIX } from "../../../src/realtime/protocol/story-protocol";
import type { BackendContext } from "../../context";
import { conversationInstructions } from "../../free-chat/instructions";

/** The coach talks about an article without having its text: there are none here yet. */
export function articleInstructions(context: BackendContext, learner: string, id: string, history: unknown): string {
  const policy = { instructions: conversationInstructions(context, learner) };
  return dailyRealtimeInstructions(policy, { id, title: "", transcript: "" }, Array.isArray(history) ? history : []);
}

export function storyInstructions(context: BackendContext, learner: string): string {
  return STORY_NATIVE_PROTOCOL_PREFIX + conversationInstructions(context, learner);
}
