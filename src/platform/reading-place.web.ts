import type { HostInstance } from "react-native";

/** Has a screen reader read this, and whoever uses keys go on from there. */
export function readOnFrom(place: HostInstance | null): void {
  const element = place as unknown as HTMLElement | null;
  if (!element) return;
  element.tabIndex = -1;
  element.focus({ preventScroll: true });
}
