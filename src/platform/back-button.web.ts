import { useEffect, useEffectEvent } from "react";

const screens: (() => boolean)[] = [];

/** Escape and the browser's back button. */
export function useBackButton(handler: () => boolean): void {
  const latest = useEffectEvent(handler);
  useEffect(() => {
    const screen = () => latest();
    screens.push(screen);
    listen();
    return () => void screens.splice(screens.indexOf(screen), 1);
  }, []);
}

function goBack(): boolean {
  return screens.toReversed().some((screen) => screen());
}

let listening = false;

function listen(): void {
  if (listening) return;
  listening = true;
  let composing = false;
  addEventListener("keydown", ({ isComposing }) => (composing = isComposing), true);
  addEventListener("keyup", ({ key }) => {
    // While a word is put together, as in Chinese, the key only takes its letters back.
    if (key === "Escape" && !composing) goBack();
  });
  addEventListener("popstate", () => {
    if (goBack()) holdPage();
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
