import { withStraightApostrophes } from "../../straight-apostrophes";
import type { LessonId } from "../correction-lessons";
import { answerToDespair } from "../small-talk";
import { placedSentences } from "../split-sentences";
import { type Edit, editsBetween, meet } from "./edits";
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
  const touched: (Edit & { lesson: LessonId })[] = [];
  let edits: Edit[] = [];
  let better = sentence;
  for (let round = 0, before = ""; better !== before && round < mostRounds; round++) {
    before = better;
    for (const [lesson, wrong, right] of sure) {
      const mended = better.replace(wrong, right as string);
      if (mended === better) continue;
      better = mended;
      const now = editsBetween(sentence, better);
      const isNew = (edit: Edit) => !edits.some((other) => other.from === edit.from && other.better === edit.better);
      touched.push(...now.filter(isNew).map((edit) => ({ ...edit, lesson })));
      edits = now;
    }
  }
  const lessonsOf = (edit: Edit) => touched.filter((other) => meet(edit, other)).map(({ lesson }) => lesson);
  return edits.map((edit) => ({ ...edit, lessons: [...new Set(lessonsOf(edit))] }));
}
