import { Alert } from "react-native";
import type { AlertButton, AlertColors } from "./alerts-type";

/** A short message that the learner must answer. Without buttons it has one, "OK". */
export function showAlert(title: string, message?: string, buttons?: AlertButton[]): void {
  Alert.alert(title, message, buttons);
}

/** Draws the alerts where the system doesn't. Mounted once. */
export function AlertHost(_props: { colors: AlertColors }): null {
  return null;
}
