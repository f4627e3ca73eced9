import type { User } from "../../api/user";
import { type DailyLevel, dailyLevel } from "../../daily/levels";
import type { PreferenceState } from "./preference-settings";

/** The backend told the learner's level when the app was opened; they may have chosen another one since. */
export function learnerLevel(user: Pick<User, "learnerLevel">, settings: PreferenceState): DailyLevel {
  const { freeChatLevel } = settings.preferences;
  // Until the settings are known, nobody has changed them.
  const { firstLevel = freeChatLevel } = settings;
  return freeChatLevel === firstLevel ? (dailyLevel(user.learnerLevel) ?? "A1") : freeChatLevel;
}
