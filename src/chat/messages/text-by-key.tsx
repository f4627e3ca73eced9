import { Platform, Pressable, type PressableStateCallbackType, StyleSheet } from "react-native";
import { Text } from "../../ui/text";
import { colors } from "../../ui/theme";
import { typography } from "../../ui/typography";

type TextByKeyProps = { shown: boolean; onPress: () => void };

/**
 * Shows and hides the text of a voice message where no key presses long and a screen reader offers no actions: in a
 * browser. Can be seen while it has the focus.
 */
export function TextByKey({ shown, onPress }: TextByKeyProps) {
  if (Platform.OS !== "web") return null;
  return (
    <Pressable role="button" onPress={onPress} style={(state) => (hasFocus(state) ? styles.button : typography.unseen)}>
      {(state) => (
        <Text style={[typography.small, styles.title, !hasFocus(state) && typography.unseen]}>
          {shown ? "Hide text" : "Show text"}
        </Text>
      )}
    </Pressable>
  );
}

const hasFocus = ({ focused = false }: PressableStateCallbackType & { focused?: boolean }) => focused;

const styles = StyleSheet.create({
  button: { alignSelf: "flex-start", padding: 6, borderRadius: 8 },
  title: { color: colors.accent },
});
