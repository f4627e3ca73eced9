import { isProperWord } from "../capitals";
import { isEnglishWord } from "../spelling";
import { phraseGrammar } from "./phrase-grammar";
import { statements } from "./statements";

const isPhrase = phraseGrammar(statements);

/** What can't be seen in one phrase alone, but in a clause. */
const doubts: readonly RegExp[] = [
  /\ba (?:(?!one\b|once\b|eu|uni|use)[aeiou]|hour\b)/,
  /\ban (?:[^aeiouh]|h(?!our\b)|uni|use)/,
  // "any" wants a "not" or a question, and "some" stands beside neither.
  /^(?!.*\bnot\b)(?!.*<question>).*\bany(?:body|thing)?\b/,
  /\bnot\b.*\b(?:some(?:body|thing)?|no|nothing|nobody|never|every(?:body|thing)?)\b/,
  /\bevery(?:body|one)\b.* not\b/,
  /\bnever\b.*\b(?:no|nothing|nobody)\b/,
  // "I am waiting for an hour" should be "have been waiting".
  /\b(?:am|is|are) (?:not )?(?!going to\b)\w+ing\b.* for .*\b(?:minutes?|hours?|days?|weeks?|months?|years?|time)\b/,
  // What was going on has no end: "I was buying a car last year" leaves one waiting for the rest.
  /\b(?:was|were) (?:not )?\w+ing\b.* (?:every \w+|ago|<year>|last (?:week|month|year))\b/,
  // What goes on now isn't what one does every day, and who looks for a job is looking for it.
  /^(?:every|in my free time|sometimes|usually)\b.* (?:am|is|are) (?:not )?(?!going to\b)\w+ing\b/,
  /\blooks? for\b/,
  // "I thought that he is nice" should be "was nice".
  /\b(?:thought|hoped) (?:that )?.*\b(?:am|is|are|do|does|has|have|will|can|must)\b/,
  // "I cooked for me" should be "for myself".
  /\bi (?!think\b|want\b).*\bme\b|\bwe (?!think\b|want\b).*\bus\b/,
];

/** Whether nothing in a sentence is doubtful. Only simple English is known here: to all else the answer is no. */
export function certainlyRight(sentence: string): boolean {
  const words = wordsOf(sentence);
  const clauses = words.join(" ").split(/ (?:,|but|so|because) /);
  return !clauses.some((clause) => doubts.some((doubt) => doubt.test(clause))) && isPhrase("Sentence", words);
}

const contractions: readonly [RegExp, string][] = [
  [/\b(col|fav|neighb)or/g, "$1our"],
  [/\bcan't\b|\bcannot\b/g, "can not"],
  [/\bwon't\b/g, "will not"],
  [/n't\b/g, " not"],
  [/\bi'm\b/g, "i am"],
  [/'re\b/g, " are"],
  [/'ve\b/g, " have"],
  [/'ll\b/g, " will"],
  [/'d like\b/g, " would like"],
  [/\b(he|she|it)'s got\b/g, "$1 has got"],
  [/\b(he|she|it|that|there|what|where)'s\b/g, "$1 is"],
  [/'s\b/g, " 's"],
];

/** The words as the grammar knows them; names, numbers and other scripts by their kind. */
function wordsOf(sentence: string): string[] {
  const named = sentence
    .replaceAll("’", "'")
    .replace(/["“][\p{L}' -]+["”]/gu, "<foreign>") // Nobody judges a word that is only quoted.
    .replace(/^\p{Lu}\p{Ll}+(?!['\p{L}])/u, firstName)
    .replace(/(?<=[\p{L}\d,] )\p{Lu}\p{Ll}+/gu, nameOrWord)
    .toLowerCase();
  return contractions
    .reduce((text, [short, long]) => text.replace(short, long), named)
    .replace(/\b(?:19|20)\d\d\b/g, "<year>")
    .replace(/\b1\b/g, "one")
    .replace(/\b\d+\b/g, "<number>")
    .replace(/[^\p{Script=Latin}\s\p{P}\d<>]+/gu, "<foreign>")
    .replace(/,/g, " ,")
    .replace(/[.!]$/, " <end>")
    .replace(/\?$/, " <question>")
    .split(/\s+/)
    .filter(Boolean);
}

/** Only a name that is known can begin a sentence: there, a slip of the finger has a capital, too. */
function firstName(word: string): string {
  return isEnglishWord(word) && !isEnglishWord(word.toLowerCase()) && !isProperWord(word.toLowerCase())
    ? "<name>"
    : word;
}

/** Places that are other words, too. */
const ambiguous = /^(?:Chile|China|Japan|Jordan|Nice|Shanghai|Turkey)$/;

function nameOrWord(word: string): string {
  const small = word.toLowerCase();
  if (ambiguous.test(word)) return "<name>";
  if (isProperWord(small)) return small;
  return isEnglishWord(small) ? "<large>" : "<name>";
}
