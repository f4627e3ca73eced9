import { apiForAccount } from "../api/client";
import { onAppState } from "../platform/app-state";

export const ENGAGEMENT_CHECKPOINT_INTERVAL_MS = 30_000;

type Engagement = { sessionId: string | undefined; activeMilliseconds: number };

/** Tells the backend from time to time how long the learner has taken part; gives back what ends it, with a last word. */
export function reportEngagement(accountId: string, engagement: () => Engagement): () => void {
  /** The longest time that the backend has accepted for each conversation. */
  const accepted = new Map<string, number>();
  const underWay = new Set<string>();

  const report = async (least: number) => {
    const { sessionId, activeMilliseconds } = engagement();
    if (!sessionId || underWay.has(sessionId)) return;
    const before = accepted.get(sessionId) ?? 0;
    if (activeMilliseconds - before < least) return;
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

  const timer = setInterval(() => report(ENGAGEMENT_CHECKPOINT_INTERVAL_MS), ENGAGEMENT_CHECKPOINT_INTERVAL_MS);
  const stopFollowing = onAppState((state) => state !== "active" && report(1));
  return () => {
    clearInterval(timer);
    stopFollowing();
    void report(1);
  };
}
