/*
 * Draws a pressable row with an optional icon, a title, a right-aligned detail and a chevron that
 * points up while open and down while folded. It keeps no state: the parent passes `open`, changes
 * it in `onToggle`, and itself renders or drops what stands below.
 */
import type { ReactNode } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import Svg, { Path } from "react-native-svg";
import { Text } from "../../ui/text";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";

type FoldHeaderProps = {
  icon?: ReactNode;
  title: string;
  detail: string;
  /** What a press does or shows, for who can't see it. */
  label: string;
  open: boolean;
  onToggle: () => void;
};

/** Folds what stands below it away, and out again. */
export function FoldHeader({ icon, title, detail, label, open, onToggle }: FoldHeaderProps) {
  // The accessible name joins three texts, as in "Your practice 1 spoken try · Practice summary",
  // and the tests find the row by parts of it. The chevron is hidden there because `aria-expanded`
  // already tells the state.
  return (
    <Pressable
      role="button"
      aria-label={`${title} ${detail} · ${label}`}
      aria-expanded={open}
      onPress={onToggle}
      style={({ pressed }) => [styles.header, pressed && styles.pressed]}
    >
      {icon}
      <Text style={[typography.small, styles.title]}>{`${title} `}</Text>
      <Text style={[typography.muted, styles.detail]}>{detail}</Text>
      <View aria-hidden>
        <Svg width={18} height={18} viewBox="0 0 24 24" fill="none">
          <Path
            d={open ? "M6 15l6-6 6 6" : "M6 9l6 6 6-6"}
            stroke={colors.muted}
            strokeWidth={2}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: mobileUi.controlMinHeight,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: mobileUi.cardPadding,
    paddingVertical: 10,
  },
  pressed: { opacity: 0.75 },
  title: { fontWeight: "600" },
  detail: { flex: 1, textAlign: "right", fontVariant: ["tabular-nums"] },
});
