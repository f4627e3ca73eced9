import { plainForm } from "../../src/learning/text-forms";
import { withStraightApostrophes } from "../straight-apostrophes";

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
  [/\bgonna\b/g, "going to"],
  [/(?<=^|\b(?:he|she|it))'?s (?=been\b|lived\b)/g, " has "],
  [/\b(he|she|that|what|where)'?s\b|\b(it)'s\b/g, "$1$2 is"],
];

/** They may stand anywhere between the words that matter. */
const softeners =
  /\b(?:absolutely|actually|already|always|both|certainly|completely|currently|definitely|entirely|especially|even|ever|exactly|first|fully|honestly|just|kindly|mostly|nearly|normally|now|often|only|particularly|please|possibly|probably|quite|really|simply|so|sometimes|still|surely|totally|usually|very)\b/g;

const plain =
  "(?:agree|arrive|ask|buy|call|come|cook|do|drink|eat|enjoy|get|go|have|know|leave|like|live|make|mean|miss|move|open|order|play|read|see|seem|stay|take|tend|try|want|watch|work)";
const withS = `(?:does|goes|has|misses|tries|${plain}s)`;
const past = "(?:ate|came|did|drank|knew|saw|took|went|wrote)";
const bent = `(?:am|are|been|is|was|were|${withS}|${past}|bought|got|had|left|made|can|might|must|\\w{3,}ed|(?!\\w*thing)\\w{2,}ing)`;
const be = "(?:am|are|be|is|was|were)";
const helper = "(?:can|could|did|do|does|let us|might|must|should|will|would(?: rather)?)";
const many = "(?:i|they|we|you)";
const one = "(?:he|she|(?:my |your )?(?:boss|brother|father|friend|husband|mother|sister|wife))";

/** The mistakes that the lessons warn of. */
const mistakes = [
  `(?<!\\b(?:${helper}|if|let|make|that) (?:my |your )?)${one} ${plain}`, // she like
  `(?:${many} ${withS}|does ${many}|do ${one}|i (?:are|is))`, // they goes
  `${helper}(?: not| it| ${many}| ${one})?(?: also)? (?:to|${bent})`, // did you enjoyed, let us to go
  `would like (?:${plain}|${bent}|to (?:a|some|the))`, // would like have
  `(?<!forward )to ${bent}`, // like to having
  `${be} (?:might|(?!open)${plain}|${withS})`, // am agree
  `(?:${be}|had|has|have) ${past}`, // have went
  "(?:get|have|want) (?:enjoy|get|have|see)", // have enjoy
  `${be} (?:it |the \\w+ )?(?:${be}|being|cost)`, // was it be
  `(?<=^|[.] )(?:when|where) ${many} ${plain}`, // where you live
  "(?:from|since) (?!last|next|that|the|this)\\w+ years?(?! ago)", // since ten years
  `if (?:${many}|${one}) (?:have|would) (?:had|have)`, // if I would have
  "(?:know|tell me)(?: if| what| when| where| whether)?(?: time)? (?:are|do|does|is|will)", // tell me where is
  "more (?:better|cheaper|clearer|easier|faster)",
  "(?:all|what)(?: that)? i (?:.* is (?:i|it|not)|(?:like|love|miss|want) (?:it|that|this))", // what I like it is
].map((mistake) => new RegExp(`\\b(?:${mistake})\\b`));

/**
 * Whether an answer shows all the points, whatever else it says, and none of the mistakes. A point is a pattern of whole
 * words, in small letters and without short forms; "…" stands for a few words, but no "not".
 */
export function showsPoints(answer: string, points: readonly string[]): boolean {
  const said = saidForm(answer);
  const shown = (point: string) =>
    new RegExp(`(?<!\\S)(?:${point.replaceAll("… ", "(?:(?!never |not )\\S+ ){0,6}")})(?!\\S)`).test(said);
  return points.every(shown) && !mistakes.some((mistake) => mistake.test(said));
}

/** An answer without short forms and softeners. A full stop, as a word of its own, ends each sentence. */
function saidForm(answer: string): string {
  const plain = plainForm(withStraightApostrophes(answer));
  const long = longForms.reduce((text, [short, whole]) => text.replace(short, whole), plain);
  const words = long.replace(softeners, " ").replace(/[^\p{L}\p{N}'.!?]+/gu, " ");
  return `${words} .`
    .replace(/[ .!?]*[.!?](?= |$)/g, " .")
    .replace(/\s+/g, " ")
    .trim();
}
