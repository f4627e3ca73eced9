import type { Sound } from "../mouth/mouth";
import { resampled } from "../mouth/resampled";
import { RTCAudioSource } from "./node-webrtc";

const FRAME_MS = 10;
const FRAMES_A_SECOND = 1000 / FRAME_MS;
/** After a stall, sound goes on from here instead of arriving all at once. */
const MOST_FRAMES_AT_ONCE = 20;

type Speech = Sound & { position: number; ended(): void };

/** A WebRTC track that is silent until it has something to say. */
export class SpokenTrack {
  readonly #source = new RTCAudioSource();
  readonly track = this.#source.createTrack();
  readonly #clock = setInterval(() => this.#catchUp(), FRAME_MS);
  #frames = 0;
  readonly #begun = performance.now();
  #waiting: Speech[] = [];
  #rate = 48_000;

  /** Follows what was said before. Resolves when it was heard, or cut off. */
  say(sound: Sound): Promise<void> {
    // At 22,050, a frame would end within a sample.
    const whole = sound.rate % FRAMES_A_SECOND ? resampled(sound, sound.rate * 2) : sound;
    return new Promise((ended) => {
      this.#waiting.push({ ...whole, position: 0, ended });
    });
  }

  cut(): void {
    for (const { ended } of this.#waiting) ended();
    this.#waiting = [];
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
      this.#rate = this.#waiting[0]?.rate ?? this.#rate;
      this.#source.onData({ samples: this.#nextFrame(this.#rate), sampleRate: this.#rate });
    }
  }

  #nextFrame(rate: number): Int16Array {
    const frame = new Int16Array(rate / FRAMES_A_SECOND);
    let filled = 0;
    for (let speech = this.#waiting[0]; speech?.rate === rate && filled < frame.length; speech = this.#waiting[0]) {
      const { samples, position } = speech;
      const part = samples.subarray(position, position + frame.length - filled);
      frame.set(part, filled);
      filled += part.length;
      speech.position += part.length;
      if (speech.position < samples.length) break;
      speech.ended();
      this.#waiting.shift();
    }
    return frame;
  }
}
