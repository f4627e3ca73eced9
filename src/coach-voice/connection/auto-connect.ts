const MOST_TRIES = 5;

type Timer = ReturnType<typeof setTimeout>;

/** Decides when the coach's voice connects by itself: on arrival, to renew an old connection, and after a loss. */
export class AutoConnect {
  readonly #connect: () => void;
  readonly #schedule: (action: () => void, milliseconds: number) => Timer;
  readonly #cancel: (timer: Timer) => void;
  /** The try that waits. */
  #next: Timer | undefined;
  #shown = false;
  #paused = false;
  #attempts = 0;

  constructor(
    connect: () => void,
    schedule = (action: () => void, milliseconds: number): Timer => setTimeout(action, milliseconds),
    cancel = (timer: Timer): void => clearTimeout(timer),
  ) {
    this.#connect = connect;
    this.#schedule = schedule;
    this.#cancel = cancel;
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
    if (this.#next !== undefined) return "pending";
    if (this.#attempts >= MOST_TRIES) return "exhausted";
    const tryAgain = () => {
      this.#next = undefined;
      if (this.#active) this.#connect();
    };
    this.#next = this.#schedule(tryAgain, Math.min(30_000, 1500 * 2 ** this.#attempts++));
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

  clear(): void {
    if (this.#next !== undefined) this.#cancel(this.#next);
    this.#next = undefined;
  }
}
