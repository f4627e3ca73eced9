import { StatusBar } from "expo-status-bar";
import { setBackgroundColorAsync } from "expo-system-ui";

/** The colour behind the app, seen while the keyboard moves or the window changes its size. */
export function setSystemBackground(color: string): Promise<void> {
  return setBackgroundColorAsync(color);
}

/** Light signs in the status bar, for a dark screen. */
export function LightStatusBar() {
  return <StatusBar style="light" />;
}
