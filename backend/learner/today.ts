import { freeChatDay } from "../../src/learning/local-day";
import type { BackendContext } from "../context";
import { latestSession } from "../free-chat/chat-sessions";

/** The day, such as 2026-12-28, where the learner was when they last came to the chat; by default now. */
export function localDay(context: BackendContext, learner: string, time: number = context.clock.now()): string {
  return localDays(context, learner)(time);
}

/** The same for many times. */
export function localDays(context: BackendContext, learner: string): (time: number) => string {
  const timeZone = latestSession(context, learner)?.timeZone;
  return (time) => freeChatDay(new Date(time), timeZone);
}
