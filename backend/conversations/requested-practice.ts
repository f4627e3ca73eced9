import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";
import { gladly } from "../free-chat/coach/coach";
import { type Phrase, spoken } from "../free-chat/coach/phrase";
import type { Reply } from "./coach";
import type { Conversation } from "./conversations";
import { coachOf } from "./lead";

export const LEAVE_PRACTICE = "conversation:continue";

/** Begins the practice that the learner has asked for, or leaves the one under way. */
export function requestedPractice(context: BackendContext, conversation: Conversation, wanted: string): Reply<unknown> {
  const coach = coachOf(context, conversation);
  if (wanted === LEAVE_PRACTICE) {
    const reply = coach.goOn(conversation.place, spoken([gladly]));
    return { ...reply, card: { content: justTalking[0], ...reply.card, activity: null } };
  }
  if (wanted !== conversation.practice) throw new ApiError("This practice isn't available here.", 404);
  return coach.open();
}

export const justTalking: Phrase = ["From here on we just talk.", "接下来我们随便聊。"];
