import type { FromPage, PageQuestion, QuestionFault, ToPage } from "../wire";
import { Reader } from "./reader";

/** What the browser has against a question, by the names of its errors. */
const faults: Record<string, QuestionFault> = {
  NotReadableError: "withheld",
  QuotaExceededError: "refused",
  NotSupportedError: "refused",
  TypeError: "refused",
  SyntaxError: "refused",
};

type Ways = {
  tell(message: FromPage): void;
  translate(texts: readonly string[], language: string, signal: AbortSignal): Promise<readonly string[]>;
};

/** Does what the backend asks of this page. */
export class PageWork {
  readonly #tell: Ways["tell"];
  readonly #translate: Ways["translate"];
  readonly #reader = new Reader();
  readonly #underWay = new Map<number, AbortController>();
  /** The model had no answer to the question before. */
  #hasFailed = false;

  constructor({ tell, translate }: Ways) {
    this.#tell = tell;
    this.#translate = translate;
  }

  hear(message: ToPage): void {
    if (message.type === "ask") void this.#do(message, (signal) => this.#answer(message, signal));
    if (message.type === "translate")
      void this.#do(message, (signal) => this.#translate(message.texts, message.language, signal));
    if (message.type === "read") void this.#reader.ahead(message.question);
    if (message.type === "forget") this.#reader.forget();
    if (message.type === "stop") this.#underWay.get(message.id)?.abort();
  }

  /** Nobody hears the answers any more. */
  stop(): void {
    for (const work of this.#underWay.values()) work.abort();
  }

  async #do(
    { id, type }: { id: number; type: "ask" | "translate" },
    work: (signal: AbortSignal) => Promise<readonly string[] | undefined>,
  ): Promise<void> {
    const own = new AbortController();
    this.#underWay.set(id, own);
    this.#tell({ type: "taken", id });
    try {
      this.#tell({ type: "done", id, translations: await work(own.signal) });
      if (type === "ask") this.#hasFailed = false;
    } catch (error) {
      if (own.signal.aborted) return;
      const { name, message } = error as Error;
      const fault = faults[name];
      if (type === "ask" && !fault) {
        // Once, that may lie in the words. What was read is slow to read again.
        if (this.#hasFailed) this.#reader.forget();
        this.#hasFailed = true;
      }
      this.#tell({ type: "failed", id, reason: `${name}: ${message}`, fault });
    } finally {
      // After a new connection, the same number names another question.
      if (this.#underWay.get(id) === own) this.#underWay.delete(id);
    }
  }

  async #answer({ id, question }: { id: number; question: PageQuestion }, signal: AbortSignal): Promise<undefined> {
    const newest = question.said.slice(-1);
    const form = { responseConstraint: question.form?.schema, omitResponseConstraintInput: true };
    await this.#reader.answer(question, signal, async (session) => {
      const parts = session.promptStreaming(newest, { ...(question.form && form), signal });
      for await (const text of parts) this.#tell({ type: "part", id, text });
    });
  }
}
