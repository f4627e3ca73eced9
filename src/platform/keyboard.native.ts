import { Keyboard, type TextInputInstance } from "react-native";

/** Puts the keyboard on the screen away. */
export function putKeyboardAway(): void {
  Keyboard.dismiss();
}

/** A press beside the field leaves it in use. */
export function writeOn(_field: TextInputInstance | null): void {}

/** There is but one window. */
export const leftWithWindow = (_field: TextInputInstance | null): boolean => false;

/** For scroll views with fields: whoever drags them has done with writing. */
export const keyboardDismissMode = "on-drag";
