import type { Said } from "../../mind/language-model";
import type { PageQuestion } from "../wire";
import { openSession, type Session } from "./own-model";

/** What a session has read, in this order. It answers in clones, so that no question gets between two others. */
type Reading = Pick<PageQuestion, "rules" | "talk"> & { said: readonly Said[]; session: Session };

/** Each takes memory: the rules of a few kinds of questions, and the talks in which they are asked. */
const mostReadings = 8;

/**
 * What has been read. Reading is slow where there is no graphics card: so it stays, and a question brings only what is new,
 * its newest message and what was said since the one before.
 */
export class Readings {
  /** What was used last comes last. */
  #readings: Reading[] = [];

  /** Whether more than this has been read of the talk. */
  isPast({ rules, talk, said }: PageQuestion): boolean {
    return this.#readings.some((one) => one.rules === rules && one.talk === talk && one.said.length > said.length);
  }

  /** The browser's model may have broken down. */
  forget(): void {
    for (const { session } of this.#readings.splice(0)) session.destroy();
  }

  /** The session that has read this; it reads first what is new. */
  async read({ rules, talk, said: before }: PageQuestion, ends: AbortSignal): Promise<Session> {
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
