/*
 * Finds wrong plurals, uncountable nouns with an "s" and missing or misplaced articles, and
 * supplies the phrase to put in their place. Both lists are plain data, built when the module
 * loads from the word tables of capitals and nouns, which any joins into the patterns. A
 * replacement is either a "$1" text, which keeps the words as typed, or a function, which hands
 * the noun to plural or withArticle. The nouns list comes before articles in the combined order,
 * so number is dealt with before a missing article is looked for.
 */
import { countries, languages } from "../capitals";
import { countable, plural, withArticle } from "../nouns";
import { any, phraseEnd, type Rule, relative, rule } from "./rule";

export const nouns: Rule[] = [
  rule("plural", "\\bchildrens\\b(?!')", "children"),
  // "There are many peoples in Africa" is right.
  rule(
    "plural",
    "\\b(many|some|two|three|four|five|a lot of) (?:peoples|persons)\\b(?!'| in (?:[a-z]+|the world)[.!]?$)",
    "$1 people",
  ),
  rule("uncountable", "\\ba lot of (homework|information|advice|luggage|furniture)s\\b", "a lot of $1"),
  rule(
    "plural",
    `\\b(?<!\\b(?:an?|each|every|my|one|that|the|this) )(noodle|vegetable|dumpling)\\b${phraseEnd}`,
    "$1s",
  ),
  rule("uncountable", "\\b(needs?|needed) a help\\b", "$1 help"),
  rule("plural", `\\ba ((?:new )?(?:trousers|jeans|glasses))\\b${phraseEnd}`, "$1"),
  rule("uncountable", "\\b(so|too) many works\\b", "$1 much work"),
  rule("uncountable", "\\b(?:many|a lot of) works\\b", "a lot of work"),
  rule(
    "plural",
    `\\b(two|three|four|five|six|seven|eight|nine|ten|many|several|[2-9]|[1-9]\\d) (${any(countable)})\\b${phraseEnd}`,
    (_match, number = "", noun = "") => `${number} ${plural(noun.toLowerCase())}`,
  ),
  rule(
    "plural",
    `\\b((?:many|several) [a-z]+s and) (${any(countable)})\\b${phraseEnd}`,
    (_match, start = "", noun = "") => `${start} ${plural(noun.toLowerCase())}`,
  ),
  rule(
    "plural",
    `\\b((?:i|we|they|you) (?:really |also )?(?:like|love|hate)) (${any(countable)})(?=[.,!?]|$| (?:and|but|because|very)\\b)`,
    (_match, start = "", noun = "") => `${start} ${plural(noun.toLowerCase())}`,
  ),
  rule(
    "plural",
    `\\bone of my (${any(["friend", "colleague", "brother", "sister", "cousin"])})\\b`,
    (_match, noun = "") => `one of my ${plural(noun.toLowerCase())}`,
  ),
  rule(
    "uncountable",
    "\\b(information|advice|furniture|homework|equipment|luggage)s\\b",
    "$1",
    /\b(?:many|these|those|few|several|two|three|an?|are|were|have)\b/i,
  ),
  rule("uncountable", `\\ban (advice|information)\\b${phraseEnd}`, "some $1"),
  rule(
    "many_much",
    "\\b(how|so|too) many (money|water|traffic|homework|information|luggage|rain|snow)\\b",
    "$1 much $2",
  ),
  rule("many_much", "\\bmany (money|water|traffic|homework|information|luggage|rain|snow)\\b", "a lot of $1"),
  rule("many_much", `\\bmuch (${any(countable.map(plural))})\\b`, "many $1"),
];

/**
 * The non-capturing group lets this be followed by other alternatives, as in "|child", without
 * shifting the numbers of the captured groups.
 */
const jobs =
  "(?:student|teacher|engineer|doctor|nurse|driver|manager|programmer|waiter|waitress|lawyer|designer|accountant|cook|artist)";
const owned =
  "(?:phone|computer|laptop|house|flat|dog|cat|car|bike|brother|sister|son|daughter|meeting|headache|fever|idea|problem|question|job|garden|boyfriend|girlfriend|exam)";
/**
 * Places that take "the" after "go to". "School", "work" and "bed" must stay out, since "go to
 * school" is right without an article.
 */
const places =
  "(?:park|cinema|gym|supermarket|beach|airport|bank|office|library|station|museum|doctor|dentist|hairdresser|mountains|theatre|zoo)";
/**
 * Adjective and noun go to withArticle together, so that the article can suit the word it stands
 * before, as in "an old car". In the first a_an rule "u" is missing from the vowels because "a
 * university" is right; the few words that need "an" are spelled out, with "hour" among them, and
 * the last rule turns "an university" round. After "two brothers and" a single noun gets an
 * article, whereas after "many friends and" the nouns list makes it plural.
 */
export const articles: Rule[] = [
  rule(
    "article",
    "\\b((?:work|works|worked|working)(?: as an? [a-z]+)?) in (hospital|bank|restaurant|hotel|school|office|factory|supermarket|shop|library|museum)\\b",
    (_match, start = "", place = "") => `${start} in ${withArticle(place)}`,
  ),
  rule(
    "article",
    `\\b((?:two|three|four|five) [a-z]+s and) (${any(countable)})\\b${phraseEnd}`,
    (_match, start = "", noun = "") => `${start} ${withArticle(noun.toLowerCase())}`,
  ),
  rule(
    "article",
    `\\b(i am|i'm|he is|he's|she is|she's|my ${relative} is|i was|he was|she was) (${jobs})\\b${phraseEnd}`,
    (_match, start = "", job = "") => `${start} ${withArticle(job)}`,
  ),
  rule(
    "article",
    `\\b((?:i|you|we|they) (?:have|had|need|want|bought)|(?:he|she|my ${relative}) (?:has|had|needs|wants|bought)) ((?:new |old |big |small |good )?${owned})\\b${phraseEnd}`,
    (_match, start = "", thing = "") => `${start} ${withArticle(thing.toLowerCase())}`,
  ),
  rule(
    "article",
    `\\b((?:it|he|she|this|that)(?:'s| is| was)) ((?:very |really )?(?:funny|good|nice|beautiful|interesting|difficult|easy|long|big|small|new|old|strange|sad)) (${any([...countable, "story", "idea", "job", "place", "town"])})\\b${phraseEnd}`,
    (_match, start = "", how = "", thing = "") => `${start} ${withArticle(`${how} ${thing}`.toLowerCase())}`,
  ),
  rule("article", "^where is (station|toilet|airport|bus stop|supermarket)(?=\\?|$)", "Where is the $1"),
  rule("article", `\\b(go|goes|went|going) to (${places})\\b${phraseEnd}`, "$1 to the $2"),
  rule("a_an", "\\ba (?!(?:one|once|eu[a-z]*|ex)\\b)([aeio][a-z]+|hour|umbrella|uncle|ugly)\\b", "an $1"),
  rule(
    "article",
    `\\b(to be|become|became|when i was|works? as|worked as|working as) (${jobs}|child)\\b${phraseEnd}`,
    (_match, start = "", job = "") => `${start} ${withArticle(job)}`,
  ),
  rule("no_article", `\\b(in|to|from) the (${any(countries)})\\b`, "$1 $2"),
  rule("no_article", "\\ba (breakfast|lunch|dinner)(?=[.!]?$| (?:at|with|every|in)\\b)", "$1"),
  rule(
    "no_article",
    "\\b(play|plays|played|like|likes|love|loves) the (football|tennis|basketball|volleyball|chess)\\b",
    "$1 $2",
  ),
  rule("no_article", `\\b(go|goes|went|going) to the (work|bed)\\b${phraseEnd}`, "$1 to $2"),
  // Who "went to the school" may have been a visitor.
  rule("no_article", "\\b(go|goes) to the school(?= every\\b| by\\b)", "$1 to school"),
  rule("no_article", "\\b(favou?rite sport is) the\\b", "$1"),
  rule("no_article", "\\b(likes?|loves?) the nature\\b", "$1 nature"),
  rule(
    "no_article",
    `^the (${any(languages)}) is (?=(?:very |so |too )?(?:difficult|easy|hard|important)\\b)`,
    "$1 is ",
  ),
  rule("no_article", "\\bby (?:the|a) (bus|train|car|bike|plane|taxi|boat|metro)\\b", "by $1"),
  rule("a_an", "\\ban (university|uniform|useful|european)\\b", "a $1"),
];
