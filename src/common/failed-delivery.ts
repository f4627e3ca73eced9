/** What a failed delivery means for everything that waits to be delivered. */
export type FailedDelivery =
  /** The receiver will never take this: it is set aside, and the others go. */
  | "refused"
  /** The receiver broke down, maybe at this very thing. The others wait for one try; then it is set aside, too. */
  | "broken down"
  /** Nobody can deliver anything now: all wait. */
  | "later";

/** The account or its session changed meanwhile. */
export const ACCOUNT_CHANGED = "account_changed";

/** Judges the failure of a request by its status; one without a status didn't get through. */
export function failedDelivery(error: unknown): FailedDelivery {
  const { status, code } = (error ?? {}) as { status?: number; code?: string };
  if (!status || status === 401 || status === 429 || code === ACCOUNT_CHANGED) return "later";
  return status >= 500 || status === 408 || status === 409 ? "broken down" : "refused";
}

/** The same request would get the same answer again: it needn't be repeated. */
export const isRefusal = (error: unknown): boolean => failedDelivery(error) === "refused";
