/*
 * Finds slips that learners make in an English sentence and says what to put in their place, each
 * under the lesson it belongs to. Small pieces of pattern (subjects, times, word lists) are put
 * together as strings, `rule` compiles them, and `rules` sets the lists one after another. A later
 * rule works on what the earlier ones have left, and several rely on it, so moving a rule can
 * change results even if its pattern stays the same. The pieces have no capturing groups of their
 * own, so that a rule can count its groups by the brackets it writes itself.
 */
import type { LessonId } from "../correction-lessons";
import { countries, languages } from "./capitals";
import { countable, plural, withArticle } from "./nouns";
import { doingVerbs, gerund, invented, past, pastForms, plain, stateVerbs, thirdPerson } from "./verb-forms";

/** One kind of slip. A wrong correction is worse than none: each is looked for only where nothing else can be meant. */
export type Rule = {
  /**
   * Not bound to the list a rule stands in: `subjects` holds rules for "past_simple" and
   * "word_choice" as well, because their place in the order matters more than their lesson.
   */
  lesson: LessonId;
  /**
   * Without the m flag `^` means the start of the whole text, so a rule that begins with it can
   * match once at most. The others may match several times in one sentence.
   */
  pattern: RegExp;
  /**
   * Takes the form of the second argument of `String.replace`: a text with `$1`, or a function of
   * the match and its groups. A group that took no part arrives as undefined, which is why the
   * functions below give their parameters "" as default. Groups keep the learner's capitals, so a
   * verb is put in lower case before it is looked up.
   */
  better: string | ((match: string, ...groups: string[]) => string);
  /** Sentences in which the pattern proves nothing. */
  unless?: RegExp;
};

/**
 * The group doesn't capture, so a word list can be put in anywhere without shifting `$1` and `$2`.
 * Words go in unescaped: a word with a dot or a bracket would act as pattern. The first word that
 * fits is taken, so a word boundary should follow where one word may begin another.
 */
const any = (words: readonly string[]) => `(?:${words.join("|")})`;
/**
 * The source is a string, so its backslashes are doubled, and a broken one throws as soon as the
 * module loads. With the g flag the pattern remembers its place between calls of `test` or `exec`;
 * `replace` starts from the beginning each time. A pattern in `unless` is passed on as it is, with
 * its own flags.
 */
const rule = (lesson: LessonId, source: string, better: Rule["better"], unless?: RegExp): Rule => ({
  lesson,
  pattern: new RegExp(source, "gi"),
  better,
  unless,
});

/** After the words in question: the end of a phrase, so that they can't belong to the next noun. */
const phraseEnd =
  "(?=[.,!?;]|$| (?:a|about|ago|and|at|because|but|every|for|from|here|in|later|near|now|of|on|or|so|then|there|to|today|with|yesterday)\\b)";

/**
 * One person or animal each, and without "my", which the patterns add. A plural here would be
 * given "is", "has" and verbs with -s.
 */
const relative =
  "(?:mother|father|mom|mum|dad|brother|sister|son|daughter|husband|wife|friend|boss|teacher|neighbour|uncle|aunt|dog|cat)";
/**
 * Those whose verb takes -s in the present. "my friends" doesn't slip in by way of "my friend",
 * because the patterns want a space, or the end of the word, right after the subject.
 */
const oneOther = `(?:he|she|it|my ${relative})`;
/**
 * Anybody who can begin a sentence, for rules in which the form is the same for all, as in the
 * past. "my friend" is tried before "my friends", but the space that must follow makes the search
 * go on to the longer one.
 */
const someone = `(?:i|you|we|they|${oneOther}|my parents|my friends)`;

/**
 * The s is optional, so "two week ago" still counts as a time, though its noun is wrong.
 */
const unit = "(?:day|week|month|year)s?";
const pastTime = `(?:yesterday(?: (?:morning|afternoon|evening))?|last (?:night|week|weekend|month|year|summer|winter|monday|tuesday|wednesday|thursday|friday|saturday|sunday)|(?:a|one|two|three|four|five|\\d+) ${unit} ago)`;

/** Another verb, or a word before the time that ties it to a noun: then the time may speak of something else. */
const severalVerbs = new RegExp(
  `\\b(?:and|or|to) ${any(doingVerbs)}\\b|\\b(?:but|because|that|when|if|while|before|after|who|which|where|since|until|from|of|about|than|every|always|usually|often)\\b|\\b(?:did|was|were|had|will|would|can|could)\\b|\\b${any(pastForms)}\\b|\\w (?:i|you|he|she|we|they)\\b.*\\b(?:i|you|he|she|we|they)\\b|\\?`,
  "i",
);
const toldInThePast = new RegExp(
  `\\b(?:was|were|did|didn't|ago|last|yesterday|${pastForms.join("|")}|\\w+ed)\\b|\\?`,
  "i",
);

/** "I have been" is no present. */
const noParticiple = "(?! (?:been|gone|done|seen|eaten|taken|made|bought|met|lost|had|\\w+ed)\\b)";

const toBe = (_match: string, before: string, subject: string) =>
  `${before}${subject} ${/^(?:you|we|they|my parents|my friends)$/i.test(subject) ? "were" : "was"}`;

const pastSimple: Rule[] = [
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

/**
 * More than one person, so "is", "was" and verbs with -s are wrong after them. "people" belongs
 * here though it has no -s: "people is" becomes "people are".
 */
const many = "(?:people|my friends|my parents|my children|my brothers|my sisters|my colleagues)";
/**
 * Used in two ways: after "they" such a form is the slip and is turned back by `plain`, while
 * after "he" it shows that the sentence is in the present, so that a second verb can follow suit:
 * "he gets up and go" becomes "he gets up and goes".
 */
const verbsAfterOne = [...doingVerbs, ...stateVerbs].map(thirdPerson);

const subjects: Rule[] = [
  rule(
    "past_simple",
    `^(${someone} (?:${pastForms.join("|")})\\b.*) and (${any(doingVerbs)})\\b`,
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
 * For ages: any digits, but of the number words only those listed, so "thirteen" isn't found. The
 * `age` rule puts its own brackets round it to catch the number.
 */
const number = "(?:\\d+|one|two|three|four|five|six|seven|eight|nine|ten|eleven|twelve|twenty|thirty|forty|fifty)";
/**
 * Expects the subject alone, without spaces round it. Whatever isn't "I", "you", "we" or "they"
 * gets "is", which is right for "my brother" but would be wrong for "my parents", so the `age`
 * pattern doesn't let plurals in.
 */
const be = (subject: string) => (/^i$/i.test(subject) ? "am" : /^(you|we|they)$/i.test(subject) ? "are" : "is");

const age: Rule[] = [
  rule(
    "age",
    `\\b(i|you|we|they|he|she|my ${relative}) (?:have|has) (${number}) years(?: old)?(?=[.,!]|$| and\\b| but\\b)`,
    (_match, who = "", years = "") => `${who} ${be(who)} ${years} years old`,
  ),
];

/**
 * The keys are the same three words as in the "one_no" pattern, in lower case. A word added to the
 * pattern alone would put "undefined" into the sentence.
 */
const nothing: Record<string, string> = { nothing: "anything", nobody: "anybody", "no one": "anybody" };

/**
 * "you" and "it" are missing because they don't change. The rule for "wants that you" therefore
 * falls back on the word itself, while the one in `usualWords` has no fallback and may list only
 * words that are keys here.
 */
const objects: Readonly<Record<string, string>> = { he: "him", she: "her", they: "them", we: "us" };

/**
 * After these comes the plain verb without "to": "must to go" becomes "must go". The longer forms
 * are safe behind the shorter ones, since a space has to follow: "can" fails on "can't" and the
 * next choice is tried.
 */
const helpers = "(?:can|can't|could|couldn't|will|won't|must|should|shouldn't)";
const verbs: Rule[] = [
  rule("past_simple", `\\b${any([...invented.keys()])}\\b`, (form) => invented.get(form.toLowerCase()) ?? form),
  rule(
    "one_verb",
    `\\b(i|you|we|they)(?:'m|'re| am| are) (${any(doingVerbs.filter((verb) => !["cook", "finish"].includes(verb)))}|want|need|know|live(?= in))\\b`,
    "$1 $2",
  ),
  rule("plain_verb", `\\b(${helpers}) to (${any([...doingVerbs, "be"])})\\b`, "$1 $2"),
  rule(
    "plain_verb",
    `\\b((?:did|does)(?:n't| not)) (${any([...doingVerbs, ...stateVerbs].flatMap((verb) => [past(verb), thirdPerson(verb)]))})\\b`,
    (_match, helper = "", form = "") => `${helper} ${plain(form.toLowerCase())}`,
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
    `\\b((?:i|you|we|they)(?: really| very| also)? (?:like|love|enjoy)|(?:he|she) (?:likes|loves|enjoys)) (${any(doingVerbs)})\\b`,
    (_match, first = "", verb = "") => `${first} ${gerund(verb.toLowerCase())}`,
  ),
  rule(
    "to_verb",
    `\\bfor (${any(["buy", "eat", "find", "get", "have", "learn", "make", "meet", "see", "speak", "visit"])})\\b`,
    "to $1",
  ),
  rule("to_verb", "\\bhow (say|make|cook|use|play|speak|write)\\b", "how to $1", /\?|\bhow (?:can|do|to)\b/i),
  rule("to_verb", `\\b((?:would|'d) like) (${any(doingVerbs)})\\b`, "$1 to $2"),
  rule("well", `\\b(speaks?|spoke) (${any([...languages])}) good\\b`, "$1 $2 well"),
  rule("word_choice", "\\bi born\\b", "I was born"),
  rule(
    "word_choice",
    "\\b(do|does|did) (?=a (?:big )?mistake|many mistakes|a lot of mistakes)",
    (_match, form = "") => ({ do: "make ", does: "makes ", did: "made " })[form.toLowerCase()] ?? form,
  ),
  rule(
    "ing_verb",
    `\\b(hobby is) (?:to )?(${any(doingVerbs)})\\b`,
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
const lasting: Rule[] = [
  rule(
    "present_perfect",
    "^(i|we|they|he|she)(?: am|'m| are|'re| is|'s) (living|working|studying|learning) (.+) since ((?:two|three|four|five|six|seven|eight|nine|ten|\\d+|many) (?:week|month|year)s)(?=[.!]?$)",
    (_match, who = "", doing = "", rest = "", time = "") =>
      `${who} ${/^s?he$/i.test(who) ? "has" : "have"} been ${doing} ${rest} for ${time}`,
  ),
  rule(
    "one_verb",
    `\\b(i|you|we|they|he|she|my ${relative})(?: am| is| are|'m|'s|'re) (knowing|understanding|wanting|needing|liking|having(?= (?:a (?:headache|fever|car|house|dog|cat|brother|sister)|two|three)\\b))\\b(?= )`,
    (match, who = "", form = "") => {
      // `continuous` leads from the -ing form back to the plain verb, so a verb added to the
      // pattern must be added to that map too. Otherwise the -ing form comes back as it was, and
      // only "am" or "is" is lost.
      const verb = continuous.get(form.toLowerCase()) ?? form;
      return `${who} ${/^(?:i|you|we|they)\b/i.test(match) ? verb : thirdPerson(verb)}`;
    },
  ),
];

/**
 * `phraseEnd` makes sure that the noun ends its phrase: "two dog" is mended, "two dog houses"
 * isn't touched. The first plural rule prepares the second: "two dog and cat" becomes "two dogs
 * and cat", and then "two dogs and cats". "how many money" has to be tried before plain "many
 * money", or it would turn into "how a lot of money". The digits begin at 2, so "1 dog" stays as
 * it is.
 */
const nouns: Rule[] = [
  rule("uncountable", "\\b(?:many|a lot of) works\\b", "a lot of work"),
  rule(
    "plural",
    `\\b(two|three|four|five|six|seven|eight|nine|ten|many|several|[2-9]|[1-9]\\d) (${any(countable)})\\b${phraseEnd}`,
    (_match, number = "", noun = "") => `${number} ${plural(noun.toLowerCase())}`,
  ),
  rule(
    "plural",
    `\\b((?:two|three|four|five|many|several) [a-z]+s and) (${any(countable)})\\b${phraseEnd}`,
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

const jobs =
  "(?:student|teacher|engineer|doctor|nurse|driver|manager|programmer|waiter|waitress|lawyer|designer|accountant|cook|artist)";
const owned =
  "(?:dog|cat|car|bike|brother|sister|son|daughter|meeting|headache|fever|idea|problem|question|job|garden|boyfriend|girlfriend|exam)";
const places =
  "(?:park|cinema|gym|supermarket|beach|airport|bank|office|library|station|museum|doctor|dentist|hairdresser|mountains|theatre|zoo)";
/**
 * Where the article is missing, `withArticle` puts it in together with the noun. The rule for "an"
 * goes by the first letter: "a apple" becomes "an apple". It leaves out u, which often sounds like
 * "you", and names "umbrella", "uncle" and "ugly" one by one; "hour" is named for its silent h,
 * while "one", "once" and words in eu- are kept from it. The last rule goes the other way and
 * turns "an university" into "a university".
 */
const articles: Rule[] = [
  rule(
    "article",
    `\\b(i am|i'm|he is|he's|she is|she's|my ${relative} is|i was|he was|she was) (${jobs})\\b${phraseEnd}`,
    (_match, start = "", job = "") => `${start} ${withArticle(job)}`,
  ),
  rule(
    "article",
    `\\b((?:i|you|we|they) (?:have|had|need|bought)|(?:he|she) (?:has|had|needs|bought)) (${owned})\\b${phraseEnd}`,
    (_match, start = "", thing = "") => `${start} ${withArticle(thing)}`,
  ),
  rule("article", `\\b(go|goes|went|going) to (${places})\\b${phraseEnd}`, "$1 to the $2"),
  rule("a_an", "\\ba (?!(?:one|once|eu[a-z]*|ex)\\b)([aeio][a-z]+|hour|umbrella|uncle|ugly)\\b", "an $1"),
  rule(
    "article",
    `\\b(to be|become|became|when i was|works? as|worked as) (${jobs}|child)\\b${phraseEnd}`,
    (_match, start = "", job = "") => `${start} ${withArticle(job)}`,
  ),
  rule("no_article", `\\b(in|to|from) the (${any(countries)})\\b`, "$1 $2"),
  rule("no_article", "\\ba (breakfast|lunch|dinner)(?=[.!]?$| (?:at|with|every|in)\\b)", "$1"),
  rule(
    "no_article",
    "\\b(play|plays|played|like|likes|love|loves|watch|watches) the (football|tennis|basketball|volleyball|chess)\\b",
    "$1 $2",
  ),
  rule("no_article", `\\b(go|goes|went|going) to the (work|bed|school)\\b${phraseEnd}`, "$1 to $2"),
  rule("no_article", "\\bby (?:the|a) (bus|train|car|bike|plane|taxi|boat|metro)\\b", "by $1"),
  rule("a_an", "\\ban (university|uniform|useful|european)\\b", "a $1"),
];

/**
 * Relies on `articles` having run: "go in the Italy" has lost its "the" by now, so the rule for
 * countries finds "go in Italy" and makes it "go to Italy". "explain me the word" changes its
 * order as well, to "explain the word to me". "married with two children" is good English, so that
 * rule stops before children and numbers. Before "last" and "next" the small word is dropped
 * altogether: "in last week" becomes "last week".
 */
const smallWords: Rule[] = [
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
  rule("preposition", `\\b(go|goes|went) in (${any(countries)})\\b`, "$1 to $2"),
  rule("preposition", "\\bnear (?:from|to|of) (?=the|my|here)", "near "),
  rule("preposition", "\\bin the (party|airport|station|bus stop)\\b", "at the $1"),
  rule("preposition", "\\b(works?|worked) like (a|an) ", "$1 as $2 "),
  rule("word_choice", "\\beveryday(?=[.,!?]|$)", "every day"),
  rule("time_preposition", "\\bin (?:the )?weekend\\b", "at the weekend"),
];

/**
 * The keys go straight into the pattern, so a new pair works without another change. They are used
 * only before "than": "more big than" is surely a slip, but "more cold water" can mean a larger
 * amount of it.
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

const usualWords: Rule[] = [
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
  rule("word_choice", "\\b(i|we|they)(?:'m| am|'re| are) (agree|disagree)\\b", "$1 $2"),
  rule("word_choice", "\\b(i|we|they)(?:'m| am|'re| are) not agree\\b", "$1 don't agree"),
  rule("well", "\\b((?:cook|sing|dance|speak|play|swim|drive|work)s?(?: [a-z]+)?) very good\\b", "$1 very well"),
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
  rule("word_order", "^how to say (.+)\\?$", "How do you say $1?"),
  rule("word_order", "^what means (.+)\\?$", "What does $1 mean?"),
];

/** In the order in which they are tried: each sees what the ones before it made of the sentence. */
export const rules: readonly Rule[] = [
  ...age,
  ...verbs,
  ...lasting,
  ...pastSimple,
  ...subjects,
  ...nouns,
  ...articles,
  ...smallWords,
  ...usualWords,
];
