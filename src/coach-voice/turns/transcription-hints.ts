import { appInfo } from "../../platform/app-info";
import { promptTemplate, promptText } from "../../prompt-policy/prompt-text";
import type { SentEvent } from "../../realtime/protocol/realtime-event";

const REALTIME_TRANSCRIBE_MODEL = appInfo.transcribeModel;

type SpokenLanguages = { learning: string; native: string };

/** Helps the transcription with what is known of the learner and with the words that the coach has just used. */
export function transcriptionHintEvent(
  lastCoachText: string | undefined,
  languages: SpokenLanguages | undefined,
): SentEvent {
  const parts = [
    promptText("transcribeWordForWord"),
    languages ? languageHint(languages) : "",
    coachContextHint(lastCoachText ?? ""),
  ];
  const prompt = parts.join(" ").replace(/\s+/g, " ").trim();
  const transcription = { model: REALTIME_TRANSCRIBE_MODEL, prompt };
  return { type: "session.update", session: { type: "realtime", audio: { input: { transcription } } } };
}

function languageHint({ learning, native }: SpokenLanguages): string {
  const allowed = learning === native ? learning : promptTemplate("eitherLanguage", learning, native);
  return promptTemplate("spokenLanguages", native, learning, allowed, allowed);
}

export function coachContextHint(text: string): string {
  const words = new Map<string, string>();
  for (const word of text.slice(-400).match(/[\p{L}\p{N}'’-]+/gu) ?? []) {
    const key = word.toLowerCase();
    if (word.length > 2 && word.length <= 24 && !words.has(key)) words.set(key, word);
  }
  if (words.size === 0) return "";
  return promptTemplate("coachWords", [...words.values()].slice(-30).join(", "));
}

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
