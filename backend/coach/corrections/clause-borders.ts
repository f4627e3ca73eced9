import { placedSentences } from "../split-sentences";
import { any, my, verbForms } from "./common-words";

const pronoun = "(?:I|you|he|she|it|we|they|there|this|that|everybody|everyone|nobody|people)";
const name = `(?:the|an?|these|those|some|many|${my}) (?:[\\w'-]+ ){0,2}?[\\w'-]+`;
const auxiliary = any(
  "am are is was were be have has had do does did can could will would shall should may might must cannot",
);
const verb = `(?:${auxiliary}|(?:${auxiliary}|ca|wo)n['’]t|${verbForms.flatMap(({ plain, s, past }) => [plain, s, past]).join("|")}|[a-z]{2,}ed)`;
const between = "(?: (?:also|always|just|never|no|not|now|often|only|really|sometimes|still|then|usually|very))?";
/** Somebody, and what they do. */
const told = `(?:${pronoun}['’](?:m|re|s|ve|d|ll)|(?:${pronoun}|${name})${between} ${verb})(?![\\w'’])`;

const isTold = new RegExp(`(?<![\\w'’])${told}`, "i");
const leads = "(?:(?:and|because|but|or|so|then) )*";
const border = new RegExp(
  `(?:[,;:–—]+|\\.{2,}|…)\\s*${leads}(?=${told})| (?:and|because|but|so)(?: then)? (?=${told})`,
  "gi",
);

/** Before the first clause, too, what only leads on or greets isn't part of it. */
const opening =
  /^(?:(?:and|because|but|so|ah|eh|er|erm|haha|hello|hi|hm+|no|oh|ok|okay|sorry|uh|um|well|yeah|yes)\b[,.!… ]+)+(?=\S)/i;

type Part = { from: number; to: number };

/** A text's clauses, each with its subject and its verb, but without the word that joins it to the one before. */
export function clausesIn(text: string): Part[] {
  return placedSentences(text).flatMap(({ sentence, at }) => {
    const parts: Part[] = [];
    let begin = opening.exec(sentence)?.[0].length ?? 0;
    for (const { 0: joint, index } of sentence.matchAll(border)) {
      if (index < begin || !isTold.test(sentence.slice(begin, index))) continue;
      parts.push({ from: at + begin, to: at + index });
      begin = index + joint.length;
    }
    return [...parts, { from: at + begin, to: at + sentence.length }];
  });
}
