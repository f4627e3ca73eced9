import { useEffect, useEffectEvent } from "react";
import { boolean, integer, record } from "../common/read-json";
import { onDeviceEvent } from "../platform/device-events";
import { type Preferences, storyPauseLimits } from "./preferences";

/** Tells open screens that the learner changed captions or the story pause by voice. */
export const SPOKEN_DISPLAY_EVENT = "quorvel:spoken-display-preferences";
export type SpokenDisplayReceipt = { accountId: string; captions?: boolean; storyPauseSeconds?: number };

/** Tells the coach home that a spoken change of the coach preferences was saved. */
export const COACH_PREFERENCES_EVENT = "quorvel:coach-preferences";
export type CoachPreferencesEvent = { accountId: string; preferences: Partial<Preferences> };

const pauseSeconds = integer(storyPauseLimits);

type SpokenChange = { scope: string; changes: { captions?: unknown; storyPauseSeconds?: unknown } };
type SpokenAnswer = { ok?: boolean; persisted?: boolean; preferences?: Partial<Preferences> | null };

/** What a saved spoken change did to captions and story pause, in the backend's values; nothing if neither. */
export function spokenDisplayReceipt(
  accountId: string,
  { scope, changes }: SpokenChange,
  { ok, persisted, preferences }: SpokenAnswer,
): SpokenDisplayReceipt | undefined {
  if (!accountId || scope !== "persistent" || !ok || !persisted || !preferences) return undefined;
  const captions = typeof changes.captions === "boolean" ? boolean(preferences.captions) : undefined;
  const storyPauseSeconds =
    typeof changes.storyPauseSeconds === "number" ? pauseSeconds(preferences.storyPauseSeconds) : undefined;
  if (captions === undefined && storyPauseSeconds === undefined) return undefined;
  return {
    accountId,
    ...(captions !== undefined && { captions }),
    ...(storyPauseSeconds !== undefined && { storyPauseSeconds }),
  };
}

/** A received payload, if it is well formed and meant for this account. */
export function ownedSpokenDisplay(payload: unknown, accountId: string | undefined): SpokenDisplayReceipt | undefined {
  const receipt = record(payload);
  if (!receipt || !accountId || receipt.accountId !== accountId) return undefined;
  const { captions, storyPauseSeconds } = receipt;
  const readable =
    (captions === undefined || boolean(captions) !== undefined) &&
    (storyPauseSeconds === undefined || pauseSeconds(storyPauseSeconds) !== undefined);
  return readable ? (receipt as SpokenDisplayReceipt) : undefined;
}

/** Calls the newest handler with every spoken change of this account while the caller is mounted. */
export function useSpokenDisplayPreferences(
  accountId: string | undefined,
  handler: (receipt: SpokenDisplayReceipt) => void,
): void {
  const receive = useEffectEvent((payload: unknown) => {
    const receipt = ownedSpokenDisplay(payload, accountId);
    if (receipt) handler(receipt);
  });
  useEffect(() => onDeviceEvent(SPOKEN_DISPLAY_EVENT, receive), []);
}
