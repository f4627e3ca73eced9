import { useEffect, useEffectEvent } from "react";
import { dismissAlert } from "./alerts";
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
  followHistory();
}

/**
 * As many things as can be open at once. A browser's own button passes over entries of its history that were added without
 * a press, so each press adds them for whatever it may open.
 */
const longestWayBack = 4;

function followHistory(): void {
  let place = placeInHistory();
  /** Adds entries until so many steps back stay on this page and are heard here. */
  const holdPage = (steps: number) => {
    while (place < steps) history.pushState({ place: ++place }, "");
  };
  addEventListener("click", () => holdPage(longestWayBack), true);
  const holdByKey = ({ key }: KeyboardEvent) => {
    if (key === "Enter" || key === " ") holdPage(longestWayBack);
  };
  addEventListener("keyup", holdByKey, true);
  addEventListener("popstate", () => {
    const before = place;
    place = placeInHistory();
    if (place >= before) return; // A step forward opens nothing again.
    // An alert may stay, and takes none of the steps that the screens beneath it need.
    if (dismissAlert()) history.go(before - place);
    else if (!goBack(false)) history.back();
    // Firefox comes here at once, over entries at which nothing was pressed. No other place may add one: Chromium then
    // passes over them all.
    else if (place === 0) holdPage(1);
  });
  // After a step forward, the page may come back from the browser's memory, with another entry than it was left at.
  addEventListener("pageshow", () => (place = placeInHistory()));
}

/** How many entries of this page lie before the one at which the browser stands. */
function placeInHistory(): number {
  return history.state?.place ?? 0;
}
