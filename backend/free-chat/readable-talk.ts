import type { BackendContext } from "../context";
import type { KeptConversation } from "../conversations/conversations";
import { withoutCards } from "../conversations/own-words";
import { storedMemory } from "../memory/stored-memory";
import type { ChatSession } from "./chat-sessions";
import { turnsBefore } from "./turns";

/**
 * When the learner last deleted something that the coach knew, or 0. It may be in all that was said until then, in the words
 * of either, and in what was written for them from that: so no model reads it any more.
 */
export const readableAfter = (context: BackendContext, learner: string) =>
  storedMemory(context, learner).changedAt ?? 0;

export function mayRead(context: BackendContext, learner: string): (text: { at: number }) => boolean {
  const after = readableAfter(context, learner);
  return ({ at }) => at > after;
}

/** The talk of a chat that a model may read, oldest first. */
export function readableTalk(context: BackendContext, { id, learner }: ChatSession, before = Number.MAX_SAFE_INTEGER) {
  return turnsBefore(context, id, before, Number.MAX_SAFE_INTEGER).filter(mayRead(context, learner));
}

/** The same of a talk in another room. Its first words stay: they tell whom the coach plays there. */
export function readableMessages(
  context: BackendContext,
  { learner, messages }: Pick<KeptConversation, "learner" | "messages">,
) {
  const readable = mayRead(context, learner);
  return withoutCards(messages).filter(
    ({ createdAt }, place) => place === 0 || readable({ at: Date.parse(createdAt) }),
  );
}
