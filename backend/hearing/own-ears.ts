import { SerialChain } from "../../src/common/serial-chain";
import { BackgroundWorker, inProcess } from "../background-worker";
import { ModelFailure } from "../mind/model-failure";
import { type Ears, type Listening, SPEECH_RATE } from "./ears";
import { joinedWords } from "./joined-words";
import { asIfNear } from "./loudness";
import type { RecogniserAnswer, RecogniserOrder } from "./recogniser-worker";
import { spokenSound } from "./spoken-sound";
import { writtenToday } from "./written-today";

/** So long the recogniser stays ready after the last call: it takes 0.7 GB of memory. */
const rest = 600_000;

/** So much on each side of a cut is heard once more. */
const aroundCut = 3 * SPEECH_RATE;

/** The recogniser misses some short answers, but not with so much less silence on each side. */
const lessSilence = SPEECH_RATE / 8;

/** English ears of the app's own, which need neither an account nor a network. */
export class OwnEars implements Ears {
  readonly #recogniser = new BackgroundWorker<RecogniserOrder, RecogniserAnswer>(
    new URL("./recogniser-worker.ts", import.meta.url),
    inProcess,
  );
  /** Learners take turns. */
  readonly #takes = new SerialChain();
  #attending = 0;
  #resting: NodeJS.Timeout | undefined;

  /** Gets ready at once: a recogniser that can't is told of with the first take. */
  attend(until: Promise<unknown> = Promise.resolve()): void {
    this.#stayAwake(until);
    this.#recogniser.run({}).catch(() => {});
  }

  hear(take: Int16Array, { signal }: Listening = {}): Promise<string> {
    const hearing = this.#takes.run(() => this.#written(take, signal));
    this.#stayAwake(hearing);
    return hearing;
  }

  async #written(take: Int16Array, signal?: AbortSignal): Promise<string> {
    const ask = (order: RecogniserOrder) => {
      signal?.throwIfAborted();
      return this.#ask(order);
    };
    const { voice = [] } = await ask({ sound: asIfNear(take), wanted: "voice" });
    const { sound, cuts } = spokenSound(take, voice);
    if (sound.length === 0) return "";
    fadeOut(sound);
    const wordsIn = async (from: number, to?: number) => {
      const { words = "" } = await ask({ sound: sound.subarray(from, to), wanted: "words" });
      return words.trim();
    };
    let words = await wordsIn(0, cuts[0]);
    if (!words && cuts.length === 0) {
      fadeOut(sound.subarray(0, -lessSilence));
      words = await wordsIn(lessSilence, -lessSilence);
    }
    for (const [place, cut] of cuts.entries()) {
      const after = await wordsIn(cut, cuts[place + 1]);
      words = joinedWords(words, after, await wordsIn(cut - aroundCut, cut + aroundCut));
    }
    return writtenToday(words);
  }

  /** A recogniser may die, as where memory is short: a new one then gets the same once more. */
  async #ask(order: RecogniserOrder): Promise<RecogniserAnswer> {
    const run = () => this.#recogniser.run(order);
    try {
      return await run().catch(run);
    } catch {
      throw new ModelFailure("The app can't hear on this computer. Please write instead.");
    }
  }

  #stayAwake(until: Promise<unknown>): void {
    this.#attending++;
    clearTimeout(this.#resting);
    const over = () => {
      this.#attending--;
      if (this.#attending === 0) this.#resting = setTimeout(() => this.#recogniser.rest(), rest).unref();
    };
    until.then(over, over);
  }
}

/**
 * Lets the last quarter of a second, in which nobody speaks, end softly: where the noise of a room breaks off, the recogniser
 * writes a short answer several times.
 */
function fadeOut(sound: Int16Array): void {
  const end = sound.subarray(-SPEECH_RATE / 4);
  for (const [place, sample] of end.entries()) end[place] = sample * (1 - place / end.length);
}
