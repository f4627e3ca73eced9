import { plainForm } from "../../../src/learning/text-forms";
import { shortQuestions } from "../split-sentences";
import { isEasiest, meaningOf, phraseIn } from "../words/meaning-of";

/** Whoever says this wants a word explained, if nothing but a word is left of the question. */
const asksForMeaning = new RegExp(
  [
    "\\bwhat\\b.*\\b(?:means?|meaning|signif\\w+|stands? for)\\b",
    "\\b(?:means?|is|are) what$",
    "\\b(?:meaning|definition|sense) (?:of|from)\\b|\\b(?:meaning|definition)$",
    "\\b(?:explain|define)\\b(?!.*\\b(?:what|how|why)\\b)",
    "\\b(?:not|never) (?:know|understand|get|hear|heard|remember) (?:\\w+ )?(?:word|expression|phrase|idiom)\\b",
    "\\b(?:not|never) understand (?:it|that|this)\\b|\\b(?:not|never) (?:\\w+ ){1,3}quoted",
    // "In Spanish we say “sensible”. Is it the same in English?"
    "\\bquoted\\d\\b.*\\bis (?:it|this|that) (?:also )?(?:the same )?(?:in english|an english word)$|\\bquoted\\d\\b.*\\b(?:in english (?:too|also)|also in english)$",
    // "What he wanted to say?"
    "\\bwhat (?:did |does )?(?:he|she|they) (?:wants?|wanted|means?|meant)(?: to say)?$",
    "\\bword\\b.*\\bnot (?:know|understand)\\b|\\b(?:word|synonym) for\\b|\\bwhat kind of (?:thing|word)\\b",
    // "Hammock? What is that?" and "Hammock what is?"
    "\\bwhat(?: is| are)? (?:it|that|this)$|\\bwhat (?:\\w+ )?is$",
    // In the learner's own language.
    "bedeutet|hei(?:ß|ss)t|significa|quiere decir|veut dire|vuol dire|значит|何|意味|뜻",
  ].join("|"),
);
/** These ask about no word, though they may sound so. */
const asksNoWord = new RegExp(
  [
    "^(?:that|this|it) is what\\b|\\bi (?:know|understand|see|think|guess)\\b",
    "\\bmeaning of life\\b|\\byour definition\\b",
    // "What are friends for?" and "What does family mean to you?"
    "(?<!\\bstands?) for$|\\babout$|\\b(?:means?|is|are)\\b.* (?:to|for) (?:you|me|us|him|her|them)$",
  ].join("|"),
);
/** "What does the sign mean?" asks about a thing, "What does the word sign mean?" doesn't. */
const pointing = new Set("the my your his her its our their this that these those".split(" "));

/** What goes along with such a question. */
const frame = new Set(
  `
    a about actually again an and another are article ask but by can chat coach could definition did do does doubt
    easier easy email english exactly excuse explain expression for from get guess he hello here hey hi i idiom in
    is it kind know learn let mail me mean meaning means message never not now of oh ok okay one phrase please pls
    question remember said say sense sentence she should signify simple so sorry stand stands story sure synonym
    teacher tell term text thank thanks that the they thing this to understand use used want was we what when
    which with word words would write wrote you your
  `
    .trim()
    .split(/\s+/),
);

/** These go along only with "mean": "I have a hobby. What is it?" is a riddle. */
const telling = new Set("found have heard read saw there was".split(" "));

/** "What's free?" and "What's on sale?" ask about the world, not about a word. */
const ordinary = new Set(
  `
    about above ahead allowed available away awesome awful bad before behind below best better beyond big boring
    broken cheap clear close closed cold coming common complicated confusing cool correct current dangerous dead
    delicious different difficult dirty disgusting done downstairs easy else empty enough essential exciting
    expensive extra fair fake false famous fantastic far fashionable fast fine first forbidden free fresh from
    full fun funny going gone good great handmade happening hard harmful healthy heavy here homemade horrible hot
    illegal important impossible in included inside interesting last late later left legal less local lost loud
    love lovely main missing modern more natural near nearby necessary needed new next nice noisy normal not now off
    okay old on online open ordinary original out outside over perfect personal playing polite popular possible
    private public ready real red relaxing reliable ridiculous right risky romantic rude sad safe scary serious
    similar simple so special strange stressful sure surprising tasty terrible there today tomorrow tonight too
    traditional true typical ugly under unfair unhealthy unique unusual up upstairs urgent useful useless usual
    valuable warm weird wonderful worse worst worth wrong
  `
    .trim()
    .split(/\s+/),
);

/** These name the word also where nobody can explain it. */
const surely = [
  /\bwhat do you mean (?:by|with) (.+)$/,
  /\bmeaning (?:of|from) (?!life$)(.+)$/,
  /\bwhat (?:does|do|is|did) (.+?) (?:means?|meaning)\b/,
  /\bwhat (?:is |does )?means? (.+)$/,
  /\bwhat (?!(?:it|that|this|he|she|they|we|you|i)\b)(.+?) means?$/,
  /\b(?:the|this) word (\S+) what\b/,
  /\b(?:not|never) (?:know|understand|hear|heard|remember) (?:the|this|that) (?:word|phrase|expression) (?!(?:for|in|that|which|you|to|of|here)\b)(.+)$/,
  /^(.+?) ?(?:是|什么)什?么?意思/,
];
/** "What does “rather” mean in “I would rather stay”?" */
const asksInContext = /\b(?:does|do|means?) (\S+)(?: means?)? in (.+)$/;
const whatIs = /\bwhat (?:is|are) (?:the (?:word|expression|phrase) )?(an? )?([\p{L}\d-]+(?: [\p{L}-]+)*)$/u;
/** "I don't know what a hammock is." These have another sense as well, so the coach has to know the word. */
const perhaps =
  /\b(?:not know|tell me|not sure|forgot|forget) what (.+) (?:is|are)$|\bwhat (?:does )?(?:it|that) means? (.+)$|\buse (quoted0)$|^does (.+?) mean .+$/;
/** "How do you say Kantine in English, is canteen correct?" What the word means tells whether it is the right one. */
const asksWhetherWord =
  /^(?:how .* |and |but |or |so )?(?:is|was) (?:it )?(?:correct |right )?(\S+)(?: (?:also )?(?:correct|the (?:right|correct) word|(?:an? |the )?(?:right |correct |real )?(?:english )?word|(?:in |good )?english)(?: .*)?|(?<=quoted\d) (?!.*quoted).*)$/;
const unknownWord =
  /\b(?:not|never|no) (?:\w+ ){0,3}(?:this|that|the|these|your) (?:last )?(?:word|expression|phrase)s?\b|\bnew word\b/;

/** The word or words whose meaning is asked for, `before` being what the coach has just said; nothing for ordinary questions such as "What's happening?" */
export function askedMeaning(text: string, before = ""): string | undefined {
  const quotations: string[] = [];
  const marked = plainForm(text).replace(/["“”«„]([^"“”»]+)["“”»]|(?<!\w)'([^']+)'(?!\w)/g, (_all, one, other) => {
    quotations.push((one ?? other).replace(/[^\p{L}\p{N}]+$/u, ""));
    return ` quoted${quotations.length - 1} `;
  });
  const questions = shortQuestions(marked).map(inPlainWords).filter(Boolean);
  const isUnknown = unknownWord.test(questions.at(-1) ?? "");
  const quotationOf = (word: string) => quotations[Number(/^quoted(\d+)$/.exec(word)?.[1])];
  for (const question of questions) {
    const asked = wordIn(question, isUnknown, quotationOf) ?? notUnderstood(question, before, quotationOf);
    const word = asked?.replace(/quoted(\d+)/g, (_all, place) => quotations[place] ?? "");
    // “Does it mean “reply”?” asks about what is quoted before.
    if (word) return (pointer.test(word) && quotations.find((quoted) => !pointer.test(quoted))) || word;
  }
  return undefined;
}

const pointer = /^(?:it|that|this)$/i;

/** The ear writes neither marks nor capitals, and "what's" in several ways. */
const inPlainWords = (sentence: string) =>
  sentence
    .replace(/\b(?:can't|cant)\b/g, "can not")
    .replace(/\b(do|does|did)nt\b|n't\b/g, "$1 not")
    .replace(/\b(what|that|it)(?:'s|s)\b/g, "$1 is")
    .replace(/'m\b/g, " am")
    .replace(/[^\p{L}\p{N}'-]+/gu, " ")
    .trim();

/** "I don't understand hurry" asks for a word only if the coach has just said it. "I don't understand men" doesn't. */
function notUnderstood(question: string, before: string, quotationOf: (word: string) => string | undefined) {
  const [, missed = ""] =
    /\bnot understand (?:(?:the|this) (?:word|sentence|phrase|expression) )?(.+?)(?: (?:please|sorry))?$/.exec(
      question,
    ) ?? [];
  const isSaid = missed && ` ${inPlainWords(plainForm(before))} `.includes(` ${missed} `);
  return quotationOf(missed) || (isSaid && !frame.has(missed) && meaningOf(missed)) ? missed : undefined;
}

function wordIn(question: string, isUnknown: boolean, quotationOf: (word: string) => string | undefined) {
  if (asksNoWord.test(question)) return undefined;
  const words = question.split(" ");
  const [, one = "", context = ""] = asksInContext.exec(question) ?? [];
  const sentence = quotationOf(context) ?? context;
  const phrase = (meaningOf(sentence) ?? phraseIn(sentence))?.word;
  if (phrase?.split(" ").includes((quotationOf(one) ?? one).toLowerCase())) return phrase;
  if (asksForMeaning.test(question)) {
    const quoted = words.find((word) => meaningOf(quotationOf(word) ?? "") ?? phraseIn(quotationOf(word) ?? ""));
    const left = quoted ?? onlyWordIn(words);
    if (left) return left;
    const quotations = words.filter((word) => quotationOf(word));
    if (quotations.length === 1 && /\bmeans?$/.test(question)) return quotations[0];
  }
  const [, judged = ""] = asksWhetherWord.exec(question) ?? [];
  const judgedWord = quotationOf(judged) ?? judged;
  if (judged && !isEasiest(judgedWord) && !ordinary.has(judgedWord) && meaningOf(judgedWord)) return judged;
  const [sure] = surely.flatMap((pattern) => pattern.exec(question)?.[1] ?? []).map(withoutFrame);
  if (sure && !pointing.has(sure.split(" ")[0] ?? "")) return meaningOf(sure) ? sure : withoutPlace(sure);
  const unsure = perhaps.exec(question)?.slice(1).find(Boolean) ?? "";
  if (unsure && !ordinary.has(unsure) && meaningOf(quotationOf(unsure) ?? unsure)) return unsure;
  const [, article, rest = ""] = whatIs.exec(question) ?? [];
  const asked = withoutFrame(rest);
  return quotationOf(asked) || (asked && isAskedAbout(asked, isUnknown, article)) ? asked : undefined;
}

/** The only word or phrase of a question that doesn't go along with any such question, if the coach can explain it. */
function onlyWordIn(words: readonly string[]): string | undefined {
  const asksToExplain = words.some((word) => /^(?:explain|mean(?:s|ing)?|word)$/.test(word));
  const goesAlong = (word: string) => frame.has(word) || (asksToExplain && telling.has(word));
  for (let length = Math.min(words.length, longestPhrase); length > 0; length--) {
    for (let from = 0; from + length <= words.length; from++) {
      const others = [...words.slice(0, from), ...words.slice(from + length)];
      if (!others.every(goesAlong) || isPointedAt(words, from)) continue;
      const phrase = words.slice(from, from + length).join(" ");
      const isFrame = phrase.split(" ").every(goesAlong);
      // "I don't understand it. Can you help?" doesn't ask for "help".
      const isMeant = !isFrame && !ordinary.has(phrase) && (asksToExplain || !isEasiest(phrase));
      if (isMeant && meaningOf(phrase)) return phrase;
    }
  }
  return undefined;
}

const longestPhrase = 7;
const isPointedAt = (words: readonly string[], place: number) => pointing.has(words[place - 1] ?? "");

/** "Vault in the article about money" is about a vault. */
function withoutPlace(asked: string): string {
  const [word = ""] = asked.split(/ (?:in|at|on|from|about|when|if) /);
  return meaningOf(word) ? word : asked;
}

/** "Please", "in this sentence" and the like belong to no word. */
function withoutFrame(asked: string): string {
  const words = asked.split(" ");
  const from = /^(?:the|this|that) (?:word|phrase|expression)\b/.test(asked) ? 2 : 0;
  const to = words.findLastIndex((word) => !frame.has(word) && !pointing.has(word));
  // "What means actually?" asks for a word that goes along elsewhere.
  return to < 0 && !standsForAnother.test(asked) && meaningOf(asked) ? asked : words.slice(from, to + 1).join(" ");
}

/** "What does it mean?" */
const standsForAnother = /^(?:it|this|that|these|those|you|he|she|they)$/;

function isAskedAbout(asked: string, isUnknown: boolean, article: string | undefined): boolean {
  const [first = "", ...others] = asked.split(" ");
  if (pointing.has(first) || frame.has(asked)) return false;
  if (isUnknown || (article && others.length === 0)) return true;
  if (ordinary.has(first)) return false;
  const meaning = meaningOf(asked);
  if (!meaning) return others.length === 0 && !(/(?:ing|ed|er)$/.test(asked) && isEasiest(asked));
  // "What's happening?" and "What's included?" name a form; "What are chopsticks?" does, too.
  return meaning.word === asked || /s$/.test(asked);
}
