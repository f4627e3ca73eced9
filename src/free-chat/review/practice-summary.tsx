import { useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { ChatIcon } from "../../ui/chat-icon";
import { Text } from "../../ui/text";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { uiText } from "../../ui/ui-text";
import { ReviewOutcomeCard, type ReviewOutcomeProps } from "./review-outcome-card";

/** What the learner practised in a review, folded away while the chat goes on. */
export function FreeChatPracticeSummary(outcome: ReviewOutcomeProps) {
  const { review, closed, zh } = outcome;
  const [expanded, setExpanded] = useState(closed);
  const locale = zh ? "zh" : "en";
  const tries = review.attempts === 1 ? "try" : "tries";
  const detail =
    review.attempts > 0
      ? uiText(locale, `${review.attempts} spoken ${tries}`, `${review.attempts} 次开口`)
      : uiText(locale, "View summary", "查看小结");
  return (
    <View style={styles.summary}>
      <Pressable
        role="button"
        aria-label="Practice summary"
        aria-expanded={expanded}
        onPress={() => setExpanded(!expanded)}
        style={({ pressed }) => [styles.header, pressed && styles.pressed]}
      >
        <ChatIcon name="practice" size={18} />
        <Text style={[typography.small, styles.title]}>{uiText(locale, "Your practice", "本轮练习")}</Text>
        <Text style={[typography.muted, styles.detail]}>{detail}</Text>
        <Text aria-hidden style={typography.muted}>
          {expanded ? "⌃" : "⌄"}
        </Text>
      </Pressable>
      {expanded && <ReviewOutcomeCard {...outcome} />}
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { borderRadius: mobileUi.cardRadius, backgroundColor: colors.surface, overflow: "hidden" },
  header: {
    minHeight: mobileUi.controlMinHeight,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: mobileUi.cardPadding,
    paddingVertical: 10,
  },
  pressed: { backgroundColor: colors.tint },
  title: { fontWeight: "600" },
  detail: { flex: 1, textAlign: "right" },
});
