import { TimeOut } from "../../src/common/deadline";
import { abortable } from "../../src/common/pause";
import type { JsonRecord } from "../../src/common/read-json";
import type { Show } from "../replies-in-the-making";
import { AnswererGone, causeOf, emptyAnswer, endless, failureOf, isRefused } from "./model-failure";
import { objectIn } from "./object-in";
import { longestSearch, RightOfWay, type Search } from "./right-of-way";
import { shownEarly } from "./shown-early";
import { untilDone } from "./until-done";
import { withoutThoughts } from "./without-thoughts";
import { neverEnds, type Part, repeatsItself, writtenParts } from "./written-parts";

/** Who answers, wherever that is. */
export type Answerer = {
  model: string;
  /** Never stands in the terminal. */
  key?: string;
  /** So long it may be silent in a talk, in milliseconds. */
  silence?: number;
  /** Gives the answer once that has begun: what fails before fails at once. */
  send(asked: Asked, signal: AbortSignal): Promise<AsyncIterable<Part>>;
  /** Lets the model read what it may be asked about soon: all but the newest message. */
  read?(asked: Asked): void;
  /** So many letters of thoughts have come with an answer. */
  hasThought?(letters: number): void;
  /** Hears of each answer that was none, but for those that the caller broke off. */
  failed?(cause: unknown, question: Question): void;
};

/** A question as it reaches whoever answers: the two sides take turns, and the learner speaks first and last. */
export type Asked = Pick<Question, "picture" | "talk"> & {
  /** Stand before what was said, and are empty where they alone are asked. */
  rules: string;
  said: readonly Said[];
  form?: Form;
  /** A search that makes room for whoever talks. */
  aside: boolean;
};

export type Said = { role: "user" | "assistant"; content: string };

export type Question = {
  instructions: string;
  /** The conversation so far, oldest first. */
  said?: readonly Said[];
  /** Names the talk. Under the same name, a model may remember more of it than `said` holds. */
  talk?: string;
  /** Belongs to the learner's newest message: a data URL. */
  picture?: string;
  /** Ends the request. */
  signal?: AbortSignal;
  /** The learner reads the answer while it is written. */
  show?: Show;
  /** No part of a talk, and so it may take minutes. */
  unhurried?: boolean;
  /** For what makes room for answers in a talk, and is unhurried, too: it can fail with `MadeRoom`. */
  search?: Search;
};

/** What an answer must look like, as a JSON schema. */
export type Form = { name: string; schema: JsonRecord };

/**
 * In a talk, the model may be silent or think for so long, before its first word and between two: the app waits for a minute.
 * After the second time, nothing more is read of a whole answer: for typed words, the app waits for two minutes in all.
 */
const inTalk = { silence: 50_000, answer: 60_000 };
/** Some models think for a minute about a few texts, whatever they are told. */
const elsewhere = { silence: longestSearch, answer: longestSearch };

/** So long a whole form waits for the end of the answer: once that is read, the next request needs no new connection. */
const untilTheEnd = 1000;

/** Nobody listens longer to a reply: this one has no end. */
const mostLettersAloud = 4000;

/** An answer in which so many letters only repeat what was there has no end. */
const mostRepeated = 100;

type Reading = {
  form?: Form;
  /** The server is asked to keep to the form, and told of it in words only if it refuses. */
  inForm?: boolean;
  thinksFirst?: boolean;
  /** What was read before has turned out to be thoughts. */
  wereThoughts?(): void;
};

/** A language model, whoever answers for it. What fails is told in the terminal, and to the learner. */
export class LanguageModel {
  readonly #answerer: Answerer;
  readonly #log: (line: string) => void;
  readonly #way: RightOfWay;
  /** Whether it knows how to keep to a form, by its name: the first answer that holds what was wanted tells. */
  readonly #keepsForms = new Map<string, boolean>();
  #thinksFirst = false;

  constructor(answerer: Answerer, log: (line: string) => void, way = new RightOfWay()) {
    this.#answerer = answerer;
    this.#log = log;
    this.#way = way;
  }

  /** The words of an answer while they are being written. */
  async *words(question: Question): AsyncGenerator<string, void> {
    const end = this.#way.begin();
    let letters = 0;
    try {
      for await (const part of this.#answer(question, { thinksFirst: this.#thinksFirst })) {
        yield part;
        letters += part.length;
        if (letters >= mostLettersAloud) return;
      }
    } catch (error) {
      throw error instanceof AnswererGone ? this.#failed(error, question) : error;
    } finally {
      end();
    }
  }

  /** A whole answer in a form; as plain text where the model ignores that. */
  async filled(question: Question, form?: Form): Promise<{ fields?: JsonRecord; text: string }> {
    const text = await this.#inTurn(question, form);
    if (!text) throw emptyAnswer();
    return { fields: objectIn(text), text };
  }

  /** Lets a slow model read ahead: soon a question will follow whose newest message alone is new. */
  readAhead(question: Question, form?: Form): void {
    this.#answerer.read?.(asked(question, form));
  }

  async #inTurn(question: Question, form: Form | undefined): Promise<string> {
    const { search, unhurried, signal: caller } = question;
    if (unhurried) {
      // As if it had made room before: it does so only where it holds up an answer for too long.
      const alike = { awaited: AbortSignal.abort(), madeRoom: 1 };
      return untilDone(() => this.#inTurn({ ...question, unhurried: false, search: alike }, form));
    }
    if (search) {
      const work = (signal: AbortSignal) =>
        this.#whole({ ...question, signal: caller ? AbortSignal.any([caller, signal]) : signal }, form);
      return this.#way.aside(search, work);
    }
    const end = this.#way.begin();
    try {
      return await this.#whole(question, form);
    } finally {
      end();
    }
  }

  /** Some servers take a form, and then write nothing or never end: they are asked once more, in words. */
  async #whole(question: Question, form: Form | undefined): Promise<string> {
    const inForm = form !== undefined && this.#keepsForms.get(form.name) !== false;
    const text = await this.#readWhole(question, { form, inForm });
    return text || !inForm ? text : this.#readWhole(question, { form });
  }

  /** Of a whole answer, nobody has heard a word yet: another can give it. */
  async #readWhole(question: Question, reading: Reading): Promise<string> {
    while (true) {
      try {
        return await this.#read(question, reading);
      } catch (error) {
        if (!(error instanceof AnswererGone)) throw error;
      }
    }
  }

  async #read(question: Question, reading: Reading): Promise<string> {
    let text = "";
    const wereThoughts = () => {
      text = "";
    };
    const begun = performance.now();
    let late = false;
    for await (const part of this.#answer(question, { ...reading, wereThoughts })) {
      if (late) throw this.#failed(endless(), question);
      text += part;
      const early = question.show && shownEarly(text, reading.form?.schema);
      if (early) question.show?.(early);
      late = performance.now() - begun > this.#limitsOf(question).answer;
    }
    return reading.form && neverEnds(text) ? "" : text.trim();
  }

  async *#answer(
    question: Question,
    { form, inForm = false, thinksFirst = false, wereThoughts }: Reading,
  ): AsyncGenerator<string, void> {
    const { signal: caller } = question;
    const longestSilence = this.#limitsOf(question).silence;
    const silence = new AbortController();
    const signal = caller ? AbortSignal.any([caller, silence.signal]) : silence.signal;
    const giveUp = () => silence.abort(new TimeOut("No answer came in time"));
    let timer = setTimeout(giveUp, longestSilence);
    let written = "";
    let [isWhole, hasThought] = [false, false];
    const shown = (letters: number) => this.#answerer.hasThought?.(letters);
    const thoughts = {
      thinksFirst,
      shown,
      wereThoughts: () => {
        written = "";
        hasThought = true;
        this.#thinksFirst = true;
        wereThoughts?.();
      },
    };
    try {
      const { answer, keepsForm } = await abortable(this.#ask(question, form, inForm, signal), signal);
      const parts = writtenParts(answer, { hasForm: form !== undefined, shown });
      for await (const part of withoutThoughts(parts, thoughts)) {
        if (isWhole) {
          // Some servers write on after a form, and many end it with a blank.
          if (part.trim()) break;
          continue;
        }
        written += part;
        const goesRound = repeatsItself(written, mostRepeated);
        if (form && goesRound && !neverEnds(written)) throw endless();
        isWhole = form !== undefined && part.includes("}") && written.startsWith("{") && !!objectIn(written);
        clearTimeout(timer);
        timer = setTimeout(giveUp, isWhole ? untilTheEnd : longestSilence);
        yield part;
        if (goesRound) break;
      }
      signal.throwIfAborted();
      if (form && objectIn(written) && !this.#keepsForms.has(form.name)) this.#keepsForms.set(form.name, keepsForm);
      // Else its words would be held back for thoughts that no longer come.
      if (!form && written) this.#thinksFirst = hasThought;
    } catch (error) {
      if (caller?.aborted) throw caller.reason;
      if (isWhole) return;
      if (error instanceof AnswererGone) throw error;
      throw this.#failed(silence.signal.aborted ? silence.signal.reason : error, question);
    } finally {
      clearTimeout(timer);
    }
  }

  #limitsOf({ search }: Question) {
    return search ? elsewhere : { ...inTalk, silence: this.#answerer.silence ?? inTalk.silence };
  }

  #failed(cause: unknown, question: Question) {
    const { model, key = "" } = this.#answerer;
    this.#log(`The AI model ${model} didn't answer: ${causeOf(cause, key)}`);
    this.#answerer.failed?.(cause, question);
    return failureOf(cause);
  }

  /** Who takes no form is told of it in words. */
  async #ask(question: Question, form: Form | undefined, inForm: boolean, signal: AbortSignal): Promise<Begun> {
    let refusal: unknown;
    for (const keepsForm of inForm ? [true, false] : [false]) {
      try {
        const request = keepsForm ? asked(question, form) : asked(described(question, form));
        return { answer: await this.#answerer.send(request, signal), keepsForm };
      } catch (error) {
        if (!isRefused(error)) throw error;
        refusal = error;
      }
    }
    // Something said before may be what it refuses, or the talk has become too long for it.
    const newest = question.said?.at(-1);
    if (!newest || question.said?.length === 1) throw refusal;
    return this.#ask({ ...question, said: [newest] }, form, inForm, signal);
  }
}

type Begun = { answer: AsyncIterable<Part>; keepsForm: boolean };

/** A question that says in its words which form the answer must have. */
function described(question: Question, form: Form | undefined): Question {
  if (!form) return question;
  const schema = JSON.stringify(form.schema);
  return {
    ...question,
    instructions: `${question.instructions}\n\nAnswer only with JSON that fits this schema:\n${schema}`,
  };
}

/** Many models want the two sides to take turns, and the learner to speak first and last. */
function asked({ instructions, said = [], picture, talk, search }: Question, form?: Form): Asked {
  const turns: Said[] = [];
  for (const { role, content } of said) {
    const last = turns.at(-1);
    if (last?.role === role) turns[turns.length - 1] = { role, content: `${last.content}\n${content}` };
    else turns.push({ role, content });
  }
  const rest = { talk, form, aside: search !== undefined };
  // Some servers refuse a question that nobody asks.
  if (turns.length === 0) return { rules: "", said: [{ role: "user", content: instructions }], ...rest };
  if (turns[0]?.role === "assistant") turns.unshift({ role: "user", content: "Hello!" });
  return { rules: instructions, said: turns, picture, ...rest };
}
