import type { StyleProp, TextStyle } from "react-native";
import { Text } from "./text";
import { typography } from "./typography";

type FailureLineProps = { text: string | undefined; style?: StyleProp<TextStyle> };

/** What went wrong, read aloud as soon as it shows; nothing while all is well. */
export function FailureLine({ text, style }: FailureLineProps) {
  if (!text) return null;
  return (
    <Text role="alert" style={[typography.error, style]}>
      {text}
    </Text>
  );
}
