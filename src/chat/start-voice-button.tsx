/*
 * Draws the large microphone button that starts the voice, with a title of up to two lines. It
 * keeps no state of its own beyond the focus, which useKeptFocus handles through the ref.
 */
import { Pressable, StyleSheet } from "react-native";
import { ChatIcon } from "../ui/chat-icon";
import { useKeptFocus } from "../ui/kept-focus";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";

/**
 * A button that isn't told otherwise can be pressed.
 */
type StartVoiceButtonProps = { title: string; disabled?: boolean; onPress: () => void };

/** Stands, in the same shape, where the talk button will be once the voice is connected. */
export function StartVoiceButton({ title, disabled = false, onPress }: StartVoiceButtonProps) {
  // A voice that ends takes the talk button away.
  const button = useKeptFocus(disabled, true);
  // Disabled wins over pressed in the opacity. A long title may shrink to 0.9 of its size, from 15
  // to 13.5, and the system's larger fonts count only up to 1.3 times.
  return (
    <Pressable
      ref={button}
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { opacity: disabled ? 0.4 : pressed ? 0.75 : 1 }]}
    >
      <ChatIcon name="mic" color={colors.onButton} size={23} />
      <Text
        numberOfLines={2}
        adjustsFontSizeToFit
        minimumFontScale={0.9}
        maxFontSizeMultiplier={1.3}
        style={styles.title}
      >
        {title}
      </Text>
    </Pressable>
  );
}

/**
 * The height is a minimum, so a title of two lines in a large font can make the button grow.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: 76,
    alignItems: "center",
    justifyContent: "center",
    gap: 6,
    padding: 12,
    borderRadius: 28,
    backgroundColor: colors.button,
  },
  title: { fontSize: 15, lineHeight: 21, fontWeight: "600", color: colors.onButton, textAlign: "center" },
});
