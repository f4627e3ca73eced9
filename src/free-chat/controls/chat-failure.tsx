import { sayAgain } from "../../realtime/session/turns/take-notices";
import { FailureLine } from "../../ui/failure-line";
import { Text } from "../../ui/text";
import { typography } from "../../ui/typography";
import type { InterfaceLanguage } from "../../ui/ui-text";
import type { FreeChatView } from "../session/chat-view";
import { freeChatVoiceLimitNotice, isFreeChatVoiceLimitFailure } from "./voice-limit-notice";

type ChatFailureProps = { chat: FreeChatView; language: InterfaceLanguage };

/** What went wrong last, in the chat and in its settings, which cover the chat. */
export function ChatFailure({ chat: { screenError, voice }, language }: ChatFailureProps) {
  const failure = screenError ? withLostSentence(screenError, voice.error) : voice.error;
  if (!isFreeChatVoiceLimitFailure(failure)) return <FailureLine text={failure} />;
  const notice = freeChatVoiceLimitNotice(failure, voice.status, language);
  return notice ? (
    <Text aria-live="polite" style={typography.muted}>
      {notice}
    </Text>
  ) : null;
}

/** A newer failure takes the place of the voice's own, but the learner must still read that their sentence is lost. */
function withLostSentence(failure: string, voiceError: string): string {
  const again = sayAgain();
  return voiceError.includes(again) ? `${failure} ${again}` : failure;
}
