import type { InDepthReview, QuickReview, ReviewSentence } from "../../src/history/review-results";
import { correctionLessons } from "../free-chat/coach/correction-lessons";
import { changedWords, isKnownAsRight, mistakesIn } from "../free-chat/coach/corrections/mistakes";
import { sentences } from "../free-chat/coach/split-sentences";

/** What the learner said, in order. Many a sentence is more than can be judged: it is listed without a verdict. */
function spokenSentences(said: readonly string[]) {
  return said
    .flatMap(sentences)
    .map((sentence) => sentence.trim())
    .filter(Boolean)
    .map((sentence, place) => ({
      index: place + 1,
      said: sentence,
      ok: isKnownAsRight(sentence),
      mistake: mistakesIn(sentence)[0],
    }));
}

export function quickReview(said: readonly string[]): QuickReview {
  // Who says the same again, or makes two mistakes in one sentence, reads its correction once.
  const corrections = new Map(said.flatMap(mistakesIn).map(({ said: original, better }) => [better, original]));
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

export function inDepthReview(said: readonly string[]): InDepthReview {
  const all = spokenSentences(said);
  const taught = [...new Set(all.flatMap(({ mistake }) => mistake?.lesson ?? []))];
  const better = all.filter(({ mistake }) => mistake).length;
  const judgedAll = all.every(({ ok, mistake }) => ok || mistake);
  return {
    classSummary: { learnerTurns: said.length },
    summary: `You said ${all.length} ${all.length === 1 ? "sentence" : "sentences"}, and I have ${better ? `a suggestion for ${better}` : "no suggestions"}.`,
    strengths: [],
    focus: [
      ...taught.map((lesson) => ({
        pattern: correctionLessons[lesson].label,
        tip: correctionLessons[lesson].rule[0],
      })),
      ...(judgedAll ? [] : [notJudged]),
    ],
    sentences: all.map(({ index, said: original, ok, mistake }): ReviewSentence => {
      const corrected = mistake?.better ?? original;
      const notes = mistake ? [{ explain: correctionLessons[mistake.lesson].rule[0], ...changedWords(mistake) }] : [];
      return { index, ok, said: original, corrected, natural: corrected, notes };
    }),
  };
}
