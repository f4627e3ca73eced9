import { containsPhrase, wordForm } from "../../src/learning/text-forms";
import {
  englishHelp,
  helpWithEnglish,
  lacksEnglish,
  meaningInEnglish,
  namedInEnglish,
  wordsToldApart,
} from "../coach/about-english/english-help";
import { allRight, gladly, onlyProgram, thankYou } from "../coach/answer";
import { writesOtherLanguage } from "../coach/own-words/other-language";
import { type Phrase, type Speech, spoken } from "../coach/phrase";
import { aboutItself, answerToDespair, cardWishes, smallTalk } from "../coach/small-talk";
import { sentences as cut } from "../coach/split-sentences";
import { leavesText } from "../coach/wanted-subject";
import { heardWish } from "../topics/about-the-talk";
import { planSpeech } from "../topics/plan-speech";
import { endsTalk } from "../wishes/ends-talk";
import { heard } from "../wishes/heard";
import { plainWords } from "../wishes/plain-words";
import { articles, type LibraryArticle } from "./library";
import { type StoryPart, storyParts } from "./story-parts";
import { alike, subjectOf } from "./subject-of";
import { toldWhy, whyAsked } from "./told-why";
import type { WrittenSentence } from "./written-text";

/** Answers the learner in a talk that goes through the questions of an article, one in each turn. */
export function articleReply(article: LibraryArticle, turn: number, said: string, language = "zh"): string {
  const questions = article.sentences.flatMap(({ stop }) => stop ?? []);
  const told = article.sentences.find(({ answers }) => answers && wordForm(answers) === wordForm(said));
  if (told) return `${quoted(says, told)} ${spoken([questions[turn]?.ask ?? anythingElse])}`;
  const comfort = answerToDespair(said);
  if (comfort) return comfort;
  const wish = heardWish(said, questions[turn - 1]?.ask[0]);
  if (wish?.id === "stop" || endsTalk(said)) return spoken([farewell]);
  if (turn > 0 && (wish?.id === "repeat" || (wish?.id === "meaning" && !wish.about))) {
    return spoken([allRight, questions[turn - 1]?.ask ?? anythingElse]);
  }
  const help =
    namedInEnglish(said, language) ??
    wordsToldApart(said) ??
    (wish?.about ? explained(article, wish.about, language) : besideTheText(article, said));
  if (!help && turn > 0 && writesOtherLanguage(said)) {
    return spoken([...englishHelp.onlyEnglish, questions[turn - 1]?.ask ?? anythingElse]);
  }
  const last = turn > questions.length && !help ? toAnythingElse(said) : undefined;
  if (last) return spoken(last);
  const toBegin = turn === 0 && wantsToGoOn(said);
  const reply = help ?? answerFrom(article, said) ?? spoken([toBegin ? gladly : reactionTo(turn)]);
  return `${reply} ${spoken([questions[turn]?.ask ?? anythingElse])}`;
}

/** The reply to a yes or no, once the coach has no question left but `anythingElse`. */
function toAnythingElse(said: string): Speech | undefined {
  if (heard(said, ["no", "not_now", "thanks"]) || wantsNoMore.test(plainWords(said))) return [farewell];
  return heard(said, ["yes", "question"]) && smallTalk.question.say[0];
}

/** What "No, everything is clear, thank you" is made of, in any order: "No, it isn't clear" wants an answer. */
const satisfied = [
  "no( more)?( questions?)?|nothing( else| more)?|i have(?= no )|i (do|have) not( have( more)? questions?)?|没(问题)?",
  "(it|everything|i) (is|was|am)|all|clear|done|enough|fine|good|great|interesting|ok|okay",
  "i (understand|understood) (all|everything)|thanks|thank you( much)?",
];
const wantsNoMore = new RegExp(`^((${satisfied.join("|")})( |$))+$`);

/**
 * The coach takes up what the learner says where a story has stopped, and offers to go on. They may say more than one thing
 * there: only the first comes right after the `part`, and `heard` is the place of the last one that they know.
 */
export function storyReply(
  article: LibraryArticle,
  part: StoryPart | undefined,
  said: string,
  { language = "zh", heard = part?.index ?? 0 } = {},
): string {
  const comfort = answerToDespair(said);
  if (comfort) return comfort;
  if (wantsToGoOn(said) || onlyListens(said)) return spoken([gladly]);
  const toldApart = namedInEnglish(said, language) ?? wordsToldApart(said);
  const { about } = heardWish(said) ?? {};
  const aside = about || toldApart ? undefined : aboutTheStory(article, part, said);
  if (aside) return aside;
  const { index = 0, isLast = false } = part ?? {};
  const help =
    toldApart ?? (about ? explained(article, about, language) : answerFrom(heardUntil(article, heard), said));
  const reply = help ?? spoken(writesOtherLanguage(said) ? englishHelp.onlyEnglish : [reactionTo(index)]);
  return `${reply} ${spoken([isLast ? wholeStory : byTurns(goOn, index)])}`;
}

/** What a listener knows of a story by now: its end is no answer to a question in the middle. */
function heardUntil(article: LibraryArticle, part: number): Pick<LibraryArticle, "sentences"> {
  const parts = storyParts(article).slice(0, part + 1);
  const told = parts.map(({ text }) => text).join(" ");
  return { sentences: article.sentences.filter(({ english }) => told.includes(english)) };
}

/** Answers what isn't about the story but about hearing it. */
function aboutTheStory(article: LibraryArticle, part: StoryPart | undefined, said: string): string | undefined {
  const wish = heardWish(said);
  if (wish?.id === "stop" || endsTalk(said)) return spoken([farewell]);
  if (heard(said, ["another_topic", "stories"])) return spoken([otherStories]);
  if (wish?.id === "repeat" && part) return `${spoken([gladly])} ${wordsAfter(part)}`;
  return wish?.id === "repeat" || wish?.id === "meaning" ? spoken([hearAgain]) : besideTheText(article, said);
}

/** Answers a wish that has nothing to do with what is read. */
function besideTheText({ sentences }: LibraryArticle, said: string): string | undefined {
  const text = sentences.map(({ english }) => english).join(" ");
  if (leavesText(text, said)) return spoken([planSpeech.later]);
  return aboutItself(said) ?? inTheChat(said);
}

/** For wishes that only the free chat can grant, such as a practice: the coach says that they can do it there later. */
function inTheChat(said: string): string | undefined {
  const elsewhere = heard(said, ["another_topic", "chat", ...cardWishes, "review", "correction"]);
  return elsewhere && spoken([planSpeech.later]);
}

/** Explains a word in easier ones, or else, to who reads Chinese, by the Chinese of the sentence in which it stands. */
function explained({ sentences }: LibraryArticle, word: string, language: string): string {
  const known = meaningInEnglish(word);
  if (known) return known;
  const sentence = sentences.find(({ english }) => containsPhrase(wordForm(english), wordForm(word)));
  if (!sentence || language !== "zh") return spoken([planSpeech.unexplained], { word });
  return spoken([planSpeech.translated], { sentence: sentence.english, chinese: sentence.chinese });
}

/** The learner wants to hear more. "Let's practise" is a yes in other places, but not here. */
export const wantsToGoOn = (said: string) =>
  heard(said, ["go_on", "yes"]) !== undefined && !plainWords(said).includes("practise");

/** The learner doesn't want to talk between the parts of a story. */
export const onlyListens = (said: string) => heard(said, ["only_listen"]) !== undefined;

export function introductionTo({ title }: LibraryArticle): string {
  return spoken(introduction).replace("{title}", () => title);
}

/** What the coach says where a story has stopped. After every third part it waits for the learner's answer. */
export function wordsAfter({ index, stop, isLast }: StoryPart): string {
  const waits = index % 3 === 2;
  return spoken([stop?.ask ?? (isLast ? lastQuestion : byTurns(waits ? openQuestions : onward, index))]);
}

/** Helps with a word, or answers a question with the sentence of the text that fits it best; nothing for other words. */
function answerFrom({ sentences }: Pick<LibraryArticle, "sentences">, said: string): string | undefined {
  const english = lacksEnglish(said) ? helpWithEnglish(said) : undefined;
  if (english) return english.help;
  const question = cut(said).findLast((sentence) => asks.test(sentence)) ?? (heard(said, ["about_world"]) && said);
  if (!question) return undefined;
  if (/\b(?:(?<!how )do|did|are|have|would|about) you\b(?! mean\b)/i.test(question)) return spoken(onlyProgram);
  if (/\babout\W*$|讲了?什么/i.test(question)) return quoted(begins, sentences[0]);
  const [, named = ""] = asksAbout.exec(question) ?? [];
  const naming = sentences.find(({ english }) => containsPhrase(wordForm(english), wordForm(named)));
  if (naming && subjectOf(named).length > 0) return quoted(says, naming);
  const why = whyAsked.test(question) ? toldWhy(sentences, question) : undefined;
  if (why) return quoted(says, why);
  const asked = subjectOf(question);
  const held = sentences.map(({ english }) => {
    const subject = subjectOf(english);
    return asked.filter((word) => subject.some((other) => alike(word, other)));
  });
  // A rare word says more than one that stands everywhere.
  const rareness = (word: string) => 1 / held.filter((words) => words.includes(word)).length;
  const fits = held.map((words) => (words.length < 2 ? 0 : words.reduce((sum, word) => sum + rareness(word), 0)));
  const best = Math.max(...fits);
  if (best === 0) return spoken([unanswered]);
  const place = fits.indexOf(best);
  // If that sentence is a question, the text answers it in the next one.
  const next = sentences[place]?.english.endsWith("?") ? sentences[place + 1] : undefined;
  const told = next ?? sentences[place];
  // That the clock is slow is no answer to why it is.
  return whyAsked.test(question) && !next ? spoken([unanswered]) : quoted(says, told);
}

/** Who somebody is, a text tells where it first names them. */
const asksAbout = /\b(?:who (?:is|was|are|were)|tell me (?:more )?about) (?:the )?(.+?)\W*$/i;

const asks = /[?？]\s*$|^(?:who|what|why|how|which|(?:(?:when|where) )?(?:is|are|was|were|do|does|did|can|will))\b/i;

const quoted = (phrase: Phrase, sentence: WrittenSentence | undefined) =>
  spoken([phrase], { sentence: sentence?.english ?? "" });

const byTurns = (phrases: readonly Phrase[], turn: number) => phrases[turn % phrases.length] as Phrase;
const reactionTo = (turn: number) => byTurns(reactions, turn);

/** They fit whatever the learner has said. */
const reactions: readonly Phrase[] = [planSpeech.heard, thankYou];
const onward: readonly Phrase[] = [
  ["Let's hear how it goes on.", "我们接着听下去。"],
  ["There is more to come.", "后面还有呢。"],
];
const openQuestions: readonly Phrase[] = [
  ["What do you think comes next?", "你觉得接下来会怎样？"],
  ["What has surprised you so far?", "到现在为止，什么让你觉得意外？"],
];
const lastQuestion: Phrase = ["What will you remember about it?", "你会记住其中的什么？"];
const introduction: Speech = [
  ['Here comes "{title}".', "下面是“{title}”。"],
  ["Just listen, and after each part you can tell me what you think.", "听就好，每讲完一段，你都可以说说你的想法。"],
];
const goOn: readonly Phrase[] = [
  ["Shall we go on?", "我们继续吗？"],
  ["Say “next” when you want to hear more.", "想接着听，就说“next”。"],
  ["Are you ready for the next part?", "准备好听下一段了吗？"],
];
const farewell: Phrase = ["Goodbye, and thank you for listening!", "再见，谢谢你来听！"];
const otherStories: Phrase = ["You can stop here and choose another one.", "你可以在这里停下，换一个故事。"];
const hearAgain: Phrase = ["You can hear this part again as often as you like.", "这一段想听几遍都可以。"];
const wholeStory: Phrase = ["That was the whole story.", "故事到这里就讲完了。"];
const anythingElse: Phrase = ["Is there anything else that you'd like to know about it?", "你还有什么想知道的吗？"];
const unanswered: Phrase = ["I can't answer that.", "这个我答不上来。"];
const says: Phrase = ['The text says: "{sentence}"', "文中说：“{sentence}”"];
const begins: Phrase = ['It begins like this: "{sentence}"', "开头是这样的：“{sentence}”"];

/** All that the coach says about what there is to read. */
export const articlePhrases: readonly Phrase[] = [
  ...onward,
  ...openQuestions,
  ...introduction,
  ...goOn,
  ...[farewell, otherStories, hearAgain, lastQuestion, wholeStory, anythingElse, unanswered, says, begins],
  ...articles.flatMap(({ sentences }) => sentences.flatMap(({ stop }) => (stop ? [stop.ask] : []))),
];

export const articleSentences: readonly Phrase[] = articles.flatMap(({ sentences }) =>
  sentences.map(({ english, chinese }) => [english, chinese] as const),
);
