import { EventEmitter, once } from "node:events";
import { pause } from "../../src/common/pause";
import { REVIEW_PATIENCE } from "../../src/learning/review/preparation-wait";

/** A search was broken off, and can begin again at once: then it waits for its turn. */
export class MadeRoom extends Error {}

/** Looks for something in what learners have said. */
export type Search = {
  /** Fires once a learner waits for what is found. */
  readonly awaited: AbortSignal;
  /** So often it has been broken off. */
  madeRoom: number;
  /** It would hold up answers until they fail. */
  tooSlow?: boolean;
};

/** The app gives up a practice when nothing has been found for a while: a search ends a minute before. */
export const longestSearch = REVIEW_PATIENCE - 60_000;

/** Else whoever writes fast, or others who talk, would keep a search from ever coming to its end. */
const mostRoom = ({ awaited, tooSlow }: Search) => (tooSlow ? Number.POSITIVE_INFINITY : awaited.aborted ? 1 : 3);

/** So long a search may hold up answers, which fail after 50 seconds: then it makes room for each. */
const longestHold = 35_000;

/** An answer is often followed by another question within this time: the next step of a spoken turn, or a translation. */
const soon = 3000;

/**
 * Many servers answer one request at a time. So an answer in a talk begins at once and breaks off what is searched for; and
 * so does a search for which a learner waits with those for which nobody does. These begin one by one, once all has been
 * quiet for a while.
 */
export class RightOfWay {
  readonly #quieter = new EventEmitter().setMaxListeners(0);
  readonly #searches = new Map<AbortController, Search>();
  #answers = 0;
  /** Whoever has just got an answer may ask for more until then. */
  #quietFrom = 0;
  readonly #soon: number;

  constructor(milliseconds = soon) {
    this.#soon = milliseconds;
  }

  /** An answer is on its way until what this gives is called. */
  begin(): () => void {
    this.#answers++;
    this.#breakOff(() => true);
    return () => {
      this.#answers--;
      this.#ended(true);
    };
  }

  #ended(isAwaited: boolean): void {
    if (isAwaited) this.#quietFrom = performance.now() + this.#soon;
    this.#quieter.emit("end");
  }

  /** Does a part of a search in its turn. Where its signal has broken it off, it fails with `MadeRoom`. */
  async aside<T>(search: Search, work: (signal: AbortSignal) => Promise<T>): Promise<T> {
    const { awaited } = search;
    while (!awaited.aborted) {
      const isBusy = this.#answers + this.#searches.size > 0;
      const left = this.#quietFrom - performance.now();
      if (!isBusy && left <= 0) break;
      await (isBusy ? once(this.#quieter, "end", { signal: awaited }) : pause(left, awaited)).catch(() => {});
    }
    if (awaited.aborted) this.#breakOff((other) => !other.awaited.aborted);
    const own = new AbortController();
    this.#searches.set(own, search);
    const held = setInterval(() => {
      if (search.madeRoom < mostRoom(search)) return;
      search.tooSlow = true;
      if (this.#answers > 0) own.abort();
    }, longestHold);
    try {
      return await work(own.signal);
    } catch (error) {
      if (!own.signal.aborted) throw error;
      search.madeRoom++;
      throw new MadeRoom();
    } finally {
      clearInterval(held);
      this.#searches.delete(own);
      this.#ended(awaited.aborted);
    }
  }

  #breakOff(isLess: (search: Search) => boolean): void {
    for (const [own, search] of this.#searches) if (isLess(search) && search.madeRoom < mostRoom(search)) own.abort();
  }
}
