import { pause } from "./pause";

/** As long as anybody waits who wants to leave, begin anew or open another room. */
const LONGEST_WAIT_MS = 15_000;

/**
 * Gives a function that waits for one step after another, but no longer than `limit` for all of them together; a step
 * that fails in time fails. Whatever is left waits on the device, and goes on by itself.
 */
export function patience(limit = LONGEST_WAIT_MS): (step: Promise<unknown>) => Promise<void> {
  const end = Date.now() + limit;
  return async (step) => {
    const done = new AbortController();
    const over = pause(Math.max(0, end - Date.now()), done.signal).catch(() => {});
    await Promise.race([step, over]).finally(() => done.abort());
  };
}
