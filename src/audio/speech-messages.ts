import type { ChatMessage } from "../chat/chat-message";

/** The pieces in which a reply is spoken, when the backend cut it into some. */
function speechSegments({ speechSegments }: ChatMessage): string[] {
  return (speechSegments ?? []).map((segment) => segment.trim()).filter(Boolean);
}

/** What is spoken for a message, piece by piece. */
export function spokenTexts(message: ChatMessage): string[] {
  const segments = speechSegments(message);
  return segments.length > 1 ? segments : [message.content];
}

/** One message for each piece of a reply that is spoken in several; any other message stands as it is. */
export function visibleSpeechMessages(message: ChatMessage): ChatMessage[] {
  const segments = speechSegments(message);
  if (segments.length < 2) return [message];
  const { audio, audioUri, durationMs, ...rest } = message;
  return segments.map((segment, index) => ({
    ...rest,
    id: `${message.id}__speech_${index}`,
    content: segment,
    speechSegments: [segment],
    speechSourceItemId: message.speechSourceItemId ?? message.id,
    speechSegmentIndex: index,
    mustFinishPlayback: true,
  }));
}

export function expandSpeechMessages(messages: readonly ChatMessage[]): ChatMessage[] {
  return messages.flatMap(visibleSpeechMessages);
}

/** Whose speech to ask the backend for: a piece belongs to the reply from which it came. */
export function speechRequestTarget(message: ChatMessage, index = 0): { itemId: string; index: number } {
  return { itemId: message.speechSourceItemId ?? message.id, index: message.speechSegmentIndex ?? index };
}
