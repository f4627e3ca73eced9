import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { CaptionLines } from "./captions/caption-lines";
import { captionNeedsTranslation, progressiveCaptionDisplayRows } from "./captions/caption-parts";
import { useChatCachedCaptions } from "./captions/chat-cached-captions";
import type { FreeChatCaption } from "./captions/free-chat-caption";
import { FreeChatCaptionText } from "./captions/free-chat-caption-text";
import { ChatList } from "./list/chat-list";
import type { ChatScroll } from "./list/chat-scroll";
import { ChatBubble, ChatText } from "./messages/chat-bubble";
import { ChatOutcome } from "./messages/chat-outcome";
import { messageNotes } from "./messages/message-notes";
import { MessageRow, StagedMessage } from "./messages/message-row";
import { OfferCards } from "./messages/offer-cards";
import { TopicCard } from "./messages/topic-card";
import { WaitingLine } from "./messages/waiting-line";
import type { OfferObservationController } from "./offer-observations";
import type { FreeChatActions } from "./session/chat-actions";
import type { FreeChatView } from "./session/chat-view";
import type { FreeChatMessage } from "./session-state";

type MessageListProps = {
  chat: FreeChatView;
  actions: FreeChatActions;
  language: InterfaceLanguage;
  scroll: ChatScroll;
  observations: OfferObservationController;
};

/** The conversation, from its oldest loaded message to what the coach says now. */
export function MessageList(props: MessageListProps) {
  const { chat, actions, language, scroll } = props;
  const { accountId, state, messages, displayMessages, busy, voiceBusy, uncaptionedVoiceIds, sendingText } = chat;
  const { enabled = false, nativeLanguage = "zh" } = chat.captionPreferences ?? {};
  const restored = useChatCachedCaptions(accountId, state.sessionId, nativeLanguage, messages, enabled);
  // Rows come and go with the learner's eyes; their captions come back at once.
  const [seen] = useState(() => new Map<string, FreeChatCaption>());
  return (
    <ChatList
      scroll={scroll}
      label="Free chat history"
      rows={displayMessages}
      head={<EarlierMessages chat={chat} language={language} onLoad={actions.loadEarlier} />}
      foot={<ListEnd {...props} captionsMissing={restored.error} onRestoreCaptions={restored.retry} />}
      drawRow={(message) => (
        <MessageRow
          message={message}
          language={language}
          caption={
            message.role === "assistant" && (
              <CoachWords
                message={message}
                chat={chat}
                language={language}
                scroll={scroll}
                cached={restored.captions[message.id] ?? seen.get(message.id)}
                onCaption={(caption) => seen.set(message.id, caption)}
              />
            )
          }
          uncaptioned={uncaptionedVoiceIds.has(message.id)}
          notes={messageNotes(message, chat)}
          blocked={busy || voiceBusy}
          onSendAgain={() => sendingText && actions.sendText(sendingText.text, sendingText.requestId)}
          onAskAgain={() => actions.sendText(message.content, message.unansweredRequestId ?? undefined)}
        />
      )}
    />
  );
}

type CoachWordsProps = Pick<MessageListProps, "chat" | "language" | "scroll"> & {
  message: FreeChatMessage;
  cached: FreeChatCaption | undefined;
  onCaption: (caption: FreeChatCaption) => void;
};

function CoachWords({ message: { id, content }, chat, language, scroll, cached, onCaption }: CoachWordsProps) {
  const { accountId, state, captionPreferences, lastAnswerId, storedIds, finishedReplyIds } = chat;
  if (id === "connection_greeting") return <ChatText>{content}</ChatText>;
  const stored = storedIds.has(id);
  return (
    <FreeChatCaptionText
      accountId={accountId}
      sessionId={state.sessionId}
      messageId={id}
      nativeLanguage={captionPreferences?.nativeLanguage ?? "zh"}
      source={content}
      cached={cached}
      enabled={captionPreferences?.enabled === true}
      auto={id === lastAnswerId}
      streaming={!stored}
      complete={stored || finishedReplyIds.has(id)}
      zh={language === "zh"}
      onCaption={onCaption}
      onReadingInteraction={scroll.holdReading}
      onSentence={(sentence, view) => scroll.mountSentence(id, sentence, view)}
    />
  );
}

type EarlierMessagesProps = { chat: FreeChatView; language: InterfaceLanguage; onLoad: () => void };

function EarlierMessages({
  chat: { historyCursor, loadingEarlier, historyError },
  language,
  onLoad,
}: EarlierMessagesProps) {
  return (
    <View style={styles.head}>
      {historyCursor && (
        <TextButton
          title={
            loadingEarlier
              ? uiText(language, "Loading earlier messages…", "正在加载更早消息…")
              : uiText(language, "Load earlier messages", "加载更早消息")
          }
          disabled={loadingEarlier}
          onPress={onLoad}
        />
      )}
      {historyError !== "" && (
        <Text role="alert" style={[typography.error, styles.centred]}>
          {historyError}
        </Text>
      )}
    </View>
  );
}

type ListEndProps = MessageListProps & { captionsMissing: boolean; onRestoreCaptions: () => void };

/** What stands below the newest message. */
function ListEnd({ chat, actions, language, observations, captionsMissing, onRestoreCaptions }: ListEndProps) {
  const { state, busy, voiceBusy, replyPreview, unconfirmedTexts, visibleOffers, captionSaveFailed } = chat;
  const topic = state.child?.kind === "topic" ? state.child : undefined;
  const blocked = busy || voiceBusy;
  return (
    <View style={styles.end}>
      {replyPreview !== "" && (
        <ChatBubble of="coach">
          <ReplyPreview text={replyPreview} captions={chat.captionPreferences} />
        </ChatBubble>
      )}
      {unconfirmedTexts.map(({ text, requestId, preserveDraft }) => (
        <StagedMessage
          key={requestId}
          text={text}
          language={language}
          blocked={blocked}
          onRetry={() => actions.sendText(text, requestId, preserveDraft)}
        />
      ))}
      {topic ? (
        <TopicCard
          title={topic.title}
          language={language}
          disabled={busy}
          onResume={actions.resumeTopic}
          onReturn={() => actions.act("return")}
        />
      ) : (
        visibleOffers.length > 0 && (
          <OfferCards
            offers={visibleOffers}
            language={language}
            disabled={blocked}
            observations={observations}
            onSelect={(offer) => actions.act("select", offer)}
            onDismiss={() => actions.act("dismiss")}
          />
        )
      )}
      <ChatOutcome chat={chat} actions={actions} language={language} />
      {captionSaveFailed && (
        <Text role="alert" style={typography.error}>
          {uiText(language, "Could not save caption preference. Please retry.", "母语对照设置暂不可用，请重试。")}
        </Text>
      )}
      {captionsMissing && (
        <TextButton
          title={uiText(language, "Previous translations could not be restored · Retry", "已有译文暂未恢复 · 重试")}
          onPress={onRestoreCaptions}
        />
      )}
      <WaitingLine chat={chat} language={language} />
    </View>
  );
}

type ReplyPreviewProps = { text: string; captions: FreeChatView["captionPreferences"] };

/** The answer to a typed text while it arrives, in the lines in which it will stay. */
function ReplyPreview({ text, captions }: ReplyPreviewProps) {
  if (!captions?.enabled || !captionNeedsTranslation(text, captions.nativeLanguage)) return <ChatText>{text}</ChatText>;
  return <CaptionLines rows={progressiveCaptionDisplayRows(text, [])} nativeLanguage={captions.nativeLanguage} />;
}

const styles = StyleSheet.create({
  head: { paddingTop: 12, paddingBottom: 4 },
  end: { gap: 12 },
  centred: { textAlign: "center" },
});
