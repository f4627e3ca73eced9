import { Keyboard, type TextInputInstance } from "react-native";

/** Whoever has a mouse has a real one, too. */
const onScreen = () => !matchMedia("(pointer: fine)").matches;

/** Puts the keyboard on the screen away. Whoever has a real one writes on. */
export function putKeyboardAway(): void {
  if (onScreen()) Keyboard.dismiss();
}

/** Leads back to the field from a button beside it, which goes or has to wait once it is pressed. */
export function writeOn(field: TextInputInstance | null): void {
  if (!onScreen()) field?.focus();
}

/** Whether a field that loses the focus only does so with its whole window, and has it again when the learner is back. */
export function leftWithWindow(field: TextInputInstance | null): boolean {
  return document.activeElement === (field as unknown as Element);
}

/** For scroll views with fields. A browser takes every scroll for a drag, also the one that brings a field into sight. */
export const keyboardDismissMode = "none";
