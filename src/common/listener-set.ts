/** Listeners in the order in which they came; `add` gives back what removes the listener again. */
export class ListenerSet<Arguments extends unknown[] = []> {
  readonly #listeners = new Set<{ call: (...values: Arguments) => void }>();

  readonly add = (call: (...values: Arguments) => void): (() => void) => {
    const entry = { call };
    this.#listeners.add(entry);
    return () => {
      this.#listeners.delete(entry);
    };
  };

  emit(...values: Arguments): void {
    for (const listener of [...this.#listeners]) if (this.#listeners.has(listener)) listener.call(...values);
  }
}
