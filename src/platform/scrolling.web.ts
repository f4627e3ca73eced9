import { InteractionManager } from "react-native-web";

const longestMs = 50;

/** Draws the next rows of a list while it is scrolled. A browser left to itself finds no time for them until two seconds later. */
export function mendScrolling(): void {
  InteractionManager.setDeadline(longestMs);
}
