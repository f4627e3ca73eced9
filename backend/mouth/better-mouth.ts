import { withDeadline } from "../../src/common/deadline";
import { causeOf } from "../mind/model-failure";
import { RightOfWay } from "../mind/right-of-way";
import { untilDone } from "../mind/until-done";
import { flite } from "./flite";
import type { BetterVoice, Manner, Mouth, Sound } from "./mouth";
import { readOut, withoutSilence } from "./read-out";
import { wholeSound } from "./whole-sound";

/** The app waits for 35 seconds for a text read aloud. */
const longestReading = 25_000;
/** So long a voice isn't asked again after it has failed. */
const longestRest = 60_000;

export const replacedBecause = (name: string, error: unknown) =>
  `The synthesiser here speaks in place of ${name}, which can't: ${causeOf(error, "")}`;

/** A better voice speaks. While it can't, the synthesiser here does. */
export class BetterMouth implements Mouth {
  readonly voices: BetterVoice["voices"];
  readonly speaksOnlyEnglish: boolean;
  readonly reach: BetterVoice["reach"];
  readonly reader: string;
  readonly #voice: BetterVoice;
  readonly #log: (line: string) => void;
  /** Somebody waits for what is said now; the rest makes room. */
  readonly #way = new RightOfWay();
  #restsUntil = Number.NEGATIVE_INFINITY;
  #told = false;

  constructor(voice: BetterVoice, log: (line: string) => void) {
    this.#voice = voice;
    this.voices = voice.voices;
    this.speaksOnlyEnglish = voice.speaksOnlyEnglish ?? false;
    this.reach = voice.reach;
    this.reader = voice.reader;
    this.#log = log;
  }

  async *say(sentence: string, manner: Manner = {}): AsyncGenerator<Sound, void> {
    const end = this.#way.begin();
    try {
      yield* this.#better(sentence, manner);
    } catch {
      manner.signal?.throwIfAborted();
      // Who has heard a part of it hears the whole sentence.
      yield* flite.say(sentence, manner);
    } finally {
      end();
    }
  }

  async read(text: string, manner: Manner = {}): Promise<Sound> {
    const end = this.#way.begin();
    try {
      const speaker = { say: this.#better.bind(this) };
      const reading = (signal: AbortSignal) => wholeSound(readOut(speaker, text, { ...manner, signal }));
      return await withDeadline(longestReading, reading, manner.signal);
    } catch {
      manner.signal?.throwIfAborted();
      return flite.read(text, manner);
    } finally {
      end();
    }
  }

  readAhead(sentence: string, manner?: Manner): Promise<Sound> {
    const search = { awaited: new AbortController().signal, madeRoom: 0 };
    const made = (signal: AbortSignal) => wholeSound(withoutSilence(this.#better(sentence, { ...manner, signal })));
    return untilDone(() => this.#way.aside(search, made));
  }

  async end(): Promise<void> {
    // Nobody has to read why it is silent now.
    this.#told = true;
    await this.#voice.end?.();
  }

  async *#better(sentence: string, manner: Manner = {}): AsyncGenerator<Sound, void> {
    if (performance.now() < this.#restsUntil) throw new Error(`${this.#voice.name} rests`);
    try {
      yield* this.#voice.say(sentence, manner);
      this.#told = false;
    } catch (error) {
      // Nobody waits for more of it: whoever is still sending hasn't failed.
      if (manner.signal?.aborted) throw error;
      this.#restsUntil = performance.now() + longestRest;
      if (!this.#told) this.#log(replacedBecause(this.#voice.name, error));
      this.#told = true;
      throw error;
    }
  }
}
