/**
 * What becomes of each take on one connection: the app submits it, the model gives it an id, its words come, and the
 * coach answers. Each is answered once, or not at all if the learner has done something else since.
 */
export class TakesInHand {
  /** The recording of the take that was submitted last. */
  sound: Promise<Uint8Array | undefined> | undefined;
  /** The newest take, if the model heard nobody in it. A transcription may still bring words. */
  silent: string | undefined;
  /** What the learner reads if the newest take has no words. */
  whyUnheard: string | undefined;
  #unnamed = false;
  /** The ids of the takes whose words aren't known yet. */
  readonly #unheard = new Set<string>();
  /** In milliseconds, by id. A transcription that comes after the model's own words still needs them. */
  readonly #lengths = new Map<string, number | undefined>();
  #due: string | undefined;
  #answered: string | undefined;

  /** A take was submitted, and the model hasn't given it an id yet. */
  get unnamed(): boolean {
    return this.#unnamed;
  }

  /** There is a take whose words aren't known yet. */
  get unheard(): boolean {
    return this.#unnamed || this.#unheard.size > 0;
  }

  /** The take that the model is answering, as long as its silent call may still bring the words. */
  get answered(): string | undefined {
    return this.#answered;
  }

  submit(): void {
    this.#unnamed = true;
    this.whyUnheard = undefined;
  }

  /** Notes the id that the model has given to the submitted take. False when there is none. */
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

  /** The take's words are known, or never will be. */
  settle(id: string): void {
    this.#unheard.delete(id);
  }

  /** The model begins to answer a take. False when that has been done, or isn't wanted any more. */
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

  /** The model now answers something else than a take, or a take whose words are known. */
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
