import type { FoundMistake } from "../coach/corrections/mistake";
import { explained, isKnownAsRight, mistakesIn } from "../coach/corrections/mistakes";

/** What is known of a learner's words at this moment. */
export type Corrector = {
  mistakesIn(text: string): FoundMistake[];
  /** Whether a sentence of a text is known to be right. */
  isRight(sentence: string, text: string): boolean;
  /** A sentence without its mistakes, as far as it is known to be right then. */
  mended(sentence: string, mistakes: readonly FoundMistake[]): string;
};

/** Sees a few mistakes at once, and knows few sentences as right. */
export const ruleCorrector: Corrector = {
  mistakesIn: (text) => mistakesIn(text).map(explained),
  isRight: isKnownAsRight,
  mended: (_, mistakes) => mistakes.map(({ improved }) => improved).join(" … "),
};
