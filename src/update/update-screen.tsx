import { useEffect } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useBackButton } from "../platform/back-button";
import { column } from "../ui/column";
import { Heading } from "../ui/heading";
import { useCoverReady } from "../ui/startup-cover";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { uiText } from "../ui/ui-text";
import { releaseLabel, releaseNotes, type StorePolicy } from "./store-policy";
import { UpdateButton } from "./update-button";
import { useUpdates } from "./update-store";

/** Takes the place of the whole app. A required update has no way out. */
export function UpdateScreen({ policy, onLater }: { policy: StorePolicy; onLater: () => void }) {
  const { language } = useUpdates();
  const { top, bottom } = useSafeAreaInsets();
  const coverReady = useCoverReady();
  const required = policy.updateMode === "required";
  useEffect(coverReady, [coverReady]);
  useBackButton(() => {
    if (!required) onLater();
    return !required;
  });
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: top + 32, paddingBottom: bottom + 32 }]}
    >
      <Heading level={1} style={[typography.title, styles.centred]}>
        {`${uiText(language, "Update Quorvel", "更新 Quorvel")} · ${releaseLabel(policy)}`}
      </Heading>
      <Text style={[typography.body, styles.notes]}>{releaseNotes(policy, language)}</Text>
      <View style={styles.actions}>
        <UpdateButton policy={policy} />
        {!required && <TextButton title={uiText(language, "Later", "以后再说")} onPress={onLater} />}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.canvas },
  content: { ...column, flexGrow: 1, justifyContent: "center", paddingHorizontal: mobileUi.pagePadding * 1.5, gap: 16 },
  centred: { textAlign: "center" },
  notes: { textAlign: "center", color: colors.muted },
  actions: { marginTop: 16, gap: 8 },
});
