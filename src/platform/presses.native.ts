import type { ViewProps } from "react-native";

export function mendPresses(): void {}

/** Presses nothing inside, which still hears of its touches; a finger can scroll there at once. */
export const untouched: ViewProps = { onStartShouldSetResponderCapture: () => true };
