import { asksOnly, tellsAsking } from "../own-words/asking-words";
import { englishOf } from "../own-words/own-word";
import { isEnglish, isSameInEnglish, ownWordIn, type Word, type Wording, wordsIn } from "../own-words/own-words-in";
import { plain } from "../own-words/spelling";
import { isEasiest } from "../words/meaning-of";
import type { Asked } from "./asked-wording";

/** A part of what somebody says, with the mark that ends it. */
type Part = { text: string; mark: string };

const partsOf = (text: string): Part[] =>
  [...text.matchAll(/([^.!?;:,()=\n…。！？、，؟।]+)([.!?;:,()=\n…。！？、，؟।\s]*)/gu)]
    .map(([, part = "", mark = ""]) => ({ text: part.replace(whichWord, ""), mark }))
    .filter(({ text: part }) => /\p{L}/u.test(part));

/** "What's the good word?" */
const whichWord = /\b(?:good|best|proper|real|exact) (?=(?:words?|names?|english|translation)\b)/gi;

const isAskingMark = (mark: string) => /[?=？؟]/.test(mark);

/** Near any of these, a word of another language is asked for, whatever the form. */
const sign = new RegExp(
  [
    "\\b(?:words?|(?:en|in)glish|translat\\w+|(?<!(?:^|\\s)i )mean(?:s|ing)?|(?:tell|teach) me|correct|(?:its|the) name)\\b",
    "\\b(?:how|what|we|can i|(?:want|like|need)(?: to)?|should i) (?:\\S+ ){0,2}(?:say|call|explain|ask)\\b",
    "\\b(?:is|are|means?) (?:what|how)\\b|^\\s*\\S+(?: \\S+)? how\\W*$|\\bsays one\\b|\\b(?:don['’]?t|not) (?:know|remember|understand)(?: (?:it|this|that|the|how|in)\\b.*)?\\W*$|\\b(?:how|what)(?:['’]?s| is| to| that)(?! (?:your|you|the weather)\\b)",
  ].join("|"),
  "i",
);

/** "Yorgan, what we put on us in bed." */
const explains =
  /^\s*(?:what|it['’]?s (?:what|when)|the thing(?: that)?|something(?: that)?) (?:we|i|people|for|to)\b/i;
/** "There was a kalabalık in the metro, is it crowd?" */
const guesses =
  /^\s*(?:is (?:it|this|that) (?!(?:good|bad|ok|okay|true|far|far away|normal|possible|healthy|easy|hard|important|expensive|cheap|better|near|very|too|so|not)\b)(?:an? |the )?\S+(?: \S+)?|it is correct\b.*|is (?:it|this|that) (?:correct|right)\b.*)\s*$/i;
/** "Really?" and "So what?" aren't about words. */
const goesOn = /^\W*(?:so(?: what)?|or|ok|about that|what|how|why|do)\W*$/i;

/** What is left of a part that else only asks. */
type Left = {
  said: string;
  english?: string;
  isEnglish: boolean;
  /** Whether other words ask for it. */
  isAsked: boolean;
};

function leftOf({ text, mark }: Part, language: string): Left | undefined {
  const words = wordsIn(text);
  const isLeft = ({ text: word }: Word) => !asksOnly(word, language);
  const [first, last] = [words.findIndex(isLeft), words.findLastIndex(isLeft)];
  if (first < 0 || last - first > longest) return undefined;
  const phrase = (from: number, to: number) =>
    text.slice(words[from]?.from, words[to]?.to).replace(language === "tr" ? /['’][ıiuün]{2,3}$/ : /$^/, "");
  const inOwnLanguage = words.some(({ text: word }) => tellsAsking(word, language));
  const isAsked = inOwnLanguage || isAskingMark(mark) || sign.test(text);
  const said = phrase(first, last);
  const onlyEnglish = words.slice(first, last + 1).every(({ text: word }) => isEnglish(word));
  // "No sé" only asks, but "no sé nadar" is a whole that somebody may ask for.
  for (let length = words.length; length > last - first; length--) {
    for (let from = Math.max(0, last - length + 1); from <= first && from + length <= words.length; from++) {
      const whole = phrase(from, from + length - 1);
      const around = [...words.slice(from, first), ...words.slice(last + 1, from + length)];
      if (!inOwnLanguage && around.length > 0 && around.every(({ text: word }) => isEnglish(word))) continue;
      const exactly = onlyEnglish || whole !== said;
      const english = englishOf(whole, language, { exactly, onlyOwn: true });
      if (english) return { said: whole, english, isEnglish: onlyEnglish && !inOwnLanguage, isAsked };
    }
  }
  return { said, isEnglish: onlyEnglish, isAsked };
}

const longest = 8;

/** "Do you like feijão?", "And you?" and "Do you know Busan?" ask for no word. */
const asksCoach = (part: string) => /\byou(?:r|rs)?\b/i.test(part) && !asksToSay.test(part);
const asksToSay =
  /\b(?:say|call|name|words?|translate|understand|tell|explain|teach|write|mean|english|know (?:what|how|the))\b|\byou know\s*$/i;

/**
 * A word of the learner's own language amid their English, if anything near it sounds like asking: a question mark, "word", or
 * the same word once more.
 */
export function askedAlong(text: string, language: string): Asked | undefined {
  const parts = partsOf(text);
  const sentence = ownSentence(parts, language);
  if (sentence) return { wordings: [sentence] };
  for (const [place, part] of parts.entries()) {
    const left = leftOf(part, language);
    if (!left?.isAsked || asksCoach(part.text)) continue;
    const isRepeated = timesIn(text, left.said) > 1 || isQuoted(text, left.said);
    if (isName(left.said, part.text, language)) continue;
    const isMeant = isRepeated || /\b(?:tell|teach) me\b/i.test(part.text);
    if (left.english && (!left.isEnglish || (isMeant && !isEasiest(left.said)) || isQuoted(text, left.said))) {
      const wording = { said: left.said, english: left.english };
      if (!isSameInEnglish(wording)) return { wordings: [wording] };
    }
    if (!left.english && !left.isEnglish && isRepeated && place > 0) return { wordings: [], unknown: left.said };
  }
  const beside = wordBeside(parts, language) ?? wordQuoted(text, language);
  if (beside) return { wordings: [beside] };
  const [unknown, ...others] = parts.filter(({ text: part }) => isOwnSentence(part));
  return unknown && others.length === 0 && asksBack(parts, language)
    ? { wordings: [], unknown: unknown.text.trim() }
    : undefined;
}

/** "Tôi bị đau bụng, làm sao nói với bác sĩ?" asks for the whole, not for the doctor. */
function ownSentence(parts: readonly Part[], language: string): Wording | undefined {
  const asks = ({ text }: Part) => wordsIn(text).some((word) => tellsAsking(word.text, language));
  if (!parts.some(asks)) return undefined;
  return parts
    .filter((part) => !asks(part) && wordsIn(part.text).length > 2)
    .flatMap(({ text }) => {
      const said = text.trim();
      const english = englishOf(said, language, { exactly: true, onlyOwn: true });
      return english ? { said, english } : [];
    })[0];
}

const isOwnSentence = (text: string) => {
  const words = wordsIn(text);
  return words.length > 2 && words.filter((word) => !isEnglish(word.text)).length > words.length / 2;
};

/** "What's the word?" asks for one that may stand further away. */
const asksBack = (parts: readonly Part[], language: string) =>
  parts.some(
    (part) =>
      !asksCoach(part.text) &&
      (isAskingMark(part.mark) || tells(part.text, language)) &&
      !leftOf(part, language) &&
      !goesOn.test(part.text),
  );

const tells = (text: string, language: string) =>
  sign.test(text) || wordsIn(text).some((word) => tellsAsking(word.text, language));

function wordBeside(parts: readonly Part[], language: string): Wording | undefined {
  const isAskedBack = asksBack(parts, language);
  for (const [place, part] of parts.entries()) {
    const next = parts[place + 1];
    const isAsked =
      isAskedBack ||
      (!asksCoach(part.text) && (isAskingMark(part.mark) || tells(part.text, language))) ||
      (next &&
        !asksCoach(next.text) &&
        (explains.test(next.text) || (isAskingMark(next.mark) && guesses.test(next.text))));
    const wording = isAsked ? ownWordIn(part.text, language, { onlyOwn: true }) : undefined;
    if (wording && !wordsIn(wording.said).every((word) => asksOnly(word.text, language))) return wording;
  }
  return undefined;
}

/** "Do you know Busan?" */
const isName = (said: string, part: string, language: string) =>
  language !== "de" && /^\p{Lu}\S*$/u.test(said) && !part.trim().startsWith(said);

/** "I need “Schraubenzieher” for my bed." What others say, and titles, are quoted, too. */
function wordQuoted(text: string, language: string): Wording | undefined {
  const [, before = "", said = "", others] = /^([^"“„«]*)["“„«]([^"“”„«»]+)["“”»](.*)$/su.exec(text) ?? [];
  if (!said || /["“„«]/.test(others ?? "") || quotes.test(before)) return undefined;
  const english = isEnglish(said) ? undefined : englishOf(said, language, { exactly: true, onlyOwn: true });
  return english && !isSameInEnglish({ said, english }) ? { said, english } : undefined;
}
const quotes =
  /\b(?:sa(?:y|ys|id|ying)|call(?:s|ed)?|nam(?:e|ed)|shout\w*|answer\w*|wrote|watch\w*|read\w*|saw|see|sang|sing\w*|listen\w*|film|movie|book|song|show|series|restaurant|caf[eé]|bar|shop)\b/i;

const timesIn = (text: string, said: string) => plain(text).split(plain(said)).length - 1;
const isQuoted = (text: string, said: string) => {
  const place = text.indexOf(said);
  return /["“”„«»「『'‘]/.test(text[place - 1] ?? "") && /["“”„«»」』'’]/.test(text[place + said.length] ?? "");
};
