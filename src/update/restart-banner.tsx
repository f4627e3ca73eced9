/*
 * A strip at the top of the screen that offers a restart once new content is there. It neither
 * restarts nor remembers a failure: the press goes to `onRestart`, and the caller reports through
 * `failed` that it didn't work. The button stays beside the failure line, so the learner can try
 * again.
 */
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { FailureLine } from "../ui/failure-line";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { uiText } from "../ui/ui-text";
import { useUpdates } from "./update-store";

export function RestartBanner({ failed, onRestart }: { failed: boolean; onRestart: () => void }) {
  const { language } = useUpdates();
  const { top } = useSafeAreaInsets();
  // The safe area's inset is added to the padding, so the tint reaches the screen's edge while the
  // words stay below the status bar or notch.
  return (
    <View style={[styles.banner, { paddingTop: top + 4 }]}>
      <View style={styles.row}>
        <Text aria-live="polite" style={[typography.small, styles.text]}>
          {uiText(language, "New content is ready", "新内容已准备好")}
        </Text>
        <TextButton title={uiText(language, "Restart now", "立即重启")} onPress={onRestart} />
      </View>
      {failed && (
        <FailureLine
          text={uiText(language, "Couldn't restart. Please try again later.", "重启失败，请稍后重试。")}
          style={styles.failure}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    paddingHorizontal: mobileUi.pagePadding,
    paddingBottom: 4,
    backgroundColor: colors.tint,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  row: { flexDirection: "row", alignItems: "center", gap: 16 },
  text: { flex: 1 },
  failure: { paddingBottom: 8 },
});
