import { SingleFlight } from "../../../common/single-flight";

type Send = () => Promise<unknown>;

/** Saves of a session without an account: in memory only, one request per turn, sent again until it succeeds. */
export class ReadingSaveQueue {
  readonly #pending = new Map<string, Send>();
  readonly #requests = new SingleFlight<unknown>();
  readonly #flush = new SingleFlight<void>();

  /** A turn that waits already keeps its first `send`. */
  save(key: string, send: Send): Promise<unknown> {
    const first = this.#pending.get(key) ?? send;
    this.#pending.set(key, first);
    return this.#requests.run(async () => {
      const answer = await first();
      this.#pending.delete(key);
      return answer;
    }, key);
  }

  /** Resolves when nothing is pending; the first failure ends it. */
  flush(): Promise<void> {
    return this.#flush.run(async () => {
      while (this.#pending.size > 0) {
        await Promise.all(Array.from(this.#pending, ([key, send]) => this.save(key, send)));
      }
    });
  }
}
