import { Pressable, StyleSheet, View } from "react-native";
import { Text } from "../../ui/text";
import { colors, mobileUi } from "../../ui/theme";

type SyncToastProps = {
  /** The save state of the conversation. */
  text: string;
  connecting: boolean;
  onRetry: () => void;
};

/** Says when the backend doesn't have everything yet. */
export function SyncToast({ text, connecting, onRetry }: SyncToastProps) {
  const waits = !connecting && /fail|retry|waiting|on this device/i.test(text);
  return (
    <View aria-live="polite">
      {connecting && <Text style={[styles.pill, styles.connecting]}>Connecting…</Text>}
      {waits && (
        <Pressable role="button" onPress={onRetry} style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
          <Text style={[styles.pill, styles.failed]}>Not synced · Retry</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 44, justifyContent: "center" },
  pressed: { opacity: 0.7 },
  pill: {
    overflow: "hidden",
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderRadius: mobileUi.pillRadius,
    backgroundColor: colors.surface,
    fontSize: 12,
    lineHeight: 17,
  },
  connecting: { color: colors.muted },
  failed: { color: colors.error },
});
