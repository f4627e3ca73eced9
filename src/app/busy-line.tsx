/*
 * Centres a large spinner above a line of text, which is a polite live region: a screen reader
 * announces a changed text without interrupting what it is reading.
 */
import { StyleSheet, View } from "react-native";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { typography } from "../ui/typography";

/** Fills the place of a screen that can't show yet. */
export function BusyLine({ text }: { text: string }) {
  return (
    <View style={styles.page}>
      <Spinner size="large" />
      <Text aria-live="polite" style={[typography.muted, styles.text]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", justifyContent: "center", gap: 12, padding: 24 },
  text: { textAlign: "center" },
});
