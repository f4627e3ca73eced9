/*
 * Puts the verb into the past simple when the sentence names a finished time such as "yesterday"
 * or "two weeks ago". Most cases come as a pair: one rule for the time at the start, one for the
 * time at the end. The first rules undo a present perfect, later ones change a plain present, and
 * the last two handle "am", "is" and "are". Sentences with a second clause or verb are mostly
 * skipped, because the time may not belong to the verb that was found.
 */
import { doingVerbs, done, past, pastForms } from "../verb-forms";
import { any, type Rule, rule, someone } from "./rule";

/**
 * Singular and plural both pass, so "two day ago" still counts as a past time.
 */
const unit = "(?:day|week|month|year)s?";
const pastTime = `(?:yesterday(?: (?:morning|afternoon|evening))?|last (?:night|week|weekend|month|year|summer|winter|monday|tuesday|wednesday|thursday|friday|saturday|sunday)|(?:a|one|two|three|four|five|\\d+) ${unit} ago)`;

/** Another verb, or a word before the time that ties it to a noun: then the time may speak of something else. */
const severalVerbs = new RegExp(
  `\\b(?:and|or|to) ${any(doingVerbs)}\\b|\\b(?:but|because|that|when|if|while|before|after|who|which|where|since|until|from|of|about|than|every|always|usually|often)\\b|\\b(?:did|was|were|had|will|would|can|could)\\b|\\b${any(pastForms)}\\b|\\w (?:i|you|he|she|we|they)\\b.*\\b(?:i|you|he|she|we|they)\\b|\\?`,
  "i",
);
/** "I have been" is no present. */
const noParticiple = "(?! (?:been|gone|done|seen|eaten|taken|made|bought|met|lost|had|\\w+ed)\\b)";

/**
 * Shared by two patterns, so both must capture the text before the subject first and the subject
 * second. "Yesterday we are at home" arrives as "Yesterday " and "we" and gives "Yesterday we
 * were".
 */
const toBe = (_match: string, before: string, subject: string) =>
  `${before}${subject} ${/^(?:you|we|they|my parents|my friends)$/i.test(subject) ? "were" : "was"}`;

/**
 * Leads from the participle to the past simple, as from "eaten" to "ate". The keys also build the
 * patterns, so a matched form is found again once it is in lower case.
 */
const afterHave = new Map(doingVerbs.map((verb) => [done(verb), past(verb)]));
/** Then the time may speak of something else. */
const severalClauses = /\b(?:and|because|but|since|that|until|when|which|who)\b|\?/i;

/**
 * The "^" ties the verb to the subject that opens the sentence or directly follows the time. A
 * time at the end is only looked ahead to, so it stays in the text. The empty "()" in the last
 * rule fills the place of the missing opening time for toBe.
 */
export const pastSimple: Rule[] = [
  rule(
    "past_simple",
    `^(${pastTime},? ${someone})(?: have| has|'ve|'s) (${any([...afterHave.keys()])})\\b`,
    (_match, start = "", form = "") => `${start} ${afterHave.get(form.toLowerCase())}`,
    severalClauses,
  ),
  rule(
    "past_simple",
    `^(${someone})(?: have| has|'ve|'s) (${any([...afterHave.keys()])})\\b(?=.* ${pastTime}[.!]?$)`,
    (_match, who = "", form = "") => `${who} ${afterHave.get(form.toLowerCase())}`,
    severalClauses,
  ),
  rule(
    "past_simple",
    `^(${pastTime},? ${someone}) (${any(doingVerbs)})\\b([^,]*) and (${any(doingVerbs)})\\b`,
    (_match, start = "", one = "", between = "", other = "") =>
      `${start} ${past(one.toLowerCase())}${between} and ${past(other.toLowerCase())}`,
    /\b(?:but|because|that|when|if|while|every|always|usually|will|can|want|to [a-z]+ and)\b/i,
  ),
  rule(
    "past_simple",
    `^(i|you|we|they|he|she)(?: have| has|'ve|'s) been (?:to|in) (?=.* ${pastTime}[.!]?$)`,
    (_match, who = "") => `${who} ${/^(?:you|we|they)$/i.test(who) ? "were" : "was"} in `,
  ),
  rule(
    "past_simple",
    `^(${pastTime},? ${someone}) (${any(doingVerbs)})\\b${noParticiple}`,
    (_match, start = "", verb = "") => `${start} ${past(verb.toLowerCase())}`,
    severalVerbs,
  ),
  rule(
    "past_simple",
    `^(${someone}) (${any(doingVerbs)})\\b${noParticiple}(?=.* ${pastTime}[.!]?$)`,
    (_match, start = "", verb = "") => `${start} ${past(verb.toLowerCase())}`,
    severalVerbs,
  ),
  rule(
    "past_simple",
    `^(${pastTime},? )(i|you|he|she|it|we|they)(?: (?:am|is|are)|'(?:m|s|re))\\b(?! going)`,
    toBe,
    severalVerbs,
  ),
  rule(
    "past_simple",
    `^()(i|you|he|she|it|we|they)(?: (?:am|is|are)|'(?:m|s|re))\\b(?! going)(?=.* ${pastTime}[.!]?$)`,
    toBe,
    severalVerbs,
  ),
];
