import { adjectives, any, my, over, relatives, span, verbForms } from "./common-words";
import type { Mistake } from "./mistake";

/** Verbs of which one sees that they are in the past. */
export const told = verbForms.flatMap(({ past, plain }) => (past === plain ? [] : past)).join("|");
/** Not in "is married" or "have lived". */
const wasSo = `(?<!\\b(?:have|has|'ve|am|are|is|be|been|get|got) (?:\\w+ )?)\\b(?:was|were|did|didn't|${told})\\b`;

/** What people do all the time, so that "he know" can only be "he knows". */
const lasting = `(?:${any(`
  believe cook depend drink drive feel hate have hope know like live look love mean need play prefer remember say sleep
  smoke speak study think understand want wear work`)}s?|go to (?:school|work)|make (?:me|him|her|us) ${adjectives}|watch tv)`;
const habit = any("all always each every everybody if never often only sometimes usually when whenever too well");
const once = `(?:again|for ${span}|once|since|this (?:morning|week)|today|tomorrow|times|twice)`;
const often = "(?: (?:always|often|never|also|really|don't|do not|no|not))*";

/** Sentences in which "he have" can't be "he had": whoever "break" something mostly did it once, and long ago. */
export const today = `^(?!.*${wasSo})(?!.*\\b${once}\\b)(?:(?=.*\\b${habit}\\b)|.*\\b(?:he|she|it|${my} ${relatives})${often} ${lasting}\\b)`;
const isToday = new RegExp(today, "i");

export const tellsOfToday = (sentence: string): boolean => isToday.test(sentence);

/** "She cut" is either over or wrong. */
const oneDid = "s?he (?:cut|hit|hurt|let|put|quit|read|set|shut)";
const isOver = new RegExp(`${wasSo}|\\b(?:${over}|this morning|${oneDid})\\b`, "i");

/** "Yesterday I met him. He have a red car." He may have sold it since. */
export function mayBeOver({ said, lesson, moreLessons = [] }: Mistake, text: string): boolean {
  const isPresent = [lesson, ...moreLessons].some((each) => each === "third_person" || each === "do_does");
  return isPresent && isOver.test(text.replace(said, ""));
}
