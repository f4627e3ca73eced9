import { StyleSheet, View } from "react-native";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { colors } from "../ui/theme";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { ChatBubble, ChatText } from "./chat-bubble";

type UnsentNoteProps = {
  language: InterfaceLanguage;
  /** Nothing can be sent now. */
  disabled?: boolean;
  onRetry: () => void;
  onDiscard: () => void;
};

/** Stands under words of the learner that the backend doesn't have, and leads on. */
export function UnsentNote({ language, disabled, onRetry, onDiscard }: UnsentNoteProps) {
  return (
    <>
      <Text style={styles.note}>
        {uiText(language, "Delivery not confirmed. Retry to check and send.", "尚未确认送达，可重试检查并发送。")}
      </Text>
      <View style={styles.choices}>
        <TextButton
          title={uiText(language, "Discard", "放弃")}
          name={uiText(language, "Discard pending message", "放弃待发送消息")}
          disabled={disabled}
          onPress={onDiscard}
        />
        <TextButton
          title={uiText(language, "Retry", "重试")}
          name={uiText(language, "Retry pending message", "重试待发送消息")}
          disabled={disabled}
          onPress={onRetry}
        />
      </View>
    </>
  );
}

type Turn = { id: string; user: string };

type RefusedTurnsProps = {
  turns: readonly Turn[];
  /** Those that the conversation shows above anyway; their words needn't be said again right below. */
  shown?: readonly Turn[];
  language: InterfaceLanguage;
  onRetry: (turnId: string) => void;
  onDiscard: (turnId: string) => void;
};

/** Spoken turns that the backend refused, below a conversation. */
export function RefusedTurns({ turns, shown = [], language, onRetry, onDiscard }: RefusedTurnsProps) {
  return turns.map(({ id, user }) => (
    <View key={id}>
      {shown.at(-1)?.id !== id && (
        <ChatBubble of="learner">
          <ChatText>{user}</ChatText>
        </ChatBubble>
      )}
      <View style={styles.under}>
        <UnsentNote language={language} onRetry={() => onRetry(id)} onDiscard={() => onDiscard(id)} />
      </View>
    </View>
  ));
}

const styles = StyleSheet.create({
  note: { color: colors.muted, fontSize: 12, lineHeight: 17 },
  choices: { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", gap: 16 },
  under: { alignItems: "flex-end", marginLeft: 56, paddingHorizontal: 6 },
});
