import type { Sound } from "../mouth/mouth";
import { RTCAudioSource } from "./node-webrtc";

const FRAME_MS = 10;
/** After a stall, sound goes on from here instead of arriving all at once. */
const MOST_FRAMES_AT_ONCE = 20;

/** A WebRTC track that is silent until it has something to say. */
export class SpokenTrack {
  readonly #source = new RTCAudioSource();
  readonly track = this.#source.createTrack();
  readonly #clock = setInterval(() => this.#catchUp(), FRAME_MS);
  #frames = 0;
  readonly #begun = performance.now();
  #rate = 48_000;
  #speech: { samples: Int16Array; position: number; ended(): void } | undefined;

  /** Resolves when everything was heard, or cut off. */
  say({ samples, rate }: Sound): Promise<void> {
    this.cut();
    this.#rate = rate;
    return new Promise((ended) => {
      this.#speech = { samples, position: 0, ended };
    });
  }

  cut(): void {
    this.#speech?.ended();
    this.#speech = undefined;
  }

  stop(): void {
    clearInterval(this.#clock);
    this.cut();
    this.track.stop();
  }

  #catchUp(): void {
    const due = Math.floor((performance.now() - this.#begun) / FRAME_MS);
    this.#frames = Math.max(this.#frames, due - MOST_FRAMES_AT_ONCE);
    for (; this.#frames < due; this.#frames++) {
      this.#source.onData({ samples: this.#nextFrame(), sampleRate: this.#rate });
    }
  }

  #nextFrame(): Int16Array {
    const frame = new Int16Array((this.#rate * FRAME_MS) / 1000);
    const speech = this.#speech;
    if (!speech) return frame;
    frame.set(speech.samples.subarray(speech.position, speech.position + frame.length));
    speech.position += frame.length;
    if (speech.position >= speech.samples.length) this.cut();
    return frame;
  }
}
