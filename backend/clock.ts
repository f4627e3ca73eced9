import { DAY_MS } from "./calendar";

/** The backend's time, which a test can move on. */
export class Clock {
  #ahead = 0;

  now(): number {
    return Date.now() + this.#ahead;
  }

  advance(milliseconds: number): void {
    this.#ahead += milliseconds;
  }

  /** Moves on to noon, so that the hours which a test lets pass stay in one day whenever it runs. */
  advanceToNoon(): void {
    this.advance((1.5 * DAY_MS - (this.now() % DAY_MS)) % DAY_MS);
  }
}
