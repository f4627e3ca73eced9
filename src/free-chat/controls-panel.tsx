/*
 * Shows the panel of the free chat in which the learner talks or types: status lines, then a field
 * or a voice button, with a switch between the two. keyboardActive chooses between Typing and
 * Talking; Talking in turn shows StartVoiceButton until talkButtonStands allows the hold-to-talk
 * button. Presses go to `actions` and come back as a new `chat`; what is kept here is the timing
 * of the waiting signs.
 */
import { StyleSheet, View } from "react-native";
import { Composer } from "../chat/composer";
import { InputSwitch } from "../chat/input-switch";
import { StartVoiceButton } from "../chat/start-voice-button";
import { putKeyboardAway } from "../platform/keyboard";
import { column } from "../ui/column";
import { TalkButton } from "../ui/talk-button";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { useLasting, useSettled } from "../ui/use-settled";
import { PanelStatus } from "./controls/panel-status";
import type { FreeChatActions } from "./session/chat-actions";
import type { FreeChatView } from "./session/chat-view";
import { shortestWaitMs, talkBusyLabel, talkButtonStands, talkWaitingStage } from "./waiting";

type ControlsPanelProps = { chat: FreeChatView; actions: FreeChatActions; language: InterfaceLanguage };

/** Where the learner talks or types, below the lines that say how the chat stands. */
export function ControlsPanel(props: ControlsPanelProps) {
  const { chat, actions, language } = props;
  const { keyboardActive, voiceEnabled } = chat;
  // Without voice there is nothing to switch to, so the switch is off when voiceEnabled is false.
  return (
    <View style={styles.panel}>
      <PanelStatus {...props} />
      <View style={[styles.row, keyboardActive && styles.typingRow]}>
        <View style={styles.primary}>{keyboardActive ? <Typing {...props} /> : <Talking {...props} />}</View>
        <InputSwitch
          typing={keyboardActive}
          name={
            keyboardActive
              ? uiText(language, "Switch to voice", "切换语音")
              : uiText(language, "Use keyboard", "使用键盘")
          }
          disabled={!voiceEnabled}
          onPress={actions.switchInput}
        />
      </View>
    </View>
  );
}

function Typing({ chat, actions, language }: ControlsPanelProps) {
  const { draft, keyboardMode, busy, voiceBusy, state } = chat;
  // Locks the field and the Send button together, so the draft can't be edited while the chat is
  // busy.
  const ready = !busy && !voiceBusy && !state.closed;
  return (
    <Composer
      label={uiText(language, "Free chat message", "自由对话消息")}
      placeholder={uiText(language, "Your message", "说点什么")}
      draft={draft}
      onDraft={actions.setDraft}
      editable={ready}
      autoFocus={keyboardMode}
      action={{
        title: uiText(language, "Send", "发送"),
        name: uiText(language, "Send message", "发送消息"),
        disabled: !ready || draft.trim() === "",
        async onPress() {
          // The keyboard goes once sendDraft reports success; otherwise it stays, and the learner
          // can go on typing.
          if (await actions.sendDraft()) putKeyboardAway();
        },
      }}
    />
  );
}

/** The button tells of a microphone that is being opened only if that takes longer. */
const slowMicrophoneMs = 300;

function Talking({ chat, actions, language }: ControlsPanelProps) {
  const { voice, busy, replaying, state } = chat;
  const { status, saving, reviewPending } = voice;
  // Both hooks stand above the early return, since React needs the same hooks in the same order at
  // each render.
  const preparing = useLasting(voice.preparing, slowMicrophoneMs);
  const waitingStage = useSettled(talkWaitingStage(chat), shortestWaitMs);
  if (!talkButtonStands(chat)) {
    return (
      <StartVoiceButton
        title={
          replaying
            ? uiText(language, "Replaying…", "正在重播…")
            : uiText(language, "Start voice conversation", "开始语音对话")
        }
        disabled={busy || replaying || state.closed === true}
        onPress={actions.connectVoice}
      />
    );
  }
  // "talking" counts too: otherwise the button would turn to connecting under the finger that
  // holds it. "thinking" and "speaking" do make it wait.
  const talkable = status === "ready" || status === "talking";
  return (
    <TalkButton
      interfaceLanguage={language}
      label={uiText(language, "Hold to talk", "按住说话")}
      recording={status === "talking"}
      preparing={preparing}
      connecting={replaying || busy || saving || reviewPending || !talkable}
      waitingStage={waitingStage}
      busyLabel={talkBusyLabel(chat, language)}
      onPressIn={actions.startTalk}
      onPressOut={actions.stopTalk}
    />
  );
}

/**
 * The main control takes the free width from a basis of 200; when the row is too narrow for both,
 * the wrap puts the switch below it.
 */
const styles = StyleSheet.create({
  panel: { ...column, gap: 10, paddingHorizontal: 16, paddingTop: 10, paddingBottom: 12 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "flex-end", gap: 10 },
  /** The field grows upwards. */
  typingRow: { alignItems: "flex-end" },
  primary: { flexGrow: 1, flexShrink: 1, flexBasis: 200 },
});
