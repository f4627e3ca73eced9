/** One timer at a time: arming it again replaces the one that runs. */
export class TimerSlot {
  #timer: ReturnType<typeof setTimeout> | undefined;

  get armed(): boolean {
    return this.#timer !== undefined;
  }

  arm(milliseconds: number, action: () => void): void {
    this.cancel();
    this.#timer = setTimeout(() => {
      this.#timer = undefined;
      action();
    }, milliseconds);
  }

  /** Keeps the timer that runs already. */
  armOnce(milliseconds: number, action: () => void): void {
    if (!this.armed) this.arm(milliseconds, action);
  }

  cancel(): void {
    clearTimeout(this.#timer);
    this.#timer = undefined;
  }
}
