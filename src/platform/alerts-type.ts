/** The colours of the dialog where the app draws it itself. */
export type AlertColors = Record<"ink" | "muted" | "accent" | "error" | "surface" | "line", string>;

export type AlertButton = {
  text: string;
  style?: "default" | "cancel" | "destructive";
  onPress?: () => void;
};
