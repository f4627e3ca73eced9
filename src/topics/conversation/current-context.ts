import type { ChatMessage } from "../../chat/chat-message";
import type { ChatPicture } from "../../ui/pictures/chat-picture";

/** Brings a task, a picture or a practice into view, or ends a task. */
export function isCard({ picture, practice, activity }: ChatMessage): boolean {
  return Boolean(picture || practice) || activity !== undefined;
}

/** The message that says what the conversation is about now: its newest card, else the picture of the session. */
export function currentContext(
  messages: readonly ChatMessage[],
  picture: ChatPicture | undefined,
): ChatMessage | undefined {
  const newest = messages.findLast(isCard);
  // A practice that was ended leaves nothing, not even the session's picture.
  if (newest) return newest.activity === null ? undefined : newest;
  return picture && { id: `active_picture:${picture.id}`, role: "assistant", content: "", picture, createdAt: "" };
}

/** Whether it is worth staying in view while the conversation goes on. */
export function pinnable(message: ChatMessage | undefined): boolean {
  const { picture, activity } = message ?? {};
  if (picture || activity?.picture) return true;
  return !activity?.ambient && (activity?.kind === "picture" || activity?.kind === "roleplay");
}

/** The size of a picture as a whole inside a box; the box itself while the picture's shape isn't known. */
export function fitImageWithin(maxWidth: number, maxHeight: number, aspect = 0) {
  const known = [maxWidth, maxHeight, aspect].every((size) => Number.isFinite(size) && size > 0);
  if (!known) return { width: Math.max(1, maxWidth), height: Math.max(1, maxHeight) };
  const [width, height] =
    aspect >= maxWidth / maxHeight ? [maxWidth, maxWidth / aspect] : [maxHeight * aspect, maxHeight];
  return { width: Math.round(width), height: Math.round(height) };
}
