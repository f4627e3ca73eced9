import { FailureLine } from "../ui/failure-line";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { FreeChatView } from "./session/chat-view";

/** Shown in the chat and at the switch itself, which covers the chat. */
export function CaptionFailure({ chat, language }: { chat: FreeChatView; language: InterfaceLanguage }) {
  const text = uiText(language, "Could not save caption preference. Please retry.", "母语对照设置暂不可用，请重试。");
  return <FailureLine text={chat.captionSaveFailed ? text : undefined} />;
}
