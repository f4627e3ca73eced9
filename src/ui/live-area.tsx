import { View, type ViewProps } from "react-native";

/**
 * Has a screen reader say what appears in it. A phone doesn't make a view that only groups others, unless it is told to,
 * and then nobody would say anything.
 */
export function LiveArea(props: ViewProps) {
  return <View aria-live="polite" collapsable={false} {...props} />;
}
