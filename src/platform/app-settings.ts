import { Linking } from "react-native";

/** Opens the page of the system's settings where learners allow what this app may do. A browser has none, and asks itself. */
export function openAppSettings(): void {
  void Linking.openSettings();
}
