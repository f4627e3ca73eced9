import type { TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

/**
 * What work that waits for something gives. Nothing when the turn is no longer current, of which nobody hears, or when
 * anything went wrong, a text or an identity that is missing included: `failed` then tells the learner.
 */
export async function whileCurrent<T>(
  engine: TurnEngine,
  work: TurnWork,
  run: () => Promise<T>,
  failed: () => void,
): Promise<T | undefined> {
  try {
    const result = await run();
    return engine.isCurrent(work) ? result : undefined;
  } catch {
    if (engine.isCurrent(work)) failed();
    return undefined;
  }
}

/** Until the backend has carried out what the learner wants, they can't begin another turn. */
export async function whileDispatching<T>(work: TurnWork, run: () => Promise<T>): Promise<T> {
  work.dispatching = true;
  try {
    return await run();
  } finally {
    work.dispatching = false;
  }
}
