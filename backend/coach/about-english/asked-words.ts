import { plainForm } from "../../../src/learning/text-forms";
import { spoken } from "../phrase";
import { shortQuestions } from "../split-sentences";
import { isEasiest, meaningOf } from "../words/meaning-of";
import { differenceAsked, ruleFor, saidWhen, saidWhere, sameAs } from "./asked-difference";
import { formAsked, formJudged, formSpeech, oppositeAsked, verbAsked } from "./asked-form";

/** Whoever says this asks about English, and not about what the words stand for: "Which colleague do you like?" */
const aboutEnglish = new RegExp(
  [
    "\\b(?:difference|distinction|confuse|mix|explain)s?\\b|\\bequal\\b",
    "\\bsame(?: thing| meaning)?(?: (?:as|like) .*)?\\W*$",
    "\\b(?:grammar|grammatical|grammatically|correctly|incorrect|spelling|spelled|spelt|spell|synonyms?|plural)\\b|\\b(?:a|the|this|these|which|what|right) (?:words?|verbs?)\\b",
    "\\b(?:do|did|should|can|could|must|may|would|to) (?:i |we |you |one |they |(?:\\w+ )?people )?(?:also |rather )?(?:say|write|spell)\\b",
    "\\b(?:do|should|can|could|must|may|to|i|we) (?:i |we |one |must |should |can )?(?:also |rather )?(?:use|put)\\b",
    "\\b(?:which|what|is|are|it|that) (?:\\S+ ){0,8}correct\\b",
    "\\b(?:is|are|was) (?:\\S+ ){0,8}(?:right|wrong|ok|okay|good english)\\W*$",
    '^(?:is|was) it ["“\'‘]|\\b(?:i|we) need ["“]',
    "\\b(?:what|which)(?: one)?(?: is|'?s)? (?:right|wrong)\\b",
    "\\bin (?:good |proper |british |american )?english\\b",
    '\\ban english word\\b|\\bis (?:right|correct) or\\b|\\b(?:make|do|take|give|have) or (?:to )?(?:make|do|take|give|have)\\b|^(?:is|was) it (?:right|correct|ok|okay|wrong) ["“]',
    '["“\'‘][^"”’]+["”’\'](?: \\w+){0,2} (?:or|and) (?:\\w+ ){0,2}["“\'‘]',
  ].join("|"),
);

/** The answer to a question that names its words: "Is it look my phone or look at my phone?" */
export function wordsCompared(text: string): string | undefined {
  return shortQuestions(plainForm(text).replaceAll("=", " same as ")).map(answerTo).find(Boolean);
}

const wordsOf = (text: string): readonly string[] => text.match(/[\p{L}\p{N}]+(?:['-][\p{L}\p{N}]+)*/gu) ?? [];

function answerTo(question: string): string | undefined {
  const asks = aboutEnglish.test(question);
  const words = wordsOf(question);
  const form =
    formAsked(words, asks) ?? (/["“]/.test(question) ? formJudged(words) : undefined) ?? oppositeAsked(words);
  if (form) return form;
  const plain = words.join(" ");
  const [, used = ""] = asksForUse.exec(plain) ?? asksForPreposition.exec(plain) ?? [];
  const same = sameAs(asksForOther.exec(plain)?.slice(1).find(Boolean) ?? "");
  if (same) return `${spoken(formSpeech.sameAs, { word: same.other })} ${spoken(same.answer)}`;
  // "Make or do a reservation?" has a better answer than what tells "make" from "do".
  const phrase = asks ? verbAsked(words) : undefined;
  if (phrase) return phrase;
  const said = differenceAsked(words, asks) ?? ruleFor(used) ?? saidWhere(words) ?? saidWhen(words);
  return said && spoken(said);
}

const asksForPreposition = /\bpreposition (?:\w+ ){0,3}(?:after|with|for|behind) (?:the word |the verb )?(\w+)$/;
const asksForOther =
  /\b(?:(?:an)?other|different|similar) words? (?:for|to|like) (\w+)$|\b(?:say|use) instead of (\w+)$|\bsynonyms? (?:for|of|to) (\w+)$/;

/** "How do I use this?" is about a thing. */
const asksForUse =
  /\b(?:how|when) (?:(?:do|should|can|must|to) )?(?:i |we |you |one )?use (?:the word )?(?!(?:this|that|these|those)$)(.+)$/;

/** Two words between which somebody sees no difference, as far as the coach can explain them. */
export function bothAsked(text: string): readonly string[] {
  const questions = shortQuestions(plainForm(text)).map((question) => wordsOf(question).join(" "));
  const both = questions.flatMap((question) => asksForDifference.map((form) => form.exec(question)?.slice(1)));
  const words = both.find(Boolean)?.map((word) => word.replace(/^an? /, "")) ?? [];
  // "Is coffee the same as tea?" asks about the drinks, and nobody can tell what "Is it the same as a passport?" is about.
  const areThings = !asksForDifference.slice(0, 2).some((form) => questions.some((question) => form.test(question)));
  const isAboutThings = areThings && (words.every(isEasiest) || words.includes("it"));
  return words.every(meaningOf) && !isAboutThings ? words : [];
}

const asksForDifference = [
  /\b(?:what is|what's|whats) (?:the )?different (?:between )?(?!in |on |at |today|now)(.+?) and (.+)$/,
  /\bdifferences? (?:in meaning )?(?:(?:is|are) there )?(?:between |of |from |in )?(?:the )?(?:words? )?(.+?) (?:and|or|to|from) (.+)$/,
  /^(?:is|are|does) (.+?) (?:mean )?the same (?:as|like) (.+)$/,
  /^(?:is|are|do) (.+?) (?:and|or) (.+?) (?:mean )?(?:the )?same(?: thing)?$/,
  /^(.+?) (?:and|or) (.+?) (?:(?:is|are|have|has|mean) )?(?:the )?same(?: thing| meaning)?$/,
];
