import { Keyboard } from "react-native";

/** Puts the keyboard on the screen away. */
export function putKeyboardAway(): void {
  Keyboard.dismiss();
}

/** For scroll views with fields: whoever drags them has done with writing. */
export const keyboardDismissMode = "on-drag";
