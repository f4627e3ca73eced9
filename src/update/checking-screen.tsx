/*
 * Fills the page with a loading message while updates are looked for, in the language that the
 * update store holds. It takes no props and starts no check itself.
 */
import { StyleSheet, View } from "react-native";
import { LoadingPage } from "../ui/page-state";
import { colors } from "../ui/theme";
import { uiText } from "../ui/ui-text";
import { useUpdates } from "./update-store";

export function CheckingScreen() {
  const { language } = useUpdates();
  return (
    <View style={styles.page}>
      <LoadingPage
        text={uiText(language, "Checking for updates…", "正在检查更新…")}
        note={uiText(language, "On a slow network, the current version is used", "网络较慢时继续使用当前版本")}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.canvas } });
