import type { JsonRecord } from "../../../src/common/read-json";
import type { Said } from "../../mind/language-model";

/** How far a browser is with something that it may have on board. */
export type Availability = "available" | "downloading" | "downloadable" | "unavailable";

/** What a download tells while it goes on, with `loaded` from 0 to 1. */
export type Monitor = (progress: EventTarget) => void;

type Expected = { type: "text"; languages: readonly string[] }[];
type Options = { expectedInputs: Expected; expectedOutputs: Expected };
type Rest = { signal?: AbortSignal };

/** A conversation with the browser's model. */
export type Session = {
  promptStreaming(
    messages: readonly Said[],
    options: Rest & { responseConstraint?: JsonRecord; omitResponseConstraintInput?: boolean },
  ): AsyncIterable<string>;
  /** Reads without answering. */
  append(messages: readonly Said[], options: Rest): Promise<void>;
  clone(options: Rest): Promise<Session>;
  destroy(): void;
};

type Beginning = Rest & { monitor?: Monitor; initialPrompts?: readonly { role: "system"; content: string }[] };

declare const LanguageModel: {
  availability(options: Options): Promise<Availability>;
  create(options: Options & Beginning): Promise<Session>;
};

const languages = ["en", "es", "de", "fr", "ja"];

/** Goes with each question to the browser about its model, or the answer is about another one. */
const options: Options = {
  expectedInputs: [{ type: "text", languages }],
  expectedOutputs: [{ type: "text", languages }],
};

/** Whether this browser has a model, and whether it is there already. */
export async function modelState(): Promise<Availability> {
  if (!("LanguageModel" in self)) return "unavailable";
  return LanguageModel.availability(options).catch(() => "unavailable" as const);
}

/** Begins a conversation. A model that has to be downloaded first needs a press just before. */
export function openSession(beginning: Beginning = {}): Promise<Session> {
  return LanguageModel.create({ ...options, ...beginning });
}
