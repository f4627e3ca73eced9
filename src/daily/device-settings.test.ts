/*
 * Checks, against a key-value store made for tests, which level Daily opens at and how reading
 * settings are read back when the stored text is partial or broken.
 */
import { expect, test } from "vitest";
import { keyValueStore } from "../../backend/test-device";
import { defaultDailySettings, loadReadingSettings, saveReadingSettings } from "./reading-settings";
import { loadDailyLevel, saveDailyLevel } from "./remembered-level";

// A remembered level wins if it is spelled exactly like a known one, then the learner's level,
// then A1. So "b2" falls back to A2, and "B3" with "c1" ends at A1.
test.each([
  [undefined, undefined, "A1"],
  [undefined, "C1", "C1"],
  ["B2", "A2", "B2"],
  ["b2", "A2", "A2"],
  ["B3", "c1", "A1"],
])("with %s remembered and a learner of level %s, Daily opens at %s", async (stored, learnerLevel, level) => {
  keyValueStore.entries.clear();
  if (stored) await keyValueStore.set("quorvel.daily.level.v1", stored);
  expect(await loadDailyLevel(learnerLevel)).toBe(level);
});

test("settings of this device survive what an older or a broken app has left", async () => {
  expect(await loadReadingSettings()).toBeUndefined();
  await saveDailyLevel("B1");
  await saveReadingSettings({ ...defaultDailySettings, speed: 0.4 });
  expect([await loadDailyLevel(), (await loadReadingSettings())?.speed]).toEqual(["B1", 0.4]);
  // Fields that are missing take their defaults.
  await keyValueStore.set("quorvel.daily.reading-settings.v1", '{"fontSize":24}');
  expect(await loadReadingSettings()).toEqual({ ...defaultDailySettings, fontSize: 24 });
  // Text that isn't valid JSON counts as no settings and must not throw.
  await keyValueStore.set("quorvel.daily.reading-settings.v1", "{");
  expect(await loadReadingSettings()).toBeUndefined();
});
