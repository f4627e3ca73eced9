import { AppState } from "react-native";

/** "active" in the foreground; "inactive" and "background" otherwise. */
export function appState(): string {
  return AppState.currentState ?? "active";
}

export function onAppState(listener: (state: string) => void): () => void {
  const subscription = AppState.addEventListener("change", listener);
  return () => subscription.remove();
}
