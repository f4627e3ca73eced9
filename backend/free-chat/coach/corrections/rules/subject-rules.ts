import { doingVerbs, past, pastForms, plain, stateVerbs, thirdPerson } from "../verb-forms";
import { any, oneOther, type Rule, relative, rule, someone } from "./rule";

/**
 * With a sign of the past, "he go" may stand for "he went", so the rules that would write "goes"
 * hold back. A question is skipped too, since "does he go?" rightly has the plain form.
 */
const toldInThePast = new RegExp(
  `\\b(?:was|were|did|didn't|ago|last|yesterday|${pastForms.join("|")}|\\w+ed)\\b|\\?`,
  "i",
);

/**
 * One replacement below has a parameter of the same name, which there holds the matched quantity
 * instead.
 */
const many = "(?:people|my friends|my parents|my children|my brothers|my sisters|my colleagues|my neighbours)";
/**
 * Serves two ends: after "they" or "people" such a form is wrong and gets reduced to the plain
 * verb, while after "he" it shows that a second verb needs the same ending.
 */
const verbsAfterOne = [...doingVerbs, ...stateVerbs].map(thirdPerson);

/**
 * The doubled pronoun has to go first: "My brother he work" becomes "My brother work", and only
 * then can the third_person rule see the verb right after its subject. Likewise "She work at home
 * and cook" takes two steps, first "works", then "cooks", because the rule for the second verb
 * needs a correct first one. In the opening rule, a "to" before anything but a place or article is
 * taken for an infinitive, as in "wanted to go and eat", where the second verb stays plain.
 */
export const subjects: Rule[] = [
  // Without a day, both may be meant: "I studied medicine and work in a hospital".
  rule(
    "past_simple",
    `^(?=.*\\b(?:yesterday|last (?:night|weekend))\\b)(.*\\b${someone} (?:${pastForms.join("|")})\\b.*) and (${any(doingVerbs)})\\b`,
    (_match, start = "", verb = "") => `${start} and ${past(verb.toLowerCase())}`,
    /\bto (?!(?:the|my|a|an|work|school|bed)\b)|\b(?:every|always|usually|now)\b/i,
  ),
  rule("subject", `^(my ${relative}) (?:he|she)\\b(?! said)`, "$1"),
  rule(
    "agreement",
    `\\b(${many}(?: in (?:my|the) [a-z]+)?) (?:is|was)\\b(?! a\\b)`,
    (match, subject = "") => `${subject} ${/was$/i.test(match) ? "were" : "are"}`,
  ),
  rule(
    "agreement",
    `\\b(${many}) (${any(verbsAfterOne)})\\b`,
    (_match, subject = "", verb = "") => `${subject} ${plain(verb.toLowerCase())}`,
  ),
  rule("agreement", "\\b(he|she|it) were\\b", "$1 was", /\b(?:if|wish|and|or|of|with)\b/i),
  rule("subject", "\\b(because|but|sometimes) (is|was)\\b", "$1 it $2"),
  rule("agreement", "^(my (?:house|flat|city|town|country|phone|car|job)) have\\b", "$1 has"),
  rule("subject", "^is (raining|snowing)\\b(?!.*\\?)", "It is $1"),
  rule(
    "subject",
    "^(in [a-z]+|in my (?:city|country|town)|here) is (?=(?:very |so )?(?:cold|hot|warm|rainy|sunny|windy)\\b)",
    "$1 it is ",
  ),
  rule("word_choice", `^my (${relative}|dog|cat)s? name is\\b`, "My $1's name is"),
  rule(
    "subject",
    "^(is|was) (?=(?:very|so|really) (?:important|difficult|easy|good|nice|cold|hot|expensive|cheap|interesting|beautiful)\\b)",
    (_match, be = "") => `It ${be.toLowerCase()} `,
  ),
  rule(
    "agreement",
    `\\b(i|you|we|they) (${any(verbsAfterOne)})\\b`,
    (_match, who = "", verb = "") => `${who} ${plain(verb.toLowerCase())}`,
  ),
  rule(
    "word_choice",
    "^we are (two|three|four|five|six|seven|\\d+) (?:people|persons) in my family\\b",
    "There are $1 people in my family",
  ),
  rule(
    "word_choice",
    "^(in my [a-z]+,? )?there (?:have|has) (many|a lot of|some|two|three) (?=people|[a-z]+s\\b)",
    "$1there are $2 ",
  ),
  rule("word_choice", "^(in (?:my )?[a-z]+,?) (?:have|has) (many|a lot of) (?=people|[a-z]+s\\b)", "$1 there are $2 "),
  rule(
    "third_person",
    `^((?:and |but |so )?${oneOther}(?: (?:always|often|usually|sometimes|never|really|also|still))?) (${any([...doingVerbs, ...stateVerbs])})\\b(?!')`,
    (_match, start = "", verb = "") => `${start} ${thirdPerson(verb.toLowerCase())}`,
    toldInThePast,
  ),
  rule(
    "third_person",
    `(\\b(?:and|but|because|so) (?:he|she|it)(?: (?:always|often|usually|sometimes|never|also))?) (${any([...doingVerbs, ...stateVerbs])})\\b(?!')`,
    (_match, start = "", verb = "") => `${start} ${thirdPerson(verb.toLowerCase())}`,
    toldInThePast,
  ),
  rule(
    "third_person",
    `^(${oneOther} (?:${verbsAfterOne.join("|")})\\b.*) and (${any([...doingVerbs, ...stateVerbs])})\\b`,
    (_match, start = "", verb = "") => `${start} and ${thirdPerson(verb.toLowerCase())}`,
  ),
  rule("do_does", `(?<=(?:^|, |\\band |\\bbut |\\bbecause |\\bso )(?:he|she|it|my ${relative})) don't\\b`, " doesn't"),
  rule(
    "agreement",
    "^(but |and )?there is (many|two|three|four|five|some people|a lot of people)\\b",
    (_match, start = "", many = "") => `${start}there are ${many}`,
  ),
  rule("agreement", "\\b(you|we|they) was\\b", "$1 were", /\b(?:and|or|of|with) (?:you|we|they) was\b/i),
  rule("do_does", "\\b(i|you|we|they) doesn't\\b", "$1 don't", /\b(?:and|or|of|with) (?:i|you|we|they) doesn't\b/i),
  rule("agreement", "\\b(i|you|we|they) has\\b", "$1 have", /\b(?:and|or|of) (?:i|you|they|we) has\b/i),
];

/**
 * Number words not listed here don't match, so an age written with them is left as it is.
 */
const number = "(?:\\d+|one|two|three|four|five|six|seven|eight|nine|ten|eleven|twelve|twenty|thirty|forty|fifty)";
/**
 * Every subject but a listed pronoun, such as "my mother", gets "is". Without the anchors, the "i"
 * in "my wife" would give "am".
 */
const be = (subject: string) => (/^i$/i.test(subject) ? "am" : /^(you|we|they)$/i.test(subject) ? "are" : "is");

export const age: Rule[] = [
  rule(
    "missing_verb",
    `\\b(i|you|we|they|he|she|my ${relative}) (?:have|has) (hungry|thirsty|tired)\\b`,
    (_match, who = "", how = "") => `${who} ${be(who)} ${how}`,
  ),
  rule(
    "age",
    `\\b(i|you|we|they|he|she|my ${relative}) (?:have|has) (${number}) years(?: old)?(?=[.,!]|$| and\\b| but\\b)`,
    (_match, who = "", years = "") => `${who} ${be(who)} ${years} years old`,
    // "I have two years" may answer how much time is left.
    /\b(?:i|you|we|they) have (?:[1-9]|one|two|three|four|five|six|seven|eight|nine|ten) years\b(?! old)/i,
  ),
];
