/*
 * Shows the messages of the controls panel, from most to least pressing: failures, settings that
 * didn't load, review preparation, short notes and a save in progress. The component keeps no
 * state of its own apart from the waits it hands to `useLasting`. It reads the chat view and
 * passes presses on to the actions. When nothing applies, only `ChatFailure` is left to decide
 * whether something shows.
 */
import { StyleSheet, View } from "react-native";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { useLasting } from "../../ui/use-settled";
import { ReviewPreparationStatus } from "../review/review-preparation-status";
import type { FreeChatActions } from "../session/chat-actions";
import type { FreeChatView } from "../session/chat-view";
import { preparesReview, reviewProgress, shortestWaitMs } from "../waiting";
import { ChatFailure } from "./chat-failure";

type PanelStatusProps = { chat: FreeChatView; actions: FreeChatActions; language: InterfaceLanguage };

/** Saving takes a blink after every turn; only a wait that is worth a word gets one. */
const savingMs = 1000;

/** What went wrong, and what is being prepared or saved. */
export function PanelStatus({ chat, actions, language }: PanelStatusProps) {
  const { state, voice, busy, preparationPaused } = chat;
  // Review preparation has its own shorter-wait limit from the waiting module, not the one second
  // used for saving and syncing.
  const preparing = useLasting(preparesReview(chat), shortestWaitMs);
  const syncing = useLasting(voice.reviewPending, savingMs);
  const saving = useLasting(voice.saving, savingMs);
  // Each entry is its text or a falsy value, and the filter keeps the strings in this order. With
  // only `syncing` true, the result is the one line about speaking practice. The text is also the
  // React key below, so two entries must never give the same words.
  const notes = [
    chat.tapToHear && uiText(language, "Tap anywhere to hear your coach.", "轻点任意位置，就能听到教练说话。"),
    preparationPaused &&
      !state.closed &&
      uiText(
        language,
        "Preparation paused. Your message and completed progress are saved; continue when you like.",
        "已暂停准备。聊天和已完成的进度都已保存，想继续时点击消息下的「继续准备回顾」。",
      ),
    syncing && uiText(language, "Syncing speaking practice…", "正在同步口语练习进度…"),
    state.cardReviewUnavailable &&
      !state.closed &&
      uiText(
        language,
        "This card has no usable learner sentences yet. Say a sentence and we can practice together.",
        "这次卡片还没有可用的口语记录。你可以先说一句，我们再一起练。",
      ),
  ].filter((note) => typeof note === "string");
  // A save that lasts gets a row with a button, unlike syncing, which is a plain note. The button
  // is disabled while the chat is busy.
  return (
    <>
      <ChatFailure chat={chat} language={language} />
      {chat.settingsFailed && (
        <View style={styles.row}>
          <Text role="alert" style={[typography.error, styles.reason]}>
            {uiText(
              language,
              "Voice needs your settings, and they couldn't be loaded. You can type meanwhile.",
              "语音需要你的设置，但设置没有加载成功。你可以先打字。",
            )}
          </Text>
          <TextButton
            title={uiText(language, "Retry", "重试")}
            name={uiText(language, "Retry loading your settings", "重试加载设置")}
            onPress={actions.retrySettings}
          />
        </View>
      )}
      {preparing && (
        <ReviewPreparationStatus
          progress={reviewProgress(chat)}
          zh={language === "zh"}
          onPause={actions.pausePreparation}
        />
      )}
      {notes.map((note) => (
        <Text key={note} style={typography.muted}>
          {note}
        </Text>
      ))}
      {saving && (
        <View style={styles.row}>
          <Text style={typography.muted}>{uiText(language, "Saving conversation…", "正在保存对话…")}</Text>
          <TextButton
            title={uiText(language, "Retry saving", "重试保存")}
            disabled={busy}
            onPress={actions.retrySaving}
          />
        </View>
      )}
    </>
  );
}

/**
 * Without `flexShrink` a long reason would keep its full width, as React Native doesn't shrink by
 * default, and run out of the row instead of breaking into lines.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "space-between", gap: 8 },
  reason: { flexShrink: 1 },
});
