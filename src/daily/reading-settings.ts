import { parseJson, record } from "../common/read-json";
import { keyValueStore } from "../platform/key-value-store";

export type DailyReadingSettings = {
  /** The size of the article's text. */
  fontSize: number;
  /** Playback rate of the narration. */
  speed: number;
  font: "system" | "serif" | "rounded";
  /** Each sentence with its translation below it. */
  showTranslation: boolean;
};

export const defaultDailySettings: DailyReadingSettings = {
  fontSize: 22,
  speed: 1,
  font: "system",
  showTranslation: true,
};

// Belongs to the device: it outlives accounts.
const key = "quorvel.daily.reading-settings.v1";

/** What was saved last, laid over the defaults; nothing when there is none. */
export async function loadReadingSettings(): Promise<DailyReadingSettings | undefined> {
  const stored = record(parseJson(await keyValueStore.get(key).catch(() => null)));
  return stored && { ...defaultDailySettings, ...stored };
}

/** If the device can't keep the settings, the app has the older ones when it starts next. */
export async function saveReadingSettings(settings: DailyReadingSettings): Promise<void> {
  await keyValueStore.set(key, JSON.stringify(settings)).catch(() => {});
}
