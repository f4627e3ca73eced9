import type { ChatMessage, MaterialAttachment } from "../../src/chat/chat-message";

/** What stands in a conversation for material that came without words. */
export const wordless: Readonly<Record<MaterialAttachment["kind"], string>> = {
  photo: "Shared a photo",
  text: "Shared some text",
};

/** Whether the learner has said this themselves: only that can be reviewed. */
export function isOwnWords({ role, content }: Pick<ChatMessage, "role" | "content">): boolean {
  return role === "user" && !Object.values(wordless).includes(content);
}

/** What was said in a conversation, without the cards that came into view. */
export function withoutCards<Message extends Pick<ChatMessage, "content">>(messages: readonly Message[]): Message[] {
  return messages.filter(({ activity, picture, practice }: Partial<ChatMessage>) => !activity && !picture && !practice);
}
