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

/** Stands under words of the learner that the backend may not have, with “Retry” and “Discard”. */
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

/** The spoken turns that the backend refused, and what the learner can do about them. */
export type Refusals = {
  turns: readonly Turn[];
  language: InterfaceLanguage;
  onRetry: (turnId: string) => void;
  onDiscard: (turnId: string) => void;
};

type SpokenWordsProps = { turnId: string; words: string; refusals: Refusals };

/** What the learner said in a turn, with “Retry” and “Discard” if the backend refused it. */
export function SpokenWords({ turnId, words, refusals }: SpokenWordsProps) {
  const { turns, language, onRetry, onDiscard } = refusals;
  return (
    <View>
      <ChatBubble of="learner">
        <ChatText>{words}</ChatText>
      </ChatBubble>
      {turns.some(({ id }) => id === turnId) && (
        <View style={styles.under}>
          <UnsentNote language={language} onRetry={() => onRetry(turnId)} onDiscard={() => onDiscard(turnId)} />
        </View>
      )}
    </View>
  );
}

/** Stands below a conversation, for the refused turns that it doesn't show itself. */
export function RefusedTurns({ shown = [], ...refusals }: Refusals & { shown?: readonly Turn[] }) {
  const others = refusals.turns.filter((turn) => !shown.some(({ id }) => id === turn.id));
  return others.map(({ id, user }) => <SpokenWords key={id} turnId={id} words={user} refusals={refusals} />);
}

const styles = StyleSheet.create({
  note: { color: colors.muted, fontSize: 12, lineHeight: 17 },
  choices: { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", gap: 16 },
  under: { alignItems: "flex-end", marginLeft: 56, paddingHorizontal: 6 },
});
