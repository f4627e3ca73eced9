import type { Phrase } from "../phrase";
import type { Question } from "../question";

/** A conversation about an everyday thing. */
export type Thread = {
  id: string;
  /** Completes "We were talking about ...". */
  name: Phrase;
  /** How the coach itself stands to it. */
  myself: Phrase;
  /** Each makes sense whatever was answered to those before it, and also as the first words of another day. */
  questions: readonly Question[];
  /** Words that belong to the subject, with their Chinese. */
  words: Readonly<Record<string, string>>;
};
