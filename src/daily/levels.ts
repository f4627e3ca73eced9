import { oneOf } from "../common/read-json";

/** The reading levels, rising. */
export const DAILY_LEVELS = ["A1", "A2", "B1", "B2", "C1", "C2"] as const;

export type DailyLevel = (typeof DAILY_LEVELS)[number];

export const dailyLevel = oneOf(DAILY_LEVELS);

/** Where Daily starts: at the level chosen last on this device, else at the learner's own. */
export function resolveDailyLevel(stored: unknown, learnerLevel: unknown): DailyLevel {
  return dailyLevel(stored) ?? dailyLevel(learnerLevel) ?? "A1";
}
