import { FailureLine } from "../../ui/failure-line";
import { Text } from "../../ui/text";
import { typography } from "../../ui/typography";
import type { InterfaceLanguage } from "../../ui/ui-text";
import type { FreeChatView } from "../session/chat-view";
import { freeChatVoiceLimitNotice, isFreeChatVoiceLimitFailure } from "./voice-limit-notice";

type ChatFailureProps = { chat: FreeChatView; language: InterfaceLanguage };

/** What went wrong last, in the chat and in its settings, which cover the chat. */
export function ChatFailure({ chat: { screenError, voice }, language }: ChatFailureProps) {
  const failure = screenError || voice.error;
  if (!isFreeChatVoiceLimitFailure(failure)) return <FailureLine text={failure} />;
  const notice = freeChatVoiceLimitNotice(failure, voice.status, language);
  return notice ? (
    <Text aria-live="polite" style={typography.muted}>
      {notice}
    </Text>
  ) : null;
}
