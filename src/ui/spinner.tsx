import { ActivityIndicator, type ActivityIndicatorProps } from "react-native";
import { colors } from "./theme";

/** Shows that something is under way. A text or the label of its control says what, so it is silent itself. */
export function Spinner(props: Pick<ActivityIndicatorProps, "color" | "size" | "style">) {
  return <ActivityIndicator color={colors.accent} {...props} aria-hidden />;
}
