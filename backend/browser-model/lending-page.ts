import { AnswererGone, NotTaken, Withheld } from "../mind/model-failure";
import type { FromPage, Lent, PageQuestion, QuestionFault, ToPage } from "./wire";

/** A page that is awake says at once that it has a question, also in the background. */
const awakeWithin = 2000;

type Told = Exclude<FromPage, { type: "lends" }>;

const failures: { [F in QuestionFault]: new (reason: string) => Error } = { refused: NotTaken, withheld: Withheld };

/** A page of the app that is open in a browser, with what it lends. */
export class LendingPage {
  readonly browser: string;
  /** What its browser has on board, once it has told. */
  lent: Lent | undefined;
  /** It has left a question lying, and nothing has come from it since. */
  asleep = false;
  /** So often in a row it has failed. */
  failures = 0;
  readonly #send: (message: ToPage) => void;
  readonly #work = new Map<number, ReadableStreamDefaultController<Told>>();
  #ids = 0;

  constructor(browser: string, send: (message: ToPage) => void) {
    this.browser = browser;
    this.#send = send;
  }

  hear(told: FromPage): void {
    this.asleep = false;
    if (told.type === "lends") this.lent = told;
    else this.#work.get(told.id)?.enqueue(told);
  }

  close(): void {
    for (const work of this.#work.values()) work.error(new AnswererGone("The page was closed"));
  }

  /** Whoever asked is no longer signed in there. */
  forget(): void {
    this.close();
    this.#send({ type: "forget" });
  }

  /** The words of an answer while they are written. */
  async *answer(question: PageQuestion, signal: AbortSignal): AsyncGenerator<string, void> {
    for await (const told of this.#told((id) => ({ type: "ask", id, question }), signal))
      if (told.type === "part") yield told.text;
  }

  /** Each translation in the place of its text. */
  async translate(texts: readonly string[], language: string, signal: AbortSignal): Promise<readonly string[]> {
    for await (const told of this.#told((id) => ({ type: "translate", id, texts, language }), signal))
      if (told.type === "done") return told.translations ?? [];
    return [];
  }

  /** Lets the model read what it may be asked about soon. */
  read(question: PageQuestion): void {
    this.#send({ type: "read", question: { ...question, aside: true } });
  }

  async *#told(message: (id: number) => ToPage, signal: AbortSignal): AsyncGenerator<Told, void> {
    signal.throwIfAborted();
    const id = ++this.#ids;
    let fail = (_reason: unknown) => {};
    const work = new ReadableStream<Told>({
      start: (controller) => {
        this.#work.set(id, controller);
        fail = (reason) => controller.error(reason);
      },
    });
    const stop = () => fail(signal.reason);
    signal.addEventListener("abort", stop, { once: true });
    const awake = setTimeout(() => {
      this.asleep = true;
      fail(new AnswererGone("The page sleeps"));
    }, awakeWithin);
    let isOver = false;
    try {
      this.#send(message(id));
      for await (const told of work) {
        clearTimeout(awake);
        isOver = told.type === "done" || told.type === "failed";
        if (told.type === "failed") throw new (told.fault ? failures[told.fault] : Error)(told.reason);
        yield told;
        if (isOver) return;
      }
    } finally {
      clearTimeout(awake);
      signal.removeEventListener("abort", stop);
      this.#work.delete(id);
      if (!isOver) this.#send({ type: "stop", id });
    }
  }
}
