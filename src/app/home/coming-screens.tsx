import { StyleSheet, View } from "react-native";
import { Text } from "../../ui/text";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";

/** The tabs whose screens aren't built yet, with what stands there meanwhile. */
const comingScreens = {
  articleCandidates: ["Article candidates aren't part of the app yet.", "文章候选池还没有做好。"],
} as const;

export type ComingTab = keyof typeof comingScreens;

export function ComingScreen({ tab, language }: { tab: ComingTab; language: InterfaceLanguage }) {
  const [english, chinese] = comingScreens[tab];
  return (
    <View style={styles.page}>
      <Text style={[typography.muted, styles.line]}>{uiText(language, english, chinese)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", justifyContent: "center", padding: 32 },
  line: { textAlign: "center" },
});
