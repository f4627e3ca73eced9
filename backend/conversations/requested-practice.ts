import { gladly } from "../coach/answer";
import { type Phrase, spoken } from "../coach/phrase";
import type { BackendContext } from "../context";
import type { KeptConversation } from "./conversations";
import { coachOf } from "./lead";
import type { Reply } from "./leading-coach";

export const LEAVE_PRACTICE = "conversation:continue";

/** Begins the practice that the learner has asked for, or leaves the one under way; nothing for one that isn't there. */
export function requestedPractice(
  context: BackendContext,
  conversation: KeptConversation,
  wanted: string,
): Reply<unknown> | undefined {
  const coach = coachOf(context, conversation);
  if (wanted === conversation.practice) return coach.open();
  if (wanted !== LEAVE_PRACTICE) return undefined;
  const reply = coach.goOn(conversation.place, spoken([gladly]));
  // A task that would come into view now is left, too, with the words that only announce it.
  const onlyTask = reply.card?.activity && !reply.card.picture;
  return { ...reply, card: { content: justTalking[0], ...(!onlyTask && reply.card), activity: null } };
}

export const justTalking: Phrase = ["From here on we just talk.", "接下来我们随便聊。"];
