/*
 * Shows a short note while the conversation connects, and a way to retry when something hasn't
 * been saved. The two exclude each other, and with neither the area is empty. The save state that
 * comes in as text is judged but not displayed; what the learner reads is fixed here.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { LiveArea } from "../../ui/live-area";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";

type SyncToastProps = {
  /** The save state of the conversation. */
  text: string;
  connecting: boolean;
  /**
   * Also the way out when nothing may be discarded: the retry button is there whenever something
   * waits.
   */
  onRetry: () => void;
  /** The learner may give up what waits. */
  onDiscard?: () => void;
  interfaceLanguage: InterfaceLanguage;
};

/** Says when the backend doesn't have everything yet. */
export function SyncToast({ text, connecting, onRetry, onDiscard, interfaceLanguage }: SyncToastProps) {
  // Something to discard is enough by itself; otherwise the wording decides, in upper or lower
  // case. "This message is waiting. Tap to retry" matches, "Saved" doesn't. A new wording for an
  // unsaved state needs one of these words, or the retry button won't appear.
  const waits = !connecting && (onDiscard !== undefined || /fail|retry|waiting|on this device/i.test(text));
  // The live area is drawn in every state, also when empty, and only its content comes and goes.
  return (
    <LiveArea style={styles.place}>
      {connecting && <Text style={styles.connecting}>Connecting…</Text>}
      {waits && (
        <View style={styles.choices}>
          {onDiscard && (
            <TextButton
              title={uiText(interfaceLanguage, "Discard", "放弃")}
              name={uiText(interfaceLanguage, "Discard pending message", "放弃待发送消息")}
              onPress={onDiscard}
            />
          )}
          <Pressable role="button" onPress={onRetry} style={({ pressed }) => [styles.retry, pressed && styles.pressed]}>
            <Text style={styles.title}>Not synced · Retry</Text>
          </Pressable>
        </View>
      )}
    </LiveArea>
  );
}

/**
 * `connecting` is taken out of the layout and moves nothing, whereas `choices` takes up room of
 * its own and wraps on a narrow screen.
 */
const styles = StyleSheet.create({
  place: { alignItems: "flex-end" },
  /** Over the end of the messages: it goes so soon that nothing should move for it. */
  connecting: {
    position: "absolute",
    right: 0,
    bottom: 4,
    overflow: "hidden",
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderRadius: mobileUi.pillRadius,
    backgroundColor: colors.surface,
    color: colors.muted,
    fontSize: 12,
    lineHeight: 17,
  },
  choices: { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", alignItems: "center", gap: 16 },
  retry: {
    minHeight: 44,
    justifyContent: "center",
    paddingHorizontal: 18,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: colors.error,
    backgroundColor: colors.errorBg,
  },
  pressed: { opacity: 0.7 },
  title: { color: colors.error, fontSize: 14, lineHeight: 20, fontWeight: "600" },
});
