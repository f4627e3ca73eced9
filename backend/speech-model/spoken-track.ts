import { RTCAudioSource } from "./node-webrtc";
import { SPEECH_RATE } from "./speech";

const FRAME_MS = 10;
const FRAME = (SPEECH_RATE * FRAME_MS) / 1000;
/** After a stall, sound goes on from here instead of arriving all at once. */
const MOST_FRAMES_AT_ONCE = 20;

/** A WebRTC track that is silent until it has something to say. */
export class SpokenTrack {
  readonly #source = new RTCAudioSource();
  readonly track = this.#source.createTrack();
  readonly #clock = setInterval(() => this.#catchUp(), FRAME_MS);
  #frames = 0;
  readonly #begun = performance.now();
  #speech: { samples: Int16Array; position: number; ended(): void } | undefined;

  /** Resolves when everything was heard, or cut off. */
  say(samples: Int16Array): Promise<void> {
    this.cut();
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
      this.#source.onData({ samples: this.#nextFrame(), sampleRate: SPEECH_RATE });
    }
  }

  #nextFrame(): Int16Array {
    const frame = new Int16Array(FRAME);
    const speech = this.#speech;
    if (!speech) return frame;
    frame.set(speech.samples.subarray(speech.position, speech.position + FRAME));
    speech.position += FRAME;
    if (speech.position >= speech.samples.length) this.cut();
    return frame;
  }
}
