/*
 * Lays out one setting: a line with the title, an optional button for the note and an optional
 * value, then the control passed as `children`. It keeps no state of its own. Whether the note is
 * open comes from the caller, and a press only calls `onToggle`, so a caller can hold several
 * notes and let just one be open.
 */
import type { ReactNode } from "react";
import { Pressable, StyleSheet, useWindowDimensions, View } from "react-native";
import { FirstMoment } from "../platform/first-moment";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { settingsStyles } from "./settings-styles";

/** Explains a setting on request, under its title or at its end. */
export type SettingNote = { text: string; open: boolean; onToggle: () => void; atEnd?: boolean };

type SettingProps = {
  title: string;
  /** Stands at the other end of the title's line. */
  value?: string;
  language: InterfaceLanguage;
  note?: SettingNote;
  children: ReactNode;
};

export function Setting({ title, value, language, note, children }: SettingProps) {
  // The ring grows with the system's text size: 18 wide at scale 1, 27 at 1.5. Half of it as the
  // radius keeps it a circle.
  const ring = 18 * useWindowDimensions().fontScale;
  // Built once and placed either above or below the control. Without an open note it is
  // `undefined` or `false`, which React draws as nothing.
  const shownNote = note?.open && <Text style={typography.muted}>{note.text}</Text>;
  return (
    <FirstMoment of={note?.open} style={styles.row}>
      <View style={styles.header}>
        <Text style={[typography.body, styles.title]}>{title}</Text>
        {note && (
          <Pressable
            role="button"
            aria-label={uiText(language, `About ${title}`, `关于${title}`)}
            aria-expanded={note.open}
            onPress={note.onToggle}
            style={({ pressed }) => [styles.info, pressed && settingsStyles.pressed]}
          >
            <View style={[styles.ring, { width: ring, height: ring, borderRadius: ring / 2 }]}>
              <Text aria-hidden style={styles.sign}>
                i
              </Text>
            </View>
          </Pressable>
        )}
        {value && <Text style={[typography.heading, styles.value]}>{value}</Text>}
      </View>
      {!note?.atEnd && shownNote}
      {children}
      {note?.atEnd && shownNote}
    </FirstMoment>
  );
}

/**
 * The note's button is 44 high for the finger, but its margins of -8 take 16 off in the layout.
 * That leaves 28, the header's minimum, so a title with a note needs no taller line.
 */
const styles = StyleSheet.create({
  row: { gap: 8 },
  header: { flexDirection: "row", alignItems: "center", minHeight: 28 },
  title: { flexShrink: 1 },
  info: { width: 44, height: 44, marginVertical: -8, alignItems: "center", justifyContent: "center" },
  value: { marginLeft: "auto", paddingLeft: 12 },
  // Drawn, since many fonts have no "ⓘ" and show an empty box.
  ring: { alignItems: "center", justifyContent: "center", borderWidth: 1.5, borderColor: colors.accent },
  sign: { color: colors.accent, fontSize: 11, lineHeight: 15, fontWeight: "700" },
});
