import { SerialChain } from "../../src/common/serial-chain";
import { BackgroundWorker, inProcess } from "../background-worker";
import { ModelFailure } from "../mind/model-failure";
import { type Ears, type Listening, SPEECH_RATE } from "./ears";
import type { RecogniserOrder } from "./recogniser-worker";
import { spokenParts } from "./spoken-parts";
import { writtenToday } from "./written-today";

/** So long the recogniser stays ready after the last call: it takes 0.7 GB of memory. */
const rest = 600_000;

/** The recogniser writes a short answer several times where nothing follows it, and takes no sound of a mere moment. */
const silenceAfter = SPEECH_RATE / 4;

/** English ears of the app's own, which need neither an account nor a network. */
export class OwnEars implements Ears {
  readonly #recogniser = new BackgroundWorker<RecogniserOrder, { words: string }>(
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
    const hearing = this.#takes.run(async () => {
      const words: string[] = [];
      for (const part of spokenParts(take)) {
        signal?.throwIfAborted();
        const heard = await this.#recognise(part);
        if (heard) words.push(heard);
      }
      return writtenToday(words.join(" "));
    });
    this.#stayAwake(hearing);
    return hearing;
  }

  async #recognise(part: Int16Array): Promise<string> {
    const sound = new Float32Array(part.length + silenceAfter);
    sound.set(Float32Array.from(part, (sample) => sample / 32_768));
    try {
      const { words } = await this.#recogniser.run({ sound });
      return words.trim();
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
