/*
 * Shows a small spinner line near the bottom of the page while a topic's conversation is being
 * opened, but only once that has gone on for a moment.
 */
import { StyleSheet, View } from "react-native";
import { LiveArea } from "../../../ui/live-area";
import { Spinner } from "../../../ui/spinner";
import { Text } from "../../../ui/text";
import { colors, mobileUi } from "../../../ui/theme";
import { typography } from "../../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../../ui/ui-text";
import { useLasting } from "../../../ui/use-settled";

/** What opens sooner needs no word. */
const slowMs = 300;

/** Lies over the page on which the learner chose a topic, until its conversation takes the place. */
export function TopicOnItsWay({ opening, language }: { opening: boolean; language: InterfaceLanguage }) {
  // With 300 ms, an opening that is over after 200 ms shows nothing, and one that takes 900 ms
  // shows the line for about the last 600.
  const slow = useLasting(opening, slowMs);
  return (
    <LiveArea style={styles.layer}>
      {slow && (
        <View style={styles.line}>
          <Spinner size="small" />
          <Text style={typography.small}>{uiText(language, "Opening the conversation…", "正在打开对话…")}</Text>
        </View>
      )}
    </LiveArea>
  );
}

/**
 * The layer takes no presses: they go through to the page beneath, where the learner can still
 * choose something else.
 */
const styles = StyleSheet.create({
  layer: { position: "absolute", bottom: 88, left: 16, right: 16, alignItems: "center", pointerEvents: "none" },
  line: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: 18,
    paddingVertical: 11,
    borderRadius: mobileUi.pillRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.tint,
  },
});
