import { EventEmitter, once } from "node:events";
import { begun } from "../begun";
import type { Answerer, Asked, Question } from "../mind/language-model";
import { AnswererGone, causeOf, isRefused, Withheld } from "../mind/model-failure";
import type { Part } from "../mind/written-parts";
import type { LendingPage } from "./lending-page";
import { pageQuestion } from "./page-question";
import { coachLanguages, type PageQuestion } from "./wire";

/** So long a question waits for a page that is being loaded. */
const comesWithin = 10_000;

/** The app waits a little longer for a translation. A language may have to be downloaded first. */
const translatesWithin = 30_000;

/** After so many failures in a row, a page isn't asked until it is opened again. */
const mostFailures = 3;

/** Whoever waits hears of each page that comes or has something new to lend. */
const news = "news";

/** What the pages of one learner lend. The newest one whose browser has a model answers. */
export class LendingPages implements Answerer {
  readonly model = "of the browser";
  silence = 20_000;
  /** The languages that the model writes, as far as that is known. */
  writes: readonly string[] = coachLanguages;
  #hasAnswered = false;
  /** Whether a browser has translated since the start. */
  hasTranslated = false;
  #awaitedUntil = Number.NEGATIVE_INFINITY;
  /** Was asked last in a talk. */
  #answerer: LendingPage | undefined;
  /** What was asked last in talks, by the form of the answers: a page that is loaded anew reads it again. */
  readonly #talks = new Map<string, PageQuestion>();
  readonly #news = new EventEmitter().setMaxListeners(0);
  readonly #pages: () => readonly LendingPage[];
  readonly #log: (line: string) => void;

  /** Of the pages, the newest comes last. */
  constructor(pages: () => readonly LendingPage[], log: (line: string) => void) {
    this.#pages = pages;
    this.#log = log;
  }

  /** Whether a model answers now, or may in a moment. */
  get isThere(): boolean {
    return this.#thinker !== undefined || performance.now() < this.#awaitedUntil;
  }

  /** Whether a model is there, or one that has answered since the start is away: that one may come back. */
  get mayLend(): boolean {
    return this.#hasAnswered || this.isThere;
  }

  /** Whether a page can translate, or one that may is being loaded. */
  get mayTranslate(): boolean {
    return this.#pages().some(({ lent }) => lent?.translator) || performance.now() < this.#awaitedUntil;
  }

  get #thinker(): LendingPage | undefined {
    return this.#pages().findLast(thinks);
  }

  /** A page is being loaded, perhaps anew: what it lends will be known soon. */
  expect(): void {
    this.#awaitedUntil = performance.now() + comesWithin;
  }

  /** A page has come, is awake again, or lends something else. */
  changed(page: LendingPage): void {
    if (page.lent) this.#awaitedUntil = Number.NEGATIVE_INFINITY;
    if (page.lent && page === this.#thinker) {
      this.writes = page.lent.writes;
      for (const question of this.#talks.values()) page.read(question);
    }
    this.#news.emit(news);
  }

  /** A page has been closed. If it was the one that answered, it may be loaded anew. */
  closed(page: LendingPage): void {
    if (thinks(page) && !this.#thinker) this.expect();
  }

  forget(): void {
    this.#talks.clear();
  }

  read(asked: Asked): void {
    this.#thinker?.read(this.#remembered(pageQuestion(asked)));
  }

  async send(asked: Asked, signal: AbortSignal): Promise<AsyncIterable<Part>> {
    return begun(this.#answer(pageQuestion(asked), signal));
  }

  #remembered(question: PageQuestion): PageQuestion {
    if (question.talk !== undefined) this.#talks.set(question.form?.name ?? "", question);
    return question;
  }

  async *#answer(question: PageQuestion, signal: AbortSignal): AsyncGenerator<Part, void> {
    while (true) {
      const page = await this.#next(signal);
      if (!question.aside) this.#answerer = page;
      let hasBegun = false;
      try {
        for await (const words of page.answer(this.#remembered(question), signal)) {
          hasBegun = true;
          yield { words };
        }
        if (!question.aside) page.failures = 0;
        if (!this.#hasAnswered) this.#log("From now on, the language model of your browser answers.");
        this.#hasAnswered = true;
        return;
      } catch (error) {
        if (hasBegun || !(error instanceof AnswererGone)) throw error;
        // It may only be busy, such as while it loads.
        if (page.asleep && !this.#thinker) this.expect();
      }
    }
  }

  /** Counts the failures in talks. A page that goes has done nothing wrong, nor has one whose browser minds the words. */
  failed(cause: unknown, { search }: Question): void {
    const page = this.#answerer;
    if (!page || search || cause instanceof AnswererGone || cause instanceof Withheld || isRefused(cause)) return;
    page.failures++;
    if (page.failures === mostFailures)
      this.#log(`The model of your browser isn't asked again until you reload the page: ${causeOf(cause, "")}`);
  }

  /** By the newest page whose browser knows the language; fails where none does. */
  async translate(texts: readonly string[], language: string): Promise<readonly string[]> {
    const signal = AbortSignal.timeout(translatesWithin);
    const asked = new Set<LendingPage>();
    const isNext = (page: LendingPage) => page.lent?.translator && !page.asleep && !asked.has(page);
    while (true) {
      const page = await this.#next(signal, () => this.#pages().findLast(isNext));
      asked.add(page);
      const translations = await page.translate(texts, language, signal).catch(() => undefined);
      if (!translations) continue;
      this.hasTranslated = true;
      return translations;
    }
  }

  /** The page that answers now; fails where none does, and none is being loaded. */
  async #next(signal: AbortSignal, choose = () => this.#thinker): Promise<LendingPage> {
    while (true) {
      signal.throwIfAborted();
      const page = choose();
      if (page) return page;
      const left = this.#awaitedUntil - performance.now();
      if (left <= 0) throw new Error("No page is open that lends this");
      const end = AbortSignal.any([signal, AbortSignal.timeout(Math.ceil(left))]);
      await once(this.#news, news, { signal: end }).catch(() => {});
    }
  }
}

const thinks = ({ lent, asleep, failures }: LendingPage) =>
  lent !== undefined && lent.writes.length > 0 && !asleep && failures < mostFailures;
