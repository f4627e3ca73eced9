import type {} from "@vitest/browser-playwright";
import { cdp, userEvent } from "vitest/browser";

export type Finger = { x: number; y: number; id?: number };

/** Real touches, as the browser gets them from a touch screen; fingers that are no longer given have left it. */
export async function touch(type: "touchStart" | "touchMove" | "touchEnd" | "touchCancel", ...fingers: Finger[]) {
  const touchPoints = fingers.map(({ x, y, id = 0 }) => ({ ...onWindow({ x, y }), id }));
  await cdp().send("Input.dispatchTouchEvent", { type, touchPoints });
}

export async function mouse(type: "mousePressed" | "mouseMoved" | "mouseReleased", at: Finger) {
  await cdp().send("Input.dispatchMouseEvent", { type, ...onWindow(at), button: "left", buttons: 1, clickCount: 1 });
}

/** Gives it the focus by key. On a busy machine, the first key can come before the page hears any. */
export async function tabTo(element: Element): Promise<void> {
  while (document.activeElement !== element) await userEvent.keyboard("{Tab}");
}

/** Two taps, the second as soon as the browser can take it: nothing waits for an answer in between. */
export async function doubleTap(at: Finger) {
  const taps = ["mousePressed", "mouseReleased", "mousePressed", "mouseReleased"] as const;
  await Promise.all(taps.map((type) => mouse(type, at)));
}

export function middleOf(element: Element): Finger {
  const { x, y, width, height } = element.getBoundingClientRect();
  return { x: x + width / 2, y: y + height / 2 };
}

/** Tests run in a frame, but touches are told by the window around it. */
function onWindow({ x, y }: Finger): { x: number; y: number } {
  const frame = window.frameElement!.getBoundingClientRect();
  const scale = frame.width / innerWidth;
  return { x: frame.x + x * scale, y: frame.y + y * scale };
}
