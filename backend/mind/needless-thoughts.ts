import type { ReasoningEffort } from "openai/resources/shared";

type Request = { reasoning_effort?: ReasoningEffort; chat_template_kwargs?: { enable_thinking: boolean } };

/** Some models can only think less, and some servers know only a word of the model's own. */
const toThinkers: Request = { reasoning_effort: "low", chat_template_kwargs: { enable_thinking: false } };

/** Whoever shows more letters of thoughts than this thinks in spite of what they are told. */
const mostLetters = 200;

/** How a server is told that its model needn't think: its answers show which way it takes, and whether that helps. */
export class NeedlessThoughts {
  #thinks = false;
  /** The ways that it may take, the best first. */
  ways: readonly Request[] = [{ reasoning_effort: "none" }, {}];

  /** An answer may still come in a way that has been given up. */
  taken(way: Request): void {
    if (this.ways.includes(way)) this.ways = [way];
  }

  /** So many letters of thoughts have come with an answer. */
  shown(letters: number): void {
    if (this.#thinks || letters <= mostLetters) return;
    this.#thinks = true;
    this.ways = [toThinkers, {}];
  }
}
