import type { ReactNode } from "react";
import { Platform, StyleSheet, type TextStyle, View } from "react-native";
import { keepInEnglish } from "../platform/page-language";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";

/** The coach's words stand towards the left, the learner's towards the right. */
export function ChatBubble({ of, children }: { of: "coach" | "learner"; children: ReactNode }) {
  return (
    <View ref={keepInEnglish} style={[styles.bubble, styles[of]]}>
      <Text style={typography.unseen}>{speakers[of]}</Text>
      {children}
    </View>
  );
}

/** Whoever can't see the sides hears who speaks. */
const speakers = { coach: "Coach:", learner: "You:" };

/** A browser would let a word that is longer than its line stick out of the bubble. */
export const insideBubble = Platform.OS === "web" && ({ overflowWrap: "anywhere" } as unknown as TextStyle);

type ChatTextProps = {
  children: ReactNode;
  label?: string;
  /** False where a long press means something else. */
  selectable?: boolean;
};

/** Words of the chat; the learner can mark and copy them. */
export function ChatText({ children, label, selectable = true }: ChatTextProps) {
  return (
    <Text selectable={selectable} aria-label={label} style={[typography.body, insideBubble]}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  bubble: { paddingHorizontal: 16, paddingVertical: 11, borderRadius: 20 },
  coach: { alignSelf: "flex-start", marginRight: 32, borderTopLeftRadius: 6, backgroundColor: colors.surface },
  learner: { alignSelf: "flex-end", marginLeft: 56, borderBottomRightRadius: 6, backgroundColor: colors.userBubble },
});
