/*
 * Builds the cards, gaps and faded states of the lesson screens from the theme's sizes and
 * colours.
 */
import { StyleSheet } from "react-native";
import { colors, mobileUi } from "../ui/theme";

/**
 * Spread into both card and highlight, so their padding, corners and gap stay equal.
 */
const surface = { padding: mobileUi.cardPadding, borderRadius: mobileUi.cardRadius, gap: 8 } as const;

/** The surfaces that the catalogue and the lessons share. */
export const lessonStyles = StyleSheet.create({
  card: {
    ...surface,
    backgroundColor: colors.surface,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  highlight: { ...surface, backgroundColor: colors.tint },
  stack: { gap: 12 },
  pressed: { opacity: 0.8 },
  disabled: { opacity: 0.5 },
});
