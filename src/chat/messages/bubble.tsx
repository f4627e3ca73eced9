/*
 * Draws one message of a conversation as a row: its words first, then whatever came with it, such
 * as a task, an attachment, a correction, a picture or an exercise. Bubble decides whether there
 * is a full row, only an ambient picture, or nothing. Words then chooses between a pending line, a
 * text bubble, and a voice message with or without its text. That choice combines
 * messageCaptionPresentation with a state kept for each message object, so that the learner's
 * choice survives when the row is taken down.
 */
import { useState } from "react";
import { Image, Pressable, StyleSheet, View } from "react-native";
import { PracticeCard } from "../../lessons/practice-card";
import { messageCaptionPresentation } from "../../settings/preferences";
import { mediaUrl } from "../../ui/media-url";
import { EnlargedPicture } from "../../ui/pictures/enlarged-picture";
import { PictureCard } from "../../ui/pictures/picture-card";
import { Text } from "../../ui/text";
import { colors } from "../../ui/theme";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { ChatBubble, ChatText } from "../chat-bubble";
import type { ChatMessage, PracticeTask } from "../chat-message";
import { TaskPanel } from "../task-panel";
import { ChatAttachment } from "./chat-attachment";
import { useKeptState } from "./kept-state";
import { TranslateButton, TranslationBlock, useTranslation } from "./message-translation";
import { PendingVoiceMessage } from "./pending-voice-message";
import { TextByKey } from "./text-by-key";
import { TextCorrection } from "./text-correction";
import { longPressMs, type PlaybackStatus, VoiceMessage } from "./voice-message";

export type BubbleProps = {
  /**
   * The object itself matters, not only its content: the shown text and the translation are kept
   * in weak maps under it. Once the row has been taken down, only the same object finds them
   * again.
   */
  item: ChatMessage;
  /** Whether the text of the coach's voice messages shows at first. */
  showText: boolean;
  /** Messages can be heard in this conversation. */
  audioEnabled?: boolean;
  /**
   * English when left out.
   */
  interfaceLanguage?: InterfaceLanguage;
  /**
   * The state of this message's own sound, which the voice message shows as idle, loading or
   * playing.
   */
  playback: PlaybackStatus;
  /** Plays the message, or stops it. */
  onReplay: (message: ChatMessage) => void;
};

/** One message of a coach conversation, with everything that came with it. */
export function Bubble(props: BubbleProps) {
  // Words receives the props as they came, not these values, and so sets the same defaults again.
  // A default changed here has to change there too.
  const { item, interfaceLanguage = "en", audioEnabled = true } = props;
  const { role, content, delivery, attachment, correction, activity, picture, practice } = item;
  // Stands before the check for an empty message, because an ambient task may come without any
  // content. Everything else in such a message stays undrawn.
  if (role === "assistant" && activity?.ambient && !picture && !activity.picture)
    return <AmbientPicture task={activity} />;
  // Without any of these five there is no row. An activity or a correction shows only beside one
  // of them.
  if (!content && !picture && !practice && !delivery && !attachment) return null;
  return (
    <View style={[styles.row, role === "user" && styles.learner]}>
      <Words {...props} />
      {role === "user" && item.unassessed === "assessment_unavailable" && (
        <Text style={styles.note}>{uiText(interfaceLanguage, "Saved", "已保存")}</Text>
      )}
      {activity && activity.kind !== "picture" && <TaskPanel task={activity} />}
      {attachment && <ChatAttachment key={attachment.id} attachment={attachment} />}
      {correction && <TextCorrection correction={correction} />}
      {item.sending && <Text style={styles.note}>Sending · If it fails, tap retry at the bottom right</Text>}
      {picture && (
        <View style={styles.card}>
          <PictureCard picture={picture} />
        </View>
      )}
      {practice && (
        <View style={styles.card}>
          <PracticeCard practice={practice} interfaceLanguage={interfaceLanguage} />
        </View>
      )}
      {item.interrupted && messageCaptionPresentation(item, audioEnabled, false).voiceMessage && (
        <Text style={styles.note}>Interrupted · Tap the voice message to hear the full reply</Text>
      )}
    </View>
  );
}

/** Whether the text of each voice message shows. When the setting for all of them changes, it counts again. */
const textsShown = new WeakMap<object, { wanted: boolean; shown: boolean }>();

/** What was said or written, as sound, as text or as both. */
function Words({ item, audioEnabled = true, interfaceLanguage = "en", playback, onReplay, ...props }: BubbleProps) {
  // A message marked toRead begins with its text shown, even when the setting hides the texts.
  const { role, content, delivery, picture, audio, toRead = false } = item;
  const showText = props.showText || toRead;
  const of = role === "user" ? "learner" : "coach";
  // Remembers the setting along with the choice, so that a change is noticed even if it came while
  // the message wasn't drawn.
  const [text, setText] = useKeptState(textsShown, item, { wanted: showText, shown: showText });
  // Setting state while drawing makes React draw again at once, and it can't loop, since wanted
  // then equals showText. With the setting off, a learner who opens a text has wanted false and
  // shown true; turning the setting on and off again ends at false and false, so the single choice
  // is gone.
  if (text.wanted !== showText) setText({ wanted: showText, shown: showText });
  const { voiceMessage, canCollapse, textVisible } = messageCaptionPresentation(item, audioEnabled, text.shown);
  // Without a toggle, the long press, the key for browsers and the hint for screen readers all
  // fall away together.
  const toggleText = canCollapse ? () => setText({ wanted: showText, shown: !text.shown }) : undefined;
  // Called before the returns below, because React needs the same hooks in the same order at each
  // drawing.
  const translation = useTranslation(item);

  // While a delivery state is set, neither playback nor translation is offered, only the state and
  // the words known so far.
  if (delivery) {
    return (
      <ChatBubble of={of}>
        <PendingVoiceMessage status={delivery} />
        {content.trim() !== "" && <ChatText>{content}</ChatText>}
      </ChatBubble>
    );
  }
  // Used alone or inside the pressable below. The text can be selected only where no long press
  // hides it, since both would answer to the same gesture.
  const written = (
    <ChatBubble of={of}>
      <ChatText selectable={!toggleText}>
        {content}
        {content.trim() !== "" && <TranslateButton translation={translation} />}
      </ChatText>
      <TranslationBlock translation={translation} />
    </ChatBubble>
  );
  // Without sound, the text of a coach's message that has a picture isn't drawn here; the picture
  // card below stands for it. Empty content gives no bubble either.
  if (!voiceMessage) return (role === "assistant" && picture) || !content ? null : written;
  return (
    <>
      <VoiceMessage
        locale={interfaceLanguage}
        durationMs={item.durationMs || audio?.durationMs}
        playback={playback}
        own={role === "user"}
        onPress={() => onReplay(item)}
        onLongPress={toggleText}
        textShown={textVisible}
      />
      {toggleText && <TextByKey shown={textVisible} onPress={toggleText} />}
      {textVisible && (
        // With a screen reader, the learner hides the text at the voice message above it.
        <Pressable accessible={false} tabIndex={-1} delayLongPress={longPressMs} onLongPress={toggleText}>
          {written}
        </Pressable>
      )}
    </>
  );
}

/** Of a task that is simply part of the conversation, only the picture shows. */
function AmbientPicture({ task: { title, imageSrc } }: { task: PracticeTask }) {
  // Must come before the return for a missing address, as hooks may not depend on it.
  const [enlarged, setEnlarged] = useState(false);
  const uri = mediaUrl(imageSrc);
  if (!uri) return null;
  return (
    <View style={styles.row}>
      <Pressable role="button" aria-label="Enlarge picture" onPress={() => setEnlarged(true)} style={styles.thumbnail}>
        <Image source={{ uri }} alt={`${title} picture`} style={styles.thumbnail} />
      </Pressable>
      <EnlargedPicture visible={enlarged} uri={uri} title={title} onClose={() => setEnlarged(false)} />
    </View>
  );
}

/**
 * The learner's row moves its parts to the right, while a card keeps the full width. The thumbnail
 * style serves both the pressable and the image, so the area to press is as large as the picture.
 */
const styles = StyleSheet.create({
  row: { gap: 6, marginVertical: 7 },
  learner: { alignItems: "flex-end" },
  card: { width: "100%" },
  note: { paddingHorizontal: 6, color: colors.muted, fontSize: 12, lineHeight: 17 },
  thumbnail: { width: 112, height: 112, borderRadius: 14, backgroundColor: colors.imageFallback },
});
