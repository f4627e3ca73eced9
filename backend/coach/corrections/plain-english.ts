import { plainForm } from "../../../src/learning/text-forms";
import {
  adjectives,
  any,
  comparatives,
  day,
  jobs,
  languages,
  my,
  nouns,
  number,
  over,
  places,
  pluralNouns,
  span,
  stuff,
  type Verb,
  verbs,
} from "./common-words";

const a = "(?:a (?![aeiou])|an (?=[aeiou]))";
const described = `(?:${adjectives} )?`;
const form = (name: keyof Verb) => `(?:${verbs.map((verb) => verb[name] + verb.follows).join("|")})`;
const going = any(`
  go goes went gone going come comes came coming drive drives drove walk walks walked travel travels travelled
  fly flies flew flown flying`);
const visited = any(`
  airport beach cinema doctor gym hospital market museum office park party restaurant shop station supermarket`);
const inside = any(`
  apartment bank building castle city company country factory flat garden hospital hotel house kitchen museum park restaurant
  room school shop street town village`);

/** The phrases of common sentences. Each is made of words, and of the ones before it. */
const phrases: readonly (readonly [name: string, words: string])[] = [
  ["OVER", over],
  ["SINCE", `since (?:OVER|${day}|(?:19|20)\\d\\d)`],
  ["AGE", `(?:${number} years|one year) old`],
  ["LONG", `for ${span}`],
  ["WHEN", "all (?:day|morning|night|week|weekend)"],
  ["WHEN", `today|tomorrow|now|every (?:day|week|month|year|morning|evening|${day})`],
  ["WHEN", `on ${day}s?(?: (?:morning|evening))?|in (?:the (?:morning|afternoon|evening)|my free time)`],
  ["WHEN", `at (?:night|noon|the weekend|(?:${number}|one)(?: o'clock)?)`],
  ["A_JOB", a + jobs],
  ["SUBJECT", `${languages}|art|history|medicine`],
  ["NAME", places],
  ["GAME", "football|basketball|tennis|chess|cards|computer games|the (?:guitar|piano)"],
  // After "take", only these: nobody takes breakfast.
  ["DISH", `(?<=\\bt(?:ake|akes|aken|aking|ook) )${any("chicken fish pasta pizza salad soup")}`],
  ["FOOD", `(?:some )?${any("bread breakfast cheese chicken chocolate dinner fish fruit kebab lunch meat")}`],
  ["FOOD", `(?:some )?${any("pasta pizza rice salad soup vegetables")}`],
  ["DRINK", `(?:some )?${any("beer coffee juice milk tea water wine")}`],
  ["RIDE", "(?<=(?:by|the) )(?:bus|metro|plane|train)"],
  ["AWAY", `(?<=${going} )(?:to (?:work|school|bed|NAME)|to (?:the|a|my) ${visited}|to ${my} (?:home|house))`],
  ["AWAY", `(?<=${going} )(?:home|here|there|shopping|swimming|running|fishing|from NAME)`],
  ["AWAY", `(?<=${going} )(?:AWAY )?by RIDE(?: AWAY)?`],
  ["WHERE", "here|there(?! (?:is|are)\\b)|at (?:home|work|school)|in (?:NAME|bed)"],
  [
    "WHERE",
    `in (?:${a}|the |${my} )${described}${inside}|in an office|at the ${any("airport beach cinema gym party station")}`,
  ],
  ["A_THING", `(?:${a}|the |this |one |${my} )${described}${nouns}`],
  ["THINGS", `(?:(?:${number}|the|these|many|some|a lot of|${my}) )?${described}${pluralNouns}`],
  ["THINGS", "(?:A_THING|THINGS) and (?:A_THING|THINGS)"],
  ["STUFF", `(?:(?:some|the|this|a lot of|${my}) )?${stuff}|the weather`],
  ["BESIDE", "with (?:me|you|him|her|us|them|A_THING|THINGS)|for (?:me|you|him|her|us|them|A_THING)|from A_THING"],
  ["TO_DO", `to ${form("plain")}`],
  ["DOING", form("ing")],
  ["DONE", `(?<=\\b(?:have|has) (?:(?:not|always|never) )?)${form("done")}`],
  ["DO", form("plain")],
  ["DOES", form("s")],
  ["DID", form("past")],
];

const one = "(?:he|she|it|this|that|A_THING|STUFF)";
const several = "(?:you|we|they|THINGS)";
const anybody = `(?:i|${one}|${several})`;
const often = "(?: (?:always|often|never|usually|sometimes|also|really))?";
const like = `(?: not)? (?:${[
  `(?:(?:very|so|really|too) )?${adjectives}`,
  `${comparatives}(?: than (?:me|you|him|her|A_THING|before))?`,
  `(?:(?:very|really) )?interested in (?:SUBJECT|GAME|FOOD|STUFF|THINGS|sport|it|you|him|her)`,
  "(?:AGE|WHERE|alone|together)",
].join("|")})`;
const oneLike = `(?:${like}|(?: not)? (?:A_JOB|A_THING))`;
/** There is only one way to read each text: with two, a long one would take twice the time with each clause. */
const around = "(?: (?:(?:very )?well|early|late))?(?: BESIDE){0,2}(?: WHERE(?: BESIDE)?)?";

const present = `(?:WHEN )?(?:${[
  `(?:i|${several})(?:${often}| do not) DO`,
  `${one}(?:${often} DOES| does not DO)`,
  `${anybody} (?:can|could|must|should|will)(?: not)? DO`,
  `(?:i am|${one} is)${oneLike}`,
  `${several} are${like}`,
  "there (?:is (?:A_THING|STUFF)|are THINGS)",
].join("|")})${around}(?: WHEN)?`;
const perfect = `(?:(?:i have|${one} has|${several} have)${often}(?: not)? (?:DONE|been${like}|been DOING)|(?:i have|${one} has) been A_JOB)${around}(?: (?:LONG|SINCE))?`;
const past = `(?:(?:OVER|WHEN) )?(?:${[
  `${anybody}(?:${often} DID| did not DO)`,
  `(?:i|${one}) was(?:${oneLike}| born)`,
  `${several} were(?:${like}| born)`,
].join("|")})${around}(?: LONG)?(?: WHEN)?(?: OVER)?`;
const question = `(?:${[
  `(?:(?:where|when|how|why) )?(?:do (?:i|${several})|does ${one}|did ${anybody}|(?:can|could) you) DO`,
  "where do (?:you|they) live",
  "what do (?:you|they) (?:do|like|mean|need|think|want)",
].join("|")})${around}(?: (?:WHEN|(?<=\\bdid .*)OVER))?`;

/** Clauses of one time only: "yesterday she came, and we eat" isn't right. */
const joined = (clause: string) => `(?:${clause})(?: (?:and|but|because|so) (?:${clause}))*`;
const reported = `(?:(?:i|${several})${often} (?:say|think) |${one}${often} (?:says|thinks) )?`;
const sentence = new RegExp(
  `^(?:(?:yes|no|well|sorry|hello) )?(?:${joined(`${reported}(?:${present}|${perfect})`)}|${joined(past)}|${question}|please DO|DO please)$`,
);

const longForms: readonly (readonly [short: RegExp, long: string])[] = [
  [/\bcan(?:'t|not)\b/g, "can not"],
  [/n't\b/g, " not"],
  [/'m\b/g, " am"],
  [/'re\b/g, " are"],
  [/'ve\b/g, " have"],
  [/\b(he|she|it|there|that)'s\b/g, "$1 is"],
  [/,|[.!?]+$/g, ""],
];

const steps = [
  ...longForms,
  ...phrases.map(([name, words]) => [new RegExp(`(?<![\\w'])(?:${words})(?![\\w'])`, "g"), name] as const),
];

/**
 * Whether a sentence is certainly right: a short one of common words. Step by step it is boiled down to the names of its
 * phrases, "I went to the cinema with my sister" to "i DID BESIDE". Most right sentences aren't that plain.
 */
export function isPlainEnglish(text: string): boolean {
  const known = plainForm(text.replace(elsewhere, "Rome"));
  return sentence.test(steps.reduce((said, [words, name]) => said.replace(words, name), known));
}

const noPlaces = `${languages}|${day}`.replace(/\b[a-z]/g, (letter) => letter.toUpperCase());
/** Somewhere in the world: "in Izmir". Without its capital letter, nobody could tell. */
const elsewhere = new RegExp(
  `(?<=\\b(?:[Ff]rom|[Ii]n|[Tt]o) )(?!(?:${noPlaces})s?\\b)\\p{Lu}\\p{Ll}{2,}(?=[.,!?]|$| \\p{Ll})`,
  "gu",
);

const capitals = new RegExp(`^[a-z]|\\b(?:i|tv|${day}s?|${languages}|${places})\\b`, "g");

/** Plain English with its capital letters: besides names of places, no other word of it has any. */
export function inPlainLetters(text: string): string {
  const names = new Map([...text.matchAll(elsewhere)].map(({ 0: name, index }) => [index, name]));
  const spelled = (word: string) => (word === "tv" ? "TV" : word.charAt(0).toUpperCase() + word.slice(1));
  return text
    .toLowerCase()
    .replace(capitals, spelled)
    .replace(/\p{L}+/gu, (word, index) => names.get(index) ?? word);
}
