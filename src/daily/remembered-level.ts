import { keyValueStore } from "../platform/key-value-store";
import { type DailyLevel, resolveDailyLevel } from "./levels";

// Belongs to the device: it outlives accounts.
const key = "quorvel.daily.level.v1";

/** The level that Daily opens at. A device that can't tell remembers nothing. */
export async function loadDailyLevel(learnerLevel?: string): Promise<DailyLevel> {
  return resolveDailyLevel(await keyValueStore.get(key).catch(() => undefined), learnerLevel);
}

/** Nobody waits for it; a failure means that the next start doesn't know. */
export async function saveDailyLevel(level: DailyLevel): Promise<void> {
  await keyValueStore.set(key, level).catch(() => {});
}
