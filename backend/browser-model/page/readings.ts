import { SerialChain } from "../../../src/common/serial-chain";
import type { Said } from "../../mind/language-model";
import type { PageQuestion } from "../wire";
import { openSession, type Session } from "./own-model";

/** What a session has read, in this order. It answers in clones, so that no question gets between two others. */
type Reading = Pick<PageQuestion, "rules" | "talk"> & { said: readonly Said[]; session: Session };

/** Each takes memory: the rules of a few kinds of questions, and the talks in which they are asked. */
const mostReadings = 8;

/**
 * Reading is slow where there is no graphics card. So what was read stays, and a question brings only what is new: its
 * newest message, and what was said since the one before.
 */
export class Readings {
  /** What was used last comes last. */
  #readings: Reading[] = [];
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

  async #write(question: PageQuestion, signal: AbortSignal, write: (session: Session) => Promise<void>): Promise<void> {
    const session = await this.#inTurn(question, signal, async (ends) => {
      try {
        return await (await this.#read(question, ends)).clone({ signal });
      } catch (error) {
        if ((error as Error).name !== "InvalidStateError") throw error;
        // What was read has ended with the browser's model, which is there again.
        this.forget();
        return (await this.#read(question, ends)).clone({ signal });
      }
    });
    try {
      await write(session);
    } finally {
      session.destroy();
    }
  }

  /** Reads what may be asked about soon, unless more of that talk has been read meanwhile. */
  async ahead(question: PageQuestion): Promise<void> {
    const { rules, talk } = question;
    // The coach's newest message may grow: what it says when the learner comes back joins it.
    const said = question.said.slice(0, -1);
    const isRead = () =>
      this.#readings.some((one) => one.rules === rules && one.talk === talk && one.said.length >= said.length);
    const { signal } = new AbortController();
    await this.#inTurn({ ...question, aside: true }, signal, async (ends) => {
      if (!isRead()) await this.#read({ ...question, said }, ends);
    }).catch(() => {});
  }

  /**
   * One is read after the other. What is read for a search, or ahead, waits while somebody talks, and then begins again.
   * Nothing else ends what has begun, even if its question is given up: a slow computer would never come to its end.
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
        return await this.#chain.run(() => {
          signal.throwIfAborted();
          if (aside && this.#answers.size > 0) ends.abort();
          ends.signal.throwIfAborted();
          this.#begun = { rules, isWanted: () => !aside && !signal.aborted, ends };
          return read(ends.signal);
        });
      } catch (error) {
        if (!ends.signal.aborted || signal.aborted) throw error;
      }
    }
  }

  /** The browser's model may have broken down. */
  forget(): void {
    for (const { session } of this.#readings.splice(0)) session.destroy();
  }

  async #read({ rules, talk, said }: PageQuestion, ends: AbortSignal): Promise<Session> {
    const before = said.slice(0, -1);
    const [known] = this.#readings
      .filter((reading) => reading.rules === rules)
      .flatMap((reading) => {
        const unread = unreadOf(before, reading, talk);
        return unread ? [{ reading, unread }] : [];
      })
      .sort((one, other) => one.unread.length - other.unread.length);
    const { reading, unread } = known ?? { reading: await begin(rules, ends), unread: before };
    this.#keep(reading);
    if (unread.length === 0) return reading.session;
    // What breaks off leaves the older reading as it was.
    const session = await reading.session.clone();
    try {
      await append(session, unread, ends);
    } catch (error) {
      session.destroy();
      throw error;
    }
    // The rules alone stay, too: other talks begin with them.
    if (reading.said.length > 0) this.#drop(reading);
    this.#keep({ rules, talk, said: [...reading.said, ...unread], session });
    return session;
  }

  #keep(reading: Reading): void {
    this.#readings = [...this.#readings.filter((other) => other !== reading), reading];
    for (const old of this.#readings.slice(0, -mostReadings)) this.#drop(old);
  }

  #drop(reading: Reading): void {
    this.#readings = this.#readings.filter((other) => other !== reading);
    reading.session.destroy();
  }
}

async function begin(rules: string, signal: AbortSignal): Promise<Reading> {
  const initialPrompts = rules ? [{ role: "system", content: rules } as const] : undefined;
  return { rules, said: [], session: await openSession({ initialPrompts, signal }) };
}

/** Exchange by exchange: a model without room for more loses at once what it has read at once. */
async function append(session: Session, said: readonly Said[], signal: AbortSignal): Promise<void> {
  const begins = (place: number) => place === 0 || said[place]?.role === "user";
  const starts = said.flatMap((_, place) => (begins(place) ? [place] : []));
  for (const [count, start] of starts.entries()) await session.append(said.slice(start, starts[count + 1]), { signal });
}

/** What of a talk somebody hasn't read; nothing if they have read something else. */
function unreadOf(before: readonly Said[], { said, talk: name }: Reading, talk?: string): readonly Said[] | undefined {
  if (said.every((message, place) => isSame(message, before[place]))) return before.slice(said.length);
  // A long talk loses its beginning, which may stay here: only the newest messages have to be the same.
  if (talk === undefined || talk !== name) return undefined;
  const newest = said.slice(-2);
  const end = before.findLastIndex((_, place) =>
    newest.every((message, index) => isSame(message, before[place + 1 - newest.length + index])),
  );
  return end >= 0 ? before.slice(end + 1) : undefined;
}

const isSame = (one: Said, other: Said | undefined) => one.role === other?.role && one.content === other.content;
