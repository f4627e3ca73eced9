/*
 * Shows the corrected text of a message in a box, cut to six lines until the learner expands it,
 * with numbered notes below.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { FirstMoment } from "../../platform/first-moment";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { cardSurface, colors } from "../../ui/theme";
import { typography } from "../../ui/typography";
import type { MessageCorrection } from "../chat-message";

/** What the learner wrote, as it could be written. */
export function TextCorrection({ correction: { correctedText, notes } }: { correction: MessageCorrection }) {
  // Starts cut short each time the box is mounted, as this state isn't kept with the message. It
  // sets the line limit, the button's title and the state handed to FirstMoment.
  const [expanded, setExpanded] = useState(false);
  // Only the corrected text is cut; the notes show in full either way. Their numbers start at 1,
  // while place starts at 0.
  return (
    <FirstMoment of={expanded} style={styles.box}>
      <Text style={typography.eyebrow}>Suggested edits · Original kept</Text>
      <Text selectable numberOfLines={expanded ? undefined : 6} style={typography.body}>
        {correctedText}
      </Text>
      <TextButton
        title={expanded ? "Hide edited version" : "Show full edited version"}
        expanded={expanded}
        onPress={() => setExpanded(!expanded)}
        style={styles.toggle}
      />
      {notes.map((note, place) => (
        <Text key={place} style={typography.muted}>{`${place + 1}. ${note}`}</Text>
      ))}
    </FirstMoment>
  );
}

const styles = StyleSheet.create({
  box: {
    alignSelf: "stretch",
    gap: 6,
    ...cardSurface,
    borderWidth: 1,
    borderColor: colors.line,
  },
  toggle: { alignSelf: "flex-start" },
});
