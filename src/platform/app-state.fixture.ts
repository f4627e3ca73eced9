const listeners = new Set<(state: string) => void>();
let now = "active";

/** Takes the place of `app-state`: the learner has the app in front of them until a test says something else. */
export const appState = () => now;

export function onAppState(listener: (state: string) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function moveApp(state: "active" | "background"): void {
  now = state;
  for (const listener of listeners) listener(state);
}
