import { withStraightApostrophes } from "../../straight-apostrophes";
import { answerToDespair } from "../small-talk";
import { placedSentences } from "../split-sentences";
import { type Edit, editsInSteps, type Step } from "./edits";
import { slips } from "./slips";

/** In "“People” has two syllables", nothing is wrong. */
const aboutWords = /["“”]|\b(?:grammar|letters?|plural|sentence|spell\w*|syllables?|words?)\b/i;

const mostRounds = 4;
const longest = 400;

/** The slips of a text that are surely wrong, whatever else is right or wrong in it. */
export function slipEdits(text: string): Edit[] {
  return placedSentences(text).flatMap(({ sentence, at }) =>
    editsIn(sentence).map((edit) => ({ ...edit, from: at + edit.from, to: at + edit.to })),
  );
}

function editsIn(said: string): Edit[] {
  if (said.length > longest || aboutWords.test(said) || answerToDespair(said)) return [];
  const sentence = withStraightApostrophes(said);
  const sure = slips.filter(([, , , alone]) => !alone || alone.test(sentence));
  const steps: Step[] = [];
  let better = sentence;
  for (let round = 0, before = ""; better !== before && round < mostRounds; round++) {
    before = better;
    for (const [lesson, wrong, right] of sure) {
      const mended = better.replace(wrong, right as string);
      if (mended === better) continue;
      better = mended;
      steps.push({ better, lesson });
    }
  }
  return editsInSteps(sentence, steps);
}
