import { answerForm } from "../../../src/learning/one-spelling";
import { containsPhrase } from "../../../src/learning/text-forms";
import { withStraightApostrophes } from "../../straight-apostrophes";

const contractions: readonly [long: string, short: string][] = [
  ["do not", "don't"],
  ["does not", "doesn't"],
  ["did not", "didn't"],
  ["cannot", "can't"],
  ["is not", "isn't"],
  ["are not", "aren't"],
  ["was not", "wasn't"],
  ["I am", "I'm"],
  ["he is", "he's"],
  ["she is", "she's"],
  ["it is", "it's"],
  ["we are", "we're"],
  ["they are", "they're"],
  ["I have lived", "I've lived"],
  ["I have worked", "I've worked"],
  // By itself, "I'd" is also "I had".
  ["I would rather", "I'd rather"],
];

/** A sentence with the ways in which people write the same one: the first is the sentence itself. */
export function sameAnswers(sentence: string): string[] {
  const others = contractions.flatMap(([long, short]) => [
    sentence.replace(new RegExp(`\\b${long}(?= )`, "i"), short),
    sentence.replace(new RegExp(`\\b${short}(?= )`, "i"), long),
  ]);
  const withComma = sentence.replace(/^((?:yesterday|last \w+|\w+ \w+ ago|every \w+)(?: morning| evening)?) /i, "$1, ");
  const withAnyone = sentence.replace(/\banybody\b/, "anyone");
  return [...new Set([sentence, withComma, withAnyone, ...others])].slice(0, 3);
}

/** Nobody hears an apostrophe or how a number is written, and people who type leave apostrophes out. */
export const spokenForm = (text: string) => answerForm(withStraightApostrophes(text).replaceAll("'", ""));

/** Whether two sentences sound the same but for their contractions. */
export const sameSentence = (said: string, sentence: string): boolean =>
  sameAnswers(sentence).some((answer) => spokenForm(answer) === spokenForm(said));

/** Whether somebody says a sentence, in any of these ways and perhaps among other words. */
export function says(words: string, sentence: string): boolean {
  return sameAnswers(sentence).some((answer) => containsPhrase(spokenForm(words), spokenForm(answer)));
}

/** How much of a sentence was said. */
export function shareOf(sentence: string, text: string): number {
  const wanted = spokenForm(sentence).split(" ");
  const said = spokenForm(text).split(" ");
  return wanted.filter((word) => said.includes(word)).length / wanted.length;
}
