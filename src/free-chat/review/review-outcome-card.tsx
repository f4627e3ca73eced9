/*
 * Shows the counts of a review as tiles, one for each kind of result that occurred, under a
 * heading with the number of practice turns. While the conversation is open, a footer invites the
 * learner to chat on and may offer another review. The card has no state of its own; everything
 * follows from the props and the system's font scale.
 */
import { StyleSheet, useWindowDimensions, View } from "react-native";
import type { FreeChatReviewOutcome } from "../../learning/review/practice-attempts";
import { Button } from "../../ui/button";
import { Text } from "../../ui/text";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { uiText } from "../../ui/ui-text";

export type ReviewOutcomeProps = {
  review: FreeChatReviewOutcome;
  /** The conversation is over. */
  closed: boolean;
  zh: boolean;
  /** Starts another review; left out when there is nothing to practise. */
  onReview?: () => void;
  /**
   * Has an effect only while the "Review again" button exists, which needs `onReview` and a
   * conversation that isn't closed.
   */
  reviewDisabled: boolean;
};

/**
 * Each row holds the field of the review that has the count, then its English and Chinese label.
 * The tiles appear in this order. `as const` keeps the keys as literal types, so that
 * `review[key]` is checked against the outcome type.
 */
const results = [
  ["independent", "Used independently", "独立说出"],
  ["supported", "Used with help", "提示下说出"],
  ["needsPractice", "Keep practicing", "还可再练"],
  ["skipped", "Skipped", "已跳过"],
  ["unassessed", "Saved for review", "已保存，稍后可回顾"],
  ["notPracticed", "Not practiced", "尚未练习"],
] as const;

export function ReviewOutcomeCard({ review, closed, zh, onReview, reviewDisabled }: ReviewOutcomeProps) {
  // Tiles grow with the learner's text size: at a font scale of 1.5 the basis is 130 * 1.5 = 195,
  // so fewer fit in a row and the labels keep their room.
  const { fontScale } = useWindowDimensions();
  const locale = zh ? "zh" : "en";
  // Kinds with a count of 0 get no tile. With `independent` at 1 and the rest at 0 there is a
  // single tile; with all at 0 the card says that nothing is recorded, whatever `attempts` holds.
  const shown = results.filter(([key]) => review[key] > 0);
  // Only 1 takes the singular, so 0 reads "0 practice turns".
  const turns = review.attempts === 1 ? "turn" : "turns";
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <Text style={typography.heading}>
          {closed ? uiText(locale, "Review summary", "复盘小结") : uiText(locale, "Back to chat", "已回到聊天")}
        </Text>
        <Text style={typography.muted}>
          {uiText(locale, `${review.attempts} practice ${turns}`, `${review.attempts} 次练习`)}
        </Text>
      </View>
      {shown.length === 0 ? (
        <Text style={typography.muted}>{uiText(locale, "No practice recorded yet.", "本轮还没有练习记录。")}</Text>
      ) : (
        <View style={styles.results}>
          {shown.map(([key, english, chinese]) => {
            // The tile is announced as one image, such as "1 Used independently", instead of a
            // bare number followed by a separate label.
            const label = uiText(locale, english, chinese);
            return (
              <View
                key={key}
                role="img"
                aria-label={uiText(locale, `${review[key]} ${label}`, `${review[key]} 次，${label}`)}
                style={[styles.result, { flexBasis: 130 * fontScale }]}
              >
                <Text style={styles.count}>{review[key]}</Text>
                <Text style={typography.muted}>{label}</Text>
              </View>
            );
          })}
        </View>
      )}
      {!closed && (
        <View style={styles.footer}>
          <Text style={[typography.muted, styles.invitation]}>
            {uiText(locale, "Keep chatting whenever you like.", "想聊什么，可以接着说。")}
          </Text>
          {onReview && (
            <Button
              quiet
              compact
              title={uiText(locale, "Review again", "再练一次")}
              disabled={reviewDisabled}
              onPress={onReview}
            />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 14, padding: mobileUi.cardPadding, borderTopWidth: 1, borderTopColor: colors.line },
  header: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", alignItems: "baseline", gap: 4 },
  results: { flexDirection: "row", flexWrap: "wrap", gap: 10 },
  result: {
    flexGrow: 1,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: 12,
    backgroundColor: colors.tint,
  },
  count: { fontSize: 24, lineHeight: 30, fontWeight: "700", fontVariant: ["tabular-nums"] },
  footer: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 10 },
  invitation: { flexGrow: 1, flexBasis: 150 },
});
