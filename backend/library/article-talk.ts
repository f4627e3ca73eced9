import { words } from "../../src/learning/text-forms";
import { gladly } from "../free-chat/coach/coach";
import { type Phrase, type Speech, spoken } from "../free-chat/coach/phrase";
import { articles, type LibraryArticle } from "./library";
import type { StoryPart } from "./story-parts";

/** What was said and answered. Nobody hears a take: it counts as what a learner might say there. */
export type Exchange = { learner: string; coach: string };

/** A talk that goes through the questions of an article, one in each turn. */
export function articleExchange(article: LibraryArticle, turn: number, typed?: string): Exchange {
  const questions = article.sentences.flatMap(({ stop }) => stop ?? []);
  const learner =
    typed ?? questions[turn - 1]?.answer ?? (turn === 0 ? "Ask me something about it." : "No, thank you.");
  const reply = answerFrom(article, learner) ?? [turn === 0 ? gladly : reactionTo(turn)];
  return { learner, coach: spoken([...reply, questions[turn]?.ask ?? anythingElse]) };
}

/** The coach takes up what the learner says where a story has stopped, and offers to go on; without a part, they do. */
export function storyExchange(article: LibraryArticle, part: StoryPart | undefined, typed?: string): Exchange {
  const learner = typed ?? part?.stop?.answer ?? "Yes, please go on.";
  if (wantsToGoOn(learner)) return { learner, coach: spoken([gladly]) };
  return { learner, coach: spoken([...(answerFrom(article, learner) ?? [reactionTo(part?.index ?? 0)]), goOn]) };
}

export function wantsToGoOn(said: string): boolean {
  return /^(?:(?:yes|ok|okay|sure|please|let's)\W+)*(?:continue|next|go on|yes|ok|okay|sure)\b.{0,20}$|^(?:继续|好)/i.test(
    said,
  );
}

export function introductionTo({ title }: LibraryArticle): string {
  return spoken(introduction).replace("{title}", title);
}

/** What the coach says where a story has stopped. */
export function wordsAfter(part: StoryPart | undefined): string {
  return spoken([part?.stop?.ask ?? byTurns(onward, part?.index ?? 0)]);
}

/** Answers a question with the sentence of the text that fits it best; nothing for other words. */
function answerFrom({ sentences }: LibraryArticle, said: string): Speech | undefined {
  if (!/\?\s*$|^(?:who|what|when|where|why|how|which|is|are|do|does|did|can)\b/i.test(said)) return undefined;
  if (/\babout\W*$/i.test(said)) return quoted(begins, sentences[0]?.english);
  const asked = subjectOf(said);
  const shared = (english: string) =>
    subjectOf(english).filter((word) => asked.some((other) => word.startsWith(other) || other.startsWith(word))).length;
  const best = sentences.reduce((one, other) => (shared(other.english) > shared(one.english) ? other : one));
  return shared(best.english) > 0 ? quoted(says, best.english) : [notInText];
}

const quoted = ([english, chinese]: Phrase, sentence = ""): Speech => [
  [english.replace("{sentence}", sentence), chinese],
];

/** The words that say what a sentence is about, by their beginnings. */
function subjectOf(text: string): string[] {
  const telling = words(text.toLowerCase()).filter((word) => word.length >= 3 && !small.has(word));
  return [...new Set(telling.map((word) => word.slice(0, 4)))];
}

const small = new Set(
  (
    "about also and any are could did does for from had has have how into mean not say says she should tell that the " +
    "their them then there they this was were what when where which who why will with word would you your"
  ).split(" "),
);

const byTurns = (phrases: readonly Phrase[], turn: number) => phrases[turn % phrases.length] as Phrase;
const reactionTo = (turn: number) => byTurns(reactions, turn);

const reactions: readonly Phrase[] = [
  ["Thank you, I wouldn't have thought of that.", "谢谢，我可想不到这个。"],
  ["That makes sense to me.", "我觉得有道理。"],
  ["I can picture that.", "我能想象那个画面。"],
  ["That's a good way to see it.", "这样看很不错。"],
];
const onward: readonly Phrase[] = [
  ["Let's hear how it goes on.", "我们接着听下去。"],
  ["There is more to come.", "后面还有呢。"],
];
const introduction: Speech = [
  ['Here comes "{title}".', "下面是“{title}”。"],
  ["Just listen, and after each part we talk about it.", "听就好，每讲完一段我们就聊一聊。"],
];
const goOn: Phrase = ["Shall we go on?", "我们继续吗？"];
const anythingElse: Phrase = ["Is there anything else that you'd like to know about it?", "你还有什么想知道的吗？"];
const notInText: Phrase = ["The text doesn't tell us that.", "文章里没有说。"];
const says: Phrase = ['The text says: "{sentence}"', "文中说：“{sentence}”"];
const begins: Phrase = ['It begins like this: "{sentence}"', "开头是这样的：“{sentence}”"];

/** All that the coach says about what there is to read. */
export const articlePhrases: readonly Phrase[] = [
  ...reactions,
  ...onward,
  ...introduction,
  ...[goOn, anythingElse, notInText, says, begins],
  ...articles.flatMap(({ sentences }) => sentences.flatMap(({ stop }) => (stop ? [stop.ask] : []))),
];

export const articleSentences: readonly Phrase[] = articles.flatMap(({ sentences }) =>
  sentences.map(({ english, chinese }) => [english, chinese] as const),
);
