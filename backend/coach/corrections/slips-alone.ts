import { withStraightApostrophes } from "../../straight-apostrophes";
import { answerToDespair } from "../small-talk";
import { adjectives, jobs, my, number, over, verbs } from "./common-words";
import type { Mistake } from "./mistake";
import { slips } from "./slips";
import { type Change, changesIn } from "./words-around";

const plain = verbs.map((verb) => verb.plain).join("|");

/** Something else is wrong close by: then the words around a slip would still be. */
const stillWrong = new RegExp(
  [
    `\\b(?:am|are|is|was|were|has|have|had) (?:${plain})\\b`,
    `\\b(?:do not|don't|doesn't|does not) .*\\b${over}`,
    `\\b(?:cook|sing|speak)s? good\\b`,
    `\\b(?:${my} )?\\w+ s?he ${number}\\b`,
    "\\b(?:do|does) not$",
    `\\bbeen ${jobs}\\b`,
    "\\b(?:peoples|with (?:he|I|she|they))\\b",
    `\\b${adjectives} (?:man|woman|person|boy|girl)$`,
  ].join("|"),
  "i",
);

/** In "“People” has two syllables", nothing is wrong. */
const aboutWords = /["“”]|\b(?:grammar|letters?|plural|sentence|spell\w*|syllables?|words?)\b/i;

const mostRounds = 4;
const longest = 400;

/**
 * The slips of a sentence that are surely wrong, whatever else is right or wrong in it: each with just the words around it.
 * That is enough for a review, but nobody could practise it.
 */
export function slipsAlone(said: string): Mistake[] {
  if (said.length > longest || aboutWords.test(said) || answerToDespair(said)) return [];
  const sentence = withStraightApostrophes(said);
  const sure = slips.filter(([, , , alone]) => !alone || alone.test(sentence));
  const mend = (text: string) => sure.reduce((now, [, wrong, right]) => now.replace(wrong, right as string), text);
  let whole = sentence;
  for (let round = 0, before = ""; whole !== before && round < mostRounds; round++) {
    before = whole;
    whole = mend(before);
  }
  if (whole === sentence) return [];
  const touched = sure.flatMap(([lesson, wrong, right]) =>
    changesIn(sentence, sentence.replace(wrong, right as string)).map((change) => ({ ...change, lesson })),
  );
  return changesIn(said, whole).flatMap((change) => {
    const [first, ...more] = new Set(touched.filter((other) => overlap(change, other)).map(({ lesson }) => lesson));
    if (!first || !change.said.includes(" ") || stillWrong.test(change.better)) return [];
    const begins = /^(?!I\b)\p{Lu}/u.test(change.said);
    const better = begins ? change.better.replace(/^./u, (letter) => letter.toUpperCase()) : change.better;
    return { said: change.said, better, lesson: first, moreLessons: more };
  });
}

const overlap = (one: Change, other: Change) => one.from <= other.to && other.from <= one.to;
