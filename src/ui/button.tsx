import { Pressable, StyleSheet } from "react-native";
import { Text } from "./text";
import { colors, mobileUi } from "./theme";

type ButtonProps = {
  title: string;
  onPress: () => void;
  disabled?: boolean;
  /** For what stands beside the main action. */
  quiet?: boolean;
};

export function Button({ title, onPress, disabled = false, quiet = false }: ButtonProps) {
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: quiet ? colors.tint : colors.button, opacity: disabled ? 0.45 : pressed ? 0.75 : 1 },
      ]}
    >
      <Text style={[styles.title, { color: quiet ? colors.ink : colors.onButton }]}>{title}</Text>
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
  title: { fontSize: 16, lineHeight: 22, fontWeight: "600", textAlign: "center" },
});
