/*
 * Holds two tables of corrections for wrong, missing or misplaced words in a learner's English,
 * each row naming a lesson, a pattern and what to put in its place. The first table gets by with
 * replacement strings, which put the captured words back around the changed one. The second also
 * uses functions, where the new word depends on the one said: inFormOf carries a verb's form over,
 * withArticle is given the words that now follow the article, and comparatives and objects are
 * looked up by lower-case key. The tables are built when the module loads, so comparatives has to
 * stand above usualWords, which reads its keys.
 */
import { countries } from "../capitals";
import { countable, withArticle } from "../nouns";
import { inFormOf } from "../verb-forms";
import { any, objects, phraseEnd, type Rule, relative, rule } from "./rule";

/**
 * What a row must leave alone is mostly written as a lookahead, which checks the text without
 * taking it into the match. "Married with" stays before "two" or "children", where it is right,
 * and "everyday" changes only before a mark or at the end, so that "everyday life" is kept.
 * Numbers in a replacement follow the capturing groups: "explain me the rule." has $1 "explain",
 * $2 "me" and $3 "the rule", so "$1 $3 to $2" gives "explain the rule to me." A capturing group
 * added to a pattern shifts the numbers after it, so mere choices belong in (?:...).
 */
export const smallWords: Rule[] = [
  rule(
    "preposition",
    "\\b(listen|listens|listened|listening) (music|the|my|your|his|her|him|me|podcasts|songs)\\b",
    "$1 to $2",
  ),
  rule("preposition", "\\b(depend|depends|depended) (?:of|from)\\b", "$1 on"),
  rule("preposition", "\\b(discuss|discusses|discussed) about\\b", "$1"),
  rule("preposition", "\\bmarried with (?!two|three|children|kids)", "married to "),
  rule(
    "preposition",
    "\\bgood in (football|tennis|basketball|chess|math|maths|english|cooking|sports|singing|dancing|drawing|languages)\\b",
    "good at $1",
  ),
  rule("preposition", "\\b(wait|waited|waiting) (me|him|her|them|you|my|the bus|the train)\\b", "$1 for $2"),
  rule("preposition", "\\b(explain|explained) (me|him|us|them) (it|(?:the|this|that) \\w+)(?=[.?!]|$)", "$1 $3 to $2"),
  rule("preposition", "\\b(go|goes|went|going|come|came) to (home|here|there)\\b", "$1 $2"),
  rule("time_preposition", "\\b(?:in|at) (monday|tuesday|wednesday|thursday|friday|saturday|sunday)\\b", "on $1"),
  rule(
    "time_preposition",
    "\\b(?:in|on|at) ((?:last|next) (?:week|month|year|summer|winter|monday|tuesday|wednesday|thursday|friday|saturday|sunday))\\b(?!'s)",
    "$1",
  ),
  rule("preposition", `\\b(go|goes|went|come|comes|came) in (${any(countries)})\\b`, "$1 to $2"),
  rule("preposition", "\\bnear (?:from|of) (?=the|my|here)", "near "),
  rule("preposition", "\\bin the (party|bus stop)\\b", "at the $1"),
  rule("preposition", "\\b(works?|worked) like (a|an) ", "$1 as $2 "),
  rule("preposition", "\\b(like|likes|liked) of (?=[a-z])", "$1 "),
  rule("preposition", "\\b(am|is|are|was|were|stay|stays|stayed|staying) in home\\b", "$1 at home"),
  rule("preposition", "\\b(go|goes|went|going) in the (beach|gym)\\b", "$1 to the $2"),
  rule("word_choice", "\\beveryday(?=[.,!?]|$)", "every day"),
  rule("time_preposition", "\\bin (?:the )?weekend\\b", "at the weekend"),
  rule("word_choice", "\\byesterday night\\b", "last night"),
  rule("word_choice", "\\ball (?:the )?days(?=[.!]?$)", "every day"),
  rule(
    "preposition",
    `\\b(asks?|asked|gives?|gave|tells?|told) to (me|you|him|her|us|them|my ${relative})\\b`,
    "$1 $2",
  ),
  rule(
    "preposition",
    `\\b((?:go|goes|went|come|comes|came|travel|travels|travelled) (?:to )?[a-z]+) with (?:the |a )?(bus|train|bike|metro|plane|taxi|tram)\\b${phraseEnd}`,
    "$1 by $2",
  ),
  rule("preposition", "\\bin the (ground|first|second|third|fourth|fifth|sixth|top) floor\\b", "on the $1 floor"),
  rule("preposition", "\\bfor holiday(?=[.!]?$| (?:in|last|next)\\b)", "on holiday"),
  rule("preposition", "\\b(prefers? [a-z]+) than\\b", "$1 to", /\b(?:more|rather)\b/i),
  rule("preposition", "\\bbecause the (traffic|weather|rain)(?=[.!]?$)", "because of the $1"),
];

/**
 * The forms are written out because the spelling changes from word to word: "big" doubles its last
 * letter, "easy" turns its y into i, "nice" adds only an r. The keys serve twice, in the pattern
 * and in the lookup, so one new row here is enough for "more long than" to become "longer than".
 * They must be in lower case, since the word is lowered before it is looked up. The row against
 * "more bigger" has its own list, which doesn't follow this one.
 */
const comparatives: Readonly<Record<string, string>> = {
  big: "bigger",
  cheap: "cheaper",
  cold: "colder",
  easy: "easier",
  fast: "faster",
  happy: "happier",
  hot: "hotter",
  long: "longer",
  nice: "nicer",
  old: "older",
  short: "shorter",
  slow: "slower",
  small: "smaller",
  strong: "stronger",
  tall: "taller",
  young: "younger",
};

/**
 * A function here receives the whole match first, then the groups in order. An optional group that
 * wasn't said arrives as undefined, so the groups default to an empty string; a captured "very "
 * brings its own space. Thus "plays very well the piano" becomes "plays the piano very well".
 * inFormOf finds "makes" second among the forms of "make" and takes the second of "do", which
 * gives "does my homework". Near the end, the row that puts a single word in quotation marks
 * stands before the general "what means" row, which would match that word too.
 */
export const usualWords: Rule[] = [
  rule(
    "word_choice",
    "\\b(make|makes|made|making) (a photo|photos|some photos|a lot of photos)\\b",
    (_match, form = "", photo = "") => `${inFormOf(form, "make", "take")} ${photo}`,
  ),
  rule(
    "word_choice",
    "\\b(make|makes|made|making) (my|your|his|her|our|their) homework\\b",
    (_match, form = "", whose = "") => `${inFormOf(form, "make", "do")} ${whose} homework`,
  ),
  rule(
    "word_choice",
    `\\b(look|looks|looked|see|sees|saw) tv\\b${phraseEnd}`,
    (_match, form = "") => `${inFormOf(form, /^l/i.test(form) ? "look" : "see", "watch")} TV`,
  ),
  rule(
    "word_order",
    `\\b(a|an) (${any([...countable, "story", "job", "phone", "computer"])}) (very )?(interesting|beautiful|expensive|cheap|funny|nice|good|new|old|big|small)(?=[.!]?$)`,
    (_match, _article = "", thing = "", very = "", how = "") => `${withArticle(`${very ?? ""}${how}`)} ${thing}`,
  ),
  rule(
    "word_choice",
    `\\b((?:help|like|love|see|know|call|visit|meet|miss|understand|saw|met|knew)(?:s|ed|d)?|with|for|to) (he|she|they|we)\\b${phraseEnd}`,
    (_match, before = "", who = "") => `${before} ${objects[who.toLowerCase()]}`,
  ),
  rule(
    "word_order",
    "\\b(likes?|loves?|liked|loved) very much (?:the )?([a-z]+(?: [a-z]+)?)(?=[.!]?$)",
    "$1 $2 very much",
  ),
  rule("one_verb", "\\b(i|we|they)(?:'m| am|'re| are) (agree|disagree)\\b", "$1 $2"),
  rule("word_choice", "\\b(i|we|they)(?:'m| am|'re| are) not agree\\b", "$1 don't agree"),
  rule(
    "well",
    "\\b((?:speak|sleep|slept)s?(?: [a-z]+)?) (very )?bad(?=[.!]?$)",
    (_match, start = "", very = "") => `${start} ${very ?? ""}badly`,
  ),
  rule("word_choice", "\\bi search (a (?:new )?(?:job|flat|apartment|house|room))\\b", "I am looking for $1"),
  rule(
    "word_choice",
    "\\b(say|says|said) (me|him|her|us|them) (?=the truth|everything)",
    (_match, form = "", whom = "") => `${inFormOf(form, "say", "tell")} ${whom} `,
  ),
  rule(
    "well",
    "\\b((?:cook|sing|dance|speak|play|swim|drive|work)s?(?: [a-z]+)?) (very )?good(?=[.!]?$| (?:and|but)\\b)",
    (_match, start = "", very = "") => `${start} ${very ?? ""}well`,
  ),
  rule("word_choice", "\\b(i|we|they) very (like|love|want|need|enjoy)\\b", "$1 really $2"),
  rule(
    "feeling",
    "\\b(i am|i'm|i was|he is|he's|she is|she's|we are|they are)( very| really| so)? interesting in\\b",
    "$1$2 interested in",
  ),
  rule(
    "comparison",
    "\\bmore (better|worse|bigger|smaller|cheaper|easier|faster|slower|older|younger|taller|happier|nicer|hotter|colder|warmer)\\b",
    "$1",
  ),
  rule(
    "comparison",
    `\\bmore (${any(Object.keys(comparatives))})(?= than\\b)`,
    (_match, word = "") => comparatives[word.toLowerCase()] ?? word,
  ),
  rule(
    "word_order",
    "\\b(speaks?|spoke|plays?|played) (very )?(well|fluently) ((?:the )?[a-z]+)(?=[.!]?$| (?:and|but)\\b)",
    (_match, verb = "", very = "", how = "", what = "") => `${verb} ${what} ${very ?? ""}${how}`,
  ),
  rule(
    "word_order",
    "^(where|what|how|why) you (live|work|study|do|want|like|think|mean)\\b(?=[^.]*\\?$)",
    "$1 do you $2",
  ),
  rule("word_order", "^(where|what|how|why) you are\\b(?=[^.]*\\?$)", "$1 are you"),
  rule("word_order", "^what time it is\\?$", "What time is it?"),
  rule("word_order", "^how many years (?:do you have|have you)\\?$", "How old are you?"),
  rule("one_verb", "^are you agree\\b", "Do you agree"),
  rule("word_order", "^do you can\\b", "Can you"),
  rule("word_order", "\\b((?:know|tell me) where) is ((?:the|my) [a-z]+)(?=[.?]?$)", "$1 $2 is"),
  rule("word_order", "\\b((?:know|tell me) what) (?:does )?(it|this|that) means?(?=[.?]?$)", "$1 $2 means"),
  rule("word_order", "^how to say (.+)\\?$", "How do you say $1?"),
  rule("word_order", '^what means (?!(?:it|this|that)\\b)["“]?([a-z]+)["”]?\\?$', 'What does "$1" mean?'),
  rule("word_order", "^what means (.+)\\?$", "What does $1 mean?"),
];
