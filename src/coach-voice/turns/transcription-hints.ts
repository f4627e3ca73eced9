/*
 * Builds the session update that gives the transcription its model and a prompt. The prompt joins
 * the learner's languages with distinct words from the end of the coach's last text.
 */
import { appInfo } from "../../platform/app-info";
import { promptTemplate } from "../../prompt-policy/prompt-text";
import { type SpokenLanguages, transcriptionHint } from "../../prompt-policy/transcription-hint";
import type { SentEvent } from "../../realtime/protocol/realtime-event";

const REALTIME_TRANSCRIBE_MODEL = appInfo.transcribeModel;

/** Helps the transcription with what is known of the learner and with the words that the coach has just used. */
export function transcriptionHintEvent(
  lastCoachText: string | undefined,
  languages: SpokenLanguages | undefined,
): SentEvent {
  const prompt = transcriptionHint(languages, coachContextHint(lastCoachText ?? ""));
  const transcription = { model: REALTIME_TRANSCRIBE_MODEL, prompt };
  return { type: "session.update", session: { type: "realtime", audio: { input: { transcription } } } };
}

export function coachContextHint(text: string): string {
  const words = new Map<string, string>();
  // Letters and digits of any script count, and both kinds of apostrophe keep "don't" in one
  // piece.
  for (const word of text.slice(-400).match(/[\p{L}\p{N}'’-]+/gu) ?? []) {
    const key = word.toLowerCase();
    // The first spelling keeps its place: "Museum, museum" leaves "Museum".
    if (word.length > 2 && word.length <= 24 && !words.has(key)) words.set(key, word);
  }
  if (words.size === 0) return "";
  // A Map keeps the order of insertion, so these are the 30 words that turned up last.
  return promptTemplate("coachWords", [...words.values()].slice(-30).join(", "));
}
