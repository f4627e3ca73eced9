import { plainForm } from "../../../src/learning/text-forms";
import { asks } from "../asks";
import { sentences } from "../split-sentences";

/** "You" is nobody in particular here, but "your name" is the coach's. */
const anybody = "(?:(?:you|we|i|one|they|(?:\\w+ )?people|americans|the british|an? (?:\\w+ )?\\w+|[a-z]+s) )";
const helper = "(?:do|does|did|can|could|should|must|may|would|to)";
const judged =
  "(?:right|correct|correctly|wrong|incorrect|polite|impolite|politely|rude|formal|informal|friendly|unfriendly|natural|normal|good|fine|ok|okay|angry|cold)";

/** Questions about English that need no quotation. */
const aboutWording = new RegExp(
  [
    `\\bhow ${helper} ${anybody}?(?:\\w+ )?(?:say|pronounce|spell)\\b(?! (?:your?|my)\\b)`,
    // Many leave out "do".
    "\\bhow you (?:say|pronounce|spell|call)\\b(?! your?\\b)|\\bwhat you call (?!your?\\b|me\\b)",
    "\\bwhat(?:'s| is) (?:it|this|that|the \\w+) called\\b|\\bis there (?:an?|any|another) (?:\\w+ )?(?:word|name|expression) for\\b",
    `\\b${helper} ${anybody}(?:pronounce|spell) (?!your?\\b|my\\b)`,
    `\\bhow ${helper} ${anybody}(?:read (?:quoted|th\\w+ (?:number|date|word|time|letter))|.+ polite(?:ly)?)\\b`,
    `\\bhow (?:is|are) .+ (?:pronounced|spelled|spelt)\\b`,
    `\\bwhat ${helper} ${anybody}(?:\\w+ )?call (?!your?\\b|yourself\\b|me\\b)`,
    `\\bhow do ${anybody}call (?:it|this|that|these|those|the|an?)\\b`,
    `\\bhow ${helper} ${anybody}?write (?:quoted|an? |the |\\d)`,
    `\\bwhat ${helper} ${anybody}(?:\\w+ )?(?:say|answer|reply|write) (?:to|if|when|before|after|instead)\\b(?! (?:you|that|this|it)\\b)`,
    "\\bwhat(?:'s| is) the (?:\\w+ )?(?:name|word|term|expression) (?:for|of) (?!your?\\b|my\\b)",
  ].join("|"),
);

/** What somebody asks about words that they quote: "Is “gonna” polite?" */
const aboutQuoted = new RegExp(
  [
    `\\b${judged}\\b(?! (?:me|my)\\b)`,
    "\\b(?:which|what)(?: one| word| sentence)?(?: is|'s| sounds)? better\\b",
    `\\b${helper} ${anybody}(?:\\w+ ){0,3}(?:say|write|answer|use)\\b`,
    "\\b(?:sounds?|mean|means|word|sentence|phrase|expression|english)\\b",
    "\\bquoted,? (?:\\w+ ){0,2}(?:or|in|and not) (?:\\w+ ){0,4}quoted\\b",
    "\\b(?:stress|stressed|syllables?|grammar|tense|plural|pronunciation|letters?|ways? to say)\\b|\\bways are there to say\\b",
  ].join("|"),
);

/** "Do you like “Friends” or “The Office”?" asks the coach; "Do you say “lift” or “elevator”?" doesn't. */
const toCoach =
  /\b(?:do|did|have|are|were|would|could|can|will) you (?!(?:\w+ )?(?:say|write|use|call|pronounce|spell)\b)|\b(?:can|could|may|shall|should) (?:we|i) (?:\w+ )?(?:practi[sc]e|review|repeat|read|hear|listen|play|try|see|watch|talk|speak)\b/;

/** "Who says “whilst”?" is about English, too, unless the learner wants something to be done with it. */
export const asksAboutQuotation = (text: string): boolean =>
  sentences(withoutQuotations(text)).some(
    (sentence) => isQuestion(sentence) && !toCoach.test(sentence) && /\bquoted\b/.test(sentence),
  );

/** Whether somebody asks how English is said, or about words that they quote, there or in the sentence before. */
export function asksAboutEnglish(text: string): boolean {
  const said = sentences(withoutQuotations(text));
  return said.some(
    (sentence, place) =>
      (aboutWording.test(sentence) && isQuestion(sentence)) ||
      (isQuestion(sentence) &&
        !toCoach.test(sentence) &&
        aboutQuoted.test(sentence) &&
        `${said[place - 1] ?? ""}${sentence}`.includes("quoted")),
  );
}

/** "Tell me how to pronounce “queue”, please." */
const isQuestion = (sentence: string) =>
  /\?\W*$|\b(?:tell me (?:how|what)|(?:not sure|not know|don't know) how to (?:pronounce|spell))\b/.test(sentence) ||
  asks(sentence);

/** What is quoted asks nothing. Its last mark ends the sentence only if another one begins: “You want what?” It correct? */
const withoutQuotations = (text: string) =>
  plainForm(
    text.replace(quotations, (quotation, next = "") =>
      next && /[.!?]\W*$/.test(quotation) ? "quoted. " : `quoted${next}`,
    ),
  );
const quotations = /(?:["“”„«][^"“”»]+["“”»]|(?<![\p{L}\p{N}])['‘][^'’]+['’](?!\p{L}))\.?(\s+(?=\p{Lu}))?/gu;

/** What somebody says besides such questions. A quotation and the question about it may be two sentences. */
export function besideEnglish(text: string): string {
  const said = sentences(text);
  const asked = said.map(asksAboutEnglish);
  const isAskedWithNext = (place: number) =>
    !asked[place] && asked[place + 1] === false && asksAboutEnglish(said.slice(place, place + 2).join(""));
  return said
    .filter((_sentence, place) => !asked[place] && !isAskedWithNext(place) && !isAskedWithNext(place - 1))
    .join("");
}
