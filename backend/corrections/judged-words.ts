import { withDeadline } from "../../src/common/deadline";
import { sentencesJudged, toldToCheck } from "../coach/about-english/asked-judgement";
import type { BackendContext } from "../context";
import { practisable } from "./corrector";
import { seenIn, seeWords } from "./seen-words";

/** Who asks for a judgement waits longer for it than others for an answer: eyes may have to wake up first. */
const patience = 10_000;

/** Has eyes look at the sentences of which somebody asks whether they are right. */
export async function seeJudged(context: BackendContext, learner: string, words: string): Promise<void> {
  const asked = [...sentencesJudged(words), ...toldToCheck(words).map((sentence) => sentence.trim())];
  if (!context.mind.findMistakes && asked.length > 0)
    await withDeadline(patience, () => seeWords(context, learner, asked)).catch(() => {});
}

/** What eyes would change in such a sentence, if they have looked. */
export function mendsSeen(context: BackendContext, learner: string, sentence: string): string[] {
  const seen = seenIn(context, learner, sentence);
  return practisable(sentence, seen).map(({ improved }) => improved);
}
