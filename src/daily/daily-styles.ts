import { StyleSheet } from "react-native";
import { column } from "../ui/column";
import { colors, mobileUi } from "../ui/theme";

/** What the pages of Daily share. */
export const dailyStyles = StyleSheet.create({
  fullSheet: { flex: 1, backgroundColor: colors.canvas },
  page: { ...column, gap: 16, padding: mobileUi.pagePadding },
  muted: { color: colors.muted, fontSize: 14, lineHeight: 21 },
  meta: { color: colors.muted, fontSize: 12, lineHeight: 17, fontVariant: ["tabular-nums"] },
  description: { color: colors.muted, fontSize: 15, lineHeight: 22 },
  rowTitle: { fontSize: 16, lineHeight: 21, fontWeight: "600" },
  taskKind: { color: colors.accent, fontSize: 10, lineHeight: 14, fontWeight: "800", letterSpacing: 1 },
  moreInline: { color: colors.accent, fontSize: 14, lineHeight: 20, fontWeight: "700" },
  pressed: { opacity: 0.7 },
});
