import { TimerSlot } from "../../../common/timer-slot";

const LONGEST_REPLY_MS = 60_000;

/**
 * Closes a connection that can't go on, since a turn couldn't be saved or the conversation is over, but lets the reply that
 * is on its way be heard first.
 */
export class FreeChatSaveDrain {
  readonly #close: () => void;
  readonly #deadline = new TimerSlot();
  #replying = false;
  #due = false;
  #closed = false;

  constructor(close: () => void) {
    this.#close = close;
  }

  /** A learner turn was submitted: its reply is to come. */
  begin(): void {
    this.#replying = true;
  }

  playbackEnded(): void {
    this.#replying = false;
    if (this.#due) this.#finish();
  }

  closeSoon(): void {
    if (this.#closed) return;
    this.#due = true;
    if (this.#replying) this.#deadline.armOnce(LONGEST_REPLY_MS, () => this.#finish());
    else this.#finish();
  }

  stop(): void {
    this.#closed = true;
    this.#deadline.cancel();
  }

  #finish(): void {
    if (this.#closed) return;
    this.stop();
    this.#close();
  }
}
