/*
 * Draws a small set of values as a radio group, one pressable for each. The group holds no state:
 * a press hands the value to `onChoose`, and the mark moves only when the owner passes it back as
 * `chosen`. Each value serves as the React key too, so no two choices may share one.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";
import { settingsStyles } from "./settings-styles";

type ChoicesProps<Value extends string | number> = {
  label: string;
  choices: readonly { value: Value; label: string }[];
  chosen: Value | undefined;
  disabled?: boolean;
  /** How many stand on a line; as many as fit when left out. */
  perLine?: number;
  onChoose: (value: Value) => void;
};

/** One choice out of a few, all in sight. */
export function Choices<Value extends string | number>(props: ChoicesProps<Value>) {
  // With `perLine` 2, each choice starts at floor(100 / 2) - 3 = 47% of the width, with 3 at 30%.
  // The points taken off leave room for the gaps, and `flexGrow` fills what remains.
  const { label, choices, chosen, disabled = false, perLine, onChoose } = props;
  return (
    <View role="radiogroup" aria-label={label} style={styles.choices}>
      {choices.map((choice) => {
        // Strict equality: the number 1 doesn't match "1", and an undefined `chosen` leaves all
        // unchecked.
        const checked = choice.value === chosen;
        return (
          <Pressable
            key={choice.value}
            role="radio"
            aria-checked={checked}
            disabled={disabled}
            onPress={() => onChoose(choice.value)}
            style={({ pressed }) => [
              styles.choice,
              perLine !== undefined && { flexBasis: `${Math.floor(100 / perLine) - 3}%` },
              checked && styles.checked,
              pressed && settingsStyles.pressed,
              disabled && settingsStyles.disabled,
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
    paddingHorizontal: 12,
    paddingVertical: 8,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 12,
    backgroundColor: colors.tint,
  },
  checked: { backgroundColor: colors.button },
  label: { textAlign: "center" },
  checkedLabel: { color: colors.onButton, fontWeight: "600" },
});
