import { AccessibilityInfo, type HostInstance } from "react-native";

/** Has a screen reader read this, and go on from there. */
export function readOnFrom(place: HostInstance | null): void {
  if (place) AccessibilityInfo.sendAccessibilityEvent(place, "focus");
}
