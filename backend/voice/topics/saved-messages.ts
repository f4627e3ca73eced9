import type { ChatMessage } from "../../../src/chat/chat-message";
import { listOf, oneOf, recordOf, text, where } from "../../../src/common/read-json";

const message = recordOf("kept", {
  id: text({ min: 1, max: 200 }),
  role: oneOf(["user", "assistant"]),
  content: text({ min: 1, max: 4000 }),
  createdAt: where(text(), (time) => !Number.isNaN(Date.parse(time))),
});

/** A snapshot of a live conversation as the app sends it; nothing for one that can't be read. */
export function readMessages(value: unknown): ChatMessage[] | undefined {
  return listOf(message, { max: 400 })(value) as ChatMessage[] | undefined;
}

/**
 * What is kept after a snapshot, which holds only what the backend didn't write itself: known messages are renewed, and a
 * new one stands before the next known one.
 */
export function withSnapshot(kept: readonly ChatMessage[], snapshot: readonly ChatMessage[]): ChatMessage[] {
  const messages = [...kept];
  let place = messages.length;
  for (const message of snapshot.toReversed()) {
    const stored = { ...message, serverStored: true };
    const known = messages.findIndex(({ id }) => id === message.id);
    if (known < 0) messages.splice(place, 0, stored);
    else {
      messages[known] = stored;
      place = known;
    }
  }
  return messages;
}
