/*
 * Shows the title of an open topic with two ways on, resuming it or going back to the free
 * conversation, and a line for a failure. One flag disables both buttons together, and the
 * callbacks do the rest: the card keeps no state.
 */
import { StyleSheet, View } from "react-native";
import { Button } from "../../ui/button";
import { FailureLine } from "../../ui/failure-line";
import { Text } from "../../ui/text";
import { cardSurface, colors } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";

type OpenTopicCardProps = {
  title: string;
  language: InterfaceLanguage;
  disabled: boolean;
  /** Why the button that was pressed last led nowhere. */
  failure: string;
  onResume: () => void;
  onReturn: () => void;
};

/** A topic conversation that the learner left open: the chat waits for it. */
export function OpenTopicCard({ title, language, disabled, failure, onResume, onReturn }: OpenTopicCardProps) {
  return (
    <View style={styles.card}>
      <Text style={typography.heading}>{title}</Text>
      <Button title={uiText(language, "Resume topic", "继续话题")} disabled={disabled} onPress={onResume} />
      <Button
        quiet
        title={uiText(language, "Back to free conversation", "回到自由对话")}
        disabled={disabled}
        onPress={onReturn}
      />
      <FailureLine text={failure} />
    </View>
  );
}

/**
 * The order counts: the border stands after the shared surface and wins over any border in it,
 * while the gap stands before it and would yield.
 */
const styles = StyleSheet.create({
  card: {
    gap: 12,
    ...cardSurface,
    borderWidth: 1,
    borderColor: colors.line,
  },
});
