/*
 * Draws a card that suggests a recap, with one button to accept and one to keep talking. The words
 * come from a plain function that takes the reminder, so they can be had without drawing anything.
 * Whether a reminder is due is decided elsewhere; the card only words the limit that was reached.
 */
import { StyleSheet, View } from "react-native";
import { Button } from "../ui/button";
import { LiveArea } from "../ui/live-area";
import { Text } from "../ui/text";
import { cardSurface, colors } from "../ui/theme";
import { typography } from "../ui/typography";
import type { SummaryReminder } from "./summary-reminder";

type SummaryPromptProps = {
  visible?: boolean;
  reminder: SummaryReminder;
  onSummarize: () => void;
  onContinue: () => void;
};

/** Suggests to end a long conversation with a short recap. */
export function SummaryPrompt({ visible = true, reminder, onSummarize, onContinue }: SummaryPromptProps) {
  if (!visible) return null;
  const { title, body, primary, secondary } = summaryPromptCopy(reminder);
  return (
    <View style={styles.card}>
      <LiveArea role="alert" style={styles.words}>
        <Text style={typography.heading}>{title}</Text>
        <Text style={typography.muted}>{body}</Text>
      </LiveArea>
      <Button title={primary} onPress={onSummarize} />
      <Button quiet title={secondary} onPress={onContinue} />
    </View>
  );
}

/**
 * The reason picks which number is named: 10 turns in 3 minutes with the reason "turns" gives
 * “You've had 10 exchanges in this topic.”
 */
export function summaryPromptCopy({ reason, minutes, turns }: SummaryReminder) {
  // Minutes are rounded down, so a limit below one minute can arrive here as 0; the text then says
  // 1.
  const soFar =
    reason === "minutes"
      ? `You've been chatting for about ${Math.max(1, minutes)} minutes.`
      : `You've had ${turns} exchanges in this topic.`;
  return {
    title: "Switch to a new topic to keep it fresh?",
    body: `${soFar} Take a minute to review the best phrases, then carry them into a new topic. You can also just keep talking.`,
    primary: "1-minute recap · New topic",
    secondary: "Keep chatting",
  };
}

const styles = StyleSheet.create({
  card: {
    gap: 10,
    ...cardSurface,
    borderWidth: 1,
    borderColor: colors.line,
  },
  words: { gap: 4 },
});
