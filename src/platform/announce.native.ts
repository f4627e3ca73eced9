import { AccessibilityInfo } from "react-native";

/** Has a screen reader say what has appeared in writing alone. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibility(text);
}
