import { freeChatDay } from "../../src/learning/local-day";
import type { BackendContext } from "../context";
import { latestSession } from "../free-chat/chat-sessions";

/** The day, such as 2026-12-28, where the learner was when they last came to the chat; by default now. */
export function localDay(context: BackendContext, learner: string, time: number = context.clock.now()): string {
  return freeChatDay(new Date(time), latestSession(context, learner)?.timeZone);
}
