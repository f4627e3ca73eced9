import { hideAsync, preventAutoHideAsync } from "expo-splash-screen";

/** Holds the system's start picture until `hideSplash`. Both may fail without harm. */
export function keepSplash(): void {
  preventAutoHideAsync().catch(() => {});
}

export function hideSplash(): void {
  hideAsync().catch(() => {});
}
