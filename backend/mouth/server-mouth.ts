import { withDeadline } from "../../src/common/deadline";
import type { VoiceOption } from "../../src/settings/preferences";
import type { Server } from "../mind/language-model";
import { causeOf } from "../mind/model-failure";
import { RightOfWay } from "../mind/right-of-way";
import { untilDone } from "../mind/until-done";
import { flite } from "./flite";
import type { Manner, Mouth, Sound } from "./mouth";
import { readOut, withoutSilence } from "./read-out";
import { SpeechServer, serverVoices } from "./speech-server";
import { wholeSound } from "./whole-sound";

/** The app waits for 35 seconds for a text read aloud. */
const longestReading = 25_000;
/** So long a server isn't asked again after it has failed. */
const longestRest = 60_000;

/** A server speaks. While it can't, the synthesiser here does. */
export class ServerMouth implements Mouth {
  readonly voices: readonly VoiceOption[] = serverVoices.map((id) => ({
    id,
    label: id.charAt(0).toUpperCase() + id.slice(1),
    recommended: false,
  }));
  readonly reader: string;
  readonly #server: SpeechServer;
  readonly #model: string;
  readonly #log: (line: string) => void;
  /** Somebody waits for what is said now; the rest makes room. */
  readonly #way = new RightOfWay();
  #restsUntil = Number.NEGATIVE_INFINITY;
  #told = false;

  constructor(server: Server, log: (line: string) => void) {
    this.#server = new SpeechServer(server);
    this.#model = server.model;
    this.reader = `${server.model} ${server.url}`;
    this.#log = log;
  }

  async *say(sentence: string, manner: Manner = {}): AsyncGenerator<Sound, void> {
    const end = this.#way.begin();
    try {
      yield* this.#served(sentence, manner);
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
      const speaker = { say: this.#served.bind(this) };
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
    const made = (signal: AbortSignal) => wholeSound(withoutSilence(this.#served(sentence, { ...manner, signal })));
    return untilDone(() => this.#way.aside(search, made));
  }

  async *#served(sentence: string, manner: Manner = {}): AsyncGenerator<Sound, void> {
    if (performance.now() < this.#restsUntil) throw new Error(`${this.#model} rests`);
    try {
      yield* this.#server.say(sentence, manner);
      this.#told = false;
    } catch (error) {
      // Nobody waits for more of it: a server that is still sending hasn't failed.
      if (manner.signal?.aborted) throw error;
      this.#restsUntil = performance.now() + longestRest;
      if (!this.#told)
        this.#log(`The synthesiser here speaks in place of ${this.#model}, which can't: ${causeOf(error, "")}`);
      this.#told = true;
      throw error;
    }
  }
}
