/*
 * Turns the signs of channel and peer into at most one report of loss. Every path ends in `fail`,
 * which is silent after `stop` or once the connection isn't current.
 */
import { TimerSlot } from "../../../common/timer-slot";

const DISCONNECT_GRACE_MS = 5000;

/** Says once that a connection is lost; a peer that merely disconnects has five seconds to come back. */
export class RealtimeTransportLoss {
  readonly #current: () => boolean;
  readonly #lost: () => void;
  readonly #grace = new TimerSlot();
  #stopped = false;

  constructor(current: () => boolean, lost: () => void) {
    this.#current = current;
    this.#lost = lost;
  }

  /**
   * Arrow functions, because they are handed over as bare listeners and need their `this`.
   */
  readonly channelClosed = (): void => this.fail();
  readonly channelError = (): void => this.fail();

  peerChanged(state: string): void {
    if (this.#stopped || !this.#current()) return;
    if (state === "disconnected") this.#grace.armOnce(DISCONNECT_GRACE_MS, () => this.fail());
    if (state === "connected") this.#grace.cancel();
    if (state === "failed" || state === "closed") this.fail();
  }

  stop(): void {
    this.#stopped = true;
    this.#grace.cancel();
  }

  fail(): void {
    if (this.#stopped || !this.#current()) return;
    // Stopping first keeps signs that `#lost` itself sets off from reporting again.
    this.stop();
    this.#lost();
  }
}
