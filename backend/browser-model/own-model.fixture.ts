import type { JsonRecord } from "../../src/common/read-json";
import type { Said } from "../mind/language-model";
import type { Availability } from "./page/own-model";

type Message = { role: string; content: string };

/** What a test knows of the model in a browser, and how it steers it. */
export type OwnModel = {
  state: Availability;
  /** So long a download takes. */
  seconds: number;
  /** How the model answers; a promise that never resolves is a silent one. */
  answers(messages: readonly Message[], schema?: JsonRecord): string | Promise<string>;
  /** The letters that it had to read, by what made it read them. */
  read: { by: "create" | "append" | "prompt"; letters: number }[];
};

/**
 * Takes the place of the language model that some browsers have on board, in a page (`addInitScript`) or right here; so it
 * can't use anything from outside. It is as strict as a browser. `ownModel` steers it there, as far as `answersOf…` doesn't.
 */
export function putOwnModel(settings: Partial<OwnModel> = {}): void {
  const global = globalThis as unknown as {
    ownModel: OwnModel;
    answersOfOwnModel?: OwnModel["answers"];
    LanguageModel: unknown;
  };
  /** As empty as the form allows, but for the words. */
  const filled = ({ type, properties, required, enum: names }: JsonRecord): unknown => {
    if (Array.isArray(names)) return names[0];
    if (type !== "object")
      return { string: "That is nice.", array: [], boolean: false, integer: 0 }[String(type)] ?? null;
    const fields = (required as string[]).map((name) => [
      name,
      filled((properties as Record<string, JsonRecord>)[name] ?? {}),
    ]);
    return Object.fromEntries(fields);
  };
  const answers: OwnModel["answers"] = (messages, schema) =>
    global.answersOfOwnModel?.(messages, schema) ?? (schema ? JSON.stringify(filled(schema)) : "That is nice.");
  const model: OwnModel = { state: "available", seconds: 1, answers, read: [], ...settings };
  global.ownModel = model;
  const failure = (name: string, message = name) => new DOMException(message, name);
  const lettersOf = (messages: readonly Message[]) => messages.reduce((sum, { content }) => sum + content.length, 0);

  class LanguageModel {
    #messages: Message[];
    #ended = false;

    constructor(messages: readonly Message[]) {
      this.#messages = [...messages];
    }

    static availability = async () => model.state;

    static async create({
      initialPrompts = [],
      monitor,
      signal,
    }: {
      initialPrompts?: Message[];
      monitor?: (progress: EventTarget) => void;
      signal?: AbortSignal;
    } = {}) {
      signal?.throwIfAborted();
      if (model.state === "unavailable") throw failure("NotSupportedError");
      if (model.state !== "available") {
        if (!navigator.userActivation.isActive) throw failure("NotAllowedError");
        model.state = "downloading";
        const progress = new EventTarget();
        monitor?.(progress);
        for (const loaded of [0, 0.5, 1]) {
          await new Promise((done) => setTimeout(done, (model.seconds * 1000) / 3));
          progress.dispatchEvent(Object.assign(new Event("downloadprogress"), { loaded }));
        }
        model.state = "available";
      }
      return new LanguageModel([]).#reading("create", initialPrompts);
    }

    #reading(by: "create" | "append" | "prompt", messages: readonly Message[]): this {
      if (this.#ended) throw failure("InvalidStateError");
      const misplaced = messages.some(({ role }, place) => role === "system" && (by !== "create" || place > 0));
      if (misplaced) throw new TypeError("Only the very first message may be the system's");
      model.read.push({ by, letters: lettersOf(messages) });
      this.#messages.push(...messages);
      return this;
    }

    async append(messages: readonly Said[], { signal }: { signal?: AbortSignal } = {}) {
      signal?.throwIfAborted();
      this.#reading("append", messages);
    }

    async clone({ signal }: { signal?: AbortSignal } = {}) {
      signal?.throwIfAborted();
      if (this.#ended) throw failure("InvalidStateError");
      return new LanguageModel(this.#messages);
    }

    destroy() {
      this.#ended = true;
    }

    async *promptStreaming(
      messages: readonly Said[],
      { signal, responseConstraint }: { signal?: AbortSignal; responseConstraint?: JsonRecord } = {},
    ) {
      signal?.throwIfAborted();
      this.#reading("prompt", messages);
      const stopped = new Promise<never>((_, fail) => {
        signal?.addEventListener("abort", () => fail(signal.reason), { once: true });
      });
      const text = await Promise.race([model.answers(this.#messages, responseConstraint), stopped]);
      yield* text.match(/.{1,12}/gsu) ?? [];
    }
  }

  global.LanguageModel = LanguageModel;
}
