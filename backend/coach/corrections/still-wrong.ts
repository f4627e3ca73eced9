/*
 * Tells whether a clause has a pattern in it that points to a mistake, without saying which one or
 * where. The fragments at the top are pasted into a long list of patterns, which is joined once,
 * when the module loads, into a single expression that ignores case. A second, small expression
 * does look at case, to find a verb of going right before a capital. `seemsWrong` evens out
 * apostrophes and end marks, then tries both.
 */
import { withStraightApostrophes } from "../../straight-apostrophes";
import { adjectives, any, jobs, my, nouns, number, over, relatives, span, verbForms } from "./common-words";
import { counted, misspelt } from "./telling-words";

/**
 * A number or a word like "many" before a singular noun: "two dog", "these old car". It doesn't
 * check the end of the noun itself; the lookahead in `wrong` does, and so keeps "two dogs" out.
 */
const oneOf = `(?:${number}|many|few|several|these|those|both) (?:${adjectives} )?(?:${counted}|${nouns}|minute|hour|day|week|month|year|word|cent|dollar|kilometer|kilometre|kilo|meter|metre|piece|egg|time|thing)`;

/**
 * Puts the chosen forms of all verbs into one group. A word that comes twice, because two forms
 * look the same, does no harm in a list of choices.
 */
const formsOf = (...names: ("plain" | "s" | "past" | "done" | "ing")[]) =>
  `(?:${verbForms.flatMap((verb) => names.map((name) => verb[name])).join("|")})`;
/**
 * Wrong after "he" or after "has", and right after the words in `helps`: "my mother cook" counts,
 * "let my mother cook" doesn't.
 */
const plain = formsOf("plain");
/**
 * The other way round: wrong after "they" and after "can" or "don't".
 */
const does = formsOf("s");
/**
 * Participles are left out. It serves to find nouns that lack their small word, as in "buy car".
 */
const anyForm = formsOf("plain", "s", "past", "ing");
/**
 * Any word in -ed counts as a participle here. It is only used to make an exception: "has worked
 * since" fits its time, so it is not taken for a present form beside "since".
 */
const done = `(?:[a-z]+ed|${formsOf("done")})`;
/** Not "read", which is its own past. */
const past = `(?:${verbForms.flatMap((verb) => (verb.past === verb.plain ? [] : verb.past)).join("|")})`;

/** "Had spoke". */
const notDone = `(?:${verbForms.flatMap((verb) => (verb.past === verb.done ? [] : verb.past)).join("|")})`;

/**
 * Words that may stand between a verb or preposition and a noun. Any other word there points to a
 * missing article: "with old friend" counts, "with my friend" doesn't.
 */
const small = `(?:${my}|${number}|${any(`
  a an the this that each every one no some any another next last first which whose what and or of in on at to for with from
  by very so too`)})`;
/**
 * After these, a noun from `counted` can't follow at once: "in office". "By" is not among them,
 * but is in `small`, so "go by train" passes.
 */
const places = any("about am are as at be become been for from in into is like near of on to was were with without");
const whom = "(?:me|you|him|her|us|them)";
/**
 * Everyone here needs a verb with -s in the present.
 */
const somebody = `(?:s?he|it|${my} ${relatives})`;
/**
 * Wrong with a number, and also with a plural verb, even some words later: "the information about
 * trains are".
 */
const uncounted = any("advice equipment furniture homework information luggage");
/**
 * Only wrong with a number or a word like "many"; the pattern for plural verbs doesn't use these.
 */
const stuff = any("bread coffee food fruit fun meat milk money music rain rice snow stress sugar traffic water");
/** After these, a verb stands in its plain form: "let her go". */
const helps = any(`
  and can could did do does help helped helps hear heard if let lets made make makes may might must or saw see should than
  to watch watched will would`);

/** What is wrong in a clause although no edit changes it. That somebody is in doubt costs little: nothing is corrected then. */
const patterns = [
  // A small word is missing, or there are two.
  `(?:${anyForm}|${places})(?: ${whom})? (?:${adjectives} )?${counted}`,
  `(?:${anyForm}|am|are|be|become|been|is|was|were|in|at|with|to|for) (?!${small} )[a-z]+ ${counted}`,
  `(?:${anyForm}|${places}) (?:very|so) ${adjectives} (?:${counted}|man|woman)`,
  `(?:${my}|the|an?) (?:the|an?)`,
  `an? ${adjectives} (?:about|and|at|because|for|when|with)`,
  `(?:go|goes|went|going|come|comes|came) to the (?:bed|work)`,
  "with (?:father|mother)",
  "(?:after|before) the work",
  `an? (?:\\w+ )?${counted} and ${counted}`,
  // How many there are.
  oneOf,
  "(?:peoples|childs)",
  `(?:${number}|many|few|these|those) (?:${uncounted}|${stuff})`,
  `there (?:is|are) (?:.*${over}|(?:too )?much .*)`,
  `${uncounted}(?: (?!(?:I|you|we|they)\\b)\\w+){0,4} (?:are|were|have)`,
  // Who does it has another form of the verb.
  `(?<!\\b${helps}(?:n't| not)? )(?:${somebody}|${my} ${counted}|(?:the|this) ${counted}|some(?:body|one|thing)|every(?:body|one|thing)|nobody) (?:${plain}|don't)`,
  `(?:I|you|we|they|people|children|kids|parents|friends) (?:${does}|doesn't)`,
  "(?:you|we|they|people|children|kids) (?:is|was)",
  `${my} [a-z]+[^su\\W]s (?:has|is|was|does|doesn't)`,
  `(?:${does}|${somebody}(?: \\w+)? [a-z]+s) (?:(?!to |can |must |will )[\\w']+ )*and (?:(?:also|always|never|often|then|usually) )?(?:${plain}|don't)`,
  `${my} ${relatives},? s?he`,
  `\\w+ s?he ${number}`,
  // The verb doesn't fit the ones around it.
  `(?:am|are|is|was|were|been|has|have|had) ${plain}`,
  `(?:have|has|had) (?:at|in|${notDone})`,
  `(?:have|has|had|like|likes|love|loves|wants?|wanted|needs?|needed) to ${formsOf("ing")}`,
  `want(?:s|ed)? ${plain} (?:an?|the|it|to|${my}|${whom})`,
  `(?:ask|explain|know|tell)(?:s|ed|)(?: to)?(?: ${whom})? (?:how|what|where|why) (?:do|does|did)`,
  `(?:ask|explain|know|tell|told|understand)(?:s|ed|)(?: to)?(?: ${whom})? (?:how|when|where|why) (?:is|are|was|were)`,
  `(?:to|can|could|will|would|should|must|don't|doesn't|didn't|did|do|does) (?:${does}|${past})`,
  `(?:like|love|enjoy|hate|prefer)(?:s|d|) ${plain} \\w+`,
  `how (?!come\\b)${plain}`,
  `for ${plain} (?:an?|the|this|that|it|to|${my}|${whom})`,
  `for ${any("be buy bring cook do eat find get go have learn live make meet pay read see sell speak take tell write")}`,
  `(?:let|lets|makes?|made) ${whom} to`,
  "want(?:s|ed)? that",
  `(?:because|but|if) (?:is|was|has)`,
  `when (?:is|was) (?:too|very|so|${adjectives})`,
  "(?:tell|ask|explain)(?: to)? (?:me|you) how (?:I|we|you) (?:say|spell|write|pronounce|translate)",
  "the (?:best|worst|most [a-z]+) (?!parts? )[a-z]+ of the (?:city|class|country|family|town|village|world)",
  // Times that don't go together.
  `(?:do|does|don't|doesn't|do not|does not) .*${over}`,
  `(?:was|were|${past}) (?:.* )?and ${plain}`,
  `(?:was|were|${past}) .*when I ${plain}`,
  `(?!ha(?:s|ve) (?:always |never )?(?:been|had|${done}))(?:am|is|are|${does}|didn't) .*(?:since|for ${span})`,
  `(?:I'm|you're|we're|they're|s?he's) [a-z]+ing (?:.* )?for ${span}`,
  `(?:have|has) (?:an?|the|this|that|these|many|${my}|${number}) .*(?:since|for ${span})`,
  `(?:can|must|will|should) .*${over}`,
  `(?:I|we|they) ${plain} (?:.* )?and ${past}`,
  `from ${number} (?:year|month|week|day)s?`,
  `(?:before|since) ${span}`,
  `(?:yesterday|last [a-z]+),? (?:I|you|we|they|${somebody}) (?:${plain}|${does}|am|is|are|have|has)`,
  `been (?:for|not|since|${jobs})`,
  `(?:was|were) (?:dead|retired) ${over}`,
  `s?he has (?:${number} years|reason)`,
  `old and (?:${number}|an?|one) [a-z]+`,
  // Words that don't go together.
  "(?:cook|sing|speak)s?(?: english)? (?:good|quick)",
  `(?:explain|say|said|learn|wait)(?:s|ed|ing|) ${whom}`,
  `listen(?:s|ed|ing|) (?:${my}|${whom}|the|music)`,
  "ma(?:ke|kes|de) (?:sport|very)",
  "look(?:s|ed|) (?:an?|the|tv)",
  "uses? to [a-z]+",
  "(?:never|not|[a-z]+n'?t) .*(?:never|nobody|nothing|no one|nowhere)",
  "(?:any|every|no|some)thing (?:of )?what",
  "an? new glasses",
  `${whom} (?:always|never|often|usually)`,
  "(?:do|does) (?:I|you|he|she|it|we|they) (?:can|must|should|will|am|are|is)",
  "(?:do|does|did) (?:an?|the|some) (?:cake|coffee|dinner|party|photo|picture|question|soup|travel|trip)s?",
  "work(?:s|ed|ing|) like an?",
  `of ${number} years`,
  "in (?:an?|the|[a-z]+) (?:beach|bus|farm|internet|weekends?)",
  "(?:in|at|on) (?:morning|afternoon|evening|weekend|internet)",
  "in the night",
  "(?:at|in) the (?:morning|evening) of",
  "with card",
  "work(?:s|ed|ing)? in hospital",
  `call(?:s|ed|ing)? to (?:${my}|${whom})`,
  "married with",
  "times? (?:by|in) (?:day|week|month|year)",
  "ha(?:s|ve|d) fear",
  `(?<!can |could |has |have |had )(?:${does}|${plain}) already`,
  `there (?:is|was) ${number}`,
  "arriv(?:e|es|ed|ing) to",
  "(?:good|bad|better) in",
  "interested (?:for|about|on)",
  "different (?:of|than)",
  "so [a-z]+ as",
  "far of",
  "(?:go|goes|went|going|live|lives|lived) at",
  `(?:an?|the) ${counted} (?:very|so|too|more) [a-z]+`,
  `(?:too|very) much ${adjectives}`,
  "more (?:big|cheap|cold|easy|fast|happy|hot|nice|old|short|small|strong|tall|warm|young)",
  `(?:more [a-z]+|better|worse) that (?:an?|me|mine|the|you|${my})`,
  `(?:have|has|had)(?: always| never| very)? (?:afraid|cold|fear|hot|hungry|right|thirsty)(?! [a-z])`,
  "there (?:is|was) (?:so |too |very )?(?:cold|hot|nice|warm)",
  "(?:every|each) [a-z]+[^su\\W]s",
  "ma(?:ke|kes|de|king) (?:an? |the )?(?:exam|exercise|foto|homework|party|photos?|pictures?|question|shopping|sport|travel|trip)",
  "(?:others|differents|importants) [a-z]+",
  misspelt,
  "with (?:he|I|she|they)",
  "more (?:bad|clear|good|natural|quick)$",
  `others (?:${adjectives}|people|men|women)`,
  `${my} [a-z]+ (?:not|very) [a-z]+`,
  `is (?:very )?${adjectives} [a-z]+s`,
];
/**
 * These bring their own borders and stay outside the shared ones. The last can begin with a comma,
 * which usually follows a letter, and the shared lookbehind would refuse it there. "Does not" is
 * wrong only as the last words, hence the `$`.
 */
const atEnds = [
  "\\b(?:do|does) not$",
  `\\b(?:${my} [a-z]+|I|you|he|she|they|we) no$`,
  `\\b${adjectives} (?:man|woman|person|boy|girl)$`,
  `(?:^|(?:and|because|but|so|that|,) )(?:${adjectives} )?${counted} (?:am|are|is|was|were|has|have|had|can|will)(?![\\w'])`,
];
/**
 * An apostrophe counts as part of a word here, which `\b` would not do: "with she" isn't found in
 * "with she's". There is no g flag, so one call leaves nothing behind for the next.
 */
const wrong = new RegExp(`(?<![\\w'])(?:${patterns.join("|")})(?![\\w'])|${atEnds.join("|")}`, "i");
/** "Go Australia". */
const noTo = /\b(?:go|goes|going|gone|went) \p{Lu}/u;

/**
 * True means doubt, not proof, and an empty clause gives false.
 */
export function seemsWrong(clause: string): boolean {
  // The patterns know only the straight apostrophe, and their `$` needs the last word at the very
  // end: "he does not." would slip through with its full stop.
  const words = withStraightApostrophes(clause).replace(/[.!?]+$/, "");
  // The case of the clause has to be kept until here: only the capital tells "go Australia" from
  // "go home".
  return wrong.test(words) || noTo.test(words);
}
