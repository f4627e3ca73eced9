import type { BackendContext } from "../context";
import { storedMemory } from "../memory/stored-memory";
import type { ChatSession } from "./chat-sessions";
import { turnsBefore } from "./turns";

/**
 * Whether a model may still read what was said to the learner or by them, or written for them from that: nothing from before
 * they last deleted something that the coach knew. It may be in there, in the words of either.
 */
export function mayRead(context: BackendContext, learner: string): (text: { at: number }) => boolean {
  const { changedAt = 0 } = storedMemory(context, learner);
  return ({ at }) => at > changedAt;
}

/** The talk of a chat that a model may read, oldest first. */
export function readableTalk(context: BackendContext, { id, learner }: ChatSession, before = Number.MAX_SAFE_INTEGER) {
  return turnsBefore(context, id, before, Number.MAX_SAFE_INTEGER).filter(mayRead(context, learner));
}
