import OpenAI, { type ClientOptions } from "openai";
import type { ChatCompletionChunk, ChatCompletionMessageParam } from "openai/resources/chat/completions";
import { type JsonRecord, record, text } from "../../src/common/read-json";
import { begun } from "../begun";
import type { Answerer, Asked } from "./language-model";
import { isRefused } from "./model-failure";
import { NeedlessThoughts } from "./needless-thoughts";
import type { Part } from "./written-parts";

export type Server = {
  /** Without one, the service of the library's maker. */
  url?: string;
  key?: string;
  /** Who answers there. */
  model: string;
};

class AnyServer extends OpenAI {
  constructor(options: ClientOptions) {
    super(options);
    // The library takes some from the environment, and lets them replace the key.
    this._options.defaultHeaders = options.defaultHeaders;
  }

  /** Many servers say why they refuse in fields of their own, which the library would leave out. */
  protected override makeStatusError(status: number, told: JsonRecord, message: string | undefined, headers: Headers) {
    return super.makeStatusError(status, told?.error ? told : { error: told }, message, headers);
  }
}

/** A client that takes nothing from the environment: a key that lies there for something else would pay. */
export function clientOf({ url, key }: Omit<Server, "model">): OpenAI {
  return new AnyServer({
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

/** Answers by any server with the common interface, in the way that this one takes. */
export function answererAt(server: Server): Answerer {
  const { completions } = clientOf(server).chat;
  const thoughts = new NeedlessThoughts();
  return {
    ...server,
    hasThought: (letters) => thoughts.shown(letters),
    async send(asked, signal) {
      const request = { model: server.model, messages: messagesOf(asked), stream: true, ...formatOf(asked) } as const;
      let refusal: unknown;
      for (const way of thoughts.ways) {
        try {
          // Some servers say only in the answer itself that they refuse to give one.
          const answer = await begun(await completions.create({ ...request, ...way }, { signal }));
          thoughts.taken(way);
          return partsOf(answer);
        } catch (error) {
          if (!isRefused(error)) throw error;
          refusal = error;
        }
      }
      throw refusal;
    },
  };
}

const formatOf = ({ form }: Asked) =>
  form && ({ response_format: { type: "json_schema", json_schema: { ...form, strict: false } } } as const);

function messagesOf({ rules, said, picture }: Asked): ChatCompletionMessageParam[] {
  const messages: ChatCompletionMessageParam[] = [...said];
  if (rules) messages.unshift({ role: "system", content: rules });
  if (picture) {
    const words = { type: "text", text: said.at(-1)?.content ?? "" } as const;
    messages.splice(-1, 1, { role: "user", content: [words, { type: "image_url", image_url: { url: picture } }] });
  }
  return messages;
}

const words = text();

async function* partsOf(answer: AsyncIterable<ChatCompletionChunk>): AsyncGenerator<Part, void> {
  for await (const { choices } of answer) {
    const delta = record(choices[0]?.delta);
    yield { words: words(delta?.content), thoughts: words(delta?.reasoning_content) ?? words(delta?.reasoning) };
  }
}
