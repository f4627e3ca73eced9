/*
 * Finds the Chinese for what the coach or the library says in English. At load, the phrases of
 * many modules are flattened into one list, which yields a map for exact matches and, for phrases
 * with places such as {said}, a list of regular expressions. A lookup tries the map first and then
 * the patterns, whose captured words are translated in turn and put into the Chinese wording. A
 * new source of coach speech has to be spread into the list, or its sentences find no entry of
 * their own.
 */
import { resultSpeech } from "../activities/rounds";
import { differences } from "../coach/about-english/asked-difference";
import { formSpeech } from "../coach/about-english/asked-form";
import { englishHelp, explanations, translations } from "../coach/about-english/english-help";
import { allRight, cantHelp, encouragements, gladly, nowAbout, onlyProgram, thanks, thenAbout } from "../coach/answer";
import { correctionLessons } from "../coach/correction-lessons";
import { backAgain, welcomes } from "../coach/greetings";
import { youMentioned } from "../coach/memory";
import { noSuchScene } from "../coach/named-scene";
import { backToDay, iListen, newsTalk, takeYourTime } from "../coach/news-talk";
import type { Phrase } from "../coach/phrase";
import {
  cantTranslate,
  chooseSpeed,
  comfort,
  hereItIs,
  howWas,
  noSuchLesson,
  playIt,
  questionsOfSmallTalk,
  sayItAfterMe,
  smallTalk,
  somethingToRead,
} from "../coach/small-talk";
import { threadQuestions, threads } from "../coach/threads/all-threads";
import { whatNext } from "../coach/threads/what-next";
import { articlePhrases, articleSentences } from "../library/article-talk";
import { topicPhrases } from "../topics/topic-phrases";
import { whichOfTwo } from "./asked-card";
import { betterAtOnce, chooseCorrections, nothingFound, practiceOffer } from "./conversation";
import { offerSpeech } from "./leads/due-lead";
import { introductions } from "./leads/newcomers";
import { noneLikeThat } from "./offers/on-condition";
import { reviewSpeech } from "./reviews/review-speech";
import { againPlease } from "./reviews/typed-review";
import { rememberedSpeech } from "./told-before";

/** Written by the learning rules, which know only English. */
const invitations: readonly Phrase[] = [
  ["You said, “{said}”.", "你说过：“{said}”。"],
  ["We can make that more natural.", "我们可以把它说得更自然。"],
  ["Shall we practice it?", "要练一练吗？"],
  ["We can make one of your sentences more natural.", "我们可以把你的一句话说得更自然。"],
  ["Shall we practice it together?", "要一起练一练吗？"],
];

/**
 * Joined because the list below reads the same four fields from each of them; fields that a
 * question leaves out are dropped there.
 */
const questions = [...threadQuestions, ...questionsOfSmallTalk, whatNext];

/** All that the coach can say. */
export const phrases: readonly Phrase[] = [
  ...questions.flatMap(({ ask, choice, toTake, toAny }) =>
    [ask, choice, toTake, toAny].filter((said) => said !== undefined),
  ),
  ...threads.map(({ myself }) => myself),
  ...Object.values({ ...smallTalk, ...newsTalk }).flatMap(({ say }) => say.flat()),
  ...comfort,
  ...somethingToRead,
  playIt,
  sayItAfterMe,
  hereItIs,
  whichOfTwo,
  noneLikeThat,
  noSuchLesson,
  noSuchScene,
  howWas,
  chooseSpeed,
  cantTranslate,
  ...Object.values(resultSpeech).flat(),
  ...Object.values(englishHelp).flat(),
  ...explanations,
  ...Object.values(formSpeech).flat(),
  ...differences,
  ...articlePhrases,
  ...topicPhrases,
  ...Object.values(welcomes),
  ...Object.values(correctionLessons).map(({ rule }) => rule),
  ...Object.values(reviewSpeech).flat(),
  ...[
    backAgain,
    youMentioned,
    encouragements,
    cantHelp,
    nowAbout,
    onlyProgram,
    practiceOffer,
    nothingFound,
    thenAbout,
    [gladly, allRight, backToDay, takeYourTime],
    iListen,
    thanks,
    againPlease,
    betterAtOnce,
    chooseCorrections,
    offerSpeech,
    ...Object.values(rememberedSpeech),
    ...Object.values(introductions),
    invitations,
  ].flat(),
] as readonly Phrase[];

/** Sentences of the library and of the coach that are always the same. */
export const fixedPhrases: ReadonlyMap<string, string> = new Map([...articleSentences, ...phrases]);
/**
 * Compiled once at load and kept in the order of the phrases, which decides when two patterns fit
 * the same sentence.
 */
const withPlaces = phrases
  .filter(([english]) => english.includes("{"))
  .map(([english, chinese]) => ({ said: patternOf(english), chinese }));

/** The Chinese of one sentence of the coach or of the library; nothing for any other text. */
export function chinesePhrases(sentence: string): string | undefined {
  // Only blanks at the ends are forgiven: the map compares case and punctuation exactly.
  const said = sentence.trim();
  const known = fixedPhrases.get(said);
  if (known) return known;
  // A pattern may match and still fail on its words; then the next one is tried, and the first
  // whose places can all be filled wins.
  for (const { said: pattern, chinese } of withPlaces) {
    const places = pattern.exec(said)?.groups;
    if (!places) continue;
    let isWhole = true;
    const words = chinese.replace(/\{(\w+)\}/g, (_place, name, start) => {
      const part = places[name] ?? "";
      // A place is quoted if the nearest quotation mark before it is an opening one. In
      // “你说过：“{said}”。” the mark stands at 4 and the place at 5, with no closing mark before it
      // (-1), so 4 > -1 holds. Without any marks, -1 > -1 is false.
      const isQuoted = chinese.lastIndexOf("“", start) > chinese.lastIndexOf("”", start);
      const translation = inChinese(part, isQuoted);
      // English stays where the coach quotes it, or asks the learner to say it.
      const mayStay = isQuoted ? !part.includes('"') : name === "sentence" || !/[a-z]/i.test(part);
      // One part that can neither be translated nor stay spoils the whole sentence, so no mixture
      // is returned: an unquoted “my new bike” without an entry rejects this pattern, while “25”
      // passes as it is.
      isWhole &&= translation !== undefined || mayStay;
      return translation ?? part;
    });
    // Only a blank between two Chinese characters goes: “公园 之行” becomes “公园之行”, but “the park 之行”
    // keeps its blank.
    if (isWhole) return words.replace(/(?<=\p{Script=Han}) (?=\p{Script=Han})/gu, ""); // The blanks set English words apart.
  }
  return undefined;
}

/** A single word in quotation marks is one that the learner asks about: it stays English. */
function inChinese(words: string, isQuoted: boolean): string | undefined {
  // “the park” is looked up as it stands and then as “park”. The shortened form serves the word
  // list only; whole phrases are sought with the words unchanged.
  const bare = words.replace(/^(?:the|my|our|his|her|their|your) /, "");
  const known = isQuoted ? undefined : (translations.get(words) ?? translations.get(bare));
  return known ?? fixedPhrases.get(words);
}

function patternOf(english: string): RegExp {
  // Splitting by a captured group keeps the names: “Hello, {name}.” gives “Hello, ”, “name” and
  // “.”, so the rest holds names and the text after them in pairs. Signs with a meaning in regular
  // expressions are escaped, or the final dot would match any character.
  const [first = "", ...rest] = english.split(/\{(\w+)\}/).map((part) => part.replace(/[.*+?^$()[\]\\|]/g, "\\$&"));
  let source = first;
  // Each place needs at least one character and takes as many as it can. A name used twice in one
  // English phrase would make the expression invalid and throw at load.
  for (let place = 0; place < rest.length; place += 2) source += `(?<${rest[place]}>.+)${rest[place + 1]}`;
  return new RegExp(`^${source}$`, "u");
}
