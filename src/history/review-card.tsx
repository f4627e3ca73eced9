/*
 * Gives the review pages a shared card and label, so that their spacing and colours are set in one
 * place.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Text } from "../ui/text";
import { cardSurface, colors } from "../ui/theme";

export function ReviewCard({ children }: { children: ReactNode }) {
  return <View style={styles.card}>{children}</View>;
}

/** A small label in capitals over a sentence. */
export function ReviewLabel({ text, accent = false }: { text: string; accent?: boolean }) {
  // The accent style comes last because later styles win: its colour replaces the muted one and
  // the rest stays.
  return <Text style={[styles.label, accent && styles.accent]}>{text}</Text>;
}

const styles = StyleSheet.create({
  card: {
    gap: 6,
    ...cardSurface,
  },
  label: {
    marginTop: 4,
    color: colors.muted,
    fontSize: 12,
    lineHeight: 17,
    fontWeight: "600",
    letterSpacing: 0.7,
    textTransform: "uppercase",
  },
  accent: { color: colors.accent },
});
