/*
 * Draws the button that changes between talking and typing, with a picture of the mode it leads
 * to: a microphone while the learner types, a keyboard or the caller's sign while they talk. It
 * keeps no mode of its own; the caller changes `typing` in answer to `onPress`.
 */
import { Keyboard, StyleSheet } from "react-native";
import { ChatIcon } from "../ui/chat-icon";
import { HintedPressable } from "../ui/hinted-pressable";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";

type InputSwitchProps = {
  /** The learner writes now; else they talk. */
  typing: boolean;
  /**
   * What a screen reader says; the sign is hidden from it.
   */
  name: string;
  /** Takes the place of the keyboard's picture. */
  sign?: string;
  disabled: boolean;
  onPress: () => void;
};

/** Leads from talking to typing and back. */
export function InputSwitch({ typing, name, sign, disabled, onPress }: InputSwitchProps) {
  return (
    <HintedPressable
      role="button"
      aria-label={name}
      selected={typing}
      disabled={disabled}
      onPress={() => {
        // Goes first: after `onPress` it would also close a keyboard that the caller has just
        // opened.
        Keyboard.dismiss();
        onPress();
      }}
      style={({ pressed }) => [styles.switch, { opacity: disabled ? 0.4 : pressed ? 0.7 : 1 }]}
    >
      {sign && !typing ? (
        <Text aria-hidden maxFontSizeMultiplier={1.3} style={typography.heading}>
          {sign}
        </Text>
      ) : (
        <ChatIcon name={typing ? "mic" : "keyboard"} size={24} />
      )}
    </HintedPressable>
  );
}

const styles = StyleSheet.create({
  switch: {
    width: 52,
    height: 64,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 20,
    backgroundColor: colors.surface,
  },
});
