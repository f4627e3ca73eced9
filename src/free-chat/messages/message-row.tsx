/*
 * Draws one message as a bubble with its notes beneath, for the learner and for the coach. The
 * learner's text is written here, while the coach's words come in ready as caption. What the notes
 * say is decided by the caller, in the message list through messageNotes; Notes only turns
 * delivery, saved and reply into words and buttons, and each button calls a handler that the
 * caller gave.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ChatBubble, ChatText } from "../../chat/chat-bubble";
import { UnsentNote } from "../../chat/unsent-words";
import type { FreeChatMessage } from "../../learning/free-chat-state";
import { FREE_CHAT_CARD_REVIEW_REQUEST, FREE_CHAT_DUE_REVIEW_REQUEST } from "../../learning/review/review-records";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { speakingReviewDisplayText } from "../review/skip-speaking-review";
import type { MessageNotes } from "./message-notes";

/**
 * The row takes the props of Notes as well and hands them on, so a handler required there is
 * required of each caller of MessageRow.
 */
type MessageRowProps = NotesProps & {
  message: FreeChatMessage;
  /** The coach's words, with their translation. */
  caption?: ReactNode;
  /** The learner said something, and its words couldn't be written down. */
  uncaptioned?: boolean;
};

/** One message of the chat, with the notes under it. */
export function MessageRow({ message: { role, content }, caption, uncaptioned, ...notes }: MessageRowProps) {
  // Any role but "user" is drawn as the coach, whose bubble shows the caption and not the content.
  // A caller that draws a coach's message must therefore give a caption.
  const learner = role === "user";
  // These requests are learner messages with a fixed content. The comparison is exact, so one more
  // letter makes an ordinary message. The divider replaces the whole row, so such a message shows
  // no notes and no button to retry.
  if (learner && (content === FREE_CHAT_DUE_REVIEW_REQUEST || content === FREE_CHAT_CARD_REVIEW_REQUEST))
    return <ReviewDivider />;
  // For the learner, uncaptioned is asked before the content is looked at, so a voice message
  // without a transcription shows the notice whatever its content holds.
  return (
    <View>
      <ChatBubble of={learner ? "learner" : "coach"}>
        {!learner ? (
          caption
        ) : uncaptioned ? (
          <ChatText
            label={uiText(notes.language, "Voice message: transcription unavailable", "语音消息：暂时没有转写")}
          >
            {uiText(notes.language, "Transcription unavailable", "暂时没有转写")}
          </ChatText>
        ) : (
          <ChatText>{speakingReviewDisplayText(content, notes.language)}</ChatText>
        )}
      </ChatBubble>
      <View style={[styles.notes, learner ? styles.learnerNotes : styles.coachNotes]}>
        <Notes {...notes} />
      </View>
    </View>
  );
}

/**
 * Both lines grow equally into the width that the label leaves, which keeps it in the middle.
 */
function ReviewDivider() {
  return (
    <View style={styles.divider}>
      <View style={styles.line} />
      <Text style={typography.muted}>Speaking review</Text>
      <View style={styles.line} />
    </View>
  );
}

type NotesProps = {
  notes: MessageNotes;
  language: InterfaceLanguage;
  /** Nothing can be sent now. */
  blocked: boolean;
  /** Sends the typed text again that may not have arrived. */
  onSendAgain: () => void;
  /** Gives that text up. */
  onDiscard: () => void;
  /** Asks again for the reply that is missing. */
  onAskAgain: () => void;
};

/**
 * The three notes are independent and can stand together, for example "Saved" above the button for
 * a missing reply. Within delivery and within reply, one value rules out the others. If none is
 * set nothing is drawn, and the row keeps its minimum height.
 */
function Notes({ notes, language, blocked, onSendAgain, onDiscard, onAskAgain }: NotesProps) {
  // "retry" and "continue-review" call the same onAskAgain and differ only in the title. While
  // blocked, the buttons stay in sight but are disabled.
  const { delivery, saved, reply } = notes;
  return (
    <>
      {delivery === "sending" && <Text style={styles.note}>{uiText(language, "Sending…", "发送中…")}</Text>}
      {delivery === "unconfirmed" && (
        <UnsentNote language={language} disabled={blocked} onRetry={onSendAgain} onDiscard={onDiscard} />
      )}
      {saved && <Text style={styles.note}>{uiText(language, "Saved", "已保存")}</Text>}
      {reply === "pending" && (
        <Text style={styles.note}>{uiText(language, "Reply in progress…", "正在生成回答…")}</Text>
      )}
      {(reply === "retry" || reply === "continue-review") && (
        <TextButton
          title={
            reply === "retry"
              ? uiText(language, "Message saved · Retry reply", "消息已保存 · 重试回答")
              : uiText(language, "Continue review preparation", "继续准备回顾")
          }
          disabled={blocked}
          onPress={onAskAgain}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  /** Fills the gap to the next message: a short note comes and goes without moving anything. */
  notes: { minHeight: 18, paddingHorizontal: 6 },
  coachNotes: { alignItems: "flex-start" },
  learnerNotes: { alignItems: "flex-end", marginLeft: 56 },
  note: { color: colors.muted, fontSize: 12, lineHeight: 17 },
  divider: { flexDirection: "row", alignItems: "center", gap: 14, paddingTop: 8, paddingBottom: 26 },
  line: { flex: 1, height: 1, backgroundColor: colors.line },
});
