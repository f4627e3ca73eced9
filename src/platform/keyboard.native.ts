import { Keyboard } from "react-native";

/** Puts the keyboard on the screen away. */
export function putKeyboardAway(): void {
  Keyboard.dismiss();
}
