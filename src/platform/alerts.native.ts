import { Alert } from "react-native";
import type { AlertButton, AlertColors } from "./alerts-type";
import { uncover } from "./first-moment";

/** A short message that the learner must answer. Without buttons it has one, "OK". */
export function showAlert(title: string, message?: string, buttons: AlertButton[] = [{ text: "OK" }]): void {
  const press = (button: AlertButton) => () => {
    uncover();
    button.onPress?.();
  };
  Alert.alert(
    title,
    message,
    buttons.map((button) => ({ ...button, onPress: press(button) })),
  );
}

/** Draws the alerts where the system doesn't. Mounted once. */
export function AlertHost(_props: { colors: AlertColors }): null {
  return null;
}
