/*
 * Holds a fixed talk about something just read or heard, with the lines that introduce a story and
 * follow its parts. The exchanges are picked by turn number and start again after the last, so no
 * state is kept here.
 */
import type { Speech } from "./phrase";

/** Nobody hears a take: it counts as the learner's next line. */
type ScriptedExchange = { learner: string; coach: Speech };

/** A talk that fits whatever the learner has read or heard. */
const talk: readonly [ScriptedExchange, ...ScriptedExchange[]] = [
  {
    learner: "The first part was easy, but the end was difficult.",
    coach: [["Which word at the end was new to you?", "结尾哪个词是你没见过的？"]],
  },
  {
    learner: "I forgot the word, but I could guess it.",
    coach: [
      ["Guessing from the sentence is a strong skill.", "能从句子里猜出词义，是很强的本事。"],
      ["What helped you most?", "什么对你帮助最大？"],
    ],
  },
  {
    learner: "The sentence before it helped me.",
    coach: [
      ["That's how good readers do it.", "会读书的人就是这么做的。"],
      ["Would you recommend this text to a friend?", "你会把这篇文章推荐给朋友吗？"],
    ],
  },
  {
    learner: "Yes, because it was short and interesting.",
    coach: [
      ["Short and interesting is the best mix.", "又短又有趣，最好不过了。"],
      ["What would you like to know more about?", "你还想多了解些什么？"],
    ],
  },
];

/**
 * With four exchanges, turn 5 gives 5 % 4 = 1, the second one. A negative turn leaves a negative
 * remainder that finds nothing, and then the first exchange serves.
 */
export function articleExchange(turn: number): ScriptedExchange {
  return talk[turn % talk.length] ?? talk[0];
}

export const storyIntroduction: Speech = [
  ["Here comes a story for you.", "给你讲一个故事。"],
  ["Just listen, and after each part we talk about it.", "听就好，每讲完一段我们就聊一聊。"],
];

export const afterSegment: Speech = [
  ["Let's stop here for a moment.", "我们先停一下。"],
  ["What do you think will happen next?", "你觉得接下来会发生什么？"],
];

/**
 * Exchanges added to the talk get in here by themselves; another constant with coach speech has to
 * be spread in by hand.
 */
export const articlePhrases: Speech = [...talk.flatMap(({ coach }) => coach), ...storyIntroduction, ...afterSegment];
