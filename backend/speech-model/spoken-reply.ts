import { abortable, pause } from "../../src/common/pause";
import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import type { Manner, Mouth, Sound } from "../mouth/mouth";
import type { RemoteLine } from "./remote-line";

/** The text of a reply runs ahead of its sound. */
const WORD_MS = 60;
/** The last of a reply's sound is on its way for a moment after it was sent. */
const SOUND_DELAY_MS = 200;

/** A sentence with something after it; "Dr. " alone is none. Chinese has no blanks between two. */
const whole = /^.{12,}?(?:[.!?]["')\]]*\s+|[。！？]["”）]*\s*)(?=\S)/s;

type Setting = {
  mouth: Mouth;
  manner: Manner & { signal: AbortSignal };
  line: RemoteLine;
  send(event: RealtimeEvent): void;
};

/** Sends the events of a response in time with its sound, which begins once the first sentence is there. */
export class SpokenReply {
  readonly #setting: Setting;
  /** Told once something is heard. */
  #begins: RealtimeEvent | undefined;
  /** Which reply the words belong to. */
  #part: Partial<RealtimeEvent> = {};
  /** Not spoken yet. */
  #text = "";
  #sound: Promise<unknown> = Promise.resolve();

  constructor(setting: Setting) {
    this.#setting = setting;
  }

  async play(event: RealtimeEvent): Promise<void> {
    const { send, manner } = this.#setting;
    const { type, delta, ...part } = event;
    if (type === "response.output_audio_transcript.delta") {
      this.#part = { type, ...part };
      this.#text += delta;
      for (let [sentence] = whole.exec(this.#text) ?? []; sentence; [sentence] = whole.exec(this.#text) ?? []) {
        this.#text = this.#text.slice(sentence.length);
        await this.#say(sentence);
      }
      return;
    }
    if (this.#text) {
      const rest = this.#text;
      this.#text = "";
      await this.#say(rest);
    }
    if (type === "output_audio_buffer.started") {
      this.#begins = event;
      return;
    }
    if (type === "output_audio_buffer.stopped") {
      await abortable(
        this.#sound.then(() => pause(SOUND_DELAY_MS)),
        manner.signal,
      );
    }
    send(event);
  }

  /** Sends the words ahead of their sound, which follows that of the sentence before. */
  async #say(sentence: string): Promise<void> {
    const { mouth, manner, line, send } = this.#setting;
    const { signal } = manner;
    const whole = await mouth.read(sentence, manner);
    const sound = this.#begins ? withoutPause(whole) : whole;
    this.#sound = this.#sound.then(() => (signal.aborted ? undefined : line.say(sound)));
    // The line may break while nobody waits for the sound yet.
    this.#sound.catch(() => {});
    if (this.#begins) send(this.#begins);
    this.#begins = undefined;
    for (const delta of sentence.split(/(?<=\s)/)) {
      await pause(WORD_MS, signal);
      send({ type: "", ...this.#part, delta });
    }
  }
}

/** The synthesiser begins with a quarter of a second of silence: good between two sentences, lost time before the first. */
function withoutPause({ samples, rate }: Sound): Sound {
  const begun = samples.findIndex((sample) => Math.abs(sample) > 200);
  return { samples: samples.subarray(Math.max(0, begun - rate / 50)), rate };
}
