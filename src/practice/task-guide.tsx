import { Pressable, StyleSheet, View } from "react-native";
import { ChatIcon } from "../ui/chat-icon";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";

type TaskGuideProps = {
  disabled?: boolean;
  /** Leads to the practices. */
  onSelect: () => void;
};

/** The short practices with which a conversation can begin, or that it can turn to. */
export function TaskGuide({ disabled = false, onSelect }: TaskGuideProps) {
  return (
    <View style={styles.guide}>
      <Text style={typography.heading}>Start with a short practice</Text>
      <Pressable
        role="button"
        disabled={disabled}
        onPress={onSelect}
        style={({ pressed }) => [styles.row, { opacity: disabled ? 0.5 : pressed ? 0.55 : 1 }]}
      >
        <ChatIcon name="practice" size={19} />
        <Text style={[typography.body, styles.words]}>
          <Text style={styles.title}>Practice</Text>
          <Text style={styles.description}> · Dictation practice</Text>
        </Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  guide: { gap: 10 },
  row: {
    minHeight: 52,
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.tint,
  },
  words: { flex: 1 },
  title: { fontWeight: "600" },
  description: { color: colors.muted },
});
