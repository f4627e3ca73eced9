import type { Mistake } from "./corrections/mistake";
import type { Phrase } from "./phrase";

/** A question of the coach, and how it takes up the answer. */
export type Question = {
  ask: Phrase;
  /** The same with answers to choose from, for whoever finds it difficult. */
  choice: Phrase;
  /** Whoever wants to talk about one of these hears it first; "my dog" is for those who have one. */
  about?: readonly string[];
  /** By this, the coach knows that somebody has answered it before it was put. */
  isTold?: RegExp;
  /** It asks what has gone wrong, so a burned cake in the answer is no bad news. */
  asksForMishap?: true;
  /** How an answer may sound. */
  take: string;
  /** The small mistake in that answer. */
  mistake?: Mistake;
  /** What the coach says to it; nothing where the answer asks for something, which is then done. */
  toTake?: Phrase;
  /** What it says to any other answer: about the subject or itself, since it may have misunderstood the answer. */
  toAny?: Phrase;
};
