import { useEffect, useEffectEvent } from "react";
import { isComposingKey } from "./composing-key";

type BackHandler = (byKey: boolean) => boolean;

const screens: BackHandler[] = [];

/** Escape and the browser's back button. */
export function useBackButton(handler: BackHandler): void {
  const latest = useEffectEvent(handler);
  useEffect(() => {
    const screen = (byKey: boolean) => latest(byKey);
    screens.push(screen);
    listen();
    return () => void screens.splice(screens.indexOf(screen), 1);
  }, []);
}

function goBack(byKey: boolean): boolean {
  return screens.toReversed().some((screen) => screen(byKey));
}

let listening = false;

function listen(): void {
  if (listening) return;
  listening = true;
  let composing = false;
  addEventListener("keydown", (event) => (composing = isComposingKey(event)), true);
  const leaveField = (event: KeyboardEvent) => {
    const { activeElement: field } = document;
    if (event.key !== "Escape" || !field?.matches("textarea, input:not([type=range])")) return;
    // As on a phone, the first step back ends the typing, and closes nothing with what was typed.
    event.stopImmediatePropagation();
    // While a word is put together, as in Chinese, the key only takes its letters back.
    if (!composing) (field as HTMLElement).blur();
  };
  addEventListener("keyup", leaveField, true);
  addEventListener("keyup", ({ key }) => {
    if (key === "Escape") goBack(true);
  });
  addEventListener("popstate", () => {
    if (goBack(false)) holdPage();
    else leavePage();
  });
  holdPage();
}

/** Adds an entry to the browser's history, so that its next step back stays on this page and is heard here. */
function holdPage(): void {
  history.pushState(null, "");
}

function leavePage(): void {
  history.back();
  // Still here: there was no page to go back to.
  setTimeout(holdPage, 500);
}
