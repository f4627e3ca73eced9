import type { HostInstance } from "react-native";

/** Has a screen reader read this, and whoever uses keys go on from there. */
export function readOnFrom(place: HostInstance | null): void {
  const element = place as unknown as HTMLElement | null;
  // To a button that can't have the focus now, nothing may happen: it would keep its ring from who comes there later.
  if (!element || element.matches(":disabled")) return;
  // What keys reach anyway stays so.
  const reached = element.tabIndex >= 0;
  if (!reached) element.tabIndex = -1;
  element.focus({ preventScroll: true });
  // Else Chromium draws a ring around a mere text as soon as somebody who came by mouse scrolls with a key.
  if (!reached) element.style.outline = element.matches(":focus-visible") ? "" : "none";
}

/** What had the focus last. */
let focused: EventTarget | null = null;
globalThis.document?.addEventListener("focusin", ({ target }) => {
  focused = target;
});

/** Whether what had the focus last is no longer there; a button that only has to wait gets it back by itself. */
export const focusIsGone = (): boolean => focused instanceof Element && !focused.isConnected;

/** Until then, a field or a button of a new page may take the focus by itself. */
const settledMs = 100;

/**
 * Goes on from here if a press has taken away what had the focus; a button that has to wait gets it later. A learner who
 * has it somewhere, or has had it since, goes on from there, and nothing happens before the first press. The result calls
 * it off.
 */
export function regainFocus(place: HostInstance | null): () => void {
  const regain = () => {
    if (navigator.userActivation?.hasBeenActive && document.activeElement === document.body) readOnFrom(place);
  };
  const waiting = new MutationObserver(regain);
  const settled = setTimeout(() => {
    if (place) waiting.observe(place as unknown as HTMLElement, { attributeFilter: ["disabled"] });
    regain();
  }, settledMs);
  const callOff = () => {
    clearTimeout(settled);
    waiting.disconnect();
  };
  // A quick learner has pressed something here already, and what follows from that says itself where to go on.
  addEventListener("focusin", callOff, { once: true });
  return callOff;
}

/** Remembers what has the focus. The result gives it back there, if it is nowhere by then. */
export function heldFocus(): () => void {
  const { activeElement } = document;
  return () => {
    if (document.activeElement === document.body) (activeElement as HTMLElement | null)?.focus({ preventScroll: true });
  };
}
