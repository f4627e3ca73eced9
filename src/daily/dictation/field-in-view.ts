/*
 * Scrolls a page so that the lower edge of a field comes to rest 32 above the end of the measured
 * height, once on the next frame and again after 180 ms, for which the page, its content and the
 * height must have been handed in.
 */
import type { HostInstance, ScrollViewInstance } from "react-native";
import { TimerSlot } from "../../common/timer-slot";

const aboveKeyboard = 32;
/** The keyboard has risen by then. */
const settledAfterMs = 180;

/** Brings the field that the learner writes in to just above the keyboard. */
export class FieldInView {
  #page: ScrollViewInstance | null = null;
  #content: HostInstance | null = null;
  #height = 0;
  readonly #settled = new TimerSlot();

  readonly attachPage = (page: ScrollViewInstance | null): void => {
    this.#page = page;
    if (!page) this.#settled.cancel();
  };

  readonly attachContent = (content: HostInstance | null): void => {
    this.#content = content;
  };

  measure(height: number): void {
    this.#height = height;
  }

  show(field: HostInstance): void {
    requestAnimationFrame(() => this.#scroll(field));
    this.#settled.arm(settledAfterMs, () => this.#scroll(field));
  }

  #scroll(field: HostInstance): void {
    if (!this.#content) return;
    field.measureLayout(this.#content, (_left, top, _width, height) => {
      // A field at 500 that is 40 high, with a height of 400, gives 500 + 40 + 32 - 400 = 172. One
      // that fits without scrolling gives a negative number, which becomes 0.
      this.#page?.scrollTo({ y: Math.max(0, top + height + aboveKeyboard - this.#height), animated: true });
    });
  }
}
