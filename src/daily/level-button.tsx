/*
 * Draws a button with a level and a small arrow, in a tinted or a filled look; it keeps no state,
 * so whoever renders it decides whether the choice is open.
 */
import { StyleSheet } from "react-native";
import { HintedPressable } from "../ui/hinted-pressable";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { dailyStyles } from "./daily-styles";

type LevelButtonProps = {
  level: string;
  /** Names it for assistive technology. */
  name: string;
  hint?: string;
  open: boolean;
  filled?: boolean;
  onPress: () => void;
};

/** Shows the reading level and opens the choice of others. */
export function LevelButton({ level, name, hint, open, filled = false, onPress }: LevelButtonProps) {
  // With the name "Level" and the level "B1", the label is "Level B1". The arrow is hidden from
  // assistive technology, as `aria-expanded` already tells whether the choice is open. In the
  // style list later entries win, so `filled` replaces the tint.
  return (
    <HintedPressable
      role="button"
      aria-label={`${name} ${level}`}
      hint={hint}
      aria-expanded={open}
      onPress={onPress}
      style={({ pressed }) => [styles.button, filled && styles.filled, pressed && dailyStyles.pressed]}
    >
      <Text maxFontSizeMultiplier={1.5} style={[styles.level, filled && styles.onButton]}>
        {level}
      </Text>
      <Text aria-hidden maxFontSizeMultiplier={1.5} style={[styles.arrow, filled && styles.onButton]}>
        ▾
      </Text>
    </HintedPressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minWidth: 56,
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 4,
    paddingHorizontal: 12,
    borderRadius: 14,
    backgroundColor: colors.tint,
  },
  filled: { backgroundColor: colors.button },
  level: { fontSize: 15, lineHeight: 21, fontWeight: "700" },
  arrow: { color: colors.muted, fontSize: 11, lineHeight: 15, fontWeight: "700" },
  onButton: { color: colors.onButton },
});
