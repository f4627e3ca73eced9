import { AppState } from "react-native";

/** "active" in the foreground; "inactive" and "background" otherwise. */
export function appState(): string {
  return AppState.currentState ?? "active";
}

export function onAppState(listener: (state: string) => void): () => void {
  const subscription = AppState.addEventListener("change", listener);
  // Outside a page or a phone there is no such state to follow.
  return () => subscription?.remove();
}
