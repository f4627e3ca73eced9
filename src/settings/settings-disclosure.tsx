/*
 * Draws a card whose title line is a button that shows or removes the content below. The open
 * state has two possible owners: the parent, if it passes `open`, or else the card itself.
 */
import { type ReactNode, useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { FirstMoment } from "../platform/first-moment";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";
import { settingsStyles } from "./settings-styles";

type SettingsDisclosureProps = {
  title: string;
  children: ReactNode;
  /** Left out, the card opens and closes by itself. */
  open?: boolean;
  /**
   * Gets the state that the press asks for. It replaces the card's own setter, so it belongs
   * together with `open`: given alone, nothing here would unfold the card.
   */
  onOpenChange?: (open: boolean) => void;
};

/** A card that folds its content away; the content exists only while it is open. */
export function SettingsDisclosure({ title, children, open, onOpenChange }: SettingsDisclosureProps) {
  const [ownOpen, setOwnOpen] = useState(false);
  // With `??`, a `false` from the parent counts and keeps the card closed; only a missing `open`
  // falls back to the card's own state.
  const expanded = open ?? ownOpen;
  return (
    <FirstMoment of={expanded} style={settingsStyles.card}>
      <Pressable
        role="button"
        aria-label={title}
        aria-expanded={expanded}
        onPress={() => (onOpenChange ?? setOwnOpen)(!expanded)}
        style={styles.header}
      >
        <Text style={[typography.heading, styles.title]}>{title}</Text>
        <Text aria-hidden style={styles.sign}>
          {expanded ? "−" : "+"}
        </Text>
      </Pressable>
      {expanded && (
        <>
          <View style={settingsStyles.divider} />
          {children}
        </>
      )}
    </FirstMoment>
  );
}

const styles = StyleSheet.create({
  header: { minHeight: 44, marginVertical: -8, flexDirection: "row", alignItems: "center", gap: 12 },
  title: { flex: 1 },
  sign: { color: colors.accent, fontSize: 24, lineHeight: 30 },
});
