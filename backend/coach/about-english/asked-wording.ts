import { askedInOwnLanguage } from "../own-words/asked-in-own-language";
import { asksOnly } from "../own-words/asking-words";
import { isFirstName } from "../own-words/names";
import { withoutOwnQuestion } from "../own-words/own-question";
import { englishOf } from "../own-words/own-word";
import { isEnglish, isSameInEnglish, ownWordIn, type Wording } from "../own-words/own-words-in";
import { askedAlong } from "./asked-along";

/** Whoever says this asks for an English word. */
const asking = new RegExp(
  [
    "\\bhow\\b(?! (?:much|many|often|long|old|far)\\b).{0,40}\\b(?:say|call(?:ed)?|translated?|express|name[ds]?|tell|write)\\b",
    "\\b(?:in|into|to) english\\b|\\bwhat\\b.{0,40}\\bcalled\\b",
    "\\bwhat (?:do|would|should|can|could) (?:you|we|i|they|people) (?:call|say|name)\\b",
    "\\b(?:words?|names?|term|translations?|expression|english) (?:for|of)\\b|\\btranslat(?:e|ion)\\b",
    "\\b(?:forg[eo]t(?:ten)?|missing|remember|know|knew|have|find|need|learn)\\b(?: \\S+){0,4} (?:words?|names?|vocabulary|expression|called|say)\\b",
    "(?:\\b(?:forg[eo]t|not)|n['’]?t) (?:\\S+ ){0,4}english\\b",
    "\\benglish (?:words?|names?|translation)\\b|\\benglish\\s*\\?|\\benglish,? (?:please|pls|plz|plis)\\b",
    "\\b(?:want|wanted|try|trying|like) to say\\b",
    "\\bwhat(?:['’]?s| is)? (?:the |an? |this |that |its )?(?:right |correct )?(?:words?|names?|english)\\b",
    "\\bwhat(?:['’]?s| is) (?:it|this|that|the word)\\s*[?.!]*$",
  ].join("|"),
  "i",
);

/** What stands before the word in such a question, and what stands behind it. */
const before =
  /^.*\b(?:say|call|tell|translate|express|write|name|(?:words?|names?|term|translations?|expression|english) (?:for|of)|word|what(?:['’]?s| is| are)|how(?:['’]?s| is| are))\b/i;
const behind =
  /(?:(?:^|\s+)(?:in|into|to|by|with) (?:the )?english\b.*|\s+(?:please|pls|again|sorry|properly|correctly|exactly|now|mean|(?:is |are )?called)|\s+(?:or )?(?:something|sth)(?: like (?:that|this))?)+\s*$/i;
const askedBehind = /(?:^|\s+)(?:how|what|i (?:forg[eo]t|don['’]?t|do not))\b.*$/i;

const sentenceEnd = /[.!?…。！？]/;
const clauseEnd = /[.!?;:,()\n…。！？、，؟।]+|\s[-–—]+\s/;
const quotation =
  /["“”„«»「」『』]([^"“”„«»「」『』]+)["“”„«»「」『』]|(?<![\p{L}\p{M}])['‘‚]([^'’‘]+)['’‘](?![\p{L}\p{M}])/gu;

/** "How do you say it?" asks for what was said before. */
const pointsBack =
  /^(?:it|this|that|these|those|me|you|us|him|her|them|so|is|was|are|something|the|a|an|my|word|english|please|pls|plz|plis|\s)*$/i;

/** "In English fregona is what?" */
const englishFirst = /^\W*in english,? (?=\S)/i;
const isWhat = /\s+(?:is|are|means?)\s+(?:what|how)\W*$/i;

/** What is asked for in a clause. */
function askedIn(clause: string): string {
  const question = clause.trim().replace(englishFirst, "").replace(isWhat, "").replace(behind, "");
  const [one, other] = [question.replace(before, ""), question.replace(askedBehind, "")].map(trimmed);
  return [one, other].find((place) => place && !pointsBack.test(place)) ?? "";
}

const trimmed = (text: string) => text.replace(/^[^\p{L}\p{M}\p{N}]+|[^\p{L}\p{M}\p{N}]+$/gu, "");

export type Asked = {
  wordings: readonly Wording[];
  /** Nobody here knows it in English. */
  unknown?: string;
};

/**
 * What somebody wants to say in English. What they quote comes first, then what stands where they ask, and only then the rest of
 * their words, as far as those can't be English.
 */
export function wordingsAsked(text: string, language = "zh"): Asked | undefined {
  const own = askedInOwnLanguage(text, language);
  if (own?.wording) return { wordings: [own.wording] };
  const asked = askedInEnglish(text, language);
  // A little word of a whole that nobody knows here doesn't help.
  const isWhole = asked?.wordings.some(({ said }) => said.length > (own?.said.length ?? 0) / 2);
  return own && !isWhole && (own.isClear || asked?.unknown) ? { wordings: [], unknown: own.said } : asked;
}

function askedInEnglish(text: string, language: string): Asked | undefined {
  const along = askedAlong(text, language);
  const isOwnQuestion = withoutOwnQuestion(text) !== undefined;
  if (along?.wordings.length && isOwnQuestion) return along;
  const asked = askedInForm(text, language);
  // "Nói tiếng Anh thế nào?" doesn't ask for "nói".
  const asksOnlyBack = (said: string) => wordsOf(said).every((word) => asksOnly(word, language));
  const said = asked?.wordings[0]?.said ?? asked?.unknown;
  if (isOwnQuestion && said && asksOnlyBack(said)) return along;
  return asked?.wordings.length ? asked : (along ?? asked);
}

function askedInForm(text: string, language: string): Asked | undefined {
  const ownRest = withoutOwnQuestion(text);
  const isAsked = (part: string) => ownRest !== undefined || asking.test(part);
  if (!isAsked(text)) return wordExplained(text, language);
  const clauses = (ownRest ?? text).replace(quotation, " ").split(clauseEnd);
  for (const places of [quotedIn(text, isAsked), clauses.filter(isAsked).map(askedIn).filter(Boolean)]) {
    const wordings = places.flatMap((place) => wordingsOf(place, language));
    if (wordings.length > 0) return { wordings };
    const unknown = writes.test(text) ? undefined : places.find(isStrange);
    if (unknown) return { wordings, unknown };
  }
  const beside = clauses.map((clause) => ownWordIn(clause, language, { onlyOwn: true })).find(Boolean);
  if (beside) return { wordings: [beside] };
  const unknown = asksForOneWord.test(text) ? onlyStrangeWord(text) : undefined;
  return unknown ? { wordings: [], unknown } : undefined;
}

/** "I need a fregona for the floor. English please!" */
const asksForOneWord =
  /\benglish,? (?:please|pls|plz|plis)\b|\benglish\s*\?|\bwant to say\b.*(?:\bnot|n['’]?t) know\b/i;

/** "My boss is 小气, how do I say it in English?" */
export function onlyStrangeWord(text: string): string | undefined {
  const strange = (text.match(/[\p{L}\p{M}\p{N}'’-]+/gu) ?? []).filter(
    (word, place) =>
      !isEnglish(word) &&
      !/n['’]t$/i.test(word) &&
      !pointsBack.test(word) &&
      (!/^\p{Lu}/u.test(word) || (place === 0 && !isFirstName(word))),
  );
  return strange.length === 1 ? strange[0] : undefined;
}

/** "Me escaqueo del trabajo" has words that English has, too. */
const isStrange = (place: string) => {
  const words = wordsOf(place);
  return words.filter(isEnglish).length < (words.length > 3 ? words.length / 2 : 1);
};

/** Whoever asks how to write a word may have an English one, and so may who wants to say “somthing”. */
const writes = /\b(?:write|spell)\b|^[^"“«„'‘]*\b(?:want|wanted|try|trying|like) to say\b[^"“«„'‘]*$/i;

const wordsOf = (phrase: string) => phrase.split(/\s+/);

/** “My son said "no". What is it in English?” doesn't ask for "no". */
function quotedIn(text: string, isAsked: (part: string) => boolean): string[] {
  return [...text.matchAll(quotation)].flatMap(({ 0: { length }, 1: one, 2: other, index }) => {
    const said = trimmed(one ?? other ?? "");
    const before = text.slice(0, index).split(sentenceEnd).at(-1);
    const behind = text.slice(index + length).split(sentenceEnd)[0];
    return isAsked(`${before} ${behind}`) || !wordsOf(said).every(isEnglish) ? said : [];
  });
}

/** "What is Feierabend?" and a mere "Feierabend?" ask for a word that surely belongs to the learner's language. */
function wordExplained(text: string, language: string): Asked | undefined {
  const questions = text.match(/[^.!?…。！？]+(?=[?？؟])/g) ?? (whatIs.test(text) ? [text] : []);
  for (const question of questions) {
    const said = trimmed(question.replace(whatIs, "").replace(/\s+means?\s*$/i, ""));
    const isName = language !== "de" && /^\p{Lu}/u.test(said);
    if (!said || isName || wordsOf(said).some(isEnglish)) continue;
    const english = englishOf(said, language, { onlyOwn: true });
    if (english) return { wordings: [{ said, english }] };
  }
  return undefined;
}

const whatIs = /^.*\bwhat(?:['’]?s| is| are| does| means?)?\b(?: (?:a|an|the|it|mean|word))*/i;

/** "Stau and Termin" are two. */
function wordingsOf(place: string, language: string): Wording[] {
  const english = englishOf(place, language, { exactly: wordsOf(place).every(isEnglish) });
  // A loan word such as "deadline" needs no other.
  if (english?.toLowerCase() === place.toLowerCase() && isEnglish(place)) return [];
  if (english) return [{ said: place, english }];
  const parts = place.split(/ (?:and|or) /);
  if (parts.length > 1) return parts.flatMap((part) => wordingsOf(part, language));
  const inside = ownWordIn(place, language);
  return inside ? [inside] : [];
}

/**
 * What somebody says in their own language without asking for it: all that they say, or a word of another script in an English
 * sentence. Chinese has rules of its own.
 */
export function wordingSaid(text: string, language = "zh"): Wording | undefined {
  if (/\p{Script=Han}/u.test(text) && language !== "ja") return undefined;
  const said = trimmed(text);
  const isOwn = !wordsOf(said).every(isEnglish) && !isFirstName(said);
  const english = isOwn ? englishOf(said, language, { onlyOwn: true }) : undefined;
  if (english && !isSameInEnglish({ said, english })) return { said, english };
  const inOtherScript = /[a-z]/i.test(text) && /(?!\p{Script=Latin})\p{L}{2}/u.test(text);
  return inOtherScript
    ? text
        .split(clauseEnd)
        .flatMap((clause) => ownWordIn(clause, language) ?? [])
        .find(({ said }) => !/[a-z]/i.test(said))
    : undefined;
}
