import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { HintedPressable } from "./hinted-pressable";
import { HitArea } from "./hit-area";
import { useKeptFocus } from "./kept-focus";
import { Text } from "./text";
import { colors } from "./theme";

type TextButtonProps = {
  title: string;
  /** Tells assistive technology more than the title does. */
  name?: string;
  /** What a press does, for a screen reader. */
  hint?: string;
  onPress: () => void;
  disabled?: boolean;
  /** It appears in place of another button, and takes the focus over if that one had it. */
  follows?: boolean;
  role?: "button" | "link";
  /** For a button that shows and hides something: whether that shows now. */
  expanded?: boolean;
  /** Marks what is switched on. */
  selected?: boolean;
  /** How far the title follows the system's font size, where there is no room for more. */
  largestText?: number;
  style?: StyleProp<ViewStyle>;
};

/** An action without a surface of its own, in the accent colour. */
export function TextButton(props: TextButtonProps) {
  const {
    title,
    name,
    hint,
    onPress,
    disabled = false,
    follows,
    role = "button",
    expanded,
    selected,
    largestText,
    style,
  } = props;
  const button = useKeptFocus(disabled, follows);
  return (
    <HintedPressable
      ref={button}
      role={role}
      aria-label={name}
      hint={hint}
      selected={selected}
      aria-expanded={expanded}
      disabled={disabled}
      onPress={onPress}
      hitSlop={sides}
      style={({ pressed }) => [styles.button, { opacity: disabled ? 0.45 : pressed ? 0.7 : 1 }, style]}
    >
      <Text maxFontSizeMultiplier={largestText} style={styles.title}>
        {title}
      </Text>
      <HitArea {...sides} />
    </HintedPressable>
  );
}

/** Makes the shortest titles easy to hit; a wider button would move them away from the text above. */
const sides = { left: 10, right: 10 };

const styles = StyleSheet.create({
  button: { minWidth: 24, minHeight: 44, paddingVertical: 10, alignItems: "center", justifyContent: "center" },
  title: { color: colors.accent, fontSize: 15, lineHeight: 21, fontWeight: "600", textAlign: "center" },
});
