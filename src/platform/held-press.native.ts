import type { ScrollViewInstance } from "react-native";

/** On a phone, a press reaches what it began on, wherever that has moved to. */
export function onceLetGo(page: ScrollViewInstance | null, move: (page: ScrollViewInstance) => void): () => void {
  if (page) move(page);
  return () => {};
}
