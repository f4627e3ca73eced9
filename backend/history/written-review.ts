import type { InDepthReview, QuickReview, ReviewSentence } from "../../src/history/review-results";
import { freeChatReviewPointRank } from "../../src/learning/backend-rules/review-points";
import type { FoundMistake } from "../coach/corrections/mistake";
import { changedWords, withoutHesitation } from "../coach/corrections/mistakes";
import { sentences } from "../coach/split-sentences";
import type { Corrector } from "../corrections/corrector";
import type { LookBack } from "../mind/look-back";
import { quotedFrom } from "../mind/quoted-from";

/** The learner's sentences, in order. Many can't be judged, and are listed without a verdict. */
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

export function quickReview(said: readonly string[], { mistakesIn }: Corrector, told?: LookBack): QuickReview {
  // A learner who says the same again, or makes two mistakes in one sentence, reads its correction once.
  const corrections = new Map(
    byImportance(said.flatMap(mistakesIn)).map(({ original, improved }) => [improved, original]),
  );
  return {
    highlights: [...corrections].slice(0, 3).map(([better, original]) => ({ said: original, better })),
    spoken: (corrections.size === 0 && told?.well) || "Next time, try to add a reason or an example.",
  };
}

/** First by the kind of mistake, then by how often the learner makes it. */
function byImportance(found: readonly FoundMistake[]): FoundMistake[] {
  const often = ({ learning: lesson }: FoundMistake) =>
    found.filter(({ learning }) => learning?.key === lesson?.key).length;
  return found.toSorted(
    (one, other) => freeChatReviewPointRank(one) - freeChatReviewPointRank(other) || often(other) - often(one),
  );
}

/** The English for a sentence that was said in another language; nothing for an English one. */
function inEnglish(sentence: string, { foreign }: LookBack): string | undefined {
  let left = sentence;
  const english = foreign.flatMap((part) => {
    const quoted = quotedFrom(left, part.said);
    if (!quoted) return [];
    left = left.replace(quoted, "");
    return [part.english];
  });
  return english.length > 0 && !/\p{L}/u.test(left) ? english.join(" ") : undefined;
}

/** Stands in a review in which some sentences couldn't be judged: else it would say that there are no issues. */
const notJudged = {
  pattern: "I can't judge every sentence.",
  tip: "Those without a mark may be right or wrong.",
};

export function inDepthReview(said: readonly string[], known: Corrector, told?: LookBack): InDepthReview {
  const all = spokenSentences(said, known).map((sentence) => {
    const english = told && sentence.mistakes.length === 0 ? inEnglish(sentence.said, told) : undefined;
    return { ...sentence, english, ok: sentence.ok && english === undefined };
  });
  const found = all.flatMap(({ mistakes }) => mistakes);
  const taught = new Map(found.toReversed().map((mistake) => [mistake.learning?.label ?? "", mistake.explanation]));
  const better = all.filter(({ mistakes }) => mistakes.length > 0).length;
  const judgedAll = all.every(({ ok, mistakes, english }) => ok || mistakes.length > 0 || english);
  return {
    classSummary: { learnerTurns: said.length },
    summary:
      told?.well ??
      `You said ${all.length} ${all.length === 1 ? "sentence" : "sentences"}, and I have ${better ? `a suggestion for ${better}` : "no suggestions"}.`,
    strengths: [],
    focus: [...[...taught].toReversed().map(([pattern, tip]) => ({ pattern, tip })), ...(judgedAll ? [] : [notJudged])],
    sentences: all.map(({ index, said: original, ok, mistakes, english }): ReviewSentence => {
      const corrected = mistakes.length > 0 ? known.mended(withoutHesitation(original), mistakes) : original;
      const notes = mistakes.map(({ explanation: explain, original: wrong, improved }) => ({
        explain,
        ...changedWords({ said: wrong, better: improved }),
      }));
      return { index, ok, said: original, corrected, natural: english ?? corrected, notes };
    }),
  };
}
