import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Text } from "./text";
import { typography } from "./typography";

type RetryLineProps = { text: string; disabled?: boolean; onRetry: () => void; style?: StyleProp<ViewStyle> };

/** What went wrong, read aloud as soon as it shows; a press on it tries again. */
export function RetryLine({ text, disabled = false, onRetry, style }: RetryLineProps) {
  return (
    <Pressable
      role="button"
      aria-label={text}
      disabled={disabled}
      onPress={onRetry}
      style={({ pressed }) => [styles.line, { opacity: disabled ? 0.45 : pressed ? 0.7 : 1 }, style]}
    >
      <Text role="alert" style={typography.error}>
        {text}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({ line: { minHeight: 44, justifyContent: "center" } });
