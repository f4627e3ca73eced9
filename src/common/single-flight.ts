/**
 * A second caller joins the work that is under way for the same key instead of starting it again.
 * With `remember`, a success is handed to every later caller too; a failure is always forgotten.
 */
export class SingleFlight<T> {
  readonly #flights = new Map<unknown, Promise<T>>();
  readonly #remember: boolean;

  constructor({ remember = false }: { remember?: boolean } = {}) {
    this.#remember = remember;
  }

  run(work: () => Promise<T>, key?: unknown): Promise<T> {
    const running = this.#flights.get(key);
    if (running) return running;
    const flight: Promise<T> = (async () => work())();
    this.#flights.set(key, flight);
    const clear = () => {
      if (this.#flights.get(key) === flight) this.#flights.delete(key);
    };
    flight.then(this.#remember ? () => {} : clear, clear);
    return flight;
  }

  running(key?: unknown): boolean {
    return this.#flights.has(key);
  }
}
