/*
 * Renders options as a radio group that wraps onto further lines. The parent owns the selection: a
 * press only reports the option's value through onChoose, and the highlight moves when the parent
 * passes a new chosen value.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { useLargeText } from "./large-text";
import { Text } from "./text";
import { colors } from "./theme";
import { typography } from "./typography";

/**
 * A value is also the React key of its option, so values have to be unique within the list.
 */
type ChoicesProps<Value extends string | number> = {
  label: string;
  /** The name tells assistive technology more than the label does. */
  choices: readonly { value: Value; label: string; name?: string }[];
  /**
   * Undefined, or a value that isn't among the choices, leaves all of them unchecked.
   */
  chosen: Value | undefined;
  disabled?: boolean;
  /** How many of the same width stand on a line, or two with large fonts; as many as fit when left out. */
  perLine?: number;
  /**
   * Also called for a press on the option that is already chosen.
   */
  onChoose: (value: Value) => void;
};

/** One choice out of a few, all in sight. */
export function Choices<Value extends string | number>(props: ChoicesProps<Value>) {
  const { label, choices, chosen, disabled = false, perLine, onChoose } = props;
  const largeText = useLargeText();
  // Each option's basis is its share of the line, rounded down, less 3 points that leave room for
  // the gaps: three columns give 33 - 3 = 30%, two give 50 - 3 = 47%. flexGrow then widens the
  // options to fill the line.
  const columns = perLine && largeText ? 2 : perLine;
  return (
    <View role="radiogroup" aria-label={label} style={styles.choices}>
      {choices.map((choice) => {
        const checked = choice.value === chosen;
        return (
          <Pressable
            key={choice.value}
            role="radio"
            aria-label={choice.name}
            aria-checked={checked}
            disabled={disabled}
            onPress={() => onChoose(choice.value)}
            style={({ pressed }) => [
              styles.choice,
              columns !== undefined && { flexBasis: `${Math.floor(100 / columns) - 3}%` },
              checked && styles.checked,
              { opacity: disabled ? 0.55 : pressed ? 0.75 : 1 },
            ]}
          >
            <Text style={[typography.small, styles.label, checked && styles.checkedLabel]}>{choice.label}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  choice: {
    flexGrow: 1,
    minWidth: 44,
    minHeight: 44,
    paddingHorizontal: 10,
    paddingVertical: 8,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors.tint,
    backgroundColor: colors.tint,
  },
  checked: { borderColor: colors.accent, backgroundColor: colors.button },
  label: { textAlign: "center" },
  checkedLabel: { color: colors.onButton, fontWeight: "600" },
});
