/*
 * Wraps a grammar lesson in a short A1 conversation without ever naming the rule. The first step
 * shows the lesson and asks about its examples, the next ones carry the same rule over to the
 * learner's day and family, and the last asks what else is hard in English. Because the lines say
 * just "it", "the same way" or "a rule", they can go with different lessons. There are no remarks
 * and no asked patterns here, so the plan carries the whole talk.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * The wording sets conditions on the lesson that is shown. "Is the first example true for you"
 * needs at least one example, and the ending promises four exercises, so a lesson with another
 * number would make that line false. Keep new lines free of a particular rule for the same reason.
 * The single mistake repeats its take in full, and better differs by one word, "work" to "works".
 * The reply about writing "very quietly" plays on the sister who works at night, so it belongs to
 * that sample answer, while toAny would suit any family sentence.
 */
export const shortLesson: PlannedTopic = {
  id: "short-lesson",
  type: "sentence_building",
  level: "A1",
  minutes: 8,
  title: "A short grammar lesson",
  summary: "Read one rule of grammar, and use it in your own life.",
  youWillLearn: "Use a rule of grammar when you talk about yourself",
  subjects: ["grammar", "rules", "tense", "lessons"],
  picture: "An open notebook with a pencil and a cup of tea",
  task: {
    kind: "discussion",
    title: "Use the lesson",
    goals: ["Read what it is about", "Say something about yourself with it", "Say something about somebody else"],
  },
  opening: [
    ["Here is a short lesson for you.", "给你准备了一节小课。"],
    [
      "Read the idea first, and then we'll talk about your own life with it.",
      "先看看讲的是什么，然后我们用它来聊聊你的生活。",
    ],
  ],
  plan: [
    {
      shows: "lesson",
      ask: ["Which of its examples could you say yourself?", "里面哪个例子，你自己也会说？"],
      choice: ["Is the first example true for you, or not?", "第一个例子符合你的情况吗？"],
      take: "The first one, because it is true for me, too.",
      toTake: ["Then you have your first sentence already.", "那你的第一句话已经有了。"],
      toAny: ["An example is best when it is about yourself.", "例子说的是自己，才最好记。"],
    },
    {
      shows: "task",
      ask: ["Now say something about your day in the same way.", "现在用同样的方式，说说你的一天。"],
      choice: ["What do you do in the morning, or in the evening?", "你早上做什么，晚上呢？"],
      take: "In the morning I make tea for everybody.",
      toTake: ["Tea for everybody sounds like a good morning.", "给每个人泡茶，这早晨真不错。"],
      toAny: ["That's how a rule becomes your own.", "规则就是这样变成自己的。"],
    },
    { practise: ["I remember a rule when I use it.", "规则用起来，我才记得住。"] },
    {
      shows: "picture",
      ask: ["What could you write about somebody in your family?", "关于你的家人，你能写点什么？"],
      choice: ["Would you write about your parents or about a friend?", "你想写父母，还是写朋友？"],
      take: "My sister work at night, so we are quiet in the morning.",
      mistake: {
        said: "My sister work at night, so we are quiet in the morning.",
        better: "My sister works at night, so we are quiet in the morning.",
        lesson: "third_person",
      },
      toTake: ["Then I'll write that very quietly.", "那我就轻轻地写下来。"],
      toAny: ["That goes into the notebook, too.", "这句也记进本子里。"],
    },
    {
      mayAsk: true,
      ask: ["What else would you like to understand better in English?", "英语里还有什么，你想弄得更明白？"],
      choice: ["Is it harder to ask questions, or to talk about the past?", "提问更难，还是说过去的事更难？"],
      take: "Questions are difficult for me.",
      toTake: ["There is a short lesson on that, too.", "这个也有一节小课。"],
      toAny: ["Small steps take you there, too.", "一小步一小步，也能走到。"],
    },
  ],
  ending: [
    [
      "You have used the lesson already, and its four exercises wait for you.",
      "这节课你已经用上了，还有四道练习等着你。",
    ],
    ["See you next time!", "下次见！"],
  ],
};
