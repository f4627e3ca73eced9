import { languages } from "../capitals";
import { doingVerbs, gerund, invented, past, pastForms, plain, stateVerbs, thirdPerson } from "../verb-forms";
import { any, objects, type Rule, relative, rule } from "./rule";

const nothing: Record<string, string> = { nothing: "anything", nobody: "anybody", "no one": "anybody" };

/**
 * After these words the verb stands plain and without "to": "can to swim" becomes "can swim", and
 * "must goes" becomes "must go".
 */
const helpers = "(?:can|can't|could|couldn't|will|won't|must|should|shouldn't)";
/** "I love work" is right; "I love work here" isn't. */
const noun = "(?:dance|help|sleep|study|travel|work)(?:[.,!?]|$| (?:and|but|because|so)\\b)";

const withoutHave = [...doingVerbs, ...stateVerbs]
  .filter((verb) => verb !== "have")
  .flatMap((verb) => [verb, thirdPerson(verb), past(verb)]);

/** "I go often to the cinema" is right; "I drink often coffee" isn't. */
const goesOn = "(?:about|after|and|at|because|before|by|for|from|here|in|near|on|out|there|to|with)\\b";

export const verbs: Rule[] = [
  rule("past_simple", `\\b${any([...invented.keys()])}\\b`, (form) => invented.get(form.toLowerCase()) ?? form),
  rule(
    "one_verb",
    `\\b(i|you|we|they)(?:'m|'re| am| are) (${any(doingVerbs.filter((verb) => !["cook", "finish"].includes(verb)))}|want|need|know|live(?= in))\\b`,
    "$1 $2",
  ),
  rule("do_does", `\\b(i|you|we|they) (?:no|not) (${any([...doingVerbs, ...stateVerbs])})\\b(?!.*\\?)`, "$1 don't $2"),
  rule(
    "do_does",
    `\\b(he|she|it|my ${relative}) (?:no|not) (${any([...doingVerbs, ...stateVerbs])})\\b(?!.*\\?)`,
    "$1 doesn't $2",
  ),
  rule(
    "word_order",
    `\\b(i|you|we|they|he|she|my ${relative}) (${any(withoutHave)}) (always|never|usually|often(?! ${goesOn})) (?=[a-z])`,
    "$1 $3 $2 ",
  ),
  rule("word_order", "\\b(i|you|we|they|he|she) (always|never) (am|is|are) (?=[a-z])", "$1 $3 $2 "),
  rule(
    "word_order",
    "^(never|always) (i|we|they|he|she) (?=[a-z])",
    (_match, often = "", who = "") => `${who} ${often.toLowerCase()} `,
  ),
  rule("plain_verb", `\\b(${helpers}) to (${any([...doingVerbs, "be"])})\\b`, "$1 $2"),
  rule(
    "plain_verb",
    `\\b((?:did|does)(?:n't| not)) (${any([...doingVerbs, ...stateVerbs].flatMap((verb) => [past(verb), thirdPerson(verb)]))})\\b`,
    (_match, helper = "", form = "") => `${helper} ${plain(form.toLowerCase())}`,
  ),
  rule(
    "plain_verb",
    `\\b(does (?:he|she|it|(?:my|your|his|her) ${relative})|${helpers}) (${any([...doingVerbs, ...stateVerbs].map(thirdPerson))})\\b`,
    (_match, start = "", form = "") => `${start} ${plain(form.toLowerCase())}`,
  ),
  rule(
    "plain_verb",
    `\\b(did (?:you|he|she|it|they|we|i)) (${any(pastForms)})\\b`,
    (_match, start = "", form = "") => `${start} ${plain(form.toLowerCase())}`,
  ),
  rule(
    "one_no",
    "\\b((?:don't|doesn't|didn't|can't|couldn't|won't) [a-z]+) (nothing|nobody|no one)\\b",
    (_match, start = "", none = "") => `${start} ${nothing[none.toLowerCase()]}`,
  ),
  rule(
    "to_verb",
    `\\b((?:i|you|we|they) (?:really )?(?:want|need)|(?:he|she) (?:wants|needs)) (go|buy|eat|see|learn|visit|make|take|meet|find|speak|become|be|do|have|get|know)\\b`,
    "$1 to $2",
  ),
  rule(
    "ing_verb",
    `\\b(enjoy|enjoys|enjoyed|finish|finished) to (${any(doingVerbs)})\\b`,
    (_match, first = "", verb = "") => `${first} ${gerund(verb.toLowerCase())}`,
  ),
  rule(
    "ing_verb",
    `\\b((?:i|you|we|they)(?: really| very| also)? (?:like|love|enjoy)|(?:he|she) (?:likes|loves|enjoys)) (?!${noun})(${any(doingVerbs)})\\b`,
    (_match, first = "", verb = "") => `${first} ${gerund(verb.toLowerCase())}`,
  ),
  rule(
    "to_verb",
    `\\bfor (${any(["buy", "eat", "find", "get", "have", "learn", "make", "meet", "see", "speak", "visit"])})\\b`,
    "to $1",
  ),
  rule("to_verb", `\\bfor to (${any(doingVerbs)}|see|have)\\b`, "to $1"),
  rule("to_verb", "\\bhow (say|make|cook|use|play|speak|write)\\b", "how to $1", /\?|\bhow (?:can|do|to)\b/i),
  rule(
    "to_verb",
    "\\b(i|you|we|they) (don't )?know to (cook|swim|drive|dance|sing|play|speak)\\b",
    "$1 $2know how to $3",
  ),
  rule("to_verb", `\\b((?:would|'d) like) (?!${noun})(${any(doingVerbs)})\\b`, "$1 to $2"),
  rule("well", `\\b(speaks?|spoke) (${any([...languages])}) good\\b`, "$1 $2 well"),
  rule("word_choice", "\\bi born\\b", "I was born"),
  rule(
    "word_choice",
    "\\b(do|does|did) (?=a (?:big )?mistake|many mistakes|a lot of mistakes)",
    (_match, form = "") => ({ do: "make ", does: "makes ", did: "made " })[form.toLowerCase()] ?? form,
  ),
  rule(
    "ing_verb",
    `\\b(hobby is) (${any(doingVerbs)})\\b`,
    (_match, start = "", verb = "") => `${start} ${gerund(verb.toLowerCase())}`,
  ),
  rule(
    "ing_verb",
    "\\b(looking forward to) (see|meet)\\b",
    (_match, start = "", verb = "") => `${start} ${gerund(verb.toLowerCase())}`,
  ),
  rule(
    "to_verb",
    "\\b(wants? )that (you|he|she|they|we) (?=help|come|go|call|teach|speak|give|wait)",
    (_match, want = "", who = "") => `${want}${objects[who.toLowerCase()] ?? who} to `,
  ),
  rule("missing_verb", "\\b(he|she|it|the weather) (?=(?:very|so) [a-z]+[.!]?$)", "$1 is "),
  rule(
    "ing_verb",
    "\\b(go|goes|went|going) to (shopping|swimming|running|fishing|camping|dancing|hiking|skiing)\\b",
    "$1 $2",
  ),
  rule(
    "present_perfect",
    "^(i|we|they) (live|work) (.+) since ((?:19|20)\\d\\d)(?=[.!]?$)",
    (_match, who = "", verb = "", rest = "", year = "") =>
      `${who} have ${past(verb.toLowerCase())} ${rest} since ${year}`,
  ),
  rule(
    "present_perfect",
    `\\b(i|we|they) (live|work) (.+) since ((?:one|two|three|four|five|six|seven|eight|nine|ten|\\d+|many) (?:day|week|month|year)s?)(?=[.!]?$)`,
    (_match, who = "", verb = "", rest = "", time = "") =>
      `${who} have ${past(verb.toLowerCase())} ${rest} for ${time}`,
  ),
];

/** What is so doesn't go on: "I am knowing". */
const continuous = new Map(["know", "understand", "want", "need", "like", "have"].map((verb) => [gerund(verb), verb]));
/**
 * Anyone but "he" or "she" gets "have", so the patterns that use this must not let "it" or "my
 * mother" through.
 */
const been = (who: string) => `${who} ${/^s?he$/i.test(who) ? "has" : "have"} been`;

/**
 * What follows "since" decides the result. A year, a weekday or "last week" is a starting point,
 * so "She is ill since Monday" becomes "She has been ill since Monday". An amount of time is a
 * length and needs "for": "He is waiting since two hours" becomes "He has been waiting for two
 * hours". In the last rule "having" counts only before a possession, an illness or a number, since
 * "having dinner" is a proper activity.
 */
export const lasting: Rule[] = [
  rule(
    "present_perfect",
    "^(i|we|they|he|she)(?: am|'m| are|'re| is|'s) ((?:living|working|studying|learning)(?: .+)?|here|there|married|ill|sick) since (?=(?:(?:19|20)\\d\\d|[a-z]+day|last [a-z]+)[.!]?$)",
    (_match, who = "", what = "") => `${been(who)} ${what} since `,
  ),
  rule(
    "present_perfect",
    "^(i|we|they) know (.+) (?:for|since) ((?:two|three|four|five|six|seven|eight|nine|ten|\\d+|many) (?:day|week|month|year)s)(?=[.!]?$)",
    "$1 have known $2 for $3",
  ),
  rule(
    "present_perfect",
    "^(i|we|they|he|she)(?: am|'m| are|'re| is|'s) (living|working|studying|learning|waiting|here|there|married|ill|sick)( .+)? since ((?:two|three|four|five|six|seven|eight|nine|ten|\\d+|many) (?:hour|week|month|year)s)(?=[.!]?$)",
    (_match, who = "", doing = "", rest = "", time = "") => `${been(who)} ${doing}${rest ?? ""} for ${time}`,
  ),
  rule(
    "one_verb",
    `\\b(i|you|we|they|he|she|my ${relative})(?: am| is| are|'m|'s|'re) (knowing|understanding|wanting|needing|liking|having(?= (?:a (?:headache|fever|car|house|dog|cat|brother|sister)|two|three)\\b))\\b(?= )`,
    (match, who = "", form = "") => {
      // The keys are in the form gerund returns, while the text may have capitals; should no entry
      // be found, the typed word is kept.
      const verb = continuous.get(form.toLowerCase()) ?? form;
      return `${who} ${/^(?:i|you|we|they)\b/i.test(match) ? verb : thirdPerson(verb)}`;
    },
  ),
];
