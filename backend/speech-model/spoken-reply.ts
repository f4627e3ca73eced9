import { abortable, pause } from "../../src/common/pause";
import { SerialChain } from "../../src/common/serial-chain";
import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import type { Manner, Mouth, Sound } from "../mouth/mouth";
import { silenceAfter, withoutSilence } from "../mouth/read-out";
import { SentencesToSay } from "../mouth/sentences-to-say";
import type { RemoteLine } from "./remote-line";

/** The text of a reply runs ahead of its sound. */
const WORD_MS = 60;
/** The last of a reply's sound is on its way for a moment after it was sent. */
const SOUND_DELAY_MS = 200;

type Setting = {
  mouth: Mouth;
  manner: Manner & { signal: AbortSignal };
  line: RemoteLine;
  send(event: RealtimeEvent): void;
};

/**
 * Sends the events of a response in time with its sound, which begins with its first sentence. Each further one is made
 * while those before it are heard.
 */
export class SpokenReply {
  readonly #setting: Setting;
  /** Told once something is heard. */
  #begins: RealtimeEvent | undefined;
  /** Which reply the words belong to. */
  #part: Partial<RealtimeEvent> = {};
  readonly #sentences = new SentencesToSay();
  readonly #speech = new SerialChain();
  #before = "";
  /** The words so far have been sent. */
  #told: Promise<void> = Promise.resolve();
  #heard: Promise<void> = Promise.resolve();

  constructor(setting: Setting) {
    this.#setting = setting;
  }

  async play(event: RealtimeEvent): Promise<void> {
    const { send, manner } = this.#setting;
    const { type, delta = "", ...part } = event;
    if (type === "response.output_audio_transcript.delta") {
      this.#part = { type, ...part };
      for (const sentence of this.#sentences.add(delta)) await this.#say(sentence);
      return;
    }
    const rest = this.#sentences.rest();
    if (rest) await this.#say(rest);
    await this.#told;
    if (type === "output_audio_buffer.started") {
      this.#begins = event;
      return;
    }
    if (type === "output_audio_buffer.stopped") {
      const heard = this.#speech.run(() => this.#heard).then(() => pause(SOUND_DELAY_MS));
      await abortable(heard, manner.signal);
    }
    send(event);
  }

  /** Has a sentence spoken, and waits only for the words of the one before it. */
  async #say(sentence: string): Promise<void> {
    const begun = this.#speak(sentence);
    begun.catch(() => {});
    await this.#told;
    this.#told = begun.then(() => this.#tell(sentence));
    this.#told.catch(() => {});
  }

  /** Resolves as the sentence begins to sound. */
  #speak(sentence: string): Promise<void> {
    const { mouth, manner } = this.#setting;
    return new Promise((begin, fail) => {
      const speech = this.#speech.run(async () => {
        if (this.#before) this.#sound(silenceAfter(this.#before));
        this.#before = sentence;
        for await (const part of withoutSilence(mouth.say(sentence, manner))) {
          this.#sound(part);
          begin();
        }
      });
      speech.then(begin, fail);
    });
  }

  #sound(part: Sound): void {
    const { line, manner } = this.#setting;
    manner.signal.throwIfAborted();
    this.#heard = line.say(part);
    // The line may break while nobody waits for the sound yet.
    this.#heard.catch(() => {});
  }

  async #tell(sentence: string): Promise<void> {
    const { send, manner } = this.#setting;
    if (this.#begins) send(this.#begins);
    this.#begins = undefined;
    for (const delta of sentence.split(/(?<=\s)/)) {
      await pause(WORD_MS, manner.signal);
      send({ type: "", ...this.#part, delta });
    }
  }
}
