import { adjectives, any, jobs, my, number, over, relatives, span, verbForms, verbs } from "./common-words";

const plain = verbs.map((verb) => verb.plain).join("|");
const anyPlain = verbForms.map((verb) => verb.plain).join("|");
const anyOther = verbForms.flatMap(({ plain: same, s, past }) => [s, past].filter((form) => form !== same)).join("|");

/** Things and people that hardly ever stand without a small word such as "a" or "my". */
const counted = any(`
  accountant actor address airport alarm area animal apartment app appointment argument arm artist assistant baby badge bag bakery
  balcony ball band bank bar bathroom bathtub beach bear beard bedroom bell bench bike bill bird birthday biscuit blanket
  boat book bookshop bottle bowl box boyfriend brain bridge brother building bus button cafe camera canteen car castle cat
  ceiling chair charger chef child choir city client clock clown club coat colleague company competition computer concert
  conference contract cookie corner countryside  course cousin cow cup customer daughter dentist desk dictionary diet
  dish dishwasher doctor dog door dragon drawer dress driver drum ear elevator email engineer exam eye factory  fan
  farm farmer fault fence ferry festival  film finger fisherman flat flatmate flight floor flower forest fox fridge
  friend frog game garage garden gift girl girlfriend goal goat grandfather grandmother group guard guest guitar gym
  hairdresser haircut hat headache heater helmet hill hobby hole horse  hotel house housewife husband idea
  interview island jacket jar job joke journey jumper key keyboard kid kitchen kitten knee ladder lamp language laptop lawyer
  leg lesson letter library lift list  machine magazine man mistake manager map market match meal medal meeting message
  microwave minute mirror moment monkey month motorbike motorway mountain mouse movie museum name neck neighbor neighbour
  newspaper niece nose notebook nurse office opinion orange oven owner  pan park parrot party passenger passport password pen
  pencil pet phone photo piano picnic picture piece pig pillow pilot plan planet plate player plumber pocket policeman
  pool postcard pot prize problem programmer project question quiz rabbit rainbow receptionist recipe remote report
  restaurant river robot roof room roommate salary sandwich sauna scarf screen seat  sentence shelf ship shirt shoe
  shop shoulder shower singer sink sister smartphone snake soldier son song speaker spider spoon stadium star station stone
  store storm story street student suit suitcase supermarket swimmer sword table tablet task taxi teacher team teenager
  temple tent test ticket tiger tip toilet tooth tourist towel tower  toy train translator tree trip truck trumpet
  turtle umbrella uncle uniform   vase vet video village violin visa waiter waitress wall wallet wardrobe
  wedding week website wife window woman`);
const anyForm = verbForms.flatMap(({ plain: same, s, past, ing }) => [same, s, past, ing]).join("|");
const bare = `(?:(?:${anyForm}|${any("about am are as at be become been for from in into is like near of on to was were with without")})(?: (?:me|him|her|us|them))? (?:${adjectives} )?${counted}`;
const small = `(?:${my}|${number}|${any("a an the this that each every one no some any another next last first which whose what and or of in on at to for with from by very so too")})`;
/** "Open ramen shop". */
const bareKind = `(?:${anyForm}|am|are|is|was|were|in|at|with|to|for) (?!${small} )[a-z]+ ${counted}`;
const bareFirst = `(?:^|(?:and|because|but|so|that|,) )(?:${adjectives} )?${counted} (?:am|are|is|was|were|has|have|had|can|will)`;
const oneOf = `(?:${number}|many|few|several|these|those|both) (?:${adjectives} )?(?:${counted}|minute|hour|day|year|word|cent|kilometre|kilo|egg|time|thing)`;

const somebody = `(?:s?he|it|${my} ${relatives})`;

/** What is wrong in a clause although no edit changes it. */
const patterns = [
  `(?:am|are|is|was|were|has|have|had) (?:${plain})`,
  `(?:do not|don't|doesn't|does not) .*${over}`,
  "(?:cook|sing|speak)s? good",
  `(?:${my} )?\\w+ s?he ${number}`,
  `been (?:not|${jobs})`,
  "(?:peoples|childs|with (?:he|I|she|they))",
  `(?<!(?:do|does|did|can|could|will|would|should|must|may|might|let|lets|make|makes|made|see|saw|hear|heard|help|helps|helped|and|or|than|if)(?:n't| not)? )${somebody} (?:${anyPlain})`,
  `(?:to|can|could|will|would|should|must|don't|doesn't|didn't) (?:${anyOther})`,
  `for (?:${anyPlain}) (?:a|the|me|it|him|her|them|${my}|to)`,
  `(?:am|is|are) .*since`,
  `from ${number} (?:year|month|week|day)s?`,
  `(?:${my}|the|a|an) (?:the|a|an)`,
  `${bare}(?! (?:and|or)\\b))`,
  bareKind,
  "want(?:s|ed)? that",
  `s?he has ${number} years`,
  `old and (?:${number}|an?|one) [a-z]+`,
  "(?:any|every|no|some)thing (?:of )?what",
  `an? ${adjectives} (?:about|and|at|because|for|when|with)`,
  `${my} ${counted} (?:${anyPlain})`,
  `${somebody}(?: \\w+)? [a-z]+s (?:(?!to |can |must |will )[\\w']+ )*and (?:${anyPlain})`,
  "explain(?:s|ed)? (?:me|him|her|us|them)",
  "(?:never|not|[a-z]+n'?t) .*(?:nobody|nothing|no one|nowhere)",
  `since ${span}`,
  oneOf,
];
const wrong = new RegExp(
  `(?<![\\w'])(?:${patterns.join("|")})(?![\\w'])|${bareFirst}(?![\\w'])|\\b(?:do|does) not$|\\b${adjectives} (?:man|woman|person|boy|girl)$`,
  "i",
);

/** "Go Australia". */
const noTo = /\b(?:go|goes|going|gone|went) \p{Lu}/u;

export function seemsWrong(clause: string): boolean {
  const words = clause.replace(/[.!?]+$/, "");
  return wrong.test(words) || noTo.test(words);
}
