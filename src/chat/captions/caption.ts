import { record } from "../../common/read-json";
import { type CaptionLine, joinedSource } from "./caption-parts";

/** What captions need to know of a message. */
export type CaptionedMessage = { id: string; role: string; content: string };

/** The translation of one whole message. */
export type FreeChatCaption = { source: string; nativeLanguage: string; lines: CaptionLine[] };

/** Only a caption whose lines are the message to the letter may stand for it. */
export function matchingFreeChatCaption(
  value: unknown,
  source: string,
  nativeLanguage: string,
): value is FreeChatCaption {
  const caption = record(value);
  if (caption?.source !== source || caption.nativeLanguage !== nativeLanguage) return false;
  const { lines } = caption;
  return Array.isArray(lines) && lines.length > 0 && lines.every(isLine) && joinedSource(lines) === source;
}

function isLine(value: unknown): value is CaptionLine {
  const { source, translation } = record(value) ?? {};
  return typeof source === "string" && typeof translation === "string" && (!source.trim() || translation.trim() !== "");
}

/** The coach's messages, one for each id, as it was said last. */
export function captionRestoreMessages(messages: readonly CaptionedMessage[]): CaptionedMessage[] {
  const byId = new Map(messages.filter(({ role }) => role === "assistant").map((message) => [message.id, message]));
  return [...byId.values()];
}
