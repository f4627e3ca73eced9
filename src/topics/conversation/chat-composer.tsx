/*
 * Joins the state of the session, the draft and the open sheet into the row where the learner
 * writes or talks. Text and attachment live in the draft, which sends them through
 * `session.sendMaterial`, while talking goes straight to the session. Opening the menu, editing a
 * text and switching the input each cancel a take and interrupt the reply first. A few flags
 * worked out at the top decide what can be pressed.
 */
import { useEffect, useState } from "react";
import { Keyboard, Pressable, StyleSheet, View } from "react-native";
import { Composer, type ComposerAction } from "../../chat/composer";
import { InputSwitch } from "../../chat/input-switch";
import { StartVoiceButton } from "../../chat/start-voice-button";
import { pause } from "../../common/pause";
import { useStore } from "../../common/store";
import { putKeyboardAway } from "../../platform/keyboard";
import { ChatIcon } from "../../ui/chat-icon";
import { Spinner } from "../../ui/spinner";
import { TalkButton } from "../../ui/talk-button";
import { Text } from "../../ui/text";
import { colors } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { useLasting } from "../../ui/use-settled";
import type { ConversationSession } from "../conversation-session";
import { AddTextSheet } from "./add-text-sheet";
import { AttachmentMenu } from "./attachment-menu";
import type { MessageDraft } from "./message-draft";
import { StagedAttachment } from "./staged-attachment";

export type ChatComposerProps = {
  session: ConversationSession;
  draft: MessageDraft;
  interfaceLanguage: InterfaceLanguage;
  /** The practice under way. */
  taskTitle: string | undefined;
  /** The conversation is being ended. */
  ending: boolean;
  /** The learner has said something. */
  onSaid: () => void;
  /** Opens the choice of practices. */
  onTasks: () => void;
};

/** A sheet can't open while the menu over it still closes. */
const menuClosesMs = 350;
/** The button tells of a microphone that is being opened only if that takes longer. */
const slowMicrophoneMs = 300;

/** Where the learner talks or writes to the coach, and shares photos and texts. */
export function ChatComposer(props: ChatComposerProps) {
  const { session, draft, interfaceLanguage: language, taskTitle, ending, onSaid, onTasks } = props;
  const { text, attachment, addingPhoto, sending, ...input } = useStore(draft.state);
  // One value for both sheets, so they are never asked to show together; choosing a text in the
  // menu replaces "menu" with "text".
  const [layer, setLayer] = useState<"menu" | "text">();
  const close = () => setLayer(undefined);

  const { sessionId, status, canFinish, recording, preparing, voiceInputEnabled } = session;
  // What was kept belongs to one conversation, so this waits for an id and runs again when the id
  // changes.
  useEffect(() => {
    if (sessionId) void draft.restore(sessionId);
  }, [draft, sessionId]);
  const ready = status !== "idle" && status !== "error";
  // Ending counts as connecting, so nobody can reconnect a conversation that is just being closed.
  const connecting = status === "connecting" || ending;
  // The talk button gets `waits` rather than `locked`: it is held down while recording and
  // preparing, and must still notice its release. Everything around it is blocked during those as
  // well.
  const waits = connecting || !canFinish || addingPhoto || sending;
  const locked = waits || recording || preparing;
  // Spaces alone don't count, but an attachment does without any text. Once something is there,
  // the input switch goes away and the action appears in the field.
  const filled = text.trim() !== "" || attachment !== undefined;
  // Without voice input, writing is the only way. The draft's own flag stays as it is, so the
  // learner's choice applies again when voice input returns.
  const typing = input.typing || !voiceInputEnabled;

  /** Silences the coach. Who writes gets the rest to read; for anybody else, a voice message stays one. */
  const silence = (writes: boolean) => {
    session.cancelTalk();
    session.interruptReply(writes);
  };
  const send = async () => {
    // Comes before the outcome is known, so the caller also hears of messages that then fail.
    onSaid();
    // The keyboard stays when the message wasn't taken, so the learner can go on editing. The id
    // tells the draft to which conversation an unsent message belongs.
    if (await draft.send(session.sendMaterial, sessionId)) putKeyboardAway();
  };
  const reconnect = () => void session.start();
  // "connecting" counts as `ready`, so it shows a disabled "↑"; "error" gives an enabled "↻",
  // which starts the session without touching the draft.
  const action: ComposerAction = ready
    ? {
        title: "↑",
        name: uiText(language, "Send message", "发送消息"),
        disabled: locked,
        busy: sending,
        onPress: send,
      }
    : {
        title: "↻",
        name: uiText(language, "Reconnect voice session", "重新连接语音"),
        disabled: connecting,
        busy: connecting,
        onPress: reconnect,
      };
  return (
    <View style={styles.composer}>
      {addingPhoto && (
        <View style={styles.photo}>
          <Spinner size="small" />
          <Text aria-live="polite" style={typography.muted}>
            Preparing photo…
          </Text>
        </View>
      )}
      {attachment && (
        <StagedAttachment
          attachment={attachment}
          language={language}
          disabled={locked}
          onEdit={() => {
            // Editing a shared text counts as writing, so the rest of the reply is shown to read.
            silence(true);
            setLayer("text");
          }}
          onRemove={() => draft.attach()}
        />
      )}
      <View style={[styles.row, typing && styles.typingRow]}>
        <Pressable
          role="button"
          aria-label={uiText(language, "Add a photo or text", "添加图片或文字")}
          disabled={locked}
          onPress={() => {
            Keyboard.dismiss();
            silence(false);
            setLayer("menu");
          }}
          style={({ pressed }) => [styles.plus, { opacity: locked ? 0.4 : pressed ? 0.7 : 1 }]}
        >
          <ChatIcon name="plus" size={24} />
        </Pressable>
        <View style={styles.primary}>
          {typing ? (
            <Composer
              label="Chat message"
              placeholder={attachment ? "How do you want to practice? Or just send it" : "Say something…"}
              draft={text}
              onDraft={draft.write}
              editable={!sending}
              maxLength={4000}
              onBegin={() => silence(true)}
              action={filled ? action : undefined}
            />
          ) : (
            <Talking {...props} ready={ready} connecting={connecting} waits={waits} onReconnect={reconnect} />
          )}
        </View>
        {voiceInputEnabled && !filled && (
          <InputSwitch
            typing={typing}
            name={
              typing
                ? uiText(language, "Switch to hold to talk", "切换为按住说话")
                : uiText(language, "Switch to typing", "切换为文字输入")
            }
            sign="Aa"
            disabled={locked}
            onPress={() => {
              // `typing` still has its old value here: going from talking to writing passes `true`
              // and shows the rest of the reply, the way back passes `false`.
              silence(!typing);
              draft.type(!typing);
            }}
          />
        )}
      </View>
      <AttachmentMenu
        visible={layer === "menu"}
        language={language}
        taskTitle={taskTitle}
        onClose={close}
        onPhoto={(from) => {
          // The menu needn't stay for the photo; `addingPhoto` locks the row until it is ready.
          close();
          void draft.addPhoto(from, language);
        }}
        onText={() => setLayer("text")}
        onTasks={async () => {
          close();
          await pause(menuClosesMs);
          onTasks();
        }}
        onLeaveTask={() => {
          close();
          void session.requestPractice("conversation:continue");
        }}
      />
      <AddTextSheet
        visible={layer === "text"}
        text={attachment?.kind === "text" ? attachment : undefined}
        language={language}
        onAdd={(shared) => {
          // The draft holds a single attachment, so this replaces an edited text.
          draft.attach(shared);
          close();
        }}
        onClose={close}
      />
    </View>
  );
}

/**
 * `connecting` decides whether reconnecting can be offered, `waits` whether talking has to wait.
 * An unfinished turn in an open session sets only the second.
 */
type TalkingProps = ChatComposerProps & {
  ready: boolean;
  connecting: boolean;
  waits: boolean;
  onReconnect: () => void;
};

/**
 * The order of the cases matters: a turn that waits for its retry comes before a lost connection,
 * so no second button competes with that retry. The talk button is left for an open session, or
 * one that is connecting or ending.
 */
function Talking(props: TalkingProps) {
  const { session, interfaceLanguage: language, ending, ready, connecting, waits, onReconnect, onSaid } = props;
  const { recording, audioLevel, waitingForRetry } = session;
  // Delays only the look of the button; the composer's `locked` goes by `session.preparing` at
  // once.
  const preparing = useLasting(session.preparing, slowMicrophoneMs);
  if (waitingForRetry) return <Text style={[typography.muted, styles.waiting]}>Message waiting · Tap Retry above</Text>;
  if (!ready && !connecting) return <StartVoiceButton title="Reconnect" onPress={onReconnect} />;
  return (
    <TalkButton
      interfaceLanguage={language}
      label={uiText(language, "Hold to talk", "按住说话")}
      recording={recording}
      audioLevel={audioLevel}
      preparing={preparing}
      connecting={waits}
      onPressIn={() => {
        // No take may begin while the conversation ends, whatever the button itself allows.
        if (!ending) session.pressToTalk();
      }}
      onPressOut={(cancelled) => {
        // A cancelled press must not count as something said, so it leaves before `onSaid` and
        // `releaseToTalk`.
        if (cancelled) return session.cancelTalk();
        onSaid();
        session.releaseToTalk();
      }}
    />
  );
}

/**
 * `primary` asks for 180 beside the 48 of `plus`. In a row 320 wide, that and two gaps of 8 leave
 * 76 for the input switch; a wider one wraps below, to the right.
 */
const styles = StyleSheet.create({
  composer: { gap: 10 },
  photo: { flexDirection: "row", alignItems: "center", gap: 10, paddingHorizontal: 6 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "flex-end", gap: 8 },
  /** The field grows upwards. */
  typingRow: { alignItems: "flex-end" },
  plus: {
    width: 48,
    height: 64,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 20,
    backgroundColor: colors.surface,
  },
  primary: { flexGrow: 1, flexShrink: 1, flexBasis: 180 },
  waiting: { paddingVertical: 26, textAlign: "center" },
});
