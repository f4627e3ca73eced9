/*
 * Names the rule to teach for one edit, from its kind, the word said and the words around it. The
 * tests run from the top and the first that fits wins, so narrow cases must stay above broad ones.
 * Forms and moves are settled first, then words left out, then words put in; what is left are
 * words said in place of others, and `word_choice` where nothing fits. Where one kind of edit can
 * have two reasons, the mended sentence is asked what the word is in it.
 */
import type { LessonId } from "../coach/correction-lessons";
import { type EditKind, editedWord } from "./edit-kinds";
import { isOddPlural, kindsOf } from "./word-forms";

/**
 * After these a verb stands in its plain form. The pronouns are here for “let him go” and “make me
 * laugh”.
 */
const auxiliary =
  /^(?:can|could|will|would|should|must|may|might|to|do|does|did|don't|doesn't|didn't|can't|couldn't|won't|wouldn't|shouldn't|let|lets|make|makes|made|me|him|her|us|them)$/;
const time =
  /^(?:(?:mon|tues|wednes|thurs|fri|satur|sun)days?|january|february|march|april|may|june|july|august|september|october|november|december|spring|summer|autumn|winter|mornings?|afternoons?|evenings?|night|noon|midnight|weekends?|christmas|easter|last|next|every|\d+|(?:19|20)\d\d)$/;
const uncounted =
  /^(?:informations|advices|homeworks|furnitures|luggages|baggages|equipments|news|works|moneys|foods|musics|knowledges|trainings|softwares|traffics|weathers)$/;
const preposition =
  /^(?:about|after|against|around|at|before|behind|between|by|during|for|from|in|into|near|of|off|on|out|over|since|through|to|until|up|with|without)$/;
const am = /^(?:am|is|are|i'm|he's|she's|it's|we're|they're|you're)$/;
const was = /^(?:was|were)$/;

/** The rule behind an edit at a word of a sentence. */
export function lessonOf(kind: EditKind, words: readonly string[], at: number): LessonId {
  const said = words[at] ?? "";
  const before = words[at - 1] ?? "";
  const next = words[at + 1] ?? "";
  const better = kind.slice(1);
  // An article or “this” says nothing of time by itself, so the word behind it decides: “the
  // morning” is a time, “the house” isn't. The search begins at the edit, lest the same word
  // earlier in the sentence be found.
  const isTime = (word: string) =>
    time.test(word) || (/^(?:the|a|this|that)$/.test(word) && time.test(words[words.indexOf(word, at) + 1] ?? ""));
  // This must come before the test for `:s`, which would call it a common plural or a third
  // person.
  if (isOddPlural(said, editedWord(kind, said) ?? "")) return "odd_plural";
  if (kind === ":past") return "past_simple";
  if (kind === ":ing") return "ing_verb";
  if (kind === ":done") return "done_form";
  if (kind === ":er") return "comparison";
  if (kind === ":ly") return "well";
  if (/^[<>]/.test(kind)) return "word_order";
  if (kind === `=${said}s`) return "third_person";
  const isNoun = () => /^(?:Plural|Singular|Noun)$/.test(kindOfBetter(kind, words, at));
  // The same ending makes “two dogs” and “she sells”. Either the mended word is a noun, or a word
  // before it that counts or points settles it.
  if (kind === ":s")
    return isNoun() || /^(?:these|those|many|two|three|four|five|of|some|all|few|several)$/.test(before)
      ? "plural"
      : "third_person";
  // “Informations” is uncountable whatever stands before it; then “can goes” gives `plain_verb`,
  // “a cars” gives `plural`, and “they goes” is left as `agreement`.
  if (kind === ":plain") {
    if (uncounted.test(said)) return "uncountable";
    if (auxiliary.test(before)) return "plain_verb";
    return /^(?:a|an|one|this|that|every|each)$/.test(before) ? "plural" : "agreement";
  }
  if (kind === "-") {
    if (/^(?:an?|the)$/.test(said)) return "no_article";
    if (said === "to" && auxiliary.test(before)) return "plain_verb";
    if (am.test(said)) return "one_verb";
    if (/^(?:i|you|he|she|it|we|they)$/.test(said)) return "subject";
    if (/^(?:in|on|at)$/.test(said) && isTime(next)) return "time_preposition";
    if (said === "more") return "comparison";
    return preposition.test(said) ? "preposition" : "word_choice";
  }
  if (kind.startsWith("+")) {
    if (/^(?:an?|the|my|your|his|her|our|their)$/.test(better)) return "article";
    if (better === "to" && /^(?:Infinitive|PresentTense|Verb)$/.test(kindOfBetter(kind, words, at))) return "to_verb";
    if (/^(?:i|you|he|she|it|we|they|there)$/.test(better)) return "subject";
    if (/^(?:am|is|are|was|were|be)$/.test(better)) return "missing_verb";
    if (/^(?:do|does|did)$/.test(better)) return "word_order";
    // The new word comes before the one said, so the time is `said` here, but `next` where a
    // preposition is replaced or left out.
    if (/^(?:in|on|at)$/.test(better) && isTime(said)) return "time_preposition";
    return preposition.test(better) ? "preposition" : "word_choice";
  }
  if (/^an?$/.test(better) && /^an?$/.test(said)) return "a_an";
  if (/^(?:an?|the)$/.test(better)) return "article";
  // “In Monday” becomes “on Monday”, a matter of time; “depends of him” becomes “depends on him”,
  // which isn't.
  if (preposition.test(better) && preposition.test(said))
    return /^(?:in|on|at|for|since)$/.test(better) && isTime(next) ? "time_preposition" : "preposition";
  if (better === "doesn't" || better === "don't") return "do_does";
  if (better === "didn't" || better === "did") return "past_simple";
  if (/^(?:much|many)$/.test(better)) return "many_much";
  if (/^any(?:thing|body|one|where)?$/.test(better)) return "one_no";
  if (better === "than") return "comparison";
  if (/^it's$/.test(better)) return "subject";
  // From “is” to “was” the time changes. From “was” to “were” it doesn't, and that falls through
  // to `agreement`.
  if (was.test(better) && !was.test(said)) return "past_simple";
  if (better === "had") return "past_simple";
  if (/^(?:have|has)$/.test(said) && am.test(better)) return words.includes("years") ? "age" : "am_hungry";
  if (/^(?:am|is|are|was|were|has|have|do|does|these|those|this)$/.test(better))
    return /^(?:has|does)$/.test(better) ? "third_person" : "agreement";
  return "word_choice";
}

/** The kind of a word once its sentence is better: “cook” alone may be somebody. */
function kindOfBetter(kind: EditKind, words: readonly string[], at: number): string {
  const better = (editedWord(kind, words[at] ?? "") ?? "").split(" ");
  return kindsOf([...words.slice(0, at), ...better, ...words.slice(at + 1)])[at + better.length - 1] ?? "";
}
