import { TimerSlot } from "../../../common/timer-slot";

const REVIEW_SAVE_TIMEOUT_MS = 30_000;

/** The turns whose review change must reach the backend before the learner goes on. */
export class ReviewSaves {
  readonly #turnIds = new Set<string>();
  readonly #timer = new TimerSlot();
  readonly #overdue: () => void;

  constructor(overdue: () => void) {
    this.#overdue = overdue;
  }

  get pending(): boolean {
    return this.#turnIds.size > 0;
  }

  add(turnId: string): void {
    this.#turnIds.add(turnId);
  }

  /** Starts the wait; one that runs goes on. */
  wait(): void {
    if (this.pending) this.#timer.armOnce(REVIEW_SAVE_TIMEOUT_MS, this.#overdue);
  }

  /** False when the turn wasn't waited for. */
  acknowledge(turnId: string): boolean {
    const known = this.#turnIds.delete(turnId);
    if (!this.pending) this.#timer.cancel();
    return known;
  }

  close(): void {
    this.#turnIds.clear();
    this.#timer.cancel();
  }
}
