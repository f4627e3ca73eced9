import type { ScrollViewInstance } from "react-native";
import { Store } from "../common/store";
import { TimerSlot } from "../common/timer-slot";
import { pressable } from "./presses";

/** What a finger or the mouse presses, until its click has come. If it were moved before, the press would miss it. */
export const heldPress = new Store<Element | undefined>(undefined);

/** After a finger is lifted, the browser sends its click within this time, or not at all. */
const clickMs = 100;

const over = new TimerSlot();
let pointer: number | undefined;
let frame = 0;
/** What was pressed has gone, and the page has moved on under the finger: its click would reach a neighbour. */
let missed = false;

const end = () => {
  over.cancel();
  cancelAnimationFrame(frame);
  missed = false;
  heldPress.set(undefined);
};
/** Once the pressed thing has gone, the press ends, however long the finger stays. A mere tap still gets its click. */
const endWhenGone = () => {
  if (heldPress.get()?.getClientRects().length !== 0) frame = requestAnimationFrame(endWhenGone);
  else
    over.armOnce(clickMs, () => {
      end();
      missed = true;
    });
};
// Tests of rules load this file without a page.
const on = <Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) =>
  globalThis.window?.addEventListener(type, hear, { capture: true });

on("pointerdown", ({ target, button, isPrimary, pointerId }) => {
  if (button !== 0 || !isPrimary) return;
  over.cancel();
  cancelAnimationFrame(frame);
  missed = false;
  pointer = pointerId;
  const pressed = target as Element;
  // The whole button counts: the text or picture on it may change under the finger.
  heldPress.set(pressed.closest(pressable) ?? pressed);
  endWhenGone();
});
on("pointerup", ({ pointerId }) => pointerId === pointer && over.arm(clickMs, end));
on("click", (event) => {
  // Keys and screen readers click without a pointer.
  if (event.detail === 0) return;
  if (missed) {
    event.preventDefault();
    event.stopPropagation();
  }
  end();
});
on("pointercancel", ({ pointerId }) => pointerId === pointer && end());
on("contextmenu", end);
on("blur", ({ target }) => target === window && end());

/**
 * Moves a page that moves by itself, but only once nothing in it is pressed, and not at all if the press turns into a drag:
 * it would leap under the finger. The result calls off what is still to come.
 */
export function onceLetGo(page: ScrollViewInstance | null, move: (page: ScrollViewInstance) => void): () => void {
  if (!page) return () => {};
  const view = page as unknown as HTMLElement;
  const pressed = () => {
    const held = heldPress.get();
    return held !== undefined && view.contains(held);
  };
  if (!pressed()) {
    move(page);
    return () => {};
  }
  let frame = 0;
  const stop = heldPress.subscribe(() => {
    if (pressed()) return;
    stop();
    // First the press takes effect, which may lead to another page.
    frame = requestAnimationFrame(() => move(page));
  });
  const callOff = () => {
    stop();
    cancelAnimationFrame(frame);
    view.removeEventListener("pointercancel", callOff);
  };
  view.addEventListener("pointercancel", callOff);
  return callOff;
}
