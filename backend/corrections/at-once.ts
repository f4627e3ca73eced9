import type { FoundMistake } from "../coach/corrections/mistake";
import { isTroubled } from "../coach/small-talk";
import { ruleCorrector } from "./corrector";
import { withMends } from "./in-place";

/** Whether the coach may begin with a correction: not where somebody tells of trouble, however they say it. */
export function mayCorrectAtOnce(words: string): boolean {
  return !isTroubled(words) && !isTroubled(withMends(words, ruleCorrector.mistakesIn(words)));
}

/** The one mistake that the learner hears of before the coach answers, as far as rules tell. */
export function mistakeAtOnce(words: string): FoundMistake | undefined {
  if (!mayCorrectAtOnce(words)) return undefined;
  return ruleCorrector.mistakesIn(words).find(({ improved }) => !leansOn.test(improved));
}

/** "When I was a child" is no sentence. */
const leansOn = /^(?:after|although|because|before|if|since|that|unless|until|when|where|which|while|who)\b[^,?]*$/i;
