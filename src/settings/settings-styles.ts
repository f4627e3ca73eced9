import { StyleSheet } from "react-native";
import { cardSurface, colors, mobileUi } from "../ui/theme";

/** What the settings and the account screen share. */
export const settingsStyles = StyleSheet.create({
  card: {
    gap: 12,
    ...cardSurface,
  },
  /** Shows a choice and opens the others. */
  opener: {
    minHeight: mobileUi.controlMinHeight,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 12,
    backgroundColor: colors.tint,
  },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: colors.line },
  pressed: { opacity: 0.75 },
  disabled: { opacity: 0.55 },
});
