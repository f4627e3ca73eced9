import type { ReadingRealtimeStatus } from "../../realtime/session/voice-state";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";

/** The voice session couldn't tell how long a take may be. */
const VOICE_LIMIT_FAILURE = "无法确认语音单次上限，请重新连接后重试。";

export function isFreeChatVoiceLimitFailure(message: string | undefined): boolean {
  return message === VOICE_LIMIT_FAILURE;
}

/** What the learner reads of it, in their language: nothing while voice gets on. */
export function freeChatVoiceLimitNotice(
  message: string | undefined,
  status: ReadingRealtimeStatus,
  language: InterfaceLanguage,
): string | undefined {
  if (!isFreeChatVoiceLimitFailure(message) || (status !== "idle" && status !== "error")) return undefined;
  return uiText(language, "Voice is not ready yet. Please try again.", "语音暂未准备好，可稍后重试。");
}
