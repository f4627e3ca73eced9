import OpenAI, { BadRequestError, UnprocessableEntityError } from "openai";
import type {
  ChatCompletionChunk,
  ChatCompletionCreateParamsStreaming,
  ChatCompletionMessageParam,
} from "openai/resources/chat/completions";
import { TimeOut } from "../../src/common/deadline";
import { abortable } from "../../src/common/pause";
import { type JsonRecord, parseJson, record } from "../../src/common/read-json";
import { causeOf, emptyAnswer, failureOf } from "./model-failure";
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
  /** Ends the request. */
  signal?: AbortSignal;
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
  /** Some servers refuse to be told that they needn't think. */
  #effort: { reasoning_effort?: "none" } = { reasoning_effort: "none" };

  constructor(server: Server, log: (line: string) => void) {
    this.#client = clientOf(server);
    this.#server = server;
    this.#log = log;
  }

  /** The words of an answer while they are being written. */
  async *words(question: Question, form?: Form): AsyncGenerator<string, void> {
    const { signal: caller } = question;
    const silence = new AbortController();
    const signal = caller ? AbortSignal.any([caller, silence.signal]) : silence.signal;
    const giveUp = () => silence.abort(new TimeOut("No answer came in time"));
    let timer = setTimeout(giveUp, longestSilence);
    try {
      const answer = await abortable(this.#ask(question, form, signal), signal);
      for await (const part of withoutThoughts(written(answer))) {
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

  /** A whole answer in a form; as plain text where the model ignores that. */
  async filled(question: Question, form?: Form): Promise<{ fields?: JsonRecord; text: string }> {
    const parts: string[] = [];
    const begun = performance.now();
    for await (const part of this.words(question, form)) {
      parts.push(part);
      if (performance.now() - begun > longestAnswer) throw this.#failed(new TimeOut("The answer had no end"));
    }
    const text = parts.join("").trim();
    if (!text) throw emptyAnswer();
    return { fields: record(parseJson(text.slice(text.indexOf("{"), text.lastIndexOf("}") + 1))), text };
  }

  #failed(cause: unknown) {
    const { model, key = "" } = this.#server;
    this.#log(`The AI model ${model} didn't answer: ${causeOf(cause, key)}`);
    return failureOf(cause);
  }

  async #ask(question: Question, form: Form | undefined, signal: AbortSignal) {
    const asked: ChatCompletionCreateParamsStreaming = {
      model: this.#server.model,
      messages: messagesOf(question),
      stream: true,
      ...(form && { response_format: { type: "json_schema", json_schema: { ...form, strict: false } } }),
    };
    const effort = this.#effort;
    try {
      return await this.#client.chat.completions.create({ ...asked, ...effort }, { signal });
    } catch (error) {
      const refused = error instanceof BadRequestError || error instanceof UnprocessableEntityError;
      if (!refused || !effort.reasoning_effort) throw error;
      const answer = await this.#client.chat.completions.create(asked, { signal });
      this.#effort = {};
      return answer;
    }
  }
}

async function* written(answer: AsyncIterable<ChatCompletionChunk>): AsyncGenerator<string, void> {
  for await (const { choices } of answer) {
    const part = choices[0]?.delta.content;
    if (part) yield part;
  }
}

/** Many models want the two sides to take turns, and the learner to speak first and last. */
function messagesOf({ instructions, said = [] }: Question): ChatCompletionMessageParam[] {
  const turns: Said[] = [];
  for (const { role, content } of said) {
    const last = turns.at(-1);
    if (last?.role === role) turns[turns.length - 1] = { role, content: `${last.content}\n${content}` };
    else turns.push({ role, content });
  }
  // Some servers refuse a question that nobody asks.
  if (turns.length === 0) return [{ role: "user", content: instructions }];
  if (turns[0]?.role === "assistant") turns.unshift({ role: "user", content: "Hello!" });
  return [{ role: "system", content: instructions }, ...turns];
}
