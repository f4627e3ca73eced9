/*
 * Lists the practices a conversation can offer and reports the chosen one through `onSelect`. It
 * starts nothing and keeps no state: the caller gets the whole entry and decides what to do with
 * it.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { ChatIcon } from "../ui/chat-icon";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";

/**
 * `screen` isn't read by the guide; it is there for whoever receives the entry. `icon` is the name
 * given to `ChatIcon`.
 */
export type TaskEntry = { key: string; title: string; description: string; icon: string; screen: string };

/**
 * Keys must differ, as they identify the rows.
 */
export const taskEntries: readonly TaskEntry[] = [
  { key: "practice", title: "Practice", description: "Dictation practice", icon: "practice", screen: "practice" },
];

type TaskGuideProps = { disabled?: boolean; onSelect: (entry: TaskEntry) => void };

/** The short practices with which a conversation can begin, or that it can turn to. */
export function TaskGuide({ disabled = false, onSelect }: TaskGuideProps) {
  // Disabled wins over pressed: a disabled row stays at 0.5, a pressed one drops to 0.55, and
  // others are at 1.
  return (
    <View style={styles.guide}>
      <Text style={typography.heading}>Start with a short practice</Text>
      {taskEntries.map((entry) => (
        <Pressable
          key={entry.key}
          role="button"
          disabled={disabled}
          onPress={() => onSelect(entry)}
          style={({ pressed }) => [styles.row, { opacity: disabled ? 0.5 : pressed ? 0.55 : 1 }]}
        >
          <ChatIcon name={entry.icon} size={19} />
          <Text style={[typography.body, styles.words]}>
            <Text style={styles.title}>{entry.title}</Text>
            <Text style={styles.description}>{` · ${entry.description}`}</Text>
          </Text>
        </Pressable>
      ))}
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
