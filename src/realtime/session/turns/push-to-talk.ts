import { SerialChain } from "../../../common/serial-chain";
import { TimerSlot } from "../../../common/timer-slot";
import { onAppState } from "../../../platform/app-state";
import { microphoneFailureNotice } from "./microphone";

const SHORTEST_TAKE_MS = 250;
const TAIL_MS = 320;

/** Closes the microphone; `discard` is true for a take that is thrown away. */
export type StopTake = (discard: boolean) => void;

export type PushToTalkEvent =
  "response.cancel" | "output_audio_buffer.clear" | "input_audio_buffer.clear" | "input_audio_buffer.commit";

export type PushToTalkPort = {
  send(type: PushToTalkEvent): void;
  /** Opens the microphone for this hold, or gives nothing once the take is no longer wanted. */
  acquire(stillWanted: () => boolean): Promise<StopTake | undefined>;
  recording(on: boolean): void;
  preparing?(on: boolean): void;
  /** A take was committed; its length is in `lastTakeMs`. */
  submitted(): void;
  failed(message: string): void;
  /** Longest hold, read when the microphone goes live; none by default. */
  maxDurationMs?: number | (() => number | undefined);
  /** What the learner reads when a take has reached the limit and is thrown away. Without a text, the take is sent. */
  maxDurationError?(limitMs: number): string | undefined;
  /** How long the microphone stays open after the learner let go. */
  tailDelayMs?: number;
  /** Measures the takes, in milliseconds. */
  now?(): number;
};

type Hold = {
  released: boolean;
  /** Set once the microphone is live. */
  take?: { stop: StopTake; started: number };
  limit: TimerSlot;
  tail: TimerSlot;
  stopFollowingApp(): void;
};

/** What the learner reads after a mere tap. */
export const TOO_SHORT = "Too short. Hold the button while you say a full sentence.";

/**
 * Takes what the learner says while the talk button is held. Every hold ends exactly once: committed or thrown away. The
 * microphone hears on for a moment after the learner has let go; if they press something then, the take is sent at once.
 */
export class PushToTalk {
  /** From the live microphone to the commit. */
  lastTakeMs: number | undefined;
  readonly #port: PushToTalkPort;
  #hold: Hold | undefined;
  /** After a mere tap, the microphone is still being opened: the next hold waits for that. */
  readonly #openings = new SerialChain();

  constructor(port: PushToTalkPort) {
    this.#port = port;
  }

  async press(): Promise<void> {
    if (this.#hold) return;
    const port = this.#port;
    // No timer runs while the app is away: a take that waited for one would keep the microphone open until then.
    const stopFollowingApp = onAppState((state) => {
      if (state !== "active") this.submitNow();
    });
    const hold: Hold = { released: false, limit: new TimerSlot(), tail: new TimerSlot(), stopFollowingApp };
    this.#hold = hold;
    port.preparing?.(true);
    try {
      port.send("response.cancel");
      port.send("output_audio_buffer.clear");
      port.send("input_audio_buffer.clear");
      const wanted = () => !hold.released;
      const stop = await this.#openings.run(() => (wanted() ? port.acquire(wanted) : undefined));
      if (hold.released) {
        stop?.(true);
        return;
      }
      if (!stop) throw new Error("Couldn't open the microphone. Please try again.");
      hold.take = { stop, started: this.#now() };
      port.recording(true);
      this.#limit(hold);
    } catch (error) {
      hold.take?.stop(true);
      // Once the learner let go, the hold is over and its failure says nothing new.
      if (!hold.released) {
        this.#drop(hold);
        port.recording(false);
        port.failed(microphoneFailureNotice(error));
      }
    } finally {
      // After the release, the next hold may be preparing already.
      if (!hold.released) port.preparing?.(false);
    }
  }

  /** The microphone is open, for a hold or its tail. */
  get recording(): boolean {
    return this.#hold?.take !== undefined;
  }

  #now(): number {
    return this.#port.now?.() ?? performance.now();
  }

  /** Ends the hold and sends the take at once, without waiting for its tail. */
  submitNow(): void {
    this.release();
    if (this.#hold) this.#finish(this.#hold, true);
  }

  release(cancel = false): void {
    const hold = this.#hold;
    if (!hold) return;
    if (hold.released) {
      if (cancel) this.#finish(hold, true);
      return;
    }
    this.#letGo(hold);
    if (cancel || !hold.take) {
      this.#finish(hold, false);
    } else if (this.#now() - hold.take.started < SHORTEST_TAKE_MS) {
      this.#finish(hold, false);
      this.#port.failed(TOO_SHORT);
    } else {
      const { tailDelayMs = TAIL_MS } = this.#port;
      if (tailDelayMs > 0) hold.tail.arm(tailDelayMs, () => this.#finish(hold, true));
      else this.#finish(hold, true);
    }
  }

  /** Throws away the take that is under way, if there is one. */
  close(): void {
    const hold = this.#hold;
    if (!hold) return;
    if (!hold.released) this.#letGo(hold);
    this.#finish(hold, false);
  }

  #limit(hold: Hold): void {
    const { maxDurationMs } = this.#port;
    const limitMs = typeof maxDurationMs === "function" ? maxDurationMs() : maxDurationMs;
    if (!limitMs || limitMs < 0) return;
    hold.limit.arm(limitMs, () => {
      this.#letGo(hold);
      const refusal = this.#port.maxDurationError?.(limitMs);
      this.#finish(hold, !refusal);
      if (refusal) this.#port.failed(refusal);
    });
  }

  #letGo(hold: Hold): void {
    hold.released = true;
    this.#port.preparing?.(false);
  }

  #finish(hold: Hold, commit: boolean): void {
    const port = this.#port;
    this.#drop(hold);
    hold.take?.stop(!commit);
    port.recording(false);
    if (commit) {
      this.lastTakeMs = hold.take && this.#now() - hold.take.started;
      port.send("input_audio_buffer.commit");
      port.submitted();
    } else {
      port.send("input_audio_buffer.clear");
    }
  }

  #drop(hold: Hold): void {
    this.#hold = undefined;
    hold.limit.cancel();
    hold.tail.cancel();
    hold.stopFollowingApp();
  }
}
