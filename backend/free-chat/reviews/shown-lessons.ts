import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import { containsPhrase, plainForm, words } from "../../../src/learning/text-forms";
import { type LessonId, lessonOf } from "../../coach/correction-lessons";
import type { Mistake } from "../../coach/corrections/mistake";
import { changedWords, mistakesIn, surelyRight } from "../../coach/corrections/mistakes";
import { says, spokenForm } from "../../coach/corrections/same-answers";
import { sentences } from "../../coach/split-sentences";

/** What a sentence has in it when it puts a lesson to use; a lesson without an entry shows in any right sentence. */
const signs: Partial<Record<LessonId, RegExp>> = {
  past_simple:
    /(?<!\b(?:have|has) |'ve )\b(?:ate|began|bought|broke|brought|came|did|didn't|drank|drove|fell|felt|flew|forgot|found|gave|got|had|heard|knew|left|lost|made|met|paid|ran|said|sang|sat|saw|sent|slept|sold|spent|spoke|swam|thought|told|took|was|went|were|won|wore|wrote|\w+ed)\b/i,
  present_perfect:
    /(?:\b(?:have|has)|'ve|'s)(?: (?:always|not|never))? (?:been|done|driven|had|kept|known|made|spoken|taught|worn|written|\w+ed)\b.*\b(?:for|since)\b/i,
  third_person: /\b(?:he|she|it|my \w+) (?:always |often |usually |sometimes |never |also )?(?:\w+s|doesn't)\b/i,
  agreement: /\b(?:is|are|was|were|has|have)\b/i,
  article: /\b(?:a|an|the)\b/i,
  plural: /\b(?:\w+s|people|children|men|women)\b/i,
  odd_plural: /\b(?:children|feet|halves|knives|leaves|lives|men|mice|people|shelves|teeth|thieves|wives|women)\b/i,
  uncountable: /\b(?:advice|equipment|furniture|homework|information|luggage|money|news|work)\b/i,
  many_much: /\b(?:many|much|a lot of)\b/i,
  preposition: /\b(?:about|at|for|in|of|on|to|with)\b/i,
  time_preposition: /\b(?:at|in|last|next|on)\b/i,
  plain_verb: /\b(?:can|could|do|does|did|must|should|will)(?:n't)?\b|\b(?:can|won)'t\b/i,
  missing_verb: /\b(?:am|is|are)\b|'(?:m|s|re)\b/i,
  do_does: /\b(?:do|does)(?:n't| not)\b/i,
  a_an: /\ban? \w/i,
  no_article:
    /\b(?:after|at|before|by|from|had|has|have|in|played|plays?|to) (?!(?:an?|the|my|your|his|her|its|our|their|this|that|some|me|you|him|it|us|them)\b)[a-z]+/i,
  one_verb: /^(?!.*\b(?:am|is|are)\b)(?!.*'(?:m|s|re)\b)/i,
  age: /\byears old\b/i,
  one_no: /(?:\bnot\b|n't\b).*\bany/i,
  well: /\bwell\b/i,
  to_verb: /\bto \w/i,
  ing_verb: /\w{2}ing\b/i,
  feeling: /\b(?:bor|excit|interest|surpris|tir)(?:ed|ing)\b/i,
  comparison: /\b(?:\w{2,}er than|better|worse|more \w+)\b/i,
};

/** The mistake of a point, made again in a sentence of the learner's own. */
export function mistakeAgain(said: string, { learning }: FreeChatReviewPoint): Mistake | undefined {
  const isSame = (lesson: string) => lesson === learning?.key;
  return mistakesIn(said).find(({ lesson, moreLessons = [] }) => [lesson, ...moreLessons].some(isSame));
}

/** Whether the learner surely puts the point to use in a sentence of their own. */
export function usesLesson(said: string, point: FreeChatReviewPoint): boolean {
  if (spokenForm(said) === spokenForm(lessonOf(point.learning)?.own ?? "")) return true;
  return sentences(said).some((sentence) => surelyRight(sentence.trim()) && showsLesson(sentence, point));
}

/** Whether a right sentence has the point in it; word by word where its lesson is about words. */
export function showsLesson(
  sentence: string,
  { original, improved, learning, gapEvidence }: FreeChatReviewPoint,
): boolean {
  if (gapEvidence) return says(sentence, improved);
  if (learning?.key === "word_choice" || learning?.key === "word_order") {
    const { right } = changedWords({ said: original, better: improved });
    const said = spokenForm(sentence);
    return words(spokenForm(right)).some((word) => containsPhrase(said, word));
  }
  const sign = signs[learning?.key as LessonId];
  return !sign || sign.test(plainForm(sentence));
}
