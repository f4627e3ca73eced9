/*
 * Draws the better wording as one selectable text, cut into segments that each know whether they
 * changed. Whether changes are marked is decided once for the whole sentence, so a heavily
 * rewritten one isn't underlined almost throughout unless the caller insists.
 */
import { type StyleProp, StyleSheet, type TextStyle } from "react-native";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { reviewDiffSegments, shouldHighlightReviewDiff } from "./review-difference";

type DifferenceTextProps = {
  said: string;
  better: string;
  style?: StyleProp<TextStyle>;
  /** Also where nearly every word has changed. */
  always?: boolean;
};

/** A better version of what the learner said, with the words that differ. */
export function DifferenceText({ said, better, style, always = false }: DifferenceTextProps) {
  const segments = reviewDiffSegments(said, better);
  // With always set the threshold isn't consulted; otherwise either every changed segment is
  // marked or none is.
  const highlight = always || shouldHighlightReviewDiff(segments);
  return (
    <Text selectable style={style}>
      {segments.map(({ text, changed }, position) => (
        <Text key={position} style={highlight && changed && styles.changed}>
          {text}
        </Text>
      ))}
    </Text>
  );
}

const styles = StyleSheet.create({
  changed: {
    color: colors.accent,
    backgroundColor: colors.tint,
    fontWeight: "800",
    textDecorationLine: "underline",
  },
});
