import { TimerSlot } from "../../common/timer-slot";

const MOST_TRIES = 5;

/** Decides when the coach's voice connects by itself: on arrival, to renew an old connection, and after a loss. */
export class AutoConnect {
  readonly #connect: () => void;
  readonly #next = new TimerSlot();
  #shown = false;
  #paused = false;
  #attempts = 0;

  constructor(connect: () => void) {
    this.#connect = connect;
  }

  get #active(): boolean {
    return this.#shown && !this.#paused;
  }

  /** Connects whenever the learner comes to the screen. */
  update(visible: boolean, foreground: boolean): void {
    const arrived = visible && foreground && !this.#shown;
    this.#shown = visible && foreground;
    if (!this.#shown) this.clear();
    if (!arrived) return;
    this.#paused = false;
    this.#attempts = 0;
    this.#connect();
  }

  /** Tries again after a pause that doubles each time. */
  retry(): "inactive" | "pending" | "exhausted" | "scheduled" {
    if (!this.#active) return "inactive";
    if (this.#next.armed) return "pending";
    if (this.#attempts >= MOST_TRIES) return "exhausted";
    this.#next.arm(Math.min(30_000, 1500 * 2 ** this.#attempts++), () => {
      if (this.#active) this.#connect();
    });
    return "scheduled";
  }

  refresh(): void {
    if (!this.#active) return;
    this.#attempts = 0;
    this.clear();
    this.#connect();
  }

  connected(): void {
    this.#paused = false;
    this.#attempts = 0;
    this.clear();
  }

  /** Nothing connects by itself until the learner comes back or a connection opens. */
  pause(): void {
    this.#paused = true;
    this.clear();
  }

  /** Gives up the try that waits. */
  clear(): void {
    this.#next.cancel();
  }
}
