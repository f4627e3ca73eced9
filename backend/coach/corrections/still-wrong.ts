import { withStraightApostrophes } from "../../straight-apostrophes";
import { adjectives, any, jobs, my, nouns, number, over, relatives, span, verbForms } from "./common-words";

/** Things and people that hardly ever stand without a small word such as "a" or "my". */
const counted = any(`
  accountant actor address airport alarm animal apartment app appointment area argument arm artist assistant baby
  badge bag bakery balcony ball band bank bar basket bathroom bathtub beach bear beard bedroom bell bench bike bill bird
  birthday biscuit blanket boat book bookshop bottle bowl box boyfriend brain bridge brother building bus button cafe
  camera canteen car castle cat ceiling chair charger chef child choir city client clock clown club coat colleague
  company competition computer concert conference contract cookie corner countryside course cousin cow cup customer
  daughter dentist desk dictionary diet dish dishwasher doctor dog door dragon drawer dress driver drum ear elevator
  email engineer exam eye factory fan farm farmer fault fence ferry festival film finger fisherman flat flatmate
  flight floor flower footballer forest fox fridge friend frog game garage garden gift girl girlfriend goal goat grandfather
  grandmother group guard guest guitar gym haircut hairdresser hat headache heater helmet hill hobby hole horse hotel
  house housewife husband idea interview island jacket jar job joke journey jumper key keyboard kid kitchen kitten
  knee ladder lamp language laptop lawyer leg lesson letter library lift list machine magazine man manager map market
  match meal medal meeting message microwave minute mirror mistake moment monkey month motorbike motorway mountain
  mouse movie museum name neck neighbor neighbour newspaper niece nose notebook nurse office opinion orange oven owner
  pan park parrot party passenger passport password pen pencil pet phone photo piano picnic picture piece pig pillow
  pilot plan planet plate player plumber pocket policeman pool postcard present pot prize problem programmer project question
  quiz rabbit rainbow receptionist recipe remote report restaurant river robot roof room roommate salary sandwich
  sauna scarf screen seat sentence shelf ship shirt shoe shop shoulder shower singer sink sister smartphone snake
  soldier son song speaker spider spoon stadium star station stone store storm story street student suit suitcase
  supermarket swimmer sword table tablet task taxi teacher team teenager temple tent test ticket tiger tip toilet
  tooth tourist towel tower toy train translator tree trip truck trumpet turtle umbrella uncle uniform vase vet video
  village violin visa waiter waitress wall wallet wardrobe website wedding week wife window woman`);
const oneOf = `(?:${number}|many|few|several|these|those|both) (?:${adjectives} )?(?:${counted}|${nouns}|minute|hour|day|year|word|cent|kilometre|kilo|egg|time|thing)`;

const formsOf = (...names: ("plain" | "s" | "past" | "ing")[]) =>
  `(?:${verbForms.flatMap((verb) => names.map((name) => verb[name])).join("|")})`;
const plain = formsOf("plain");
const does = formsOf("s");
const anyForm = formsOf("plain", "s", "past", "ing");
/** Not "read", which is its own past. */
const past = `(?:${verbForms.flatMap((verb) => (verb.past === verb.plain ? [] : verb.past)).join("|")})`;

/** "Had spoke". */
const notDone = `(?:${verbForms.flatMap((verb) => (verb.past === verb.done ? [] : verb.past)).join("|")})`;

const small = `(?:${my}|${number}|${any(`
  a an the this that each every one no some any another next last first which whose what and or of in on at to for with from
  by very so too`)})`;
const places = any("about am are as at be become been for from in into is like near of on to was were with without");
const whom = "(?:me|you|him|her|us|them)";
const somebody = `(?:s?he|it|${my} ${relatives})`;
const uncounted = any("advice equipment furniture homework information luggage");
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
  `(?:${number}|many|few|these|those) ${uncounted}`,
  `there (?:is|are) (?:.*${over}|(?:too )?much .*)`,
  `${uncounted}(?: (?!(?:I|you|we|they)\\b)\\w+){0,4} (?:are|were|have)`,
  // Who does it has another form of the verb.
  `(?<!\\b${helps}(?:n't| not)? )(?:${somebody}|${my} ${counted}|(?:the|this) ${counted}|some(?:body|one|thing)|every(?:body|one|thing)|nobody) (?:${plain}|don't)`,
  `(?:I|you|we|they|people|children|kids|parents|friends) (?:${does}|doesn't)`,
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
  `(?:to|can|could|will|would|should|must|don't|doesn't|didn't|did|do|does) (?:${does}|${past})`,
  `(?:like|love|enjoy|hate|prefer)(?:s|d|) ${plain} \\w+`,
  `(?:how|for) ${plain} (?:an?|the|it|to|${my}|${whom})`,
  `(?:let|lets|makes?|made) ${whom} to`,
  "want(?:s|ed)? that",
  `(?:because|but|if) (?:is|was|has)`,
  `when (?:is|was) (?:too|very|so|${adjectives})`,
  // Times that don't go together.
  `(?:do|does|don't|doesn't|do not|does not) .*${over}`,
  `(?:was|were|${past}) (?:.* )?and ${plain}`,
  `(?:was|were|${past}) .*when I ${plain}`,
  `(?:am|is|are|${does}|didn't) .*(?:since|for ${span})`,
  `(?:have|has) (?:an?|the|${my}|${number}) .*(?:since|for ${span})`,
  `(?:can|must|will|should) .*${over}`,
  `(?:I|we|they) ${plain} (?:.* )?and ${past}`,
  `from ${number} (?:year|month|week|day)s?`,
  `since ${span}`,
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
  "with (?:he|I|she|they)",
  "more (?:good|bad)",
  `others (?:${adjectives}|people|men|women)`,
  `${my} [a-z]+ (?:not|very) [a-z]+`,
  `is (?:very )?${adjectives} [a-z]+s`,
];
const atEnds = [
  "\\b(?:do|does) not$",
  `\\b${adjectives} (?:man|woman|person|boy|girl)$`,
  `(?:^|(?:and|because|but|so|that|,) )(?:${adjectives} )?${counted} (?:am|are|is|was|were|has|have|had|can|will)(?![\\w'])`,
];
const wrong = new RegExp(`(?<![\\w'])(?:${patterns.join("|")})(?![\\w'])|${atEnds.join("|")}`, "i");
/** "Go Australia". */
const noTo = /\b(?:go|goes|going|gone|went) \p{Lu}/u;

export function seemsWrong(clause: string): boolean {
  const words = withStraightApostrophes(clause).replace(/[.!?]+$/, "");
  return wrong.test(words) || noTo.test(words);
}
