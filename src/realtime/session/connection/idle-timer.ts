import { TimerSlot } from "../../../common/timer-slot";
import { onAppState } from "../../../platform/app-state";

export const REALTIME_IDLE_SECONDS = 1800;
export const REALTIME_IDLE_MS = REALTIME_IDLE_SECONDS * 1000;

/** One text in both languages. */
export const REALTIME_IDLE_NOTICE =
  "语音已因空闲暂停，请点击下方重连按钮 / Voice paused after inactivity. Tap the reconnect button below.";

/** Expires once after half an hour without a touch; never while its owner is busy. */
export class RealtimeIdleTimer {
  readonly #expire: () => void;
  readonly #timer = new TimerSlot();
  #active = false;
  #busy = false;
  /** Epoch milliseconds. */
  #touched = 0;
  #stopFollowingApp = () => {};

  constructor(expire: () => void) {
    this.#expire = expire;
  }

  get running(): boolean {
    return this.#active;
  }

  start(): void {
    this.#active = true;
    this.#stopFollowingApp();
    // While a phone sleeps, its timers do too.
    this.#stopFollowingApp = onAppState((state) => {
      if (state === "active" && this.#timer.armed && Date.now() - this.#touched >= REALTIME_IDLE_MS) this.#end();
    });
    this.touch();
  }

  /** Begins the whole period again. */
  touch(): void {
    this.#timer.cancel();
    if (!this.#active || this.#busy) return;
    this.#touched = Date.now();
    this.#timer.arm(REALTIME_IDLE_MS, () => this.#end());
  }

  setBusy(busy: boolean): void {
    this.#busy = busy;
    this.touch();
  }

  stop(): void {
    this.#active = false;
    this.#busy = false;
    this.#timer.cancel();
    this.#stopFollowingApp();
  }

  #end(): void {
    this.stop();
    this.#expire();
  }
}

const output = String.raw`response\.(?:output_)?(?:audio|audio_transcript|text)\.(?:delta|done)`;
const activity = new RegExp(
  `^(?:response\\.(?:created|done)|${output}|conversation\\.item\\.input_audio_transcription\\.(?:delta|completed)|` +
    "input_audio_buffer\\.speech_(?:started|stopped)|output_audio_buffer\\.(?:started|stopped|cleared))$",
);

/** Events that show that somebody talks: learner or coach. */
export function realtimeActivityEvent(type: string): boolean {
  return activity.test(type);
}
