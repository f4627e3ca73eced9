import { Pressable, StyleSheet } from "react-native";
import { useKeptFocus } from "./kept-focus";
import { Spinner } from "./spinner";
import { Text } from "./text";
import { colors, mobileUi } from "./theme";

type ButtonProps = {
  title: string;
  /** Tells assistive technology more than the title does. */
  name?: string;
  onPress: () => void;
  disabled?: boolean;
  /** Tells screen readers that the button's work is under way. */
  busy?: boolean;
  /** A spinner takes the place of the title. */
  spinning?: boolean;
  /** For what stands beside the main action. */
  quiet?: boolean;
  /** For what can't be taken back. */
  danger?: boolean;
  /** As wide as its title, for a place beside or between texts. */
  compact?: boolean;
  /** It appears in place of another button, and takes the focus over if that one had it. */
  follows?: boolean;
};

export function Button(props: ButtonProps) {
  const { title, name, onPress, disabled = false, busy, spinning = false } = props;
  const { quiet = false, danger = false, compact = false, follows } = props;
  const button = useKeptFocus(disabled, follows);
  const ink = quiet ? colors.ink : colors.onButton;
  return (
    <Pressable
      ref={button}
      role="button"
      aria-label={name}
      aria-busy={busy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        compact && styles.compact,
        { backgroundColor: danger ? colors.danger : quiet ? colors.tint : colors.button },
        disabled ? styles.off : pressed && styles.pressed,
      ]}
    >
      {spinning ? (
        <Spinner color={ink} />
      ) : (
        <Text style={[styles.title, compact && styles.compactTitle, { color: ink }]}>{title}</Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: mobileUi.controlMinHeight,
    paddingHorizontal: 20,
    paddingVertical: 13,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: mobileUi.controlRadius,
  },
  /** For a class in browsers: where they have filled in a password, the page's own style shows the button as usual. */
  off: { opacity: 0.45 },
  pressed: { opacity: 0.75 },
  compact: { minHeight: 44, alignSelf: "flex-start", paddingHorizontal: 14, paddingVertical: 10 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: "600", textAlign: "center" },
  compactTitle: { fontSize: 14, lineHeight: 20 },
});
