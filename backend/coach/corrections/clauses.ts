import { adjectives, any, my, relatives, verbs } from "./common-words";

const leadsOn = any("because but how if know knows say says see sees so that think thinks when where why");
const notYetSo = any("can could if important may might must shall should that whether will would");
/** Begins a clause, but not in "I think my wife and she cook well", "My wife and she cook" nor "I can cook and he clean". */
export const andThen = `(?<!^(?:(?:an?|the|${my}) )?[\\w'-]+ )(?<!\\b${notYetSo}\\b.*)(?<!\\b${leadsOn},? (?:(?:an?|the|${my}) (?:${adjectives} )?)?\\w+ )\\band`;
/** The same, but not in "I see nobody but my sister cook". */
export const butThen = "(?<!(?:any|every|no)(?:body| ?one|thing) )\\bbut";

const often = `(?: ${any("always also just never now often really sometimes still usually")})?`;
/** "Read" is left out: "I read" may be about the past. */
const common = verbs.filter(({ plain }) => plain !== "read");
const plain = `(?:${common.map((verb) => verb.plain).join("|")})`;
const today = `(?:${plain}|am|is|are|can|must|do not|(?:can|do|does)n['’]t)`;
const other = `(?:he|she|it|${my} ${relatives})`;
const begins = `(?:(?:I|you|we|they|${other})(?:['’](?:m|re|s)|${often} ${today})|${other}${often} (?!was)[a-z]+s)\\b`;
/** In "I help my brother and my sister cook", she may only be helped. */
const doubtful = `(?:it|you|${my} ${relatives})${often} ${plain}\\b`;

const clause = new RegExp(`^${begins}`, "i");
const border = new RegExp(
  `(?:,? (?:because|so|when)|,? ${butThen}|(?:,|,? ${andThen})(?! ${doubtful})) (?=${begins})`,
  "gi",
);

/** Beside what is over, "she come" may mean "she came". */
const over = new RegExp(`\\b(?:was|were|did|${common.map(({ past }) => past).join("|")})\\b`, "i");

/** The parts of a statement about today, if each has a subject and a verb of its own: "My wife and I cook" has one part. */
export function clausesOf(sentence: string): string[] {
  if (over.test(sentence)) return [];
  const clauses = sentence.replace(/[.!]+$/, "").split(border);
  if (clauses.length > 1 && clauses.every((part) => clause.test(part))) return clauses;
  return depends.test(sentence) ? [] : betweenCommas(sentence);
}

/** "If he have time, she come" is one thought. */
const depends =
  /(?:^|, )(?:although|as|before|if|since|though|unless|until|when|while|whoever|without)\b|\b(?:let|made|make|wish|hope)\b/i;

/** Whoever writes commas for full stops says several things, of which some may be plain. */
function betweenCommas(sentence: string): string[] {
  const parts = sentence.replace(/[.!?]+$/, "").split(/, (?:and |but |so )?/);
  return parts.length > 1 ? parts.filter((part) => clause.test(part) && !/ (?:that|who|which|whose)$/.test(part)) : [];
}
