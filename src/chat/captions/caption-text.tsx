import { useEffect, useState } from "react";
import { View } from "react-native";
import { apiForAccount } from "../../api/client";
import { useStore } from "../../common/store";
import { ChatText } from "../chat-bubble";
import type { Measured } from "../list/row-window";
import type { FreeChatCaption } from "./caption";
import { CaptionController } from "./caption-controller";
import { CaptionLines } from "./caption-lines";
import {
  captionDisplayRows,
  captionNeedsTranslation,
  captionSourceLines,
  progressiveCaptionDisplayRows,
} from "./caption-parts";
import { CaptionStatus } from "./caption-status";
import { type CaptionIdentity, parseProgressiveCaptionCache } from "./device-captions";
import { type FetchCaption, useFreeChatCaption } from "./message-caption";

type CaptionTextProps = CaptionIdentity & {
  /** What the coach says. */
  source: string;
  /** A caption that the chat knows already. */
  cached: FreeChatCaption | undefined;
  /** The learner wants captions. */
  enabled: boolean;
  /** The newest reply, which is translated without being asked. */
  auto: boolean;
  /** The reply is being said, or wasn't saved yet. */
  streaming: boolean;
  /** The text won't change any more. */
  complete: boolean;
  zh: boolean;
  /** Called with the caption once it covers the whole text. */
  onCaption?: (caption: FreeChatCaption) => void;
  /** The learner asks for a translation, and will read it here. */
  onReadingInteraction?: () => void;
  onSentence?: (id: string, sentence: Measured) => () => void;
};

const fetchCaption: FetchCaption = (accountId, sessionId, messageId) =>
  apiForAccount(accountId, "chat2/caption", { expectedAccount: accountId, sessionId, messageId });

/** A reply of the coach, sentence by sentence with its translation where the learner wants one. */
export function FreeChatCaptionText(props: CaptionTextProps) {
  const { accountId, sessionId, messageId, nativeLanguage } = props;
  // Another message or another native language begins anew, without anything of the last translation.
  return <CaptionOfMessage key={JSON.stringify([accountId, sessionId, messageId, nativeLanguage])} {...props} />;
}

function CaptionOfMessage(props: CaptionTextProps) {
  const { accountId, sessionId, messageId, nativeLanguage } = props;
  const { source, cached, enabled, auto, streaming, complete, zh } = props;
  const [controller] = useState(() => new CaptionController({ accountId, sessionId, messageId, nativeLanguage }));
  const { stored, ...progress } = useStore(controller.state);
  const captioned = enabled && captionNeedsTranslation(source, nativeLanguage);
  const live = captioned && auto && streaming;
  const [wasLive, setWasLive] = useState(live);
  if (live && !wasLive) setWasLive(true);
  const progressive = live || wasLive;
  const deviceRead = stored !== undefined;
  const kept = parseProgressiveCaptionCache(stored, source, nativeLanguage);
  const { caption, loading, error, load } = useFreeChatCaption(
    {
      ...{ accountId, sessionId, messageId, nativeLanguage, source },
      enabled: captioned && deviceRead,
      auto: auto && !streaming && !progressive,
      cached: kept ?? cached,
    },
    fetchCaption,
  );
  useEffect(() => controller.open(), [controller]);
  const finished = complete || !streaming;
  const translating = captioned && auto && deviceRead && !kept;
  useEffect(() => {
    if (progressive) controller.follow(source, finished, translating);
  }, [controller, progressive, source, finished, translating]);
  useEffect(() => {
    if (captioned && finished) controller.keep(source, progress.lines);
  }, [controller, captioned, finished, source, progress.lines]);

  const { onCaption } = props;
  useEffect(() => {
    if (caption) onCaption?.(caption);
  }, [caption, onCaption]);

  if (!captioned) return <ChatText>{source}</ChatText>;
  const rows = caption
    ? captionDisplayRows(caption.lines)
    : progressive
      ? progressiveCaptionDisplayRows(source, progress.lines)
      : captionDisplayRows(captionSourceLines(source));
  return (
    <View>
      <CaptionLines rows={rows} nativeLanguage={nativeLanguage} onSentence={props.onSentence} />
      {!caption && (
        <CaptionStatus
          progress={progressive ? progress : undefined}
          streaming={streaming}
          loading={loading}
          error={error}
          zh={zh}
          onLoad={() => {
            props.onReadingInteraction?.();
            void load();
          }}
        />
      )}
    </View>
  );
}
