import { SingleFlight } from "../common/single-flight";
import { ApiError } from "./api-error";
import { held, readSession, remember } from "./session-store";
import { raw } from "./transport";
import { unreadableAnswer } from "./unreadable-answer";

let onExpired = () => {};
const refreshes = new SingleFlight<void>();

/** Sets what happens when the backend has ended the session. */
export function setExpiredHandler(handler: () => void): void {
  onExpired = handler;
}

/** Replaces a refused access token; every request that was refused with the same token shares one refresh. */
export function refreshAccess(refusedToken: string): Promise<void> {
  return refreshes.run(refresh, refusedToken);
}

async function refresh(): Promise<void> {
  const { session } = held;
  if (!session) throw new ApiError("Please sign in again", 401);
  const answer = await raw("auth/refresh", { refreshToken: session.refreshToken }).catch(async (error) => {
    if (error instanceof ApiError && error.status === 401 && held.session === session) await expire();
    throw error;
  });
  if (held.session !== session) throw new ApiError("Account changed. Please retry from the current account.", 409);
  const renewed = readSession(answer);
  if (!renewed) throw unreadableAnswer();
  await remember(renewed, true);
}

/** A session that can't be removed from the store is refused again at the next start. */
async function expire(): Promise<void> {
  await remember(undefined).catch(() => {});
  if (!held.session) onExpired();
}
