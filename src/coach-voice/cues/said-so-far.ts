import type { ChatMessage } from "../../chat/chat-message";

export type Messages = readonly Pick<ChatMessage, "role" | "content" | "picture" | "activity">[];

export function learnerTurnCount(messages: Messages): number {
  return messages.filter(({ role }) => role === "user").length;
}

/** What the coach said in words, without its cards. */
export function spokenCoachTurns(messages: Messages): string[] {
  return messages
    .filter(({ role, content, picture, activity }) => role === "assistant" && content.trim() && !picture && !activity)
    .map(({ content }) => content.trim());
}
