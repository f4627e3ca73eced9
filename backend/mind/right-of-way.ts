import { ListenerSet } from "../../src/common/listener-set";

/** Something was broken off, and can begin again at once: then it waits for its turn. */
export class MadeRoom extends Error {}

/**
 * Many servers answer one request at a time. So what a learner waits for goes first: anything else is broken off when
 * somebody begins to wait.
 */
export class RightOfWay {
  #waitedFor = 0;
  /** What goes on although nobody waits for it: one thing at a time. */
  #aside: AbortController | undefined;
  readonly #freed = new ListenerSet();

  /** Somebody waits from now on, until what this gives is called. */
  begin(): () => void {
    this.#waitedFor++;
    this.#aside?.abort();
    return () => {
      this.#waitedFor--;
      this.#freed.emit();
    };
  }

  /** Does work for which nobody waits until `awaited` fires. Where its signal has broken it off, it fails with `MadeRoom`. */
  async aside<T>(work: (signal: AbortSignal) => Promise<T>, awaited: AbortSignal): Promise<T> {
    const own = new AbortController();
    await this.#room(own, awaited);
    let end = () => {};
    const goFirst = () => {
      this.#leave(own);
      end = this.begin();
    };
    if (awaited.aborted) goFirst();
    awaited.addEventListener("abort", goFirst, { once: true });
    try {
      return await work(own.signal);
    } catch (error) {
      throw own.signal.aborted ? new MadeRoom() : error;
    } finally {
      awaited.removeEventListener("abort", goFirst);
      end();
      this.#leave(own);
    }
  }

  /** Resolves once there is room, which is taken then, or somebody waits for this, too. */
  #room(own: AbortController, awaited: AbortSignal): Promise<void> {
    return new Promise((resolve) => {
      const look = () => {
        if (!awaited.aborted && (this.#waitedFor > 0 || this.#aside)) return;
        if (!awaited.aborted) this.#aside = own;
        remove();
        awaited.removeEventListener("abort", look);
        resolve();
      };
      const remove = this.#freed.add(look);
      awaited.addEventListener("abort", look, { once: true });
      look();
    });
  }

  #leave(own: AbortController): void {
    if (this.#aside !== own) return;
    this.#aside = undefined;
    this.#freed.emit();
  }
}
