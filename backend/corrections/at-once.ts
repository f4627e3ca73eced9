import { withDeadline } from "../../src/common/deadline";
import type { FoundMistake } from "../coach/corrections/mistake";
import { isTroubled } from "../coach/small-talk";
import type { BackendContext } from "../context";
import type { Seen } from "../eyes/eyes";
import { preferencesOf } from "../learner/stored-preferences";
import { practisable, ruleCorrector } from "./corrector";
import { withMends } from "./in-place";
import { seeWords } from "./seen-words";

/** Whether the coach may begin with a correction: not where somebody tells of trouble, however they say it. */
export function mayCorrectAtOnce(words: string): boolean {
  return !isTroubled(words) && !isTroubled(withMends(words, ruleCorrector.mistakesIn(words)));
}

/** The one mistake that the learner hears of before the coach answers, as far as rules tell, or eyes that have looked already. */
export function mistakeAtOnce(words: string, seen?: Seen): FoundMistake | undefined {
  if (!mayCorrectAtOnce(words)) return undefined;
  const known = seen ? practisable(words, seen) : ruleCorrector.mistakesIn(words);
  return known.find(({ improved }) => !leansOn.test(improved));
}

/** So long an answer waits for eyes that are awake. Others wake when they look back at what was said. */
const patience = 3000;

/** Has eyes look at words before they are answered, if the learner wants to hear of their mistakes then. */
export async function seeAtOnce(context: BackendContext, learner: string, words: string): Promise<void> {
  const { correctionMode } = preferencesOf(context, learner);
  if (
    !context.eyes?.areAwake ||
    context.mind.findMistakes ||
    correctionMode !== "immediate_and_review" ||
    !mayCorrectAtOnce(words)
  )
    return;
  await withDeadline(patience, () => seeWords(context, learner, [words])).catch(() => {});
}

/** "When I was a child" is no sentence. */
const leansOn = /^(?:after|although|because|before|if|since|that|unless|until|when|where|which|while|who)\b[^,?]*$/i;
