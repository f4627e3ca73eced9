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
  /** The rules that are being read, and what ends that. */
  #begun: { question: PageQuestion; ends: AbortController } | undefined;

  /** A session that knows all but the newest message. Whoever gets it ends it. */
  knowing(question: PageQuestion, signal: AbortSignal): Promise<Session> {
    this.#makeRoomFor(question);
    return this.#chain.run(async () => (await this.#read(question, signal)).clone({ signal }));
  }

  /** Reads what may be asked about soon. */
  async ahead(question: PageQuestion): Promise<void> {
    await this.#chain.run(() => this.#read(question, new AbortController().signal)).catch(() => {});
  }

  /** Rules that are read for a search, or ahead, wait while somebody talks. */
  #makeRoomFor({ rules, aside }: PageQuestion): void {
    if (!aside && this.#begun?.question.aside && this.#begun.question.rules !== rules) this.#begun.ends.abort();
  }

  /** Sessions may have ended with the browser's model. */
  forget(): void {
    for (const { session } of this.#readings.splice(0)) session.destroy();
  }

  async #read(question: PageQuestion, signal: AbortSignal): Promise<Session> {
    signal.throwIfAborted();
    const { rules, talk, said } = question;
    const before = said.slice(0, -1);
    const [known] = this.#readings
      .filter((reading) => reading.rules === rules)
      .flatMap((reading) => {
        const unread = unreadOf(before, reading, talk);
        return unread ? [{ reading, unread }] : [];
      })
      .sort((one, other) => one.unread.length - other.unread.length);
    const { reading, unread } = known ?? { reading: await this.#begin(question), unread: before };
    this.#keep(reading);
    signal.throwIfAborted();
    if (unread.length === 0) return reading.session;
    // What breaks off leaves the older reading as it was.
    const session = await reading.session.clone({ signal });
    await session.append(unread, { signal });
    // The rules alone stay, too: other talks begin with them.
    if (reading.said.length > 0) this.#drop(reading);
    this.#keep({ rules, talk, said: before, session });
    return session;
  }

  /** Goes on where a question is given up meanwhile: else a slow computer would never come to the end of long rules. */
  async #begin(question: PageQuestion): Promise<Reading> {
    const { rules } = question;
    const ends = new AbortController();
    this.#begun = { question, ends };
    const initialPrompts = rules ? [{ role: "system", content: rules } as const] : undefined;
    try {
      return { rules, said: [], session: await openSession({ initialPrompts, signal: ends.signal }) };
    } finally {
      this.#begun = undefined;
    }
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
