import { SPEECH_RATE } from "../hearing/ears";
import { resampled } from "../mouth/resampled";
import { joined } from "../mouth/whole-sound";
import { RTCAudioSink } from "./node-webrtc";

type Frame = { samples: Int16Array; sampleRate: number; channelCount?: number };

/** No take is longer than this. */
const longest = 90 * SPEECH_RATE;

/** The learner's sound on a live line, of which the newest take is kept. */
export class HeardTrack {
  readonly #sink: InstanceType<typeof RTCAudioSink>;
  #frames: Int16Array[] = [];
  #length = 0;
  #listening = false;

  constructor(track: MediaStreamTrack) {
    this.#sink = new RTCAudioSink(track);
    this.#sink.ondata = (frame: Frame) => this.#hear(frame);
  }

  /** Keeps what comes now, and forgets what came before. */
  listen(): void {
    this.#frames = [];
    this.#length = 0;
    this.#listening = true;
  }

  take(): Int16Array {
    this.#listening = false;
    return joined(this.#frames);
  }

  stop(): void {
    this.#sink.stop();
  }

  /** The first frames come at another rate than the rest. Channels lie side by side, as if all were one at a higher rate. */
  #hear({ samples, sampleRate, channelCount = 1 }: Frame): void {
    if (!this.#listening || this.#length > longest) return;
    const { samples: sound } = resampled({ samples, rate: sampleRate * channelCount }, SPEECH_RATE);
    this.#frames.push(sound);
    this.#length += sound.length;
  }
}
