/** Runs steps one after another, in the order asked for. A failure reaches only its own caller. */
export class SerialChain {
  #last: Promise<unknown> = Promise.resolve();

  run<T>(step: () => T | Promise<T>): Promise<T> {
    const result = this.#last.then(step);
    this.#last = result.catch(() => {});
    return result;
  }

  /** Resolves once every step asked for so far has ended, well or badly. */
  async settled(): Promise<void> {
    await this.#last;
  }
}
