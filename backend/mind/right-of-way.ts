/** Something was broken off, and can begin again at once: then it waits for its turn. */
export class MadeRoom extends Error {}

type Turn = {
  /** Fires once a learner waits for this, too. */
  awaited: AbortSignal;
  /** Breaks it off. */
  own: AbortController;
  start(): void;
};

/** So often in a row others are broken off. Whoever writes fast waits for one now and then, or it would never end. */
const mostInARow = 3;

/**
 * Many servers answer one request at a time. So the answer that a learner waits for in a talk goes first, and breaks off
 * anything else. All else is done one after another: what a learner waits for, such as a practice, before the rest.
 */
export class RightOfWay {
  #answers = 0;
  #turns: Turn[] = [];
  #running: Turn | undefined;
  #brokenOff = 0;

  /** An answer is on its way from now on, until what this gives is called. */
  begin(): () => void {
    this.#answers++;
    if (this.#brokenOff < mostInARow) this.#running?.own.abort();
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
      const result = await work(own.signal);
      this.#brokenOff = 0;
      return result;
    } catch (error) {
      if (!own.signal.aborted) {
        this.#brokenOff = 0;
        throw error;
      }
      this.#brokenOff++;
      throw new MadeRoom();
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
