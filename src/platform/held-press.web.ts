import type { ScrollViewInstance } from "react-native";
import { Store } from "../common/store";
import { TimerSlot } from "../common/timer-slot";
import { pressable } from "./presses";

/** What a finger or the mouse is pressing, until that has had its effect. If it moved away, the press would miss it. */
export const heldPress = new Store<Element | undefined>(undefined);

/** The click of a finger comes so soon after it has gone, or not at all. */
const clickMs = 100;

const over = new TimerSlot();
let pointer: number | undefined;
let frame = 0;
/** What was pressed has gone from the page, which has moved on under the finger: a click would reach a neighbour. */
let missed = false;

const end = () => {
  over.cancel();
  cancelAnimationFrame(frame);
  missed = false;
  heldPress.set(undefined);
};
/** However long the finger stays, nobody waits for it then. A tap still reaches what is drawn in the same place. */
const endWhenGone = () => {
  if (heldPress.get()?.getClientRects().length !== 0) frame = requestAnimationFrame(endWhenGone);
  else
    over.armOnce(clickMs, () => {
      end();
      missed = true;
    });
};
// Rules are tested without a page.
const on = <Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) =>
  globalThis.window?.addEventListener(type, hear, { capture: true });

on("pointerdown", ({ target, button, isPrimary, pointerId }) => {
  if (button !== 0 || !isPrimary) return;
  over.cancel();
  cancelAnimationFrame(frame);
  missed = false;
  pointer = pointerId;
  const pressed = target as Element;
  // What is drawn on a button may change under the finger.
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
    // The press may lead elsewhere.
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
