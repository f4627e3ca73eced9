/**
 * What the learner has said on one connection and what becomes of it: a take is submitted, named by the model, understood
 * and answered. Each is answered once, or not at all when something else has come between.
 */
export class TakesInHand {
  /** What was recorded of the take submitted last. */
  sound: Promise<Uint8Array | undefined> | undefined;
  /** The newest take, if the model has heard nobody in it; its transcription may still tell otherwise. */
  silent: string | undefined;
  /** Why nobody heard the newest take, for the learner. */
  whyUnheard: string | undefined;
  #unnamed = false;
  /** Those whose words nobody has told yet, by the model's name. */
  readonly #unheard = new Set<string>();
  /** In milliseconds. They are still needed when a transcription comes after the model has told the words. */
  readonly #lengths = new Map<string, number | undefined>();
  #due: string | undefined;
  #answered: string | undefined;

  /** One was submitted that the model hasn't named yet. */
  get unnamed(): boolean {
    return this.#unnamed;
  }

  /** Nobody has told yet what the learner said. */
  get unheard(): boolean {
    return this.#unnamed || this.#unheard.size > 0;
  }

  /** The take that the model answers and whose words its silent call may still tell. */
  get answered(): string | undefined {
    return this.#answered;
  }

  submit(): void {
    this.#unnamed = true;
    this.whyUnheard = undefined;
  }

  /** False when none was waiting for its name. */
  name(id: string, milliseconds: number | undefined): boolean {
    if (!this.#unnamed) return false;
    this.#unnamed = false;
    this.#unheard.add(id);
    this.#lengths.set(id, milliseconds);
    this.#due = id;
    return true;
  }

  lengthOf(id: string): number | undefined {
    return this.#lengths.get(id);
  }

  /** Its words are known, or never will be. */
  settle(id: string): void {
    this.#unheard.delete(id);
  }

  /** True once for a take that still has to be answered. */
  answer(id: string): boolean {
    if (this.#due !== id) return false;
    this.#due = undefined;
    this.#answered = id;
    return true;
  }

  /** The take isn't to be answered any more; without an id, whichever it is. */
  drop(id = this.#due): void {
    if (this.#due === id) this.#due = undefined;
  }

  /** What the model answers next is no take, or its words are told. */
  forgetAnswered(): void {
    this.#answered = undefined;
    this.silent = undefined;
  }

  giveUp(): void {
    this.#unnamed = false;
    this.#unheard.clear();
    this.#due = undefined;
    this.#answered = undefined;
  }
}
