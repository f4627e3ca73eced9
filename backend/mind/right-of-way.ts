/** Something was broken off, and can begin again at once: then it waits for its turn. */
export class MadeRoom extends Error {}

type Turn = {
  /** Fires once a learner waits for this, too. */
  awaited: AbortSignal;
  /** Breaks it off. */
  own: AbortController;
  start(): void;
};

/**
 * Many servers answer one request at a time. So the answer that a learner waits for in a talk goes first, and breaks off
 * anything else. All else is done one after another: what a learner waits for, such as a practice, before the rest.
 */
export class RightOfWay {
  #answers = 0;
  #turns: Turn[] = [];
  #running: Turn | undefined;

  /** An answer is on its way from now on, until what this gives is called. */
  begin(): () => void {
    this.#answers++;
    this.#running?.own.abort();
    return () => {
      this.#answers--;
      this.#next();
    };
  }

  /** Does something else in its turn. Where its signal has broken it off, it fails with `MadeRoom`. */
  async aside<T>(work: (signal: AbortSignal) => Promise<T>, awaited: AbortSignal): Promise<T> {
    const own = new AbortController();
    const next = () => this.#next();
    awaited.addEventListener("abort", next, { once: true });
    try {
      await new Promise<void>((start) => {
        this.#turns.push({ awaited, own, start });
        next();
      });
      return await work(own.signal);
    } catch (error) {
      throw own.signal.aborted ? new MadeRoom() : error;
    } finally {
      awaited.removeEventListener("abort", next);
      this.#running = undefined;
      next();
    }
  }

  #next(): void {
    const isWanted = ({ awaited }: Turn) => awaited.aborted;
    const first = this.#turns.find(isWanted) ?? this.#turns[0];
    if (!first || this.#answers > 0) return;
    if (this.#running) {
      if (isWanted(first) && !isWanted(this.#running)) this.#running.own.abort();
      return;
    }
    this.#turns = this.#turns.filter((turn) => turn !== first);
    this.#running = first;
    first.start();
  }
}
