import type { FoundMistake } from "../coach/corrections/mistake";
import { explained, isKnownAsRight, mistakesIn, withoutHesitation } from "../coach/corrections/mistakes";
import { slipsAlone } from "../coach/corrections/slips-alone";
import { sentences } from "../coach/split-sentences";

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

/** The same for a review, which also shows slips in sentences that aren't right as a whole then: nobody practises these. */
export const ruleReviewer: Corrector = {
  ...ruleCorrector,
  mistakesIn: (text) =>
    sentences(text).flatMap((sentence) => {
      const whole = ruleCorrector.mistakesIn(sentence);
      return whole.length > 0 ? whole : slipsAlone(withoutHesitation(sentence.trim())).map(explained);
    }),
};
