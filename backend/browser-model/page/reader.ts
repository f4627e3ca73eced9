import { SerialChain } from "../../../src/common/serial-chain";
import type { PageQuestion } from "../wire";
import type { Session } from "./own-model";
import { Readings } from "./readings";

/** Decides what the model reads when: one thing after the other, and first what is asked in a talk. */
export class Reader {
  readonly #readings = new Readings();
  readonly #chain = new SerialChain();
  /** The answers in talks that are under way. */
  readonly #answers = new Set<Promise<void>>();
  /** What is being read, and what ends that. */
  #begun: { rules: string; isWanted(): boolean; ends: AbortController } | undefined;

  /** Has an answer written by a session that knows all but the newest message. */
  async answer(question: PageQuestion, signal: AbortSignal, write: (session: Session) => Promise<void>): Promise<void> {
    const answer = this.#write(question, signal, write);
    if (question.aside) return answer;
    if (this.#begun?.rules !== question.rules && !this.#begun?.isWanted()) this.#begun?.ends.abort();
    this.#answers.add(answer);
    try {
      await answer;
    } finally {
      this.#answers.delete(answer);
    }
  }

  /** Reads what may be asked about soon, unless more of that talk has been read meanwhile. */
  async ahead(question: PageQuestion): Promise<void> {
    // The coach's newest message may grow: what it says when the learner comes back joins it.
    const settled = beforeNewest(beforeNewest(question));
    const { signal } = new AbortController();
    await this.#inTurn({ ...question, aside: true }, signal, async (ends) => {
      if (!this.#readings.isPast(settled)) await this.#readings.read(settled, ends);
    }).catch(() => {});
  }

  /** The browser's model may have broken down. */
  forget(): void {
    this.#readings.forget();
  }

  async #write(question: PageQuestion, signal: AbortSignal, write: (session: Session) => Promise<void>): Promise<void> {
    const before = beforeNewest(question);
    const session = await this.#inTurn(question, signal, async (ends) => {
      try {
        return await (await this.#readings.read(before, ends)).clone({ signal });
      } catch (error) {
        if ((error as Error).name !== "InvalidStateError") throw error;
        // What was read has ended with the browser's model, which is there again.
        this.forget();
        return (await this.#readings.read(before, ends)).clone({ signal });
      }
    });
    try {
      await write(session);
    } finally {
      session.destroy();
    }
  }

  /**
   * What is read for a search, or ahead, waits while somebody talks, and then begins again. Nothing else ends what has begun,
   * even if its question is given up: a slow computer would never come to its end.
   */
  async #inTurn<T>(
    { rules, aside }: PageQuestion,
    signal: AbortSignal,
    read: (ends: AbortSignal) => Promise<T>,
  ): Promise<T> {
    while (true) {
      while (aside && this.#answers.size > 0) await Promise.allSettled(this.#answers);
      const ends = new AbortController();
      try {
        return await this.#chain.run(async () => {
          signal.throwIfAborted();
          if (aside && this.#answers.size > 0) ends.abort();
          ends.signal.throwIfAborted();
          this.#begun = { rules, isWanted: () => !aside && !signal.aborted, ends };
          try {
            return await read(ends.signal);
          } finally {
            this.#begun = undefined;
          }
        });
      } catch (error) {
        if (!ends.signal.aborted || signal.aborted) throw error;
      }
    }
  }
}

const beforeNewest = (question: PageQuestion): PageQuestion => ({ ...question, said: question.said.slice(0, -1) });
