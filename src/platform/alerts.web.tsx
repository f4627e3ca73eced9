import { useEffect, useId } from "react";
import { Pressable, StyleSheet, Text, View } from "react-native";
import { Store, useStore } from "../common/store";
import type { AlertButton, AlertColors } from "./alerts-type";
import { FirstMoment, uncover } from "./first-moment";

type OpenAlert = { title: string; message?: string; buttons: AlertButton[] };

const open = new Store<readonly OpenAlert[]>([]);

export function showAlert(title: string, message?: string, buttons: AlertButton[] = [{ text: "OK" }]): void {
  open.set([...open.get(), { title, message, buttons }]);
}

export function AlertHost({ colors }: { colors: AlertColors }) {
  const alerts = useStore(open);
  useEffect(() => {
    addEventListener("keyup", hearEscape, true);
    return () => removeEventListener("keyup", hearEscape, true);
  }, []);
  return alerts.map((alert, position) => <AlertDialog key={position} alert={alert} colors={colors} />);
}

/** Escape reaches no screen beneath an alert. */
function hearEscape(event: KeyboardEvent): void {
  if (event.key === "Escape" && dismissAlert()) event.stopPropagation();
}

/** Presses the button of the newest alert that changes nothing; one without such a button stays. False if none is open. */
export function dismissAlert(): boolean {
  const alert = open.get().at(-1);
  if (!alert) return false;
  const { buttons } = alert;
  const harmless = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === "cancel");
  if (harmless) answer(alert, harmless);
  return true;
}

function answer(alert: OpenAlert, { onPress }: AlertButton): void {
  open.set(open.get().filter((other) => other !== alert));
  uncover();
  onPress?.();
}

/** Keeps the keyboard in the dialog while it is open, and then gives it back. */
function holdFocus(dialog: HTMLDialogElement) {
  dialog.showModal();
  dialog.scrollTop = 0; // The focus is on a button, perhaps far below the title.
  return () => dialog.close();
}

function AlertDialog({ alert, colors }: { alert: OpenAlert; colors: AlertColors }) {
  const { title, message, buttons } = alert;
  const id = useId();
  return (
    <dialog
      ref={holdFocus}
      role="alertdialog"
      aria-labelledby={`${id}title`}
      aria-describedby={message && `${id}message`}
      closedby="none"
      onCancel={(event) => event.preventDefault()} // Safari doesn't know the line above.
      style={{ ...dialogStyle, border: `1px solid ${colors.line}`, background: colors.surface }}
    >
      <FirstMoment style={styles.content}>
        <Text id={`${id}title`} role="heading" style={[styles.title, { color: colors.ink }]}>
          {title}
        </Text>
        {message && (
          <Text id={`${id}message`} style={[styles.message, { color: colors.muted }]}>
            {message}
          </Text>
        )}
        <View style={styles.buttons}>
          {buttons.map((button) => (
            <Pressable key={button.text} role="button" onPress={() => answer(alert, button)} style={styles.button}>
              <Text style={[styles.action, { color: button.style === "destructive" ? colors.error : colors.accent }]}>
                {button.text}
              </Text>
            </Pressable>
          ))}
        </View>
      </FirstMoment>
    </dialog>
  );
}

const dialogStyle = {
  width: "min(20rem, calc(100vw - 3rem))",
  padding: 0,
  borderRadius: 16,
  /** Darkens the page, on which a browser's own backdrop can hardly be seen. */
  boxShadow: "0 0 0 100vmax rgb(0 0 0 / 60%)",
} as const;

const styles = StyleSheet.create({
  content: { padding: 20, paddingBottom: 12 },
  title: { fontSize: 18, lineHeight: 25, fontWeight: "600" },
  message: { marginTop: 8, fontSize: 15, lineHeight: 22 },
  buttons: { marginTop: 12, flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", gap: 4 },
  button: { minWidth: 64, minHeight: 44, paddingHorizontal: 12, alignItems: "center", justifyContent: "center" },
  action: { fontSize: 15, lineHeight: 21, fontWeight: "600" },
});
