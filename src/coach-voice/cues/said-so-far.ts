import type { ChatMessage } from "../../chat/chat-message";

/** A card needs no words. */
export type Messages = readonly (Pick<ChatMessage, "role" | "picture" | "activity"> & { content?: string })[];

export function learnerTurnCount(messages: Messages): number {
  return messages.filter(({ role }) => role === "user").length;
}

/** What the coach said in words, without its cards. */
export function spokenCoachTurns(messages: Messages): string[] {
  return messages
    .filter(({ role, picture, activity }) => role === "assistant" && !picture && !activity)
    .map(({ content = "" }) => content.trim())
    .filter(Boolean);
}
