/*
 * Builds one talk for each piece of the library. The plan begins with a general question that
 * takes the piece's teaser as its suggested answer, goes on with the questions at the piece's own
 * stops, and closes with a question that depends on whether the piece is a story. The wording
 * around them is shared by all these talks, and the result has the same shape as a topic written
 * by hand.
 */
import type { Phrase, Speech } from "../coach/phrase";
import { allPieces } from "../library/all-pieces";
import { atLevel } from "../library/library";
import type { Piece } from "../library/piece";
import type { PlannedTopic, TopicQuestion } from "./planned-topic";

const LEVEL = "A2";

export const articleTopicId = ({ id }: Pick<Piece, "id">) => `about-${id}`;

const opening: Speech = [["I liked this one, so let's talk about it.", "这篇我很喜欢，我们来聊聊吧。"]];

/**
 * `take` is left open here because it differs for each piece: the teaser fills it in when the plan
 * is put together.
 */
const whatAbout: Omit<TopicQuestion, "take"> = {
  shows: "picture",
  ask: ["What is it about, in your own words?", "用你自己的话说，讲的是什么？"],
  choice: ["Who or what comes first in it?", "里面最先出现的是谁，或者是什么？"],
  toAny: ["I've read it more than once.", "我读了不止一遍。"],
};

const whatFirst: Phrase = ["What comes to mind first?", "你第一个想到的是什么？"];

/**
 * The suggested answer contains the very sentence that `mistake` corrects. The test that talks
 * through all topics expects at least one mistake in the suggested lines, so a change to one needs
 * the same change to the other.
 */
const ownStory: TopicQuestion = {
  ask: ["Has something like that ever happened to you?", "你也遇到过类似的事吗？"],
  choice: ["Does it remind you of a person or of a place?", "它让你想起某个人，还是某个地方？"],
  take: "Not to me. My aunt tell stories like this.",
  mistake: {
    said: "My aunt tell stories like this.",
    better: "My aunt tells stories like this.",
    lesson: "third_person",
  },
  toTake: ["Every family needs such an aunt.", "每家都需要这样一位阿姨。"],
  toAny: ["Thank you for telling me.", "谢谢你告诉我。"],
};

const passedOn: TopicQuestion = {
  ask: ["Who would you tell about it?", "你会把它讲给谁听？"],
  choice: ["Would you tell a friend or somebody in your family?", "你会讲给朋友听，还是讲给家人听？"],
  take: "My sister, of course. She love such things.",
  mistake: { said: "She love such things.", better: "She loves such things.", lesson: "third_person" },
  toTake: ["Then she will want to hear all of it.", "那她一定想从头听到尾。"],
  toAny: ["Thank you for telling me.", "谢谢你告诉我。"],
};

const reactions: Speech = [
  ["Thank you for telling me.", "谢谢你告诉我。"],
  ["I like to hear what people think.", "我喜欢听大家的想法。"],
  ["I'd like to read that part again.", "我想把那部分再读一遍。"],
];

const asked: PlannedTopic["asked"] = [
  [
    /\b(?:didn't|did not|haven't|only|don't) (?:finish(?:ed)?|read|remember)\b/i,
    ["That doesn't matter, so just guess.", "没关系，猜一猜就好。"],
  ],
];

const ending: Speech = [
  ["Now I'll read it again, and think of what you said.", "现在我要再读一遍，边读边想你说的话。"],
  ["See you next time!", "下次见！"],
];

/** The talk that follows a piece of the library: it takes up the questions at which the piece itself stops. */
export const articleTopics: readonly PlannedTopic[] = allPieces.map((piece) => {
  const { title, teaser, sentences } = atLevel(piece, LEVEL);
  // Sentences without a stop drop out, and the order of the text is kept.
  const stops = sentences.flatMap(({ stop }) => stop ?? []);
  const questions = stops.map(({ ask, answer = "" }, place): TopicQuestion => {
    // The reactions take turns: with three of them, the questions at 0 and 3 get the same one.
    const toAny = reactions[place % reactions.length] as Phrase;
    return { ask, choice: whatFirst, take: answer, toAny, ...(place === 0 && { shows: "task" }) };
  });
  // A story with two stops has a plan of four steps: what it is about, the two stops, then
  // `ownStory`.
  return {
    id: articleTopicId(piece),
    type: piece.kind === "story" ? "story" : "knowledge",
    level: LEVEL,
    minutes: 6,
    title,
    summary: teaser,
    youWillLearn: "Talk about what you have read, and say what you think of it",
    subjects: piece.subjects,
    piece: piece.id,
    picture: title,
    task: {
      kind: "discussion",
      title,
      goals: ["Say what it is about", "Say what you think of it", "Compare it with your own life"],
    },
    opening,
    asked,
    plan: [{ ...whatAbout, take: teaser }, ...questions, piece.kind === "story" ? ownStory : passedOn],
    ending,
  };
});
