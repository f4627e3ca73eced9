import { finite, integer, parseJson, record } from "../common/read-json";
import type { StorePolicy } from "./store-policy";

/** How often and when an optional update was last announced on this device. */
export type UpdateReminder = { count: number; lastShown: number };

export const REMINDER_DELAY_MS = 3 * 24 * 60 * 60 * 1000;
const maximum = 2;

/** Where the device notes how often a release was announced: each one is counted for itself. */
export function releaseKey({ channel, latestVersion, release, storeUrl }: StorePolicy): string {
  const scope = [channel || release?.channel || "legacy", latestVersion, release?.build ?? storeUrl];
  return ["quorvel.store-update.reminder.v2", ...scope].join(":");
}

export function parseReminder(text: string | null): UpdateReminder | null {
  const stored = record(parseJson(text));
  const count = integer({ min: 1 })(stored?.count);
  const lastShown = finite()(stored?.lastShown);
  return count && lastShown && lastShown > 0 ? { count, lastShown } : null;
}

export function reminderDue(reminder: UpdateReminder | null, now: number): boolean {
  return !reminder || (reminder.count < maximum && now - reminder.lastShown >= REMINDER_DELAY_MS);
}

export function recordReminder(reminder: UpdateReminder | null, now: number): UpdateReminder {
  return { count: Math.min((reminder?.count ?? 0) + 1, maximum), lastShown: now };
}
