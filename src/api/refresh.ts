import type { JsonRecord } from "../common/read-json";
import { SingleFlight } from "../common/single-flight";
import { ApiError, accountChanged } from "./api-error";
import { followStore, held, readSession, remember } from "./session-store";
import { raw } from "./transport";
import { unreadableAnswer } from "./unreadable-answer";

let onExpired = () => {};
let onReplaced = () => {};
const refreshes = new SingleFlight<void>();

/**
 * Sets what happens when the backend has ended the session, and when another page of the same browser has put somebody
 * else, or nobody, in its place.
 */
export function setExpiredHandler(expired: () => void, replaced = expired): void {
  onExpired = expired;
  onReplaced = replaced;
}

/** Replaces a refused access token; every request that was refused with the same token shares one refresh. */
export function refreshAccess(refusedToken: string): Promise<void> {
  return refreshes.run(refresh, refusedToken);
}

async function refresh(): Promise<void> {
  const { session } = held;
  if (!session) throw new ApiError("Please sign in again", 401);
  let answer: JsonRecord;
  try {
    answer = await raw("auth/refresh", { refreshToken: session.refreshToken });
  } catch (error) {
    if (!(error instanceof ApiError && error.status === 401) || held.session !== session) throw error;
    if (await renewedElsewhere()) return refresh();
    await expire();
    throw error;
  }
  if (!(await renewedElsewhere()) && held.session !== session) throw accountChanged();
  const renewed = readSession(answer);
  if (!renewed) throw unreadableAnswer();
  await remember(renewed, true);
}

/** Fails when the sign-in of this page is over because of another one. */
async function renewedElsewhere(): Promise<boolean> {
  const change = await followStore();
  if (change === "replaced") {
    onReplaced();
    throw accountChanged();
  }
  return change === "renewed";
}

/** A session that can't be removed from the store is refused again at the next start. */
async function expire(): Promise<void> {
  await remember(undefined).catch(() => {});
  if (!held.session) onExpired();
}
