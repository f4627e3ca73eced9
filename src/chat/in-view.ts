import type { ChatPicture } from "../ui/pictures/chat-picture";
import type { ChatMessage, PracticeTask } from "./chat-message";

type InView = { task?: PracticeTask; picture?: ChatPicture };

/** The task and the picture that stay in view, as far as a new card changes them. An activity of null ends the task. */
export function broughtIntoView(card: Pick<ChatMessage, "activity" | "picture" | "practice">): InView {
  const { activity, picture, practice } = card;
  if (activity !== undefined) return { task: activity ?? undefined, picture };
  return picture || practice ? { picture } : {};
}
