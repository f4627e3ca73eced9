/*
 * Builds an ordered table of rewrite rules for English sentences: a row pairs a lesson with a
 * regular expression for the wrong words and with what replaces them. The strings at the top are
 * fragments pasted into those expressions; `phrase` makes rows that copy groups such as $1, `word`
 * makes rows that look the match up in a list, and `aloneIf` adds a condition on the whole
 * sentence. `slips-alone.ts` runs the rows one after another with `replace`, so moving a row
 * changes what later rows see. The expressions carry the g flag: right for `replace`, but `test`
 * on them would remember a position between calls.
 */
import type { LessonId } from "../correction-lessons";
import { andThen, butThen } from "./clauses";
import {
  adjectives,
  any,
  comparatives,
  day,
  jobs,
  lately,
  my,
  nouns,
  number,
  over,
  plainNouns,
  relatives,
  span,
  verbForms,
  verbs,
} from "./common-words";
import { today, told } from "./told-times";

/** `alone` tells in which sentences it is surely wrong, whatever else stands there: by default in all. */
type Slip = readonly [lesson: LessonId, wrong: RegExp, right: string | ((wrong: string) => string), alone?: RegExp];
/**
 * In a type, `number` is the primitive and not the fragment imported above, so this takes one
 * element of `verbForms` and then its keys. A form that the verbs don't have is thus a compile
 * error in `forms`.
 */
type Form = keyof (typeof verbForms)[number];

/** A wrong phrase, with the right one in its place. */
const phrase = (lesson: LessonId, wrong: string, right: string): Slip => [lesson, new RegExp(wrong, "gi"), right];

/** Words that are wrong where they stand, each before the right one. */
function word(lesson: LessonId, before: string, pairs: readonly (readonly string[])[], after = ""): Slip {
  // If a wrong word is listed twice, the later pair wins. The lookup is in lower case, so keys
  // have to be written in lower case too.
  const right = new Map(pairs as [string, string][]);
  // `before` is a lookbehind and every `after` is a lookahead, so the match is the listed word
  // alone and the lookup can find it: in "didn't went" it is just "went". Nothing marks the start
  // of the word here, so `before` has to end in a space or a `\b`. The `\b` behind the list makes
  // "goes" skip the key "go". Keys go in unescaped and must be free of regex signs.
  const wrong = new RegExp(`(?<=${before})(?:${[...right.keys()].join("|")})\\b${after}`, "gi");
  // The replacement comes as it stands in the list, so "Learn me English" becomes "teach me
  // English"; `slips-alone.ts` puts the capital back. A match without a partner in the list stays
  // as it was said.
  return [lesson, wrong, (said) => right.get(said.toLowerCase()) ?? said];
}

/**
 * The condition is tested on the sentence as it was said, before any row has changed it, so it has
 * to describe the wrong wording: "there is many", not "there are many". It has no g flag, so
 * testing it again and again starts at the beginning each time. A condition that the slip already
 * had is replaced, not combined.
 */
const aloneIf = ([lesson, wrong, right]: Slip, alone: string): Slip => [lesson, wrong, right, new RegExp(alone, "i")];
/** For what is often right: only a sentence that is right without it tells. */
const neverAlone = (slip: Slip) => aloneIf(slip, "(?!)");

/**
 * "am: was, is: was" becomes [["am", "was"], ["is", "was"]]. The separators are exactly a comma or
 * a colon with one space, so the right side may hold several words, as in "am: have been". An
 * entry without a colon gives a pair with no second word, and `word` then leaves its match alone.
 */
const pairs = (list: string) => list.split(", ").map((pair) => pair.split(": "));

/** One form of the common verbs and what stands in its place, where the two differ. */
const forms = (from: Form, to: Form, only = /./) =>
  verbForms.flatMap((verb) => (verb[from] !== verb[to] && only.test(verb.plain) ? [[verb[from], verb[to]]] : []));

/** "I goed": irregular verbs with a regular ending. "Singed" and "waked" are words themselves. */
const madeRegular = verbForms.flatMap(({ ing, past }) => {
  // Starting from the -ing form keeps its spelling changes: "going" gives "goed" and "making"
  // gives "maked", without an extra "e". A verb whose past ends in "ed" gives no pair. The row
  // that uses these pairs skips them after "have" or "was", where the participle would be needed
  // and not the past.
  const wrong = ing.replace(/ing$/, "ed");
  return past.endsWith("ed") || /^(?:singed|waked)$/.test(wrong) ? [] : [[wrong, past]];
});
const pasts = forms("past", "plain")
  .map(([past]) => past)
  .join("|");

/**
 * It has no brackets of its own, so the rows and fragments below put it inside a group whenever it
 * is one choice among others.
 */
const relative = `${my} ${relatives}`;
/**
 * After `my`, any number of years counts as an age for these: "My son has one year" becomes "My
 * son is one year old". For others, `lifetime` asks for 13 to 99 in digits, so "He has 2 years" on
 * its own stays.
 */
const people = any("baby boy brother child cousin daughter girl grandson granddaughter nephew niece sister son");
/**
 * Subjects that take "has", "is" and a verb with -s. The group doesn't capture, and neither do the
 * next two: a capturing one would shift the $1 and $2 of the rows that use them.
 */
const one = `(?:he|she|it|${relative})`;
/**
 * Subjects that take "are" and "have": "The children is happy" becomes "The children are happy".
 * "I" and "you" are missing on purpose of grammar, since "I" goes with "am"; rows that want them
 * too write them beside this.
 */
const several = `(?:we|they|(?:the )?people|(?:the )?children|${my} (?:children|friends|parents))`;
/**
 * For places where the verb is the same for every subject, as in the past or after "can" and
 * "did". Names aren't in it, so the rows built on it don't touch "Yesterday Tom go home".
 */
const anybody = `(?:I|you|${one}|${several})`;
/**
 * The space belongs to the adverb, so `${one}${often} ` fits both "she " and "she never ", and
 * "She never cook" becomes "She never cooks". It takes one adverb at most: "she also often cook"
 * doesn't fit.
 */
const often = "(?: always| often| never| also| really)?";
/** "In my country people is friendly" and "In my family my mother cook" say where first. */
const place = `^in ${my} (?:building|city|class|company|country|culture|family|hometown|house|job|office|school|street|town|village) `;
/**
 * Where a subject can start a clause. Without it, "The friends of my mother cook" would become "my
 * mother cooks", because the nearest person would pass for the subject. After `andThen` only a
 * pronoun counts, so that in "my father and my mother cook" the mother isn't taken for the only
 * one who cooks. It stands in lookbehinds, so its words are never part of what is replaced.
 */
const begins = `(?:^|${place}|, |\\bbecause |${butThen} |${andThen} (?=(?:I|he|she|it|we|they) ))`;
const ends = "(?=[.,!?]|$| (?:and|at|because|but|every|for|in|near|on|to|when|with|yesterday|last)\\b)";
/** Not beside "yesterday": there, "she like" has to be "she liked", and not "she likes". */
const now = `(?!.*\\b${over}\\b)`;
/** Any words, but none that bind the time to something else: "busier than last year" is about today. */
const alone = "(?: (?!(?:about|after|and|as|because|but|from|of|since|than|that|what|who)\\b)[\\w']+)*";

/** Before a verb that belongs to a time, at either end of its sentence. */
const whenPast = (time: string) =>
  `^(?:${time},? ${anybody}${often} |${anybody}${often} (?=[\\w']+${alone} ${time}[.!]?$))`;

/** What lasts, and isn't done again and again. */
const lasting = verbs
  .filter(({ plain }) => /^(?:know|learn|like|live|love|play|speak|study|wait|work)$/.test(plain))
  .map((verb) => (/^(?:learn|wait)$/.test(verb.plain) ? { ...verb, done: `been ${verb.ing}` } : verb));
/**
 * Nouns without a plural: "advices" loses its -s, and "an advice" becomes "some advice". The row
 * for "too many", "so many" and "how many" has to come before the one for "many" alone, or "too
 * many homework" would end as "too a lot of homework" and not as "too much homework".
 */
const uncounted = any("advice equipment furniture homework information luggage");
const known = "(?:have|know|like|speak|understand|want)";
/**
 * Unlike the nouns of `uncounted`, these often stand before another noun, so their rows also look
 * at what follows: "so many coffee" becomes "so much coffee", but "so many coffee shops" stays.
 */
const stuff = any(
  "bread coffee food fruit fun meat milk money music rain rice snow stress sugar time traffic water work",
);
const owned = any(`
  baby bike boyfriend brother car cat computer daughter dog flat girlfriend house husband idea job phone problem
  question sister son ticket umbrella wife`);

/**
 * These only change places with the subject in a question: "Where he is going?" becomes "Where is
 * he going?". The row lists them a second time, to stay out when another one follows later. The
 * string has no brackets, so it has to stand inside a group, or its first bar would split the
 * whole expression.
 */
const auxiliaries = "am|are|can|could|is|should|was|were|will|would";

/**
 * Also without brackets. In `otherWord` it stops the search at "to" with a verb: in "He goes home
 * to cook and eat", "eat" belongs to "to cook" and must not become "eats".
 */
const plainVerbs = verbForms.map(({ plain }) => plain).join("|");
const participles = verbForms.map(({ done }) => done).join("|");
/** None that brings another verb. */
const otherWord = `(?:(?!(?:and|because|but|can|how|if|must|that|to (?:${plainVerbs})|what|when|who|will)\\b)[\\w']+ )`;
/** "She works in a shop and", before what else she does. */
const alsoDoes = `${begins}${one}${often} (?:${verbForms.map(({ s }) => s).join("|")}) ${otherWord}{0,4}and `;

/** "I am stronger since last year" is fine. */
const sinceWhen = `^(?!.*\\b(?:have|has)\\b).*\\bsince (?:${span}|\\w+ (?:months|years)|(?:19|20)\\d\\d)\\b`;

/** "I have two years" may be about a visa. */
const lifetime = "((?:1[3-9]|[2-9]\\d) years)(?=[.,!?]|$| and\\b)";

/**
 * What learners of any language often get wrong. Each row sees what the ones before it have made of the sentence. A new row
 * alone does nothing: `correction-lessons.ts` has the rule that it teaches. Unless `plain-english.ts` knows the whole sentence
 * or clause as right in the end, only reviews and corrections at once tell the slip, if nothing is `still-wrong.ts` there.
 */
export const slips: readonly Slip[] = [
  // "My brother he calls Tim" may be right.
  phrase(
    "subject",
    `(?<=${begins})(${relative}),? s?he (?=(?:can|can't|don't|doesn't|had|has|have|is|lives?|was|will|works?) [a-z])`,
    "$1 ",
  ),
  neverAlone(phrase("subject", `^(${relative}) s?he\\b`, "$1")),
  phrase("missing_verb", `(?<=${begins})(he|she|the weather|${relative}) (?=very ${adjectives}\\b)`, "$1 is "),
  phrase("age", `\\bI have ${lifetime}`, "I am $1 old"),
  phrase("age", `\\b(${one}) (?:have|has) ${lifetime}`, "$1 is $2 old"),
  phrase("age", `\\bwhen I had ${lifetime}`, "when I was $1 old"),
  phrase("age", `\\bwhen I had (${number} years)(?=[.,!?]|$| (?:I|my|we)\\b)`, "when I was $1 old"),
  phrase("age", `\\b(${my} ${people}) (?:have|has) ((?:one|${number}) years?)(?=[.,!?]|$| and\\b)`, "$1 is $2 old"),
  phrase(
    "age",
    `(?<=\\b${my} ${people}\\b.*)\\b(s?he) (?:have|has) (${number} years)(?=[.,!?]|$| and\\b)`,
    "$1 is $2 old",
  ),
  phrase("age", `\\bI have (?=${number} years old${ends})`, "I am "),
  phrase("age", `\\b(${one}) (?:have|has) (?=${number} years old${ends})`, "$1 is "),
  phrase("age", `\\b((?:I am|I'm|s?he is|${relative} is) ${number} years)(?=[.,!?]|$| and\\b)`, "$1 old"),
  word("past_simple", `(?<!\\b(?:have|has|had|am|are|is|was|were|be|been|got)(?: \\w+)? |'\\w+ )\\b`, madeRegular),
  word("plain_verb", "\\bdo (?:I|you|we|they) ", pairs("got: have")),
  word("plain_verb", "^(?:please )?don't ", forms("past", "plain")),
  // "I don't went" is about the past, "I don't goes" isn't.
  phrase("past_simple", `\\b(d)o(?:es)?(?=(?:(?:n't| not)(?: ${anybody})?| ${anybody}) (?:${pasts})\\b)`, "$1id"),
  phrase("past_simple", "\\b(?:I'm|I am) born\\b", "I was born"),
  phrase("odd_plural", `\\b((?:${number}|many|some) )persons?\\b`, "$1people"),
  word(
    "past_simple",
    "\\b(?:I|you|we|they) ",
    verbForms.map(({ done, past }) => [`have ${done}`, past]),
    `(?=(?: (?!(?:and|but|he|I|she|since|that|they|we|when|you)\\b)[\\w']+)* ${lately}(?:[.,!?]|$))`,
  ),
  word(
    "past_simple",
    `^(?:${lately}|in (?:19\\d\\d|20[01]\\d)),? (?:I|you|we|they) `,
    verbForms.map(({ done, past }) => [`have ${done}`, past]),
  ),
  phrase("past_simple", `(?<=^${lately},? (?:I|you|we|they) )have (?=[a-z]{2,}ed\\b)`, ""),
  phrase(
    "past_simple",
    `(?<=\\b(?:I|you|we|they) )have (?=[a-z]{2,}ed(?: (?!(?:and|but|he|I|she|since|that|they|we|when|you)\\b)[\\w']+)* ${lately}(?:[.,!?]|$))`,
    "",
  ),
  phrase("past_simple", `(?<=^${lately},? I )have been\\b`, "was"),
  phrase("past_simple", `(?<=^${lately},? (?:we|you|they) )have been\\b`, "were"),
  word(
    "past_simple",
    "\\bwhen I was (?:an? \\w+|little|small|young|\\w+ years old),? (?:I|you|we|they) ",
    verbForms.map(({ done, past }) => [`have ${done}`, past]),
  ),
  aloneIf(phrase("past_simple", `\\b(I|${one}) born\\b`, "$1 was born"), "\\bborn(?=[.,!?]|$| (?:and|at|in|on)\\b)"),
  aloneIf(
    word("past_simple", whenPast(over), forms("plain", "past"), `(?! (?:been|learnt|quit|[a-z]+ed|${participles})\\b)`),
    // "I think I ate too much last night", "I want to thank you for yesterday"
    `^(?!.*\\b(?:${any("believe guess hear hope know remember say suppose think")}|want to|${told})\\b)|^${over}(?!,? \\w+ think[.!?]?$)`,
  ),
  word(
    "past_simple",
    `^${over},? ${anybody} (?:${told}) ${otherWord}{0,5}and (?:then )?`,
    forms(
      "plain",
      "past",
      /^(?:become|buy|cook|eat|fall|forget|give|go|have|learn|listen|make|play|see|sing|sit|sleep|speak|take|tell|write)$/,
    ),
  ),
  // "In 1950 he is in Rome" tells a story.
  word(
    "past_simple",
    whenPast(lately),
    pairs("am: was, is: was, are: were"),
    "(?! (?:arrived|dead|finished|hurt|moved|operated|retired|started)\\b)",
  ),
  aloneIf(phrase("do_does", `(?<=${begins})(${one}) (?:don't|do not)\\b`, "$1 doesn't"), today),
  aloneIf(phrase("do_does", `\\b(he|she) (?:no|not) (?=${known}\\b)`, "$1 doesn't "), today),
  phrase("word_choice", "\\bI have reason(?=[.,!?]|$)", "I am right"),
  phrase("word_choice", `\\b(${one}) (?:have|has) reason(?=[.,!?]|$)`, "$1 is right"),
  phrase("word_choice", `\\b(you|we|they) have reason(?=[.,!?]|$)`, "$1 are right"),
  phrase("word_choice", "\\b((?:any|every|no|some)thing) what\\b", "$1 that"),
  phrase("do_does", `\\b(I|we|they|you) (?:no|not) (?=${known}\\b)`, "$1 don't "),
  phrase("plain_verb", `\\b(${anybody} (?:can|could|must|should)) to (?=[a-z])(?!(?:an?|the|${my})\\b)`, "$1 "),
  aloneIf(
    word(
      "plain_verb",
      `\\b(?:(?:did|do|does)(?:n't| not|)(?: ${anybody}|)|${anybody} (?:can|could|must|should|will)(?:'t| not|)) `,
      [...forms("s", "plain"), ...forms("past", "plain")],
    ),
    "^(?!.*\\b(?:been|better)\\b)",
  ),
  aloneIf(
    word(
      "present_perfect",
      `${begins}(?:I|you|${several}) `,
      [...lasting.map(({ plain, done }) => [plain, `have ${done}`]), ...pairs("am: have been, are: have been")],
      `(?=${alone} since )`,
    ),
    sinceWhen,
  ),
  aloneIf(
    word(
      "present_perfect",
      `${begins}${one} `,
      [...lasting.flatMap(({ plain, s, done }) => [plain, s].map((said) => [said, `has ${done}`])), ["is", "has been"]],
      `(?=${alone} since )`,
    ),
    sinceWhen,
  ),
  aloneIf(
    phrase("present_perfect", `(?<=\\b(?:have|has) [^,]*)\\bsince (${span})(?: ago)?${ends}`, "for $1"),
    "^(?!.*\\blong time\\b)",
  ),
  aloneIf(
    word("third_person", `${begins}${one}${often} `, forms("plain", "s", /^(?!(?:cost|cut|put|read)$)/), now),
    `^(?!.*\\bneed (?:not|only)\\b)${today.slice(1)}`,
  ),
  // "He goes to work and eat there." Of "she likes cats and dance", nobody knows.
  word(
    "third_person",
    alsoDoes,
    forms(
      "plain",
      "s",
      /^(?:become|buy|eat|give|go|have|learn|listen|live|make|see|sing|sit|speak|take|teach|tell|write)$/,
    ),
  ),
  word(
    "third_person",
    alsoDoes,
    forms("plain", "s", /^(?:cook|drink|help|play|sleep|study|swim|travel|walk|watch|work)$/),
    "(?= (?:a|all|at|chess|every|football|for|in|it|late|me|on|the|there|too|tv|until|well|with)\\b)",
  ),
  word("do_does", alsoDoes, pairs("don't: doesn't")),
  aloneIf(
    phrase("one_verb", "\\b(?:I'm|I am) (agree|come from|go|have|know|need|speak|study|think|want|work)\\b", "I $1"),
    "^(?!.*\\b(?:who I am|need of|next|now|today|tomorrow|tonight)\\b)",
  ),
  phrase("one_verb", "\\b(?:I'm|I am) (?:completely|really|so|totally|very) agree\\b", "I really agree"),
  phrase("one_verb", "\\b(?:I'm|I am) not agree\\b", "I don't agree"),
  phrase("word_order", "^do you can\\b", "Can you"),
  phrase("one_verb", "^are you agree\\b", "Do you agree"),
  phrase("agreement", "\\bthe news are\\b", "the news is"),
  word("agreement", `(?:${begins}|^${over} )${several} `, pairs("is: are, was: were, has: have")),
  aloneIf(
    phrase("agreement", `\\bthere is (?=(?:${number}|many) )`, "there are "),
    `\\bthere is (?:many|${number} (?:${plainNouns}s?|people|children))\\b`,
  ),
  phrase("odd_plural", "(?<!\\b(?:an?|each|every|one) )\\b(?:childs|childrens)\\b", "children"),
  aloneIf(
    phrase("plural", `\\b((?:${number}|many) (?:${plainNouns}|minute|hour|day|week|month|year))${ends}`, "$1s"),
    `\\b(?:${number}|many) \\w+(?=[.!?]|$| (?:ago|at|because|but|for|in|of|on|that|when|who|with)\\b)`,
  ),
  aloneIf(phrase("uncountable", `\\b(${uncounted})s\\b`, "$1"), "^(?!.*s (?:her|him|me|them|us|you)\\b)"),
  // Not in "an information desk".
  phrase("uncountable", `\\ban? (?=${uncounted}${ends})`, "some "),
  phrase("uncountable", `\\b(too|so|how) many (?=${uncounted}\\b)`, "$1 much "),
  phrase("uncountable", `\\bmany (?=${uncounted}\\b)`, "a lot of "),
  phrase(
    "many_much",
    `\\b(too|so|how) many (?=${stuff}(?:[.,!?]|$| (?:and|because|but|do|for|in|is|on|to)\\b))`,
    "$1 much ",
  ),
  phrase("many_much", `\\bmany (?=${stuff}(?:[.,!?]|$| (?:and|because|but|for|in|on|to)\\b))`, "a lot of "),
  aloneIf(
    phrase(
      "article",
      `\\b(I'm|I am|(?:s?he|${relative}) is|s?he's|works? as|ha(?:ve|s) been) (?=${jobs}${ends})`,
      "$1 a ",
    ),
    "^(?!.* to the\\b)",
  ),
  phrase("article", `\\b(have|has|had|buy|bought|need) (?=(?:${adjectives} )?${owned}${ends})`, "$1 a "),
  phrase("article", `\\b(an? (?:${adjectives} )?${owned} and) (?=(?:${adjectives} )?${owned}${ends})`, "$1 a "),
  phrase(
    "article",
    "\\b(when (?:I|s?he) was) (?=(?:(?:little|small|young) )?(?:baby|boy|child|girl|kid|student|teenager)\\b)",
    "$1 a ",
  ),
  phrase(
    "article",
    `\\b(go|goes|going|went) to (?=${any("airport beach cinema gym station supermarket")}${ends})`,
    "$1 to the ",
  ),
  phrase("a_an", `\\ba (?=[aeiou])(?=(?:${adjectives}|${jobs}|${nouns})\\b)`, "an "),
  phrase(
    "no_article",
    `\\b((?:go|goes|went) (?:home|there|to \\w+)|travel(?:s|led)?) (?:by|with) the (?=(?:bus|metro|plane|train)${ends})`,
    "$1 by ",
  ),
  phrase(
    "no_article",
    "\\ball the (day|week|weekend|night|morning|evening)(?=[.,!?]|$| (?:and|because|but)\\b)",
    "all $1",
  ),
  phrase(
    "preposition",
    "(?<= )(listen(?:s|ed|ing)?) (?=(?:loud|music|podcasts|songs|my|our|the|him|her|me)\\b)",
    "$1 to ",
  ),
  phrase("preposition", `\\b(wait(?:s|ed|ing|)) (?=(?:me|you|him|her|us|them)${ends})`, "$1 for "),
  phrase(
    "preposition",
    "(?<!\\b(?:am|are|be|been|get|getting|got|is|was|were)(?: \\w+)? |')\\bmarried with (?=an? )",
    "married ",
  ),
  phrase(
    "preposition",
    "\\bmarried with (?=(?:an? (?!baby|child|daughter|family|kid|son)|him|her|me|somebody|someone)\\b)",
    "married to ",
  ),
  phrase("preposition", "(?<!\\b(?:an?|the|this) )\\b(discuss(?:ed|es|)) about\\b", "$1"),
  phrase("preposition", "\\b(explain(?:ed|s|)) (?=me (?:how|that|what|where|why)\\b)", "$1 to "),
  aloneIf(phrase("preposition", "\\b(depend(?:s|ed)?) (?:of|from)\\b", "$1 on"), "^(?!.*from \\w+ to\\b)"),
  phrase(
    "preposition",
    `\\b(go|goes|went|going|come|came) to (?=(?:home|here|there|shopping|swimming|fishing)${ends})`,
    "$1 ",
  ),
  aloneIf(
    phrase("time_preposition", `\\b(?:in|at) (?=${day}s?\\b)`, "on "),
    `\\b${day}s?(?=[.,!?]|$| (?:afternoon|and|because|evening|he|I|it|morning|my|night|she|they|we|with)\\b)`,
  ),
  aloneIf(
    phrase(
      "to_verb",
      "\\b((?:want|need)(?:s|ed|)) (?=(?:be|become|buy|choose|do|eat|find|get|give|go|have|improve|know|learn|make|meet|read|say|see|sell|speak|take|tell|understand|write|help (?:a|her|him|me|my|other|people|the|them|you))\\b)",
      "$1 to ",
    ),
    `(?:\\b(?:I|you|we|they|to|${one})|n't|\\bnot) (?:want|need)(?:s|ed|) `,
  ),
  aloneIf(
    phrase(
      "to_verb",
      `\\b((?:want|need)(?:s|ed|)) (?=(?!like\\b)(?:${plainVerbs}) (?:an?|the|it|me|him|them|to|${my})\\b)`,
      "$1 to ",
    ),
    `(?:\\b(?:I|you|we|they|to|${one})|n't|\\bnot) want(?:s|ed|) `,
  ),
  phrase(
    "to_verb",
    `\\b((?:would|'d) (?:like|love)) (?=${any("be buy come do eat find get give go have help know learn make meet see speak tell travel try visit")}\\b)`,
    "$1 to ",
  ),
  aloneIf(
    phrase("to_verb", "\\bfor (?:to )?(buy|eat|learn|meet|see|speak|visit)\\b", "to $1"),
    `\\bfor (?:to )?\\w+ (?:a|an|it|me|some|the|them|us|with|you|him|${my})\\b`,
  ),
  aloneIf(
    word(
      "ing_verb",
      "(?<!(?:would|'d) )\\b(?:enjoy|like|love)(?:s|d|ed|) ",
      forms("plain", "ing", /^(?:cook|eat|listen|read|swim)$/),
    ),
    `(?:cook|eat|listen|read|swim)(?=[.,!?]|$| (?:a|at|in|the|to|with|${my})\\b)`,
  ),
  aloneIf(
    word(
      "ing_verb",
      "(?<!(?:would|'d) )\\b(?:enjoy|like|love)(?:s|d|ed|) ",
      forms("plain", "ing", /^(?:go|play|watch)$/),
      "(?= )",
    ),
    "(?:go|play|watch) (?:a|basketball|cards|chess|films?|football|games?|movies?|my|tennis|the|to|tv|videos?|with)\\b",
  ),
  word(
    "ing_verb",
    "\\benjoy(?:s|ed|) ",
    verbs.map(({ plain, ing }) => [`to ${plain}`, ing]),
  ),
  word(
    "word_choice",
    "\\b",
    pairs("said: told, say: tell, says: tells"),
    "(?= (?:me|them|us) (?:a|about|an|how|that|the|to|what|where|why)\\b)",
  ),
  word(
    "word_choice",
    "\\b",
    pairs("learn: teach, learns: teaches, learned: taught"),
    "(?= (?:me|him|us|them) (?:a|english|how|the|to)\\b)",
  ),
  word(
    "word_choice",
    "(?<!n't )\\b",
    pairs("remember: remind, remembers: reminds, remembered: reminded"),
    "(?= (?:me|him|us|them) of\\b)",
  ),
  phrase("word_choice", "\\b(I|you|we|they|he|she) very (?=(?:enjoy|like|love|need|want)s?\\b)", "$1 really "),
  aloneIf(
    word(
      "word_choice",
      "\\b",
      pairs("did: made, do: make, does: makes"),
      "(?= (?:a|many|some|the same|this) mistakes?\\b)",
    ),
    `\\b(?:I|you|we|they|people|${one})${often} (?:do|did|does) (?:a|many|some|the same|this) mistakes?(?=[.,!?]|$| (?:and|but|in|when)\\b)`,
  ),
  phrase("word_order", "\\bexplain(ed|s|) me (it|(?:the|this|that) \\w+)(?=[.,!?]|$)", "explain$1 $2 to me"),
  aloneIf(
    phrase("word_order", "^(how|what|when|where|why) (you|they|we) (?=[^,]*\\?$)", "$1 do $2 "),
    "^(?!when)(?!.*\\b(?:are|can|could|did|do|does|have|is|should|were|will|would)(?:n't)?\\b)",
  ),
  phrase(
    "word_order",
    `^(how|what|when(?= \\w+ (?:can|could|should|will)\\b)|where|why) (I|you|he|she|it|we|they) (${auxiliaries}) (?!.*\\b(?:${auxiliaries}|did|do|does)\\b)(?=[^,]*\\?$)`,
    "$1 $3 $2 ",
  ),
  phrase(
    "word_order",
    `\\b(I|you|we|they|${one}) (${verbForms.flatMap(({ plain, s }) => [s, plain]).join("|")}) (always|never|usually) (?=(?:a|an|at|bad|good|in|on|the|to|too|very|with|${my})\\b)`,
    "$1 $3 $2 ",
  ),
  phrase(
    "word_order",
    `\\b((?:asks?|asked|explain(?:ed|s)?|know|knows|knew|understand|told|tell)(?: me| him| her| them)?) (what|where) (is|are|was|were) ((?:the|this|that|${my}) \\w+)(?=[.,!]|$)`,
    "$1 $2 $4 $3",
  ),
  phrase(
    "well",
    "\\b((?:sing|sleep|speak|swim|walk)s?(?: very| so| too|)) good(?=[.,!?]|$| (?:and|because|but)\\b)",
    "$1 well",
  ),
  phrase("well", "\\b((?:cook|sing|speak)s?(?: english)? very) good(?=[.,!?]|$)", "$1 well"),
  phrase(
    "feeling",
    `(?<=\\b(?:I am|I'm|(?:s?he|${relative}) is|s?he's)(?: very| really| so|)) interesting in\\b`,
    " interested in",
  ),
  phrase("comparison", `\\b(am|are|is|it's) more (?=${comparatives}\\b)`, "$1 "),
  word(
    "one_no",
    "\\b(?:don't|doesn't|didn't) (?:buy|do|eat|find|have|hear|know|need|say|see|understand|want) ",
    pairs("nobody: anybody, nothing: anything"),
  ),
];
