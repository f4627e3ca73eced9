/*
 * Lays out the settings sheet of the free chat from one `chat` view and reports presses through
 * `actions`, so a change shows when a new `chat` arrives. ChatSettings hands its props on to the
 * parts, and ReviewControls and ReconnectNotice decide for themselves whether they have anything
 * to show. CaptionSwitch adds a short delay of its own before it looks busy.
 */
import { Pressable, ScrollView, StyleSheet, View } from "react-native";
import { Button } from "../ui/button";
import { Sheet } from "../ui/sheet";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { colors, mobileUi } from "../ui/theme";
import { SwitchSign } from "../ui/toggle";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { useLasting } from "../ui/use-settled";
import { CaptionFailure } from "./caption-failure";
import { ChatFailure } from "./controls/chat-failure";
import { SpeakingReviewDock } from "./review/speaking-review-dock";
import type { FreeChatActions } from "./session/chat-actions";
import type { FreeChatView } from "./session/chat-view";
import { isCycleTestLearner } from "./session/cycle-test-learner";
import { CycleTools } from "./settings/cycle-tools";
import { ReviewLoop } from "./settings/review-loop";
import { shortestWaitMs } from "./waiting";

export type ChatSettingsProps = { chat: FreeChatView; actions: FreeChatActions; language: InterfaceLanguage };

/** What the learner can decide about the chat: reviews, captions and voice. */
export function ChatSettings(props: ChatSettingsProps) {
  const { chat, actions, language } = props;
  // ReviewLoop is left out when the chat's state has a `child`, CycleTools when isCycleTestLearner
  // refuses the account. Taps are "handled", so a button works at the first tap while the keyboard
  // is up.
  return (
    <Sheet
      visible={chat.settingsVisible}
      title={uiText(language, "Chat settings", "聊天设置")}
      language={language}
      cross="×"
      closeLabel={uiText(language, "Close chat settings", "关闭聊天设置")}
      stays
      onClose={actions.closeSettings}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <ChatFailure chat={chat} language={language} />
        {!chat.state.child && <ReviewLoop {...props} />}
        {isCycleTestLearner(chat.accountId) && <CycleTools {...props} />}
        <ReviewControls {...props} />
        <ReconnectNotice {...props} />
        <CaptionSwitch {...props} />
        <CaptionFailure chat={chat} language={language} />
        <Button
          quiet
          title={uiText(language, "Stop voice", "停止语音")}
          onPress={() => {
            actions.stopChatVoice();
            actions.closeSettings();
          }}
        />
      </ScrollView>
    </Sheet>
  );
}

function ReviewControls({ chat, actions, language }: ChatSettingsProps) {
  const { accountId, state, busy, voiceBusy, voiceEnabled, canReplay } = chat;
  const { speakingReview: review, sessionId, closed } = state;
  // A closed session shows no dock even if its state still holds a review.
  if (!review || closed) return null;
  // The key changes with the account or the session, so React builds a new dock, and nothing it
  // remembers of one session's review passes to another. Voice that is switched off counts as busy
  // input.
  return (
    <SpeakingReviewDock
      key={`${accountId}:${sessionId}`}
      phase={review.status}
      index={review.index}
      total={review.total}
      zh={language === "zh"}
      busy={busy}
      inputBusy={voiceBusy || !voiceEnabled}
      canReplay={canReplay}
      onReplay={actions.replayLastAnswer}
      onSkip={actions.skipExpression}
      onFinish={() => actions.act("review-finish")}
      onStart={actions.startOfferedReview}
    />
  );
}

function ReconnectNotice({ chat, actions, language }: ChatSettingsProps) {
  // Both are needed: the notice says that voice works again, which would be untrue if the status
  // went back to "connecting".
  if (!chat.reconnectedNotice || chat.voice.status !== "ready") return null;
  // Replaying needs canReplay as well, so its button can be off while the one to continue is on.
  return (
    <View style={styles.card}>
      <Text style={typography.small}>
        {uiText(
          language,
          "Voice is connected again. Continue from the last reply, replay its original recording, or start a new conversation below.",
          "语音已重新连接。你可以继续聊、重播上一句原声，或在下方开始新对话。",
        )}
      </Text>
      <Button
        title={uiText(language, "Continue · hold the microphone to speak", "继续交流 · 按住麦克风说话")}
        disabled={chat.voiceBusy}
        onPress={actions.continueTalking}
      />
      <TextButton
        title={uiText(language, "Replay last reply · original recording", "重播上一句 · 原声录音")}
        disabled={chat.voiceBusy || !chat.canReplay}
        onPress={actions.replayLastAnswer}
      />
    </View>
  );
}

function CaptionSwitch({ chat: { captionPreferences, captionToggling }, actions, language }: ChatSettingsProps) {
  // Missing preferences count as off, the same as ones with `enabled` false.
  const on = captionPreferences?.enabled === true;
  // Dims the switch for a change that lasts; a quick one would otherwise make it flicker.
  const slow = useLasting(captionToggling, shortestWaitMs);
  // Locked from the first moment of a change, even before it dims, so a second press can't start
  // another. The slow sign wins over the press: 0.55 while slow, else 0.75 while pressed, else 1.
  return (
    <Pressable
      role="switch"
      aria-label={uiText(language, "Toggle native captions", "切换母语对照")}
      aria-checked={on}
      disabled={captionToggling}
      onPress={actions.toggleCaptions}
      style={({ pressed }) => [styles.switch, { opacity: slow ? 0.55 : pressed ? 0.75 : 1 }]}
    >
      <Text style={typography.body}>
        {uiText(language, `Native captions · ${on ? "On" : "Off"}`, `母语对照 · ${on ? "开" : "关"}`)}
      </Text>
      <SwitchSign on={on} />
    </Pressable>
  );
}

/**
 * The switch has a minimum height and not a fixed one, so it can grow when its text wraps.
 */
const styles = StyleSheet.create({
  content: { gap: 12, padding: mobileUi.pagePadding },
  card: { gap: 10, padding: mobileUi.cardPadding, borderRadius: mobileUi.cardRadius, backgroundColor: colors.tint },
  switch: {
    minHeight: mobileUi.controlMinHeight,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: mobileUi.controlRadius,
    backgroundColor: colors.tint,
  },
});
