import type { JsonRecord } from "../../../src/common/read-json";
import type { Said } from "../../mind/language-model";
import { coachLanguages } from "../wire";

/** How far a browser is with something that it may have on board. */
export type Availability = "available" | "downloading" | "downloadable" | "unavailable";

/** What a download tells while it goes on, with `loaded` from 0 to 1. */
export type Monitor = (progress: EventTarget) => void;

type Expected = { type: "text"; languages: readonly string[] }[];
export type Options = { expectedInputs: Expected; expectedOutputs: Expected };
type Rest = { signal?: AbortSignal };

/** A conversation with the browser's model. */
export type Session = {
  promptStreaming(
    messages: readonly Said[],
    options: Rest & { responseConstraint?: JsonRecord; omitResponseConstraintInput?: boolean },
  ): AsyncIterable<string>;
  /** Reads without answering. */
  append(messages: readonly Said[], options: Rest): Promise<void>;
  clone(options?: Rest): Promise<Session>;
  destroy(): void;
};

type Beginning = Rest & { monitor?: Monitor; initialPrompts?: readonly { role: "system"; content: string }[] };

declare const LanguageModel: {
  availability(options: Options): Promise<Availability>;
  create(options: Options & Beginning): Promise<Session>;
};

/** Go with each question to the browser about its model, or the answer is about another one. */
function optionsFor(languages: readonly string[]): Options {
  const expected: Expected = [{ type: "text", languages }];
  return { expectedInputs: expected, expectedOutputs: expected };
}

/** Those of the coach's languages that the model writes, as far as that is known. */
let languages: readonly string[] = coachLanguages;

/** What the coach is told doesn't fit into the model. */
let isTooSmall = false;

/** Whether this browser has a model for the coach, whether it is there already, and which languages it writes. */
export async function ownModel(): Promise<{ state: Availability; languages: readonly string[] }> {
  const none = { state: "unavailable", languages: [] } as const;
  if (!("LanguageModel" in self) || isTooSmall) return none;
  const stateOf = (some: readonly string[]) => LanguageModel.availability(optionsFor(some)).catch(() => none.state);
  const state = await stateOf(languages);
  if (state !== none.state) return { state, languages };
  // One that it doesn't know makes it refuse all.
  const states = await Promise.all(coachLanguages.map((one) => stateOf([one])));
  const known = coachLanguages.filter((_, place) => states[place] !== none.state);
  if (!known.includes("en")) return none;
  languages = known;
  return { state: await stateOf(languages), languages };
}

/**
 * Begins a conversation. A model that has to be downloaded first needs a press just before. The signal breaks off only the
 * beginning: left to the browser itself, it would end the conversation later, too.
 */
export async function openSession({ signal, ...beginning }: Beginning = {}): Promise<Session> {
  signal?.throwIfAborted();
  const own = new AbortController();
  const stop = () => own.abort(signal?.reason);
  signal?.addEventListener("abort", stop);
  try {
    return await LanguageModel.create({ ...optionsFor(languages), ...beginning, signal: own.signal });
  } catch (error) {
    isTooSmall ||= (error as Error).name === "QuotaExceededError";
    throw error;
  } finally {
    signal?.removeEventListener("abort", stop);
  }
}
