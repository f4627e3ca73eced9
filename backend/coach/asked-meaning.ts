import { plainForm } from "../../src/learning/text-forms";
import { shortQuestions } from "./split-sentences";
import { isEasiest, meaningOf } from "./words/meaning-of";

/** What comes before the question itself, and behind it. */
const before =
  /^(?:(?:sorry|excuse me|pardon|please|pls|hi|hello|hey|ok|okay|and|but|so|oh|hm+|coach|teacher|wait|first|(?:one|a|another) question|i have a question|do you know|(?:can|could|would|will) you(?: please)? (?:tell|explain|say)(?: to)?(?: me)?(?= what)|(?:tell|explain)(?: to)? me(?= what)|i (?:do not|did not|can not|never) (?:know|understand|remember|get)(?= what)|i am not sure|i (?:forgot|forget|have forgotten)|i (?:want|would like) to (?:know|ask)) )+/;
const behind =
  /(?: (?:please|exactly|actually|again|here|coach|teacher|now|sorry|thanks|thank you|in (?:(?:simple|easy|other) )?(?:english|words|chinese|spanish|german|french|russian|italian|portuguese|japanese|korean|turkish|arabic|polish)|in (?:this|that|the|your) (?:last )?(?:sentence|text|story|article|question|context|chat|message|email|film|song)))+$/;
const theWord = "(?:(?:the |this |that |your )?(?:word|phrase|expression|idiom|verb|adjective|noun) )?";
const form = (pattern: string) => new RegExp(`^${pattern.replaceAll("WORD", `${theWord}(.+?)`)}$`);

/** Whoever says this asks for a meaning, whether the coach can explain the word or not. */
const surely = [
  "(?:.+ )?what do you mean (?:by|with) WORD",
  "(?:.+ )?what(?: is| was)?(?: the| a)? (?:meaning|mean|definition) of (?!life$)WORD",
  "(?:.+ )?what (?:does|do|is|did|are) WORD (?:means?|meaning)",
  "(?:.+ )?what (?:is |does |do )?(?:the )?(?:means?|meaning) (?!of )WORD",
  "what (?!(?:does|do|did|is|are|it) )WORD means?",
  "(?:.+ )?(?:not|never) (?:know|understand|hear|heard|remember) (?:the|this|that) (?:word|phrase|expression) (?!(?:for|in|that|which|you|to|of|here)\\b)(.+)",
  "((?:\\S+ ){0,2}\\S+) (?:what (?:does |is )?(?:it |that )?means?|means? what)",
  "(?:the )?meaning of WORD",
  "(.+?) ?(?:是|什么)什?么?意思",
].map(form);

/** The same words may have another sense, so the coach has to know the one that is asked about. */
const perhaps = [
  "what (?:does )?(?:it|that|this) means? WORD",
  "what is it WORD",
  "WORD (?:what (?:is|are)(?: (?:it|that|this|these|those))?|(?:is|are) what)",
  "(?:.+ )?what is the (?:word|phrase|expression) (.+)",
  "what WORD (?:is|are)",
  "(?:(?:can|could|would|will) you )?(?:please )?(?:explain|define|describe)(?: (?:to )?me)? WORD",
  "WORD meaning",
].map(form);

const whatIs = /^what (?:is|are) (an? )?([\p{L}\d-]+(?: [\p{L}-]+)*)$/u;

/** "What's free?" and "What's on sale?" ask about the world, not about a word. */
const ordinary = new Set(
  (
    "about above ahead allowed available away awesome awful bad before behind below best better beyond big boring broken cheap clear " +
    "close closed cold coming common complicated confusing cool correct current dangerous dead delicious different difficult dirty " +
    "disgusting done downstairs easy else empty enough essential exciting expensive extra fair fake false famous fantastic far " +
    "fashionable fast fine first forbidden free fresh from full fun funny going gone good great handmade happening hard harmful healthy " +
    "heavy here homemade horrible hot illegal important impossible in included inside interesting last late later left legal less local " +
    "lost loud lovely main missing modern more natural near nearby necessary needed new next nice noisy normal not now off okay old on " +
    "online open ordinary original out outside over perfect personal playing polite popular possible private public ready real red " +
    "relaxing reliable ridiculous right risky romantic rude sad safe scary serious similar simple so special strange stressful sure " +
    "surprising tasty terrible there today tomorrow tonight too traditional true typical ugly under unfair unhealthy unique unusual up " +
    "upstairs urgent useful useless usual valuable warm weird wonderful worse worst worth wrong"
  ).split(" "),
);
/** "My friend said “break a leg”. What does it mean?" */
const asksAbout =
  /\bwhat (?:is|does|do) (?:it|that|this|he|she|they)(?: means?)?(?:$| (?:if|when))|\b(?:not|never) (?:understand|know|get|hear|heard) quoted0/;
const unknownWord =
  /\b(?:not|never|no) (?:\w+ ){0,3}(?:this|that|the|these|your) (?:last )?(?:word|expression|phrase)s?\b|\bnew word\b/;

/** "What does it mean?" is about the coach's last words, "What does your name mean?" about a name. */
const pointsAtSomething =
  /^(?:it|that|this|these|those|you|i|he|she|we|they|all|everything)$|^(?:the|my|your|his|her|its|our|their|this|that|these|those) |^[这那](?:[个句]话?)?$/;

/** The word or words whose meaning is asked for; nothing for ordinary questions such as "What's happening?" */
export function askedMeaning(text: string): string | undefined {
  const quotations: string[] = [];
  const marked = plainForm(text).replace(/["“”«„]([^"“”»]+)["“”»]|(?<!\w)'([^']+)'(?!\w)/g, (_all, one, other) => {
    quotations.push((one ?? other).replace(/[^\p{L}\p{N}]+$/u, ""));
    return ` quoted${quotations.length - 1} `;
  });
  const questions = shortQuestions(marked).map(inPlainWords).filter(Boolean);
  const whole = questions.at(-1) ?? "";
  const isUnknown = unknownWord.test(whole);
  const isQuotation = quotations.length === 1 && asksAbout.test(whole) && meaningOf(quotations[0] ?? "");
  const asked = questions.map((question) => wordIn(question, isUnknown)).find(Boolean) ?? (isQuotation && "quoted0");
  return asked ? asked.replace(/quoted(\d+)/g, (_all, place) => quotations[place] ?? "") : undefined;
}

/** The ear writes neither marks nor capitals, and "what's" in several ways. */
const inPlainWords = (sentence: string) =>
  sentence
    .replace(/\b(?:can't|cant)\b/g, "can not")
    .replace(/\b(do|does|did)nt\b|n't\b/g, "$1 not")
    .replace(/\b(what|that|it)(?:'s|s)\b/g, "$1 is")
    .replace(/'m\b/g, " am")
    .replace(/[^\p{L}\p{N}'-]+/gu, " ")
    .trim();

function wordIn(sentence: string, isUnknown: boolean): string | undefined {
  const core = sentence.replace(before, "");
  // "What means actually?" asks for what otherwise only goes along.
  const whole = askedIn(core, isUnknown);
  return whole && (isQuoted.test(whole) || meaningOf(whole)) ? whole : askedIn(core.replace(behind, ""), isUnknown);
}

function askedIn(core: string, isUnknown: boolean): string | undefined {
  const sure = surely.flatMap((pattern) => pattern.exec(core)?.[1] ?? []).find((word) => !pointsAtSomething.test(word));
  if (sure) return sure;
  const canBe = (word: string) => isQuoted.test(word) || (!ordinary.has(word) && meaningOf(word));
  return perhaps.flatMap((pattern) => pattern.exec(core)?.[1] ?? []).find(canBe) ?? afterWhatIs(core, isUnknown);
}

const isQuoted = /^quoted\d+$/;

function afterWhatIs(question: string, isUnknown: boolean): string | undefined {
  const [, article, asked = ""] = whatIs.exec(question) ?? [];
  const [first = "", ...others] = asked.split(" ");
  if (!asked || pointsAtSomething.test(asked)) return undefined;
  if (isUnknown || isQuoted.test(asked) || (article && others.length === 0)) return asked;
  if (ordinary.has(first)) return undefined;
  const meaning = meaningOf(asked);
  // "What's happening?" and "What's included?" name a form; "What are chopsticks?" does, too.
  const isForm = meaning
    ? meaning.word !== asked && !/s$/.test(asked)
    : /(?:ing|ed|er)$/.test(asked) && isEasiest(asked);
  return isForm || (!meaning && others.length > 0) ? undefined : asked;
}
