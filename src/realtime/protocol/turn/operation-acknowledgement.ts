import { TimerSlot } from "../../../common/timer-slot";

const ACKNOWLEDGEMENT_TIMEOUT_MS = 30_000;

/** The wait for one spoken confirmation of an operation. It settles once: spoken, incomplete, too late or closed. */
export class OperationAcknowledgement {
  readonly spoken: Promise<void>;
  readonly #timer = new TimerSlot();
  #resolve = () => {};
  #reject = (_reason: unknown) => {};
  #responseId: string | undefined;
  #pending = true;

  constructor() {
    this.spoken = new Promise((resolve, reject) => {
      this.#resolve = resolve;
      this.#reject = reject;
    });
    this.#timer.arm(ACKNOWLEDGEMENT_TIMEOUT_MS, () => this.fail(new Error("Operation acknowledgement timeout")));
  }

  /** Only the first response that speaks counts, and only while it is waited for. */
  takes(responseId: string): boolean {
    this.#responseId ??= responseId;
    return this.#pending && this.#responseId === responseId;
  }

  /** Nothing came of the response, which is asked for once more. */
  awaitAnother(): void {
    this.#responseId = undefined;
  }

  succeed(): void {
    this.#settle();
    this.#resolve();
  }

  fail(reason: unknown): void {
    this.#settle();
    this.#reject(reason);
  }

  #settle(): void {
    this.#pending = false;
    this.#timer.cancel();
  }
}
