import type { FreeChatMessage } from "../../learning/free-chat-state";

/** The same list with the objects of the `known` one wherever they say the same: only what changed is drawn again. */
export function keepUnchanged(
  known: readonly FreeChatMessage[],
  messages: readonly FreeChatMessage[],
): readonly FreeChatMessage[] {
  const before = new Map(known.map((message) => [message.id, message]));
  const kept = messages.map((message) => {
    const earlier = before.get(message.id);
    return earlier && saysTheSame(earlier, message) ? earlier : message;
  });
  const unchanged = kept.length === known.length && kept.every((message, index) => message === known[index]);
  return unchanged ? known : kept;
}

function saysTheSame(a: FreeChatMessage, b: FreeChatMessage): boolean {
  if (a === b) return true;
  const keys = new Set([...Object.keys(a), ...Object.keys(b)]) as Set<keyof FreeChatMessage>;
  return [...keys].every((key) => a[key] === b[key]);
}
