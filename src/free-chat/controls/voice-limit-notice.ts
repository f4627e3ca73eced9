import { UNKNOWN_VOICE_LIMIT } from "../../realtime/session/reports/voice-meter";
import type { ReadingRealtimeStatus } from "../../realtime/session/voice-state";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";

/** Nobody could tell the voice session how long a take may be: another try may help. */
export const isFreeChatVoiceLimitFailure = (message: string | undefined): boolean => message === UNKNOWN_VOICE_LIMIT;

/** What the learner reads of it while there is no voice. */
export function freeChatVoiceLimitNotice(
  message: string | undefined,
  status: ReadingRealtimeStatus,
  language: InterfaceLanguage,
): string | undefined {
  const silent = status === "idle" || status === "error";
  if (!silent || !isFreeChatVoiceLimitFailure(message)) return undefined;
  return uiText(language, "Voice is not ready yet. Please try again.", "语音暂未准备好，可稍后重试。");
}
