/*
 * Takes the stored policy and shows its mark for "optional" and "required" alike; with no policy
 * yet, or one whose mode is "none", it renders nothing.
 */
import { StyleSheet } from "react-native";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { uiText } from "../ui/ui-text";
import { offeredUpdate } from "./store-policy";
import { useUpdates } from "./update-store";

/** A red dot while a store update exists. */
export function AppUpdateBadge() {
  const { policy, language } = useUpdates();
  if (!offeredUpdate(policy)) return null;
  return (
    <Text role="img" aria-label={uiText(language, "Update available", "有可用更新")} style={styles.dot}>
      ●
    </Text>
  );
}

const styles = StyleSheet.create({ dot: { color: colors.updateError, fontSize: 10, lineHeight: 12 } });
