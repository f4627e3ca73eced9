import { Keyboard } from "react-native";

/** Puts the keyboard on the screen away. Whoever has a mouse has a real one, and writes on. */
export function putKeyboardAway(): void {
  if (!matchMedia("(pointer: fine)").matches) Keyboard.dismiss();
}

/** For scroll views with fields. A browser takes every scroll for a drag, also the one that brings a field into sight. */
export const keyboardDismissMode = "none";
