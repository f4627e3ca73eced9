import type { InDepthReview, QuickReview, ReviewSentence } from "../../src/history/review-results";
import type { Corrector } from "../corrections/corrector";
import { mended } from "../corrections/kept-mistakes";
import { changedWords, withoutHesitation } from "../free-chat/coach/corrections/mistakes";
import { sentences } from "../free-chat/coach/split-sentences";

/** What the learner said, in order. Many a sentence is more than can be judged: it is listed without a verdict. */
function spokenSentences(said: readonly string[], { mistakesIn, isRight }: Corrector) {
  return said
    .flatMap((words) => {
      const mistakes = mistakesIn(words);
      const parts = sentences(words).map((sentence) => sentence.trim());
      return parts.filter(Boolean).map((sentence) => ({
        said: sentence,
        ok: isRight(sentence, words),
        mistakes: mistakes.filter(({ original }) => sentence.includes(original)),
      }));
    })
    .map((sentence, place) => ({ index: place + 1, ...sentence }));
}

export function quickReview(said: readonly string[], { mistakesIn }: Corrector): QuickReview {
  // Who says the same again, or makes two mistakes in one sentence, reads its correction once.
  const corrections = new Map(said.flatMap(mistakesIn).map(({ original, improved }) => [improved, original]));
  return {
    highlights: [...corrections].slice(0, 3).map(([better, original]) => ({ said: original, better })),
    spoken: "Next time, try to add a reason or an example.",
  };
}

/** Without it, the review would say that there are no issues. */
const notJudged = {
  pattern: "I can't judge every sentence.",
  tip: "Those without a mark may be right or wrong.",
};

export function inDepthReview(said: readonly string[], known: Corrector): InDepthReview {
  const all = spokenSentences(said, known);
  const found = all.flatMap(({ mistakes }) => mistakes);
  const taught = new Map(found.toReversed().map((mistake) => [mistake.learning?.label ?? "", mistake.explanation]));
  const better = all.filter(({ mistakes }) => mistakes.length > 0).length;
  const judgedAll = all.every(({ ok, mistakes }) => ok || mistakes.length > 0);
  return {
    classSummary: { learnerTurns: said.length },
    summary: `You said ${all.length} ${all.length === 1 ? "sentence" : "sentences"}, and I have ${better ? `a suggestion for ${better}` : "no suggestions"}.`,
    strengths: [],
    focus: [...[...taught].toReversed().map(([pattern, tip]) => ({ pattern, tip })), ...(judgedAll ? [] : [notJudged])],
    sentences: all.map(({ index, said: original, ok, mistakes }): ReviewSentence => {
      const corrected = mistakes.length > 0 ? mistakes.reduce(mended, withoutHesitation(original)) : original;
      const notes = mistakes.map(({ explanation: explain, original: wrong, improved }) => ({
        explain,
        ...changedWords({ said: wrong, better: improved }),
      }));
      return { index, ok, said: original, corrected, natural: corrected, notes };
    }),
  };
}
