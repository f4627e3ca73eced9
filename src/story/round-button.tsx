/*
 * Draws a pressable circle with an icon and a title under it, in a larger, filled form for the
 * main action.
 */
import type { Ref } from "react";
import { type HostInstance, Pressable, StyleSheet, View } from "react-native";
import { ChatIcon } from "../ui/chat-icon";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";

type RoundButtonProps = {
  ref?: Ref<HostInstance>;
  icon: string;
  title: string;
  /** The one to press without looking. */
  main?: boolean;
  disabled?: boolean;
  /**
   * The result is dropped: a promise returned here is not awaited, so the caller has to handle its
   * failures.
   */
  onPress: () => unknown;
};

/** A sign with its title below it; several of them share a line. */
export function RoundButton({ ref, icon, title, main = false, disabled = false, onPress }: RoundButtonProps) {
  // Disabled wins over pressed when the opacity is chosen.
  return (
    <Pressable
      ref={ref}
      role="button"
      disabled={disabled}
      onPress={() => void onPress()}
      style={({ pressed }) => [styles.button, { opacity: disabled ? 0.4 : pressed ? 0.7 : 1 }]}
    >
      <View style={[styles.round, main && styles.main]}>
        <ChatIcon name={icon} color={main ? colors.onButton : colors.accent} size={main ? 30 : 22} />
      </View>
      <Text maxFontSizeMultiplier={1.5} style={styles.title}>
        {title}
      </Text>
    </Pressable>
  );
}

/**
 * Both circles take up 64 points of height, 52 + 2 × 6 for the ordinary one and 64 + 0 for the
 * main one, so titles in a shared line start level.
 */
const styles = StyleSheet.create({
  button: { flex: 1, alignItems: "center", gap: 6 },
  round: {
    width: 52,
    height: 52,
    marginVertical: 6,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 26,
    backgroundColor: colors.tint,
  },
  main: { width: 64, height: 64, marginVertical: 0, borderRadius: 32, backgroundColor: colors.button },
  title: { fontSize: 13, lineHeight: 18, textAlign: "center" },
});
