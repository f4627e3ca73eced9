import type { LessonId } from "../coach/correction-lessons";
import { pastForms } from "../coach/corrections/verb-forms";

/** What a sentence has in it when it puts a lesson to use; a lesson without an entry shows in any right sentence. */
const signs: Partial<Record<LessonId, RegExp>> = {
  past_simple: new RegExp(`\\b(?:was|were|did|didn't|\\w+ed|${pastForms.join("|")})\\b`, "i"),
  present_perfect: /\b(?:have|has)\b.*\b(?:for|since)\b|'ve\b.*\b(?:for|since)\b/i,
  third_person: /\b(?:he|she|it|my \w+) (?:always |often |usually |sometimes |never |also )?(?:\w+s|doesn't)\b/i,
  agreement: /\b(?:is|are|was|were|has|have)\b/i,
  article: /\b(?:a|an|the)\b/i,
  plural: /\b(?:\w+s|people|children|men|women)\b/i,
  uncountable: /\b(?:advice|equipment|furniture|homework|information|luggage|money|news|work)\b/i,
  many_much: /\b(?:many|much|a lot of)\b/i,
  preposition: /\b(?:about|at|for|in|of|on|to|with)\b/i,
  time_preposition: /\b(?:at|in|last|next|on)\b/i,
  plain_verb: /\b(?:can|could|do|does|did|must|should|will)(?:n't)?\b|\b(?:can|won)'t\b/i,
  missing_verb: /\b(?:am|is|are)\b|'(?:m|s|re)\b/i,
  age: /\byears old\b/i,
  one_no: /(?:\bnot\b|n't\b).*\bany/i,
  well: /\bwell\b/i,
  to_verb: /\bto \w/i,
  ing_verb: /\w{2}ing\b/i,
  feeling: /\b(?:bor|excit|interest|surpris|tir)(?:ed|ing)\b/i,
  comparison: /\b(?:\w{2,}er than|better|worse|more \w+)\b/i,
};

export function showsLesson(sentence: string, lesson: string | undefined): boolean {
  const sign = signs[lesson as LessonId];
  return !sign || sign.test(sentence.replaceAll("’", "'"));
}
