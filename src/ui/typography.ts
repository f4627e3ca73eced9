import { StyleSheet } from "react-native";
import { colors } from "./theme";

/** The text styles of the shared pieces. Colours are the theme's ink unless the name says otherwise. */
export const typography = StyleSheet.create({
  title: { fontSize: 24, lineHeight: 31, fontWeight: "700", letterSpacing: -0.3 },
  heading: { fontSize: 17, lineHeight: 24, fontWeight: "600" },
  body: { fontSize: 16, lineHeight: 24 },
  small: { fontSize: 14, lineHeight: 20 },
  muted: { fontSize: 14, lineHeight: 20, color: colors.muted },
  eyebrow: { fontSize: 12, lineHeight: 17, fontWeight: "600", letterSpacing: 0.7, color: colors.accent },
  error: { fontSize: 14, lineHeight: 20, color: colors.error },
  /** For assistive technology alone. Android's leaves out whatever has no opacity. */
  unseen: { position: "absolute", width: 1, height: 1, color: "transparent", overflow: "hidden" },
});
