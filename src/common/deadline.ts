import { abortable } from "./pause";

/** Nobody answered in time. */
export class TimeOut extends Error {
  /** What a receiver says who waited in vain. */
  readonly status = 408;
}

/**
 * Runs one whole exchange under a time limit. The caller's abort wins with its own reason; either end aborts the
 * signal that the work was given.
 */
export async function withDeadline<T>(
  limit: number,
  work: (signal: AbortSignal) => Promise<T>,
  caller?: AbortSignal,
): Promise<T> {
  caller?.throwIfAborted();
  const own = new AbortController();
  const relay = () => own.abort(caller?.reason);
  caller?.addEventListener("abort", relay, { once: true });
  const timer = setTimeout(() => own.abort(new TimeOut("The request timed out. Please try again.")), limit);
  try {
    return await abortable(work(own.signal), own.signal);
  } finally {
    clearTimeout(timer);
    caller?.removeEventListener("abort", relay);
  }
}
