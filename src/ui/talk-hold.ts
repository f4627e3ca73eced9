import { Store } from "../common/store";

export type HoldPoint = {
  x: number;
  y: number;
  /** Tells one finger from another. */
  pointer: number;
};

/** The pointer of a hold that nothing presses down: it lasts until the next press. */
export const handsFree: HoldPoint = { x: 0, y: 0, pointer: Number.NaN };

export type HoldHandlers = {
  onPressIn: () => void;
  onPressOut: (cancelled: boolean) => void;
  onCancelChange?: (cancel: boolean) => void;
};

/** True for a slide to the left by more than the threshold that is also more sideways than up or down. */
export function shouldCancelVoice(startX: number, startY: number, x: number, y: number, threshold = 64): boolean {
  const left = startX - x;
  return left > threshold && left > Math.abs(y - startY);
}

/**
 * One hold of the talk button, whatever holds it: a finger, a mouse, a key or a screen reader. Every press in is
 * followed by exactly one press out, also when the system takes the touch away.
 */
export class TalkHold {
  readonly cancel = new Store(false);
  /** It began before the button was ready: nobody hears of it, and nothing begins until it is over. */
  readonly early = new Store(false);
  #start: HoldPoint | undefined;
  #startedAt = 0;
  /** It began in the button's first moment, and is heard if it lasts. */
  #waits = false;
  #handlers: HoldHandlers | undefined;

  get held(): boolean {
    return this.#start !== undefined;
  }

  /** How long the hold has lasted, in milliseconds. */
  get age(): number {
    return performance.now() - this.#startedAt;
  }

  /** The button is ready, and its first moment over. */
  wake(): void {
    if (!this.held || !this.#waits) return;
    this.#waits = false;
    this.early.set(false);
    this.#begin();
  }

  /** Calls these from now on. */
  follow(handlers: HoldHandlers): void {
    this.#handlers = handlers;
  }

  press(point: HoldPoint, ready = true, firstMoment = false): void {
    if (this.held) {
      if (this.#start === handsFree) this.release();
      return;
    }
    this.#start = point;
    this.#startedAt = performance.now();
    this.#waits = firstMoment;
    this.early.set(!ready || firstMoment);
    if (!this.early.get()) this.#begin();
  }

  move({ x, y, pointer }: HoldPoint): void {
    if (this.#start?.pointer !== pointer) return;
    this.#arm(shouldCancelVoice(this.#start.x, this.#start.y, x, y));
  }

  /** Ends the hold; with a pointer, only the hold of that pointer. */
  release(pointer = this.#start?.pointer): void {
    if (!this.#start || !Object.is(pointer, this.#start.pointer)) return;
    this.#start = undefined;
    if (this.early.get()) {
      this.early.set(false);
      return;
    }
    const cancelled = this.cancel.get();
    this.cancel.set(false);
    this.#handlers?.onCancelChange?.(false);
    this.#handlers?.onPressOut(cancelled);
  }

  /** Ends the hold as a slide to the left would. */
  abandon(): void {
    if (!this.held) return;
    this.#arm(true);
    this.release();
  }

  #begin(): void {
    this.cancel.set(false);
    this.#handlers?.onCancelChange?.(false);
    this.#handlers?.onPressIn();
  }

  #arm(cancel: boolean): void {
    if (this.early.get() || cancel === this.cancel.get()) return;
    this.cancel.set(cancel);
    this.#handlers?.onCancelChange?.(cancel);
  }
}
