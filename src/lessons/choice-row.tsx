/*
 * Draws a labelled group of radio pills in which the caller owns the choice. A press only reports
 * its value through onChoose; the mark moves when the caller passes a new chosen value.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";

/**
 * Each value must occur once in the choices, since it also serves as the React key.
 */
type ChoiceRowProps<Value extends string> = {
  label: string;
  choices: readonly { value: Value; label: string }[];
  chosen: Value;
  onChoose: (value: Value) => void;
};

/** One choice out of a few, on as many lines as they need. */
export function ChoiceRow<Value extends string>({ label, choices, chosen, onChoose }: ChoiceRowProps<Value>) {
  return (
    <View role="radiogroup" aria-label={label} style={styles.row}>
      {choices.map((choice) => {
        // A chosen value that isn't among the choices leaves all of them unchecked. Pressing the
        // checked one still calls onChoose.
        const checked = choice.value === chosen;
        return (
          <Pressable
            key={choice.value}
            role="radio"
            aria-checked={checked}
            onPress={() => onChoose(choice.value)}
            style={({ pressed }) => [styles.choice, checked && styles.checked, pressed && styles.pressed]}
          >
            <Text style={[typography.small, { color: checked ? colors.onButton : colors.ink }]}>{choice.label}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * Later styles win in the pill's list, so the checked colour replaces the tint.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  choice: {
    minHeight: 44,
    minWidth: 44,
    paddingHorizontal: 14,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: mobileUi.pillRadius,
    backgroundColor: colors.tint,
  },
  checked: { backgroundColor: colors.button },
  pressed: { opacity: 0.8 },
});
