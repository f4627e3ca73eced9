// What a transcriber has written down may be invented.

const scripts: Record<string, string[]> = {
  zh: ["Han"],
  ja: ["Han", "Hiragana", "Katakana"],
  ko: ["Hangul", "Han"],
  ru: ["Cyrillic"],
  ar: ["Arabic"],
  hi: ["Devanagari"],
  th: ["Thai"],
};

/** Everybody writes π. */
const greekSign = /(?<!\p{L})\p{Script=Greek}(?!\p{L})/gu;

/** The text holds a letter that neither of the languages is written with. Some signs, such as ー, serve several scripts. */
export function unexpectedScript(text: string, languageCodes: readonly string[]): boolean {
  const allowed = languageCodes.flatMap((code) => scripts[code.split("-", 1)[0]!.toLowerCase()] ?? []);
  const letters = ["Latin", ...allowed].map((script) => `\\p{Script_Extensions=${script}}`).join("");
  return new RegExp(`(?![${letters}])\\p{L}`, "u").test(text.replace(greekSign, ""));
}

const eastAsian =
  /(?=[\p{L}\p{N}])[\p{Script_Extensions=Han}\p{Script_Extensions=Hiragana}\p{Script_Extensions=Katakana}\p{Script_Extensions=Hangul}]/gu;

/** Nobody can say that much in that time. */
export function implausibleForDuration(text: string, durationMs: number | undefined): boolean {
  if (!durationMs || durationMs <= 0) return false;
  const characters = text.match(eastAsian)?.length ?? 0;
  const words = text.replace(eastAsian, " ").match(/[\p{L}\p{M}\p{N}]+/gu)?.length ?? 0;
  return words + characters / 2 > 3 + (5 * durationMs) / 1000;
}
