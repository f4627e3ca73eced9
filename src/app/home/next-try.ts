import { TimerSlot } from "../../common/timer-slot";
import { onAppState } from "../../platform/app-state";

/** The last of them for as long as it takes. */
const pausesMs = [2000, 5000, 15_000, 30_000];

/** Asks again by itself for what couldn't be loaded: after a while, and when the learner comes back to the app. */
export class NextTry {
  readonly #load: () => void;
  readonly #timer = new TimerSlot();
  #open = false;
  #failures = 0;

  constructor(load: () => void) {
    this.#load = load;
  }

  /** Returns the function that ends it. */
  start(): () => void {
    this.#open = true;
    const stopFollowing = onAppState((state) => {
      if (state === "active" && this.#timer.armed) this.#load();
    });
    return () => {
      this.#open = false;
      stopFollowing();
      this.cancel();
    };
  }

  arm(): void {
    if (this.#open) this.#timer.arm(pausesMs[this.#failures++] ?? pausesMs.at(-1)!, this.#load);
  }

  cancel(): void {
    this.#timer.cancel();
  }
}
