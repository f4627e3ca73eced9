/*
 * Puts the result of a review behind a fold header. The component holds just the open state and
 * hands its props on unchanged to the outcome card, which is mounted only while the fold is open.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { FirstMoment } from "../../platform/first-moment";
import { ChatIcon } from "../../ui/chat-icon";
import { colors, mobileUi } from "../../ui/theme";
import { uiText } from "../../ui/ui-text";
import { FoldHeader } from "./fold-header";
import { ReviewOutcomeCard, type ReviewOutcomeProps } from "./review-outcome-card";

/** What the learner practised in a review, folded away while the chat goes on. */
export function FreeChatPracticeSummary(outcome: ReviewOutcomeProps) {
  const { review, closed, zh } = outcome;
  const { attempts } = review;
  // `closed` gives the first value only: a summary in a finished conversation starts open. If
  // `closed` changes while this stays mounted, the fold keeps its state.
  const [expanded, setExpanded] = useState(closed);
  const locale = zh ? "zh" : "en";
  // 1 gives "1 spoken try", 2 gives "2 spoken tries". At 0 the header reads "View summary"
  // instead.
  const tries = uiText(locale, `${attempts} spoken ${attempts === 1 ? "try" : "tries"}`, `${attempts} 次开口`);
  return (
    <FirstMoment of={expanded} style={styles.summary}>
      <FoldHeader
        icon={<ChatIcon name="practice" size={18} />}
        title={uiText(locale, "Your practice", "本轮练习")}
        detail={attempts > 0 ? tries : uiText(locale, "View summary", "查看小结")}
        label="Practice summary"
        open={expanded}
        onToggle={() => setExpanded(!expanded)}
      />
      {expanded && <ReviewOutcomeCard {...outcome} />}
    </FirstMoment>
  );
}

const styles = StyleSheet.create({
  summary: { borderRadius: mobileUi.cardRadius, backgroundColor: colors.surface, overflow: "hidden" },
});
