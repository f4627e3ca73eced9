import { StyleSheet } from "react-native";
import { colors, mobileUi } from "../ui/theme";

/** What the settings and the account screen share. */
export const settingsStyles = StyleSheet.create({
  card: {
    gap: 12,
    padding: mobileUi.cardPadding,
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.surface,
  },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: colors.line },
  pressed: { opacity: 0.75 },
  disabled: { opacity: 0.55 },
});
