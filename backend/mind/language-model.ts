import OpenAI from "openai";
import type {
  ChatCompletionChunk,
  ChatCompletionCreateParamsStreaming,
  ChatCompletionMessageParam,
} from "openai/resources/chat/completions";
import { TimeOut } from "../../src/common/deadline";
import { abortable } from "../../src/common/pause";
import { type JsonRecord, parseJson, record } from "../../src/common/read-json";
import { causeOf, emptyAnswer, endless, failureOf, isRefused } from "./model-failure";
import { RightOfWay } from "./right-of-way";
import { withoutThoughts } from "./without-thoughts";

export type Server = {
  /** Without one, the service of the library's maker. */
  url?: string;
  key?: string;
  /** Who answers there. */
  model: string;
};

export type Said = { role: "user" | "assistant"; content: string };

export type Question = {
  instructions: string;
  /** The conversation so far, oldest first. */
  said?: readonly Said[];
  /** Belongs to the learner's newest message: a data URL. */
  picture?: string;
  /** Ends the request. */
  signal?: AbortSignal;
  /**
   * For what is no answer in a talk, and makes room for those: it can fail with `MadeRoom`. Fires once a learner waits for
   * this, too.
   */
  awaited?: AbortSignal;
};

/** What an answer must look like, as a JSON schema. */
export type Form = { name: string; schema: JsonRecord };

/** A client that takes nothing from the environment: a key that lies there for something else would pay. */
export function clientOf({ url, key }: Omit<Server, "model">): OpenAI {
  return new OpenAI({
    baseURL: url ?? null,
    apiKey: key ?? "none",
    adminAPIKey: null,
    organization: null,
    project: null,
    webhookSecret: null,
    maxRetries: 1,
    logLevel: "off",
  });
}

/** So long the model may be silent or think, before its first word and between two. The app waits for a minute. */
const longestSilence = 50_000;

/** After that, nothing more is read of a whole answer. For typed words, the app waits for two minutes in all. */
const longestAnswer = 60_000;

/** A language model behind any server with the common interface. What fails is told in the terminal, and to the learner. */
export class LanguageModel {
  readonly #client: OpenAI;
  readonly #server: Server;
  readonly #log: (line: string) => void;
  readonly #way = new RightOfWay();
  /** Whether the server can be told that its model needn't think; nobody knows before the first answer. */
  #canBeTold: boolean | undefined;
  /** Whether it knows how to keep to a form, by its name: the first answer tells. */
  readonly #keepsForms = new Map<string, boolean>();
  #thinksFirst = false;

  constructor(server: Server, log: (line: string) => void) {
    this.#client = clientOf(server);
    this.#server = server;
    this.#log = log;
  }

  /** The words of an answer while they are being written. */
  async *words(question: Question): AsyncGenerator<string, void> {
    const end = this.#way.begin();
    try {
      yield* this.#answer(question, undefined, { thinksFirst: this.#thinksFirst });
    } finally {
      end();
    }
  }

  /** A whole answer in a form; as plain text where the model ignores that. */
  async filled(question: Question, form?: Form): Promise<{ fields?: JsonRecord; text: string }> {
    const text = await this.#inTurn(question, form);
    if (!text) throw emptyAnswer();
    return { fields: record(parseJson(text.slice(text.indexOf("{"), text.lastIndexOf("}") + 1))), text };
  }

  async #inTurn(question: Question, form: Form | undefined): Promise<string> {
    const { awaited, signal: caller } = question;
    if (awaited) {
      const work = (signal: AbortSignal) =>
        this.#whole({ ...question, signal: caller ? AbortSignal.any([caller, signal]) : signal }, form);
      return this.#way.aside(work, awaited);
    }
    const end = this.#way.begin();
    try {
      return await this.#whole(question, form);
    } finally {
      end();
    }
  }

  async #whole(question: Question, form: Form | undefined): Promise<string> {
    let text = "";
    const wereThoughts = () => {
      text = "";
    };
    const begun = performance.now();
    for await (const part of this.#answer(question, form, { wereThoughts })) {
      text += part;
      if (performance.now() - begun > longestAnswer) throw this.#failed(endless());
    }
    return text.trim();
  }

  async *#answer(
    question: Question,
    form: Form | undefined,
    { thinksFirst = false, wereThoughts = () => {} },
  ): AsyncGenerator<string, void> {
    const { signal: caller } = question;
    const silence = new AbortController();
    const signal = caller ? AbortSignal.any([caller, silence.signal]) : silence.signal;
    const giveUp = () => silence.abort(new TimeOut("No answer came in time"));
    let timer = setTimeout(giveUp, longestSilence);
    const thoughts = {
      thinksFirst,
      wereThoughts: () => {
        this.#thinksFirst = true;
        wereThoughts();
      },
    };
    try {
      const answer = await abortable(this.#ask(question, form, signal), signal);
      for await (const part of withoutThoughts(written(answer), thoughts)) {
        clearTimeout(timer);
        timer = setTimeout(giveUp, longestSilence);
        yield part;
      }
      signal.throwIfAborted();
    } catch (error) {
      if (caller?.aborted) throw caller.reason;
      throw this.#failed(silence.signal.aborted ? silence.signal.reason : error);
    } finally {
      clearTimeout(timer);
    }
  }

  #failed(cause: unknown) {
    const { model, key = "" } = this.#server;
    this.#log(`The AI model ${model} didn't answer: ${causeOf(cause, key)}`);
    return failureOf(cause);
  }

  /** Asks in each way that the server may know, until it takes one. */
  async #ask(question: Question, form: Form | undefined, signal: AbortSignal): Promise<Answer> {
    const keepsForms = !form || this.#keepsForms.get(form.name) === false ? [false] : [true, false];
    const tellsIt = this.#canBeTold === undefined ? [true, false] : [this.#canBeTold];
    let refusal: unknown;
    for (const keepsForm of keepsForms) {
      for (const told of tellsIt) {
        try {
          const answer = await this.#sent(
            keepsForm ? question : described(question, form),
            {
              ...(keepsForm &&
                form && { response_format: { type: "json_schema", json_schema: { ...form, strict: false } } }),
              ...(told && { reasoning_effort: "none" }),
            },
            signal,
          );
          if (form && !this.#keepsForms.has(form.name)) this.#keepsForms.set(form.name, keepsForm);
          this.#canBeTold = told;
          return answer;
        } catch (error) {
          if (!isRefused(error)) throw error;
          refusal = error;
        }
      }
    }
    // Something said before may be what it refuses, or the talk has become too long for it.
    const newest = question.said?.at(-1);
    if (!newest || question.said?.length === 1) throw refusal;
    return this.#ask({ ...question, said: [newest] }, form, signal);
  }

  async #sent(
    question: Question,
    manner: Partial<ChatCompletionCreateParamsStreaming>,
    signal: AbortSignal,
  ): Promise<Answer> {
    const messages = messagesOf(question);
    const asked = { model: this.#server.model, messages, stream: true, ...manner } as const;
    return begun(await this.#client.chat.completions.create(asked, { signal }));
  }
}

type Answer = AsyncIterable<ChatCompletionChunk>;

/** Some servers say only in the answer itself that they refuse to give one. */
async function begun(answer: Answer): Promise<Answer> {
  const parts = answer[Symbol.asyncIterator]();
  const first = await parts.next();
  return (async function* () {
    if (first.done) return;
    yield first.value;
    yield* { [Symbol.asyncIterator]: () => parts };
  })();
}

/** A question that says in its words which form the answer must have. */
function described(question: Question, form: Form | undefined): Question {
  if (!form) return question;
  const schema = JSON.stringify(form.schema);
  return {
    ...question,
    instructions: `${question.instructions}\n\nAnswer only with JSON that fits this schema:\n${schema}`,
  };
}

async function* written(answer: Answer): AsyncGenerator<string, void> {
  for await (const { choices } of answer) {
    const part = choices[0]?.delta.content;
    if (part) yield part;
  }
}

/** Many models want the two sides to take turns, and the learner to speak first and last. */
function messagesOf({ instructions, said = [], picture }: Question): ChatCompletionMessageParam[] {
  const turns: Said[] = [];
  for (const { role, content } of said) {
    const last = turns.at(-1);
    if (last?.role === role) turns[turns.length - 1] = { role, content: `${last.content}\n${content}` };
    else turns.push({ role, content });
  }
  // Some servers refuse a question that nobody asks.
  if (turns.length === 0) return [{ role: "user", content: instructions }];
  if (turns[0]?.role === "assistant") turns.unshift({ role: "user", content: "Hello!" });
  const messages: ChatCompletionMessageParam[] = [{ role: "system", content: instructions }, ...turns];
  if (picture) {
    const words = { type: "text", text: turns.at(-1)?.content ?? "" } as const;
    messages.splice(-1, 1, { role: "user", content: [words, { type: "image_url", image_url: { url: picture } }] });
  }
  return messages;
}
