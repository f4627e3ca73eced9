/*
 * Holds a short A2 discussion about a library that lends things, as one data object with no logic
 * of its own. The import is type-only and is erased when compiled, so it adds nothing at run time.
 * Spoken lines are pairs, English first and Chinese second, while the sample learner answers in
 * the plan are English only. The plan runs like an argument: pick a thing, say what is good,
 * practise a sentence that turns to the problem, then talk about risks, lending and a final
 * decision. The remarks and question patterns stand outside that order.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * In the plan, toTake replies to the sample in take, while toAny has to fit other answers too: the
 * joke about friends marrying more often needs the weddings in take. Each mistake.said is an exact
 * piece of its take, so edit both together. The loan of one week is told twice, in the first toAny
 * and under "how long", and both must agree. Some patterns need a later question mark: "What does
 * it cost?" matches, "It cost a lot." doesn't, and "is it free" works without one. The dot in ".s"
 * accepts a straight or a curly apostrophe.
 */
export const libraryOfThings: PlannedTopic = {
  id: "library-of-things",
  type: "news",
  level: "A2",
  minutes: 7,
  title: "A library without books",
  summary: "People borrow drills there. Is it a good idea?",
  youWillLearn: "Give your opinion on something new",
  subjects: ["borrowing", "sharing", "tools", "environment"],
  picture: "Shelves with a drill, a tent, a guitar and a cake tin",
  task: {
    kind: "discussion",
    title: "Should our town have one?",
    goals: ["Say what is good about it", "Say what could go wrong", "Decide what you would borrow first"],
  },
  opening: [
    ["Here is something from the news that I like.", "这是一条我喜欢的新闻。"],
    ["Some towns have a new kind of library, and there are no books in it.", "有些城镇有了新式图书馆，里面没有书。"],
    ["People borrow things there that they need only once a year.", "人们在那里借一年只用一次的东西。"],
  ],
  plan: [
    {
      shows: "picture",
      ask: ["What would you borrow first?", "你会先借什么？"],
      choice: ["Would you borrow the tent or the drill?", "你会借帐篷，还是电钻？"],
      take: "The tent! My brother have one, but there is a hole in it.",
      mistake: {
        said: "My brother have one, but there is a hole in it.",
        better: "My brother has one, but there is a hole in it.",
        lesson: "third_person",
      },
      toTake: ["Take a warm jumper, too, because the nights are cold.", "带件厚毛衣，夜里很冷。"],
      toAny: ["You may keep each thing for a week.", "每样东西可以借一周。"],
    },
    {
      shows: "task",
      ask: ["What is good about such a library?", "这样的图书馆好在哪里？"],
      choice: ["Does it save more money or more space?", "它更省钱，还是更省地方？"],
      take: "You save money, and your flat doesn't get so full.",
      toTake: ["Most drills work for a few minutes in their whole life.", "大多数电钻，一辈子只工作几分钟。"],
      toAny: ["That's something to think about.", "这一点值得想一想。"],
    },
    { practise: ["I think it's a good idea, but there is one problem.", "我觉得是个好主意，不过有一个问题。"] },
    {
      ask: ["What could go wrong?", "可能会出什么问题？"],
      choice: ["Would things get lost or broken?", "东西会丢，还是会坏？"],
      take: "Somebody breaks the guitar and says nothing.",
      toTake: ["A guitar can't keep a secret: you hear it at once.", "吉他藏不住秘密，一弹就知道。"],
      toAny: ["Such a library needs a few good rules.", "这样的图书馆，得有几条好规矩。"],
    },
    {
      ask: ["Which thing from your home could you lend to others?", "你家有什么可以借给别人？"],
      choice: ["Would you lend your bike or your books?", "你会借出自行车，还是书？"],
      take: "My sewing machine. I use it only before weddings.",
      toTake: ["Then your friends should get married more often.", "那你的朋友们该多结几次婚。"],
      toAny: ["I'm a program, so I could only lend you words.", "我是程序，能借给你的只有单词。"],
    },
    {
      ask: ["So, should your town open one?", "那么，你们那儿该不该开一家？"],
      choice: ["Yes or no, and why?", "该，还是不该？为什么？"],
      take: "Yes, because it is more cheaper than buying everything.",
      mistake: {
        said: "Yes, because it is more cheaper than buying everything.",
        better: "Yes, because it is cheaper than buying everything.",
        lesson: "comparison",
      },
      toTake: ["I'll write to the mayor tonight.", "我今晚就给市长写信。"],
      toAny: ["Thank you for telling me what you think.", "谢谢你说出自己的看法。"],
    },
  ],
  remarks: {
    books: ["The old library next door still has them.", "书还在隔壁的老图书馆里。"],
    neighbours: ["People who share a ladder soon know each other.", "共用一把梯子的人，很快就熟了。"],
    dirty: ["Everything is cleaned before the next one takes it.", "每样东西借出前都会清洁。"],
  },
  asked: [
    [
      /\bhow much\b.*\?|\bis it free\b|\bcost\b.*\?/i,
      ["It costs a few euros a year, and the things are free.", "每年几欧元，借东西不要钱。"],
    ],
    [/\bhow long\b.*\?|\bwhen must\b.*\?/i, ["You may keep each thing for a week.", "每样东西可以借一周。"]],
    [/\bwhere\b.*\?/i, ["Many large towns in Europe have such a library.", "欧洲很多大城镇都有这样的图书馆。"]],
    [/\bwhat(?: is|.s) a drill\b/i, ["A drill makes holes in a wall.", "电钻是在墙上打洞用的。"]],
  ],
  ending: [
    ["Now you have read the news and made up your mind.", "你了解了新闻，也有了自己的看法。"],
    ["Please bring the tent back on time!", "帐篷请按时还哦！"],
  ],
};
