import { TimerSlot } from "../../../common/timer-slot";
import type { RealtimeEvent, RealtimeResponse } from "../../protocol/realtime-event";

const LONGEST_SILENCE_MS = 60_000;
/** No voice is slower than this. */
const LETTER_MS = 250;

/** Nobody waits for the coach without end: the model has a minute to begin an answer, and another for each piece of it. */
export class ReplyWait {
  readonly #giveUp: () => void;
  readonly #silence = new TimerSlot();
  #sounding = false;

  constructor(giveUp: () => void) {
    this.#giveUp = giveUp;
  }

  /** Whether the learner waits for an answer, or hears one. */
  follow(waits: boolean): void {
    if (waits) this.#silence.armOnce(LONGEST_SILENCE_MS, this.#giveUp);
    else this.#silence.cancel();
  }

  hear({ type, response }: RealtimeEvent): void {
    if (!/^(response|output_audio_buffer)\./.test(type)) return;
    if (type.startsWith("output")) this.#sounding = type === "output_audio_buffer.started";
    // Once a reply is made, nothing more is told before its sound has been played.
    const playsOnMs = this.#sounding && type === "response.done" ? letters(response) * LETTER_MS : 0;
    if (this.#silence.armed) this.#silence.arm(LONGEST_SILENCE_MS + playsOnMs, this.#giveUp);
  }
}

function letters({ output = [] }: RealtimeResponse = {}): number {
  const parts = output.flatMap(({ content = [] }) => content);
  return parts.reduce((sum, { transcript = "" }) => sum + transcript.length, 0);
}
