/*
 * Stacks what follows the last row: the reply while it arrives, unconfirmed texts, refused turns,
 * an open topic or the offered cards, the outcome, caption failures and the waiting line. The
 * parts draw from the same chat view, and their buttons lead to its actions, except the one that
 * restores captions, which calls back to the list. An open topic takes the place of the cards, so
 * the two are never offered together.
 */
import { StyleSheet, View } from "react-native";
import { CaptionLines } from "../../chat/captions/caption-lines";
import { captionNeedsTranslation, progressiveCaptionDisplayRows } from "../../chat/captions/caption-parts";
import { ChatBubble, ChatText } from "../../chat/chat-bubble";
import { RefusedTurns } from "../../chat/unsent-words";
import { learnerId } from "../../learning/messages/turn-ids";
import { TextButton } from "../../ui/text-button";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { CaptionFailure } from "../caption-failure";
import type { OfferObservationController } from "../offer-observations";
import type { FreeChatActions } from "../session/chat-actions";
import type { FreeChatView } from "../session/chat-view";
import { ChatOutcome } from "./chat-outcome";
import { MessageRow } from "./message-row";
import { OfferCards } from "./offer-cards";
import { OpenTopicCard } from "./open-topic-card";
import { WaitingLine } from "./waiting-line";

type ListEndProps = {
  chat: FreeChatView;
  actions: FreeChatActions;
  language: InterfaceLanguage;
  observations: OfferObservationController;
  /** Translations that the backend has could not be fetched. */
  captionsMissing: boolean;
  /**
   * MessageList passes the retry of its cached captions here.
   */
  onRestoreCaptions: () => void;
};

/** What stands below the newest message. */
export function ListEnd({ chat, actions, language, observations, captionsMissing, onRestoreCaptions }: ListEndProps) {
  const { state, busy, voiceBusy, sendingText, replyPreview, unconfirmedTexts, refusedElsewhere, visibleOffers } = chat;
  // A child of another kind leaves this undefined, and the offers can then still show.
  const topic = state.child?.kind === "topic" ? state.child : undefined;
  // Cards and unconfirmed texts wait for the chat and the voice. The topic card gets busy alone,
  // so its buttons still work while only the voice is busy.
  const blocked = busy || voiceBusy;
  return (
    <View style={styles.end}>
      {replyPreview !== "" && (
        <ChatBubble of="coach">
          <ReplyPreview text={replyPreview} captions={chat.captionPreferences} />
        </ChatBubble>
      )}
      {unconfirmedTexts.map(({ text, requestId, preserveDraft }) => {
        // Repeats the text under the same request id, so the row keeps its key and its message id.
        // It serves as onAskAgain only because the row requires one: these notes hold no reply, so
        // that button isn't drawn.
        const retry = () => actions.sendText(text, requestId, preserveDraft);
        // Of several texts only the one on its way is "sending". With requests 4 and 5 listed, the
        // chat working and 5 in sendingText, 5 says "Sending…" while 4 can be sent again or
        // discarded.
        return (
          <MessageRow
            key={requestId}
            message={{ id: learnerId(requestId), role: "user", content: text }}
            notes={{ delivery: chat.working && sendingText?.requestId === requestId ? "sending" : "unconfirmed" }}
            language={language}
            blocked={blocked}
            onSendAgain={retry}
            onDiscard={() => actions.discardText(requestId)}
            onAskAgain={retry}
          />
        );
      })}
      <RefusedTurns
        turns={refusedElsewhere}
        language={language}
        onRetry={actions.saveTurnAgain}
        onDiscard={actions.discardTurn}
      />
      {topic ? (
        <OpenTopicCard
          title={topic.title}
          language={language}
          disabled={busy}
          failure={chat.screenError}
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
      <CaptionFailure chat={chat} language={language} />
      {captionsMissing && (
        <TextButton
          title={uiText(language, "Previous translations could not be restored · Retry", "已有译文暂未恢复 · 重试")}
          onPress={onRestoreCaptions}
        />
      )}
      {/* While a reply arrives there is nothing to wait for, unless it gets stuck: each new word begins the wait anew. */}
      <WaitingLine key={replyPreview} chat={chat} language={language} />
    </View>
  );
}

type ReplyPreviewProps = { text: string; captions: FreeChatView["captionPreferences"] };

/** The answer to a typed text while it arrives, in the lines in which it will stay. */
function ReplyPreview({ text, captions }: ReplyPreviewProps) {
  // Without preferences, with captions off, or for a text that needs no translation, the preview
  // is plain. The question is asked again for each longer text, so the form can change while the
  // reply arrives.
  if (!captions?.enabled || !captionNeedsTranslation(text, captions.nativeLanguage)) return <ChatText>{text}</ChatText>;
  // A preview has nothing but its text so far, hence the empty list beside it.
  return <CaptionLines rows={progressiveCaptionDisplayRows(text, [])} nativeLanguage={captions.nativeLanguage} />;
}

const styles = StyleSheet.create({ end: { gap: 12 } });
