import { RTCAudioSink } from "./node-webrtc";
import { SPEECH_RATE } from "./speech";

type Frame = { samples: Int16Array; sampleRate: number; channelCount?: number };

/** No take is longer than this. */
const longest = 90 * SPEECH_RATE;

/** The learner's side of a line, of which the newest take is kept. */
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
    const whole = new Int16Array(this.#length);
    let place = 0;
    for (const frame of this.#frames) {
      whole.set(frame, place);
      place += frame.length;
    }
    this.#listening = false;
    return whole;
  }

  stop(): void {
    this.#sink.stop();
  }

  #hear(frame: Frame): void {
    if (!this.#listening || this.#length > longest) return;
    const sound = atSpeechRate(frame);
    this.#frames.push(sound);
    this.#length += sound.length;
  }
}

/**
 * The rate at which transcribers hear best, whatever a frame has: the first ones come at another rate than the rest. Each
 * sample is the mean of those that it stands for, so that nothing too high for the rate comes back as noise.
 */
export function atSpeechRate({ samples, sampleRate, channelCount = 1 }: Frame): Int16Array {
  const each = (sampleRate / SPEECH_RATE) * channelCount;
  const result = new Int16Array(Math.floor(samples.length / each));
  for (let place = 0; place < result.length; place++) {
    const start = Math.floor(place * each);
    const end = Math.max(start + 1, Math.floor((place + 1) * each));
    let sum = 0;
    for (let sample = start; sample < end; sample++) sum += samples[sample] ?? 0;
    result[place] = sum / (end - start);
  }
  return result;
}
