import type { ViewProps } from "react-native";

export function mendPresses(): void {}

/** Presses nothing inside, which still hears of its touches. */
export const untouched: ViewProps = {
  onStartShouldSetResponderCapture: () => true,
  onResponderGrant: () => true,
};
