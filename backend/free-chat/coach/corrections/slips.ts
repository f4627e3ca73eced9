/*
 * Lists common slips as rows of lesson, pattern and replacement, in an order that lets one row
 * finish what another began. "She have 20 years" becomes "has" by the third-person row, "is" by
 * the first age row and "is 20 years old" by the second, so moving a row can break such a chain.
 * Rows come from two builders: phrase replaces by captured groups, word looks the matched word up
 * in a small table. The string pieces between them are spliced into the patterns when the module
 * loads, and so must be declared before the list.
 */
import type { LessonId } from "../correction-lessons";

/**
 * A string may use $1 and the like; a function gets the matched text alone. The patterns carry the
 * g flag, so test and exec would start from where the last match ended, while replace starts
 * afresh.
 */
type Slip = readonly [lesson: LessonId, wrong: RegExp, right: string | ((wrong: string) => string)];

/** A phrase, with the form in which it is said. */
const phrase = (lesson: LessonId, wrong: string, right: string): Slip => [lesson, new RegExp(wrong, "gim"), right];

/** Words that are wrong where they stand, each before the right one. */
function word(lesson: LessonId, before: string, pairs: string, after = "\\b"): Slip {
  // "am: was, is: was" becomes two entries. A right form may hold spaces, as "have been" does, but
  // neither ", " nor ": ", and the wrong forms must be in lower case for the lookup to find them.
  const right = new Map(pairs.split(", ").map((pair) => pair.split(": ") as [string, string]));
  // What goes before is only looked behind at, so the match is the wrong word alone and the rest
  // of the sentence stays. The closing \b keeps "go" from matching the start of "goes"; a row that
  // passes its own ending has to rule that out itself.
  const wrong = new RegExp(`(?<=${before})(?:${[...right.keys()].join("|")})${after}`, "gim");
  // The lookup ignores the case in which the word was said, and the answer comes in the table's
  // own case.
  return [lesson, wrong, (said) => right.get(said.toLowerCase()) ?? said];
}

/**
 * The start of a clause. It keeps questions out: in "Does he like it?" the "he" follows "Does", so
 * "like" gets no -s.
 */
const begins = "(?:^|, |\\b(?:because|but) )";
/**
 * It has no capturing group, so that it can be spliced in without shifting $1 and $2 in the rows.
 */
const relative =
  "my (?:mother|father|grandmother|grandfather|brother|sister|son|daughter|husband|wife|friend|boss|teacher|dog|cat)";
/**
 * A subject that takes the -s form. The adverb belongs to it, so "my sister often cook" is
 * captured whole and becomes "my sister often cooks".
 */
const one = `(?:he|she|it|${relative})(?: always| often| never| also)?`;
/**
 * Leaves out a lone 1, so "12 month" gets its -s and "1 month" doesn't.
 */
const several = "(?:[2-9]|\\d\\d+|two|three|four|five|six|seven|eight|nine|ten|many)";
/**
 * Times that are over. The first past_simple row asks for one of them, while the third-person rows
 * refuse to act beside one.
 */
const over = "(?:yesterday|last (?:night|week|weekend|month|year|summer|winter))";
/** Beside "yesterday", she neither likes nor like. */
const now = `\\b(?!.*\\b${over}\\b)`;
const alone = "(?: (?!(?:about|because|from|he|i|she|that|they|we|you)\\b)[\\w']+)*";
/**
 * Makes sure that a noun isn't the first half of a longer name: "ten year" gets its -s before a
 * full stop, but not in "ten year plan".
 */
const ends = "(?=[.,!?]|$| (?:and|at|because|but|for|from|in|last|near|on|to|today|when|with|yesterday)\\b)";

/**
 * What learners of any language often get wrong, where nothing else can be meant. Each row sees what the ones before it
 * have made of the sentence. Forty are enough: for a new one, an old one goes.
 */
export const slips: readonly Slip[] = [
  phrase("subject", `^(${relative}) s?he\\b`, "$1"),
  phrase("subject", "\\bbecause (?=(?:is|was) )", "because it "),
  phrase(
    "missing_verb",
    `(?<=${begins})(he|she|it|the weather) (?=very (?!much|often|rarely|well)[a-z]+${ends})`,
    "$1 is ",
  ),
  word(
    "past_simple",
    `^(?:${over},? (?:I|we|they|${one}) |(?:I|we|they|${one}) (?=\\w+${alone} ${over}[.!]?$))`,
    "am: was, is: was, are: were, buy: bought, come: came, cook: cooked, eat: ate, go: went, make: made, meet: met, play: played, see: saw, take: took, watch: watched, work: worked",
  ),
  word(
    "past_simple",
    "\\b",
    "buyed: bought, catched: caught, drinked: drank, eated: ate, goed: went, maked: made, teached: taught",
  ),
  phrase("past_simple", "\\b(I|he|she) born\\b", "$1 was born"),
  phrase("do_does", `(?<=${begins})(${one}) (?:don't|dont|do not)\\b`, "$1 doesn't"),
  phrase("do_does", "\\b(I|we|they|you) (?:no|not) (?=(?:have|know|like|speak|understand|want)\\b)", "$1 don't "),
  word(
    "plain_verb",
    "\\b(?:did|does)(?:n't| not| he| she| it| they| you) ",
    "ate: eat, bought: buy, came: come, had: have, has: have, likes: like, saw: see, wants: want, went: go",
  ),
  phrase("plain_verb", "\\b(can|could|must|should|will) to (?=[a-z])", "$1 "),
  word("third_person", `${begins}${one} `, "go: goes, have: has, study: studies, watch: watches", now),
  phrase(
    "third_person",
    `(?<=${begins})(${one} (?:come|cook|depend|drink|eat|get|help|know|like|live|look|love|make|need|play|sleep|speak|take|think|want|work))${now}`,
    "$1s",
  ),
  word("age", "\\b(?:I|he|she|my \\w+) ", "have: am, has: is", `(?= \\d+ years(?: old)?${ends})`),
  phrase("age", `\\b((?:am|is) \\d+ years)${ends}`, "$1 old"),
  phrase("one_verb", "\\b(?:I'm|I am) (agree|come|go|have|know|live|need|study|think|want|work)\\b", "I $1"),
  word(
    "present_perfect",
    "\\b(?:I|we|they|he|she) ",
    "am: have been, are: have been, is: has been, know: have known, live: have lived, work: have worked",
    "(?= .*\\bsince (?:last|\\w+day|\\d+|\\w+ (?:hour|day|week|month|year)s)\\b)",
  ),
  phrase("present_perfect", `\\bsince (${several} (?:hour|day|week|month|year)s?)\\b`, "for $1"),
  word(
    "agreement",
    `(?:${begins}|yesterday )(?:we|they|people|children|my parents|my friends|there(?= is ${several} )) `,
    "is: are, was: were, has: have",
  ),
  phrase(
    "plural",
    `\\b(${several} (?:apple|book|brother|car|cat|cup|day|dog|friend|hour|language|minute|month|sister|thing|week|year))${ends}`,
    "$1s",
  ),
  phrase("uncountable", "\\b(advice|equipment|furniture|homework|information|luggage)s\\b", "$1"),
  phrase(
    "article",
    `\\b(I'm|I am|s?he is|s?he's|${relative} is|works? as) (accountant|doctor|engineer|nurse|student|teacher)${ends}`,
    "$1 a $2",
  ),
  phrase(
    "article",
    `\\b(have|has|had|buy|bought|need) (big |good |new |small )?(baby|bike|brother|car|cat|daughter|dog|house|job|problem|question|sister|son)${ends}`,
    "$1 a $2$3",
  ),
  phrase("article", `\\b(to|in|at) (airport|beach|cinema|gym|station|supermarket)${ends}`, "$1 the $2"),
  phrase("a_an", "\\ba (?=(?!and|eu|one\\b|once\\b|or\\b|uni|use|usu)[aeiou])", "an "),
  phrase("no_article", `\\b(?:by|with) the (bus|metro|plane|train)${ends}`, "by $1"),
  phrase("preposition", "\\b(listen(?:s|ed|ing)?) (?=(?:music|my|podcasts|radio|songs|the|him|her|me)\\b)", "$1 to "),
  phrase("preposition", "\\b(depend(?:s|ed)?) (?:of|from)\\b", "$1 on"),
  phrase(
    "preposition",
    "\\b(go|goes|went|going|come|came) to (?=(?:home|here|there|shopping|swimming|running|fishing)\\b)",
    "$1 ",
  ),
  phrase("time_preposition", "\\b(?:in|at) (?=(?:mon|tues|wednes|thurs|fri|satur|sun)day\\b)", "on "),
  phrase(
    "to_verb",
    "\\b(want|wants|wanted|need|needs|would like) (?=(?:be|buy|do|eat|find|go|have|know|learn|make|see|speak|tell)\\b)",
    "$1 to ",
  ),
  phrase("to_verb", "\\bfor (?:to )?(buy|find|get|improve|learn|meet|see|speak)\\b", "to $1"),
  word(
    "ing_verb",
    "\\b(?:enjoy|enjoyed|likes?|loves?) ",
    "cook: cooking, eat: eating, listen: listening, play: playing, read: reading, swim: swimming, watch: watching",
  ),
  phrase("word_choice", "\\bvery (enjoy|like|love|need|want)\\b", "really $1"),
  word("word_choice", "\\b", "did: made, do: make, does: makes", "(?= (?:a|many|some) mistakes?\\b)"),
  phrase("word_order", "\\bexplain(ed)? me (it|(?:the|this|that) \\w+)\\b", "explain$1 $2 to me"),
  phrase(
    "word_order",
    "^(how|what|when|where|why) (you|they|we) (?=(?:do|go|like|live|mean|think|want|work)\\b[^,]*\\?$)",
    "$1 do $2 ",
  ),
  phrase(
    "well",
    "\\b((?:cook|dance|play|sing|speak)s?(?: (?!is\\b|are\\b)\\w+)?(?: very)?) good(?=[.,!?]|$)",
    "$1 well",
  ),
  phrase("feeling", "\\b(am|I'm|is|are|was) (very |really |so )?interesting in\\b", "$1 $2interested in"),
  phrase("comparison", "\\bmore (better|bigger|cheaper|easier|faster|older|worse|younger)\\b", "$1"),
  word("one_no", "\\b(?:don't|doesn't|didn't|can't) \\w+ ", "nobody: anybody, nothing: anything"),
];
