import { EventEmitter, once } from "node:events";
import { sentences } from "./coach/split-sentences";

/** Shows the reply so far, from its beginning. */
export type Show = (text: string) => void;

type Reply<Result> = { text: string; longer: EventEmitter; result: Promise<Result> };

/** Whose reply it is, and to which request: apps make up the ids of their requests by themselves. */
export type Asked = { learner: string; request: string };

/** The replies that the coach is thinking about. A learner who asks again reads along and gets the same one. */
export class RepliesInTheMaking<Result> {
  readonly #replies = new Map<string, Reply<Result>>();

  isWritten(asked: Asked): boolean {
    return this.#replies.has(keyOf(asked));
  }

  /** Gives what may be read of the reply, each time from its beginning, and returns what comes of it. */
  async *follow(asked: Asked, write: (show: Show) => Promise<Result>): AsyncGenerator<string, Result> {
    const key = keyOf(asked);
    const reply = this.#replies.get(key) ?? this.#begin(key, write);
    let isOver = false;
    const end = () => {
      isOver = true;
    };
    const over = reply.result.then(end, end);
    let read = "";
    while (!isOver) {
      if (reply.text === read) await Promise.race([once(reply.longer, "longer"), over]);
      else {
        read = reply.text;
        yield read;
      }
    }
    return reply.result;
  }

  #begin(key: string, write: (show: Show) => Promise<Result>): Reply<Result> {
    const longer = new EventEmitter().setMaxListeners(0);
    const show = (text: string) => {
      reply.text = text;
      longer.emit("longer");
    };
    const end = () => this.#replies.delete(key);
    const reply = { text: "", longer, result: (async () => write(show))() };
    this.#replies.set(key, reply);
    reply.result.then(end, end);
    return reply;
  }
}

const keyOf = ({ learner, request }: Asked) => `${learner} ${request}`;

/** What comes of a reply, when nobody reads along. */
export async function onceWritten<Result>(reply: AsyncGenerator<unknown, Result>): Promise<Result> {
  while (true) {
    const { done, value } = await reply.next();
    if (done) return value;
  }
}

/** So long the coach waits between two parts of a reply in a chat. */
export const breath = 80;

/** A reply that grows before the learner's eyes: while it is written, and then sentence by sentence to its end. */
export async function* growing(reply: AsyncGenerator<string, string>): AsyncGenerator<string, void> {
  let shown = "";
  let next = await reply.next();
  for (; !next.done; next = await reply.next()) {
    shown = next.value;
    yield shown;
  }
  const whole = next.value;
  const said = sentences(whole);
  for (const place of said.keys()) {
    const text = said.slice(0, place + 1).join("");
    if (text === shown || (text !== whole && shown.startsWith(text))) continue;
    yield text;
  }
}

type Part = { type: string; text: string };

/**
 * The same for an app that puts the parts together, under the type that it knows. What it has of an earlier try, or of a reply
 * that broke off, goes.
 */
export async function* inParts(texts: AsyncIterable<string>, type: string): AsyncGenerator<Part, void> {
  let sent: string | undefined;
  try {
    for await (const text of texts) {
      const goesOn = sent !== undefined && text.startsWith(sent);
      yield goesOn ? { type, text: text.slice(sent?.length) } : { type: "replace", text };
      sent = text;
    }
  } catch (error) {
    if (sent) yield { type: "replace", text: "" };
    throw error;
  }
}
