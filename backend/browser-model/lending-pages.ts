import { EventEmitter, once } from "node:events";
import type { ChatCompletionCreateParamsStreaming } from "openai/resources/chat/completions";
import type { Answer, Answerer, Question } from "../mind/language-model";
import { AnswererGone, causeOf, isRefused } from "../mind/model-failure";
import { LendingPage } from "./lending-page";
import { pageQuestion } from "./page-question";
import type { FromPage, PageQuestion, ToPage } from "./wire";

/** So long a question waits for a page that is being loaded. */
const comesWithin = 10_000;

/** The app waits a little longer for a translation. A language may have to be downloaded first. */
const translatesWithin = 30_000;

/** After so many failures in a row, a page isn't asked until it is opened again. */
const mostFailures = 3;

/** Whoever waits hears of each page that comes or has something new to lend. */
const news = "news";

/** The pages of the app that are open in browsers here. The newest one whose browser has a model answers. */
export class LendingPages implements Answerer {
  readonly model = "of the browser";
  silence = 20_000;
  #hasLent = false;
  /** Whether a browser has translated since the start. */
  hasTranslated = false;
  /** The newest comes last. */
  #pages: LendingPage[] = [];
  #awaitedUntil = Number.NEGATIVE_INFINITY;
  /** What was asked last in talks, by the form of the answers: a page that is loaded anew reads it again. */
  readonly #talks = new Map<string, PageQuestion>();
  readonly #news = new EventEmitter().setMaxListeners(0);
  readonly #log: (line: string) => void;

  constructor(log: (line: string) => void) {
    this.#log = log;
  }

  /** Whether a model answers now, or may in a moment. */
  get isThere(): boolean {
    return this.#thinker !== undefined || performance.now() < this.#awaitedUntil;
  }

  /** Whether a model is there, or one that has been there since the start is away: that one may come back. */
  get mayLend(): boolean {
    return this.#hasLent || this.isThere;
  }

  get #thinker(): LendingPage | undefined {
    return this.#pages.findLast((page) => page.model && !page.asleep && page.failures < mostFailures);
  }

  /** A browser is being sent the page, perhaps anew: what it lends will be known soon. */
  expect(): void {
    this.#awaitedUntil = performance.now() + comesWithin;
  }

  open(send: (message: ToPage) => void): LendingPage {
    const page = new LendingPage(send);
    this.#pages.push(page);
    return page;
  }

  hear(page: LendingPage, told: FromPage): void {
    const slept = page.asleep;
    page.hear(told);
    if (slept) this.#news.emit(news);
    if (told.type !== "lends") return;
    this.#awaitedUntil = Number.NEGATIVE_INFINITY;
    if (told.model && !this.#hasLent) this.#log("From now on, the language model of your browser answers.");
    this.#hasLent ||= told.model;
    if (told.model && page === this.#thinker) for (const question of this.#talks.values()) page.read(question);
    this.#news.emit(news);
  }

  close(page: LendingPage): void {
    const answered = page === this.#thinker;
    this.#pages = this.#pages.filter((other) => other !== page);
    if (answered && !this.#thinker) this.expect();
    page.close();
  }

  read(asked: ChatCompletionCreateParamsStreaming, question: Question): void {
    this.#thinker?.read(this.#remembered(asked, question));
  }

  async send(asked: ChatCompletionCreateParamsStreaming, question: Question, signal: AbortSignal): Promise<Answer> {
    const parts = this.#answer(this.#remembered(asked, question), signal);
    return (async function* () {
      for await (const content of parts) yield { choices: [{ index: 0, delta: { content } }] } as never;
    })();
  }

  #remembered(asked: ChatCompletionCreateParamsStreaming, question: Question): PageQuestion {
    const { response_format: format } = asked;
    const told = pageQuestion(asked, question);
    if (question.talk !== undefined)
      this.#talks.set(format?.type === "json_schema" ? format.json_schema.name : "", told);
    return told;
  }

  async *#answer(question: PageQuestion, signal: AbortSignal): AsyncGenerator<string, void> {
    while (true) {
      const page = await this.#next(signal);
      let begun = false;
      try {
        for await (const part of page.answer(question, signal)) {
          begun = true;
          yield part;
        }
        if (!question.aside) page.failures = 0;
        return;
      } catch (error) {
        if (begun || !(error instanceof AnswererGone)) throw error;
        // It may only be busy, such as while it loads.
        if (page.asleep && !this.#thinker) this.expect();
      }
    }
  }

  /** Counts the failures in talks. A page that goes has done nothing wrong, nor has one that can't take a question. */
  failed(cause: unknown, { search }: Question): void {
    const page = this.#thinker;
    if (!page || search || cause instanceof AnswererGone || isRefused(cause)) return;
    page.failures++;
    if (page.failures === mostFailures)
      this.#log(`The model of your browser isn't asked again until you reload the page: ${causeOf(cause, "")}`);
  }

  /** By the newest page whose browser knows the language; fails where none does. */
  async translate(texts: readonly string[], language: string): Promise<readonly string[]> {
    const signal = AbortSignal.timeout(translatesWithin);
    const asked = new Set<LendingPage>();
    const isNext = (page: LendingPage) => page.translator && !page.asleep && !asked.has(page);
    while (true) {
      const page = await this.#next(signal, () => this.#pages.findLast(isNext));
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
