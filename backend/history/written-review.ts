import type { InDepthReview, QuickReview, ReviewLearnedItem, ReviewSentence } from "../../src/history/review-results";
import { freeChatReviewPointRank } from "../../src/learning/backend-rules/review-points";
import { answerForm } from "../../src/learning/one-spelling";
import type { FoundMistake } from "../coach/corrections/mistake";
import { changedWords, withoutHesitation } from "../coach/corrections/mistakes";
import { placedSentences } from "../coach/split-sentences";
import type { Corrector } from "../corrections/corrector";
import type { LookBack } from "../mind/look-back";
import { quotedFrom } from "../mind/quoted-from";
import { newWords } from "./new-words";
import { nextStep } from "./next-step";
import type { PastSession } from "./past-sessions";

/** The learner's sentences, in order. Many can't be judged, and are listed without a verdict. */
function spokenSentences(said: readonly string[], { mistakesIn, isRight }: Corrector) {
  return said
    .flatMap((words) => {
      const mistakes = mistakesIn(words);
      return placedSentences(words).map(({ sentence, at: start }) => ({
        said: sentence,
        ok: isRight(sentence, words),
        mistakes: mistakes
          .filter(({ at, original }) => start <= at && at + original.length <= start + sentence.length)
          .map((mistake) => ({ ...mistake, at: mistake.at - start })),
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
    spoken: (corrections.size === 0 && told?.well) || nextStep(said),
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

/** What people would say in place of a sentence, if the model has named it. */
function moreNatural(sentence: string, { natural = [] }: LookBack): string | undefined {
  return natural.find(({ said }) => answerForm(said) === answerForm(sentence))?.english;
}

/** Stands alone among the grammar points where nothing else does: else the review would say that there are no issues. */
const notJudged = {
  pattern: "I can't judge every sentence.",
  tip: "Those without a mark may be right or wrong.",
};

/** What can be shown while the rest of an in-depth review is still being found out; nothing where nothing is wrong. */
export function correctionsSoFar(said: readonly string[], known: Corrector): Partial<InDepthReview> | undefined {
  const { focus, sentences } = inDepthReview({ said, talk: [] }, known);
  const corrected = sentences.filter(({ notes }) => notes.length > 0);
  return corrected.length > 0 ? { focus: focus.filter((item) => item !== notJudged), sentences: corrected } : undefined;
}

type Reviewed = {
  /** The learner's own words. */
  said: readonly string[];
  talk: PastSession["messages"];
};

export function inDepthReview({ said, talk }: Reviewed, known: Corrector, told?: LookBack): InDepthReview {
  const all = spokenSentences(said, known).map((sentence) => {
    const english = told && sentence.mistakes.length === 0 ? inEnglish(sentence.said, told) : undefined;
    return { ...sentence, english, ok: sentence.ok && english === undefined };
  });
  const found = all.flatMap(({ mistakes }) => mistakes);
  const taught = new Map(found.toReversed().map((mistake) => [mistake.learning?.label ?? "", mistake.explanation]));
  const better = all.filter(({ mistakes }) => mistakes.length > 0).length;
  const judgedAll = all.every(({ ok, mistakes, english }) => ok || mistakes.length > 0 || english);
  const points = [...taught].toReversed().map(([pattern, tip]) => ({ pattern, tip }));
  const summary =
    told?.well ??
    `You said ${all.length} ${all.length === 1 ? "sentence" : "sentences"}, and I have ${better ? `a suggestion for ${better}` : "no suggestions"}.`;
  return {
    summary: judgedAll || points.length === 0 ? summary : `${summary} ${notJudged.pattern} ${notJudged.tip}`,
    strengths: [],
    focus: judgedAll || points.length > 0 ? points : [notJudged],
    sentences: all.map(({ index, said: original, ok, mistakes, english }): ReviewSentence => {
      const corrected = mistakes.length > 0 ? withoutHesitation(known.mended(original, mistakes)) : original;
      const notes = mistakes.map(({ explanation: explain, original: wrong, improved }) => ({
        explain,
        ...changedWords({ said: wrong, better: improved }),
      }));
      const natural = english ?? (told && moreNatural(original, told)) ?? corrected;
      return { index, ok, said: original, corrected, natural, notes };
    }),
    learned: told?.words ? toldWords(told.words, talk) : newWords(talk),
  };
}

/** The model's words, as far as the coach has really said them. */
function toldWords(words: NonNullable<LookBack["words"]>, talk: PastSession["messages"]): ReviewLearnedItem[] {
  return words.flatMap(({ word: text, meaning, example, said }) => {
    const evidence = talk.map(({ content }) => quotedFrom(content, said)).find(Boolean);
    return evidence ? { kind: "word", text, meaning, example, evidence } : [];
  });
}
