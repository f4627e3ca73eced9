import { apiForAccount } from "../api/client";
import { onAppState } from "../platform/app-state";

export const ENGAGEMENT_CHECKPOINT_INTERVAL_MS = 30_000;

type Engagement = { sessionId: string | undefined; activeMilliseconds: number };

/** Tells the backend from time to time how long the learner has taken part; gives back what ends it, with a last word. */
export function reportEngagement(accountId: string, engagement: () => Engagement): () => void {
  /** The longest time that the backend has accepted for each conversation. */
  const accepted = new Map<string, number>();
  const underWay = new Set<string>();

  const report = async (force = false) => {
    const { sessionId, activeMilliseconds } = engagement();
    if (!sessionId || underWay.has(sessionId)) return;
    const before = accepted.get(sessionId) ?? 0;
    if (!engagementCheckpointDue(before, activeMilliseconds, force)) return;
    underWay.add(sessionId);
    try {
      await apiForAccount(accountId, `conversations/${sessionId}/engagement`, { activeMilliseconds });
      accepted.set(sessionId, activeMilliseconds);
    } catch {
      // The next report says it all.
    } finally {
      underWay.delete(sessionId);
    }
  };

  const timer = setInterval(() => report(), ENGAGEMENT_CHECKPOINT_INTERVAL_MS);
  const stopFollowing = onAppState((state) => state !== "active" && report(true));
  return () => {
    clearInterval(timer);
    stopFollowing();
    void report(true);
  };
}

/** Whether there is enough that the backend doesn't know yet; by `force`, anything is. */
export function engagementCheckpointDue(acknowledged: number, active: number, force = false): boolean {
  const unknown = active - acknowledged;
  return active > 0 && unknown > 0 && (force || unknown >= ENGAGEMENT_CHECKPOINT_INTERVAL_MS);
}
