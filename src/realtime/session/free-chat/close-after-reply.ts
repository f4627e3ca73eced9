import { TimerSlot } from "../../../common/timer-slot";

const LONGEST_REPLY_MS = 60_000;

/** Closes a connection whose turn couldn't be saved, but lets the reply that is on its way be heard first. */
export class FreeChatSaveDrain {
  readonly #close: () => void;
  readonly #deadline = new TimerSlot();
  #replying = false;
  #failed = false;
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
    if (this.#failed) this.#finish();
  }

  saveFailed(): void {
    if (this.#closed) return;
    this.#failed = true;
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
