import type { TurnEngine } from "./turn-engine";
import type { TurnWork } from "./turn-work";

/**
 * Runs the part of a step that waits for something. Whatever goes wrong in it, a text or an identity that is missing
 * included, takes the step's own way out; once the turn is no longer current nobody hears of it.
 */
export function inBackground(engine: TurnEngine, work: TurnWork, run: () => Promise<void>, failed: () => void): void {
  run()
    .catch(() => {
      if (engine.isCurrent(work)) failed();
    })
    .catch(() => engine.fail("Realtime voice failed. Please reconnect."));
}
