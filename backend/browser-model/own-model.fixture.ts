import type { JsonRecord } from "../../src/common/read-json";
import type { Said } from "../mind/language-model";
import type { Availability, Options } from "./page/own-model";

type Message = { role: string; content: string };

/** What a test knows of the model in a browser, and how it steers it. */
export type OwnModel = {
  /** Some browsers never tell it. */
  state: Availability | "untold";
  /** Those that it knows. */
  languages: readonly string[];
  /** So long a download takes. */
  seconds: number;
  /** How the model answers; a promise that never resolves is a silent one. */
  answers(messages: readonly Message[], schema?: JsonRecord): string | Promise<string>;
  /** The letters that it had to read, by what made it read them. */
  read: { by: "create" | "append" | "prompt"; letters: number }[];
  /** It has read something only then. */
  hasRead(messages: readonly Message[]): Promise<void>;
  /** So many letters fit into a conversation. */
  window: number;
  /** The conversations that nobody has ended: each takes memory. */
  open: Set<{ destroy(): void }>;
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
  const model: OwnModel = {
    state: "available",
    languages: ["en", "es", "de", "fr", "ja"],
    seconds: 1,
    answers,
    read: [],
    hasRead: async () => {},
    window: 30_000,
    open: new Set(),
    ...settings,
  };
  global.ownModel = model;
  const failure = (name: string, message = name) => new DOMException(message, name);
  const lettersOf = (messages: readonly Message[]) => messages.reduce((sum, { content }) => sum + content.length, 0);
  const unlessAborted = <T>(work: T | Promise<T>, signal?: AbortSignal): Promise<T> => {
    const stopped = new Promise<never>((_, fail) => {
      signal?.addEventListener("abort", () => fail(signal.reason), { once: true });
    });
    return Promise.race([work, stopped]);
  };

  const knows = ({ expectedInputs, expectedOutputs }: Options) =>
    [...expectedInputs, ...expectedOutputs].every(({ languages }) =>
      languages.every((one) => model.languages.includes(one)),
    );

  class LanguageModel {
    #rules: readonly Message[] = [];
    #read: (readonly Message[])[] = [];

    constructor(before?: LanguageModel) {
      if (before) [this.#rules, this.#read] = [before.#rules, [...before.#read]];
      model.open.add(this);
    }

    get #messages() {
      return [this.#rules, ...this.#read].flat();
    }

    static async availability(options: Options) {
      if (model.state === "untold") return new Promise(() => {});
      return knows(options) ? model.state : "unavailable";
    }

    static async create({
      initialPrompts = [],
      monitor,
      signal,
      ...options
    }: Options & {
      initialPrompts?: Message[];
      monitor?: (progress: EventTarget) => void;
      signal?: AbortSignal;
    }) {
      signal?.throwIfAborted();
      if (model.state === "unavailable" || !knows(options)) throw failure("NotSupportedError");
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
      const session = new LanguageModel();
      try {
        await session.#reads("create", initialPrompts, signal);
      } catch (error) {
        session.destroy();
        throw error;
      }
      signal?.addEventListener("abort", () => session.destroy(), { once: true });
      return session;
    }

    /** What doesn't fit pushes the oldest out, as much at once as was read at once, but never the rules. */
    async #reads(by: "create" | "append" | "prompt", messages: readonly Message[], signal?: AbortSignal) {
      if (!model.open.has(this)) throw failure("InvalidStateError");
      const misplaced = messages.some(({ role }, place) => role === "system" && (by !== "create" || place > 0));
      if (misplaced) throw new TypeError("Only the very first message may be the system's");
      if (lettersOf([...this.#rules, ...messages]) > model.window) throw failure("QuotaExceededError");
      model.read.push({ by, letters: lettersOf(messages) });
      await unlessAborted(model.hasRead(messages), signal);
      if (by === "create") this.#rules = messages;
      else this.#read.push(messages);
      while (lettersOf(this.#messages) > model.window) this.#read.shift();
    }

    async append(messages: readonly Said[], { signal }: { signal?: AbortSignal } = {}) {
      signal?.throwIfAborted();
      await this.#reads("append", messages, signal);
    }

    async clone({ signal }: { signal?: AbortSignal } = {}) {
      signal?.throwIfAborted();
      if (!model.open.has(this)) throw failure("InvalidStateError");
      return new LanguageModel(this);
    }

    destroy() {
      model.open.delete(this);
    }

    async *promptStreaming(
      messages: readonly Said[],
      { signal, responseConstraint }: { signal?: AbortSignal; responseConstraint?: JsonRecord } = {},
    ) {
      signal?.throwIfAborted();
      await this.#reads("prompt", messages, signal);
      const text = await unlessAborted(model.answers(this.#messages, responseConstraint), signal);
      yield* text.match(/.{1,12}/gsu) ?? [];
    }
  }

  global.LanguageModel = LanguageModel;
}
