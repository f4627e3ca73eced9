import { plainForm } from "../../src/learning/text-forms";
import { withStraightApostrophes } from "../straight-apostrophes";
import { hasTaughtMistake } from "./taught-mistakes";

/** Short forms, which many type without the apostrophe. */
const longForms: readonly (readonly [short: RegExp, long: string])[] = [
  [/\bcan(?:'?t|not)\b/g, "can not"],
  [/\bwon'?t\b/g, "will not"],
  [/\b(are|could|did|do|does|had|has|have|is|might|should|was|were|would)n'?t\b/g, "$1 not"],
  [/\bi'?m\b/g, "i am"],
  [/'ve\b/g, " have"],
  [/\b(could|i|might|should|they|we|would|you)ve\b/g, "$1 have"],
  [/(?<=\bif )(i|he|she|they|we|you)'?d\b/g, "$1 had"],
  [/'d\b/g, " would"],
  [/\bid\b/g, "i would"],
  [/'ll\b/g, " will"],
  [/'re\b/g, " are"],
  [/\blet'?s\b/g, "let us"],
  [/(?<=^|\b(?:he|she|it))'?s (?=been\b|lived\b)/g, " has "],
  [/\b(he|she|that|what|where)'?s\b|\b(it)'s\b/g, "$1$2 is"],
];

/** Words that may stand anywhere in an answer, and change nothing in it. */
const softeners =
  /\b(?:absolutely|actually|already|always|both|certainly|completely|currently|definitely|entirely|especially|even|ever|exactly|first|fully|honestly|just|kindly|mostly|nearly|normally|now|often|only|particularly|please|possibly|probably|quite|really|simply|so|sometimes|still|surely|totally|usually|very)\b/g;

/**
 * Whether an answer shows all the points, whatever else it says, and none of the mistakes. A point is a pattern of whole
 * words, in small letters and without short forms; "…" stands for a few words, but no "not".
 */
export function showsPoints(answer: string, points: readonly string[]): boolean {
  const said = saidForm(answer);
  const shown = (point: string) =>
    new RegExp(`(?<!\\S)(?:${point.replaceAll("… ", "(?:(?!never |not )\\S+ ){0,6}")})(?!\\S)`).test(said);
  return points.every(shown) && !hasTaughtMistake(said);
}

/** An answer without short forms and softeners. The last mark of each sentence is a word of its own. */
function saidForm(answer: string): string {
  const plain = plainForm(withStraightApostrophes(answer));
  const long = longForms.reduce((text, [short, whole]) => text.replace(short, whole), plain);
  const words = long.replace(softeners, " ").replace(/[^\p{L}\p{N}'.!?]+/gu, " ");
  return `${words}.`
    .replace(/ ?([.!?])[ .!?]*(?= |$)/g, " $1")
    .replace(/\s+/g, " ")
    .trim();
}
