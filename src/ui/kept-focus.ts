import { useEffect, useLayoutEffect, useRef } from "react";
import { type HostInstance, Platform } from "react-native";
import { regainFocus } from "../platform/reading-place";

/**
 * A browser takes the focus from a button that is disabled; whoever presses it with a key finds it there again. One that
 * follows on another also gets the focus that went with that.
 */
export function useKeptFocus(disabled: boolean, follows = false) {
  const button = useRef<HostInstance>(null);
  const focused = useRef(false);
  useLayoutEffect(() => {
    if (Platform.OS !== "web") return;
    const element = button.current as unknown as HTMLElement;
    const note = ({ type }: Event) => {
      if (element.ariaDisabled !== "true") focused.current = type === "focus";
    };
    element.addEventListener("focus", note);
    element.addEventListener("blur", note);
    return () => {
      element.removeEventListener("focus", note);
      element.removeEventListener("blur", note);
    };
  }, []);
  useLayoutEffect(() => {
    if (disabled || !focused.current || document.activeElement !== document.body) return;
    (button.current as unknown as HTMLElement).focus({ preventScroll: true });
  }, [disabled]);
  useEffect(() => (follows ? regainFocus(button.current) : undefined), [follows]);
  return button;
}
