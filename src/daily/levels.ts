import { oneOf } from "../common/read-json";
import { preferenceValues } from "../settings/preferences";

/** The reading levels, rising: those of free talk. */
export const DAILY_LEVELS = preferenceValues.freeChatLevel;

export type DailyLevel = (typeof DAILY_LEVELS)[number];

export const dailyLevel = oneOf(DAILY_LEVELS);

/** Where Daily starts: at the level chosen last on this device, else at the learner's own. */
export function resolveDailyLevel(stored: unknown, learnerLevel: unknown): DailyLevel {
  return dailyLevel(stored) ?? dailyLevel(learnerLevel) ?? "A1";
}
