import type { BackendContext } from "../context";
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
