const TICK_MS = 100;

/** Counts whole seconds down to a moment, and is over once it is stopped. */
export class Countdown {
  readonly #show: (secondsLeft: number | undefined) => void;
  #timer: ReturnType<typeof setInterval> | undefined;

  constructor(show: (secondsLeft: number | undefined) => void) {
    this.#show = show;
  }

  get running(): boolean {
    return this.#timer !== undefined;
  }

  /** What happens at the end stops it. */
  start(seconds: number, atEnd: () => void): void {
    const end = performance.now() + seconds * 1000;
    this.#timer = setInterval(() => {
      const left = Math.ceil((end - performance.now()) / 1000);
      if (left > 0) this.#show(left);
      else atEnd();
    }, TICK_MS);
    this.#show(seconds);
  }

  stop(): void {
    clearInterval(this.#timer);
    this.#timer = undefined;
    this.#show(undefined);
  }
}
