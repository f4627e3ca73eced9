import type { ChatMessage } from "../../src/chat/chat-message";
import type { BackendContext } from "../context";
import { latestSession } from "../free-chat/chat-sessions";
import { recordUses } from "../free-chat/reviews/spontaneous-uses";
import type { KeptConversation } from "./conversations";
import { isOwnWords, withoutCards } from "./own-words";

/** Records what the learner uses by themselves in a conversation, once they have been answered. A dictation is no use. */
export function recordUsesIn(context: BackendContext, kept: KeptConversation, messages: readonly ChatMessage[]): void {
  const { id, learner, practice } = kept;
  if (practice) return;
  const before = new Set(answeredIn(kept.messages).map(({ said }) => said.id));
  const timeZone = latestSession(context, learner)?.timeZone ?? "UTC";
  for (const { said, heard, coach } of answeredIn(messages)) {
    if (before.has(said.id) || !isOwnWords(said)) continue;
    recordUses(context, { id, learner, timeZone }, { request: said.id, learner: said.content, coach, heard });
  }
}

/** What the learner has said and the coach has answered, with what they had heard before. */
function answeredIn(messages: readonly ChatMessage[]) {
  const talk = withoutCards(messages);
  return talk.flatMap((said, place) => {
    const reply = talk[place + 1];
    if (said.role !== "user" || reply?.role !== "assistant") return [];
    const earlier = talk.slice(0, place);
    const heard = earlier.slice(earlier.findLastIndex(({ role }) => role === "user") + 1);
    return { said, coach: reply.content, heard: heard.map(({ content }) => content).join(" ") };
  });
}
