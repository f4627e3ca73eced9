import { SPEAKING_REVIEW_SKIP_REQUEST } from "../../learning/review/review-records";
import type { ReadingRealtimeStatus } from "../../realtime/session/voice-state";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";

/** A learner's message as the chat shows it. */
export function speakingReviewDisplayText(text: string, language: InterfaceLanguage): string {
  return text === SPEAKING_REVIEW_SKIP_REQUEST ? uiText(language, "Skip this expression", "跳过这个表达") : text;
}

type Skip = {
  /** The review is still the one that the learner saw. */
  current(): boolean;
  voiceStatus: ReadingRealtimeStatus;
  /** Tells whether the live voice took the text. */
  sendVoice(text: string): boolean;
  sendText(text: string): Promise<unknown>;
};

/** Asks the coach for the next expression: by voice while it is ready, in writing while there is none. */
export async function skipSpeakingReview({ current, voiceStatus, sendVoice, sendText }: Skip): Promise<void> {
  if (!current()) return;
  if (voiceStatus === "idle" || voiceStatus === "error") await sendText(SPEAKING_REVIEW_SKIP_REQUEST);
  else if (voiceStatus !== "ready") throw new Error("Wait for the current reply before skipping.");
  else if (!sendVoice(SPEAKING_REVIEW_SKIP_REQUEST))
    throw new Error("Voice changed. Wait until it is ready, then skip again.");
}
