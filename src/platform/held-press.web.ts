import type { ScrollViewInstance } from "react-native";
import { Store } from "../common/store";
import { TimerSlot } from "../common/timer-slot";

/** What a finger or the mouse is pressing, until that has had its effect. If it moved away, the press would miss it. */
export const heldPress = new Store<Element | undefined>(undefined);

/** The click of a finger comes so soon after it has gone, or not at all. */
const clickMs = 100;

const over = new TimerSlot();
const end = () => {
  over.cancel();
  heldPress.set(undefined);
};
// Rules are tested without a page.
const on = <Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) =>
  globalThis.window?.addEventListener(type, hear, { capture: true, passive: true });

on("pointerdown", ({ target, button, isPrimary }) => {
  if (button !== 0 || !isPrimary) return;
  over.cancel();
  heldPress.set(target as Element);
});
on("pointerup", () => over.arm(clickMs, end));
on("click", end);
on("pointercancel", end);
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
