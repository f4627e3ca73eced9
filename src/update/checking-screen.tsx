import { StyleSheet, View } from "react-native";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { uiText } from "../ui/ui-text";
import { useUpdates } from "./update-store";

export function CheckingScreen() {
  const { language } = useUpdates();
  return (
    <View style={styles.page}>
      <Spinner size="large" />
      <Text aria-live="polite" style={[typography.heading, styles.line]}>
        {uiText(language, "Checking for updates…", "正在检查更新…")}
      </Text>
      <Text style={[typography.muted, styles.line]}>
        {uiText(language, "On a slow network, the current version is used", "网络较慢时继续使用当前版本")}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
    padding: mobileUi.pagePadding * 2,
    backgroundColor: colors.canvas,
  },
  line: { textAlign: "center" },
});
