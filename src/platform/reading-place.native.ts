import { AccessibilityInfo, type HostInstance } from "react-native";

/** Has a screen reader read this, and go on from there. */
export function readOnFrom(place: HostInstance | null): void {
  if (place) AccessibilityInfo.sendAccessibilityEvent(place, "focus");
}

/** A phone's screen reader finds another place by itself. */
export function regainFocus(_place: HostInstance | null): void {}

export const focusIsGone = (): boolean => false;

export const heldFocus = (): (() => void) => () => {};
