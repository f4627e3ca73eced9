/*
 * Defines a mixed A2 conversation made of five small speaking tasks: describe a room, invite a
 * friend, ask a question, compare a book with a film, and tell of a rainy day. The tasks are tied
 * together by spoken numbering inside the texts, not by an index, so their order in the plan is
 * part of the wording. The title, the opening, one of the replies and the ending all repeat the
 * total of five.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * The plan has six entries for five tasks, because the practise entry between the second and third
 * carries no number. Adding, removing or moving an ask step means rewording "First" to "Last one"
 * and each mention of five. In both mistake blocks said equals the whole take, so a change to one
 * must be made in the other: "more better" loses "more", and "We was" becomes "We were" while the
 * later "were" stays. The first asked pattern needs no question mark, so "how many more" is enough
 * to fit it, and the answer names the total, not what is left.
 */
export const rainySunday: PlannedTopic = {
  id: "rainy-sunday",
  type: "mixed",
  level: "A2",
  minutes: 7,
  title: "Five things for a rainy Sunday",
  summary: "A bit of everything: describe, invite and ask.",
  youWillLearn: "Move quickly from one kind of sentence to another",
  subjects: ["weekend", "weather", "rain", "free time"],
  picture: "A rainy window with a sofa, a board game and a pot of tea",
  task: {
    kind: "mixed",
    title: "A little of everything",
    goals: ["Describe something", "Invite somebody", "Ask a question", "Tell a short story"],
  },
  opening: [
    ["It's Sunday, it's raining, and nobody has to go anywhere.", "星期天，下着雨，谁也不用出门。"],
    ["I have five small tasks for you.", "我给你准备了五个小任务。"],
  ],
  plan: [
    {
      shows: "picture",
      ask: ["First, describe the room in one sentence.", "第一，用一句话描述这个房间。"],
      choice: ["Is the room cosy or cold?", "这个房间温馨，还是冷清？"],
      take: "There is a sofa and a pot of tea, and it looks very cosy.",
      toTake: ["I can almost smell the tea.", "我好像都闻到茶香了。"],
      toAny: ["One sentence, and I'm in the room.", "一句话，我就走进了房间。"],
    },
    {
      shows: "task",
      ask: ["Second, how do you invite a friend to play a game?", "第二，你怎么邀请朋友来玩游戏？"],
      choice: ["Would you write a message or call?", "你会发消息，还是打电话？"],
      take: "Would you like to come over and play a game with me?",
      toTake: ["Yes, and I'll bring cake.", "好啊，我带蛋糕来。"],
      toAny: ["A rainy day is a good reason to call a friend.", "下雨天，正好给朋友打个电话。"],
    },
    { practise: ["Why don't we make some tea first?", "我们先泡点茶怎么样？"] },
    {
      ask: ["Third, ask me something about my Sunday.", "第三，问我一个关于星期天的问题。"],
      choice: ["Do you want to know what I do or where I am?", "你想知道我做什么，还是我在哪儿？"],
      take: "What do you usually do on Sundays?",
      toTake: ["I sort words, because it's quieter than sorting socks.", "我整理单词，比整理袜子安静。"],
      toAny: ["I talk with people like you, even on Sundays.", "星期天我也和你这样的人聊天。"],
    },
    {
      ask: ["Fourth, which is better on a rainy day: a book or a film?", "第四，下雨天，看书好还是看电影好？"],
      choice: ["A book or a film?", "书，还是电影？"],
      take: "A film is more better, because I can lie on the sofa.",
      mistake: {
        said: "A film is more better, because I can lie on the sofa.",
        better: "A film is better, because I can lie on the sofa.",
        lesson: "comparison",
      },
      toTake: ["The sofa agrees with you.", "沙发也同意你。"],
      toAny: ["That's a matter of taste.", "这就看个人喜好了。"],
    },
    {
      ask: ["Last one: tell me about a rainy day that you remember.", "最后：讲一个你记得的雨天吧。"],
      choice: ["Were you inside or outside on that day?", "那天你在屋里，还是在外面？"],
      take: "We was in the mountains, and our shoes were full of water.",
      mistake: {
        said: "We was in the mountains, and our shoes were full of water.",
        better: "We were in the mountains, and our shoes were full of water.",
        lesson: "agreement",
      },
      toTake: ["You never forget a day with wet shoes.", "鞋子湿透的那一天，谁也忘不了。"],
      toAny: ["I only know rain from stories.", "雨，我只在故事里见过。"],
    },
  ],
  remarks: {
    sleep: ["Sleeping is a very good plan for a Sunday.", "星期天睡觉是个好计划。"],
    cook: ["A kitchen is the warmest place on such a day.", "这种天气，厨房最暖和。"],
  },
  asked: [
    [/\bhow many (?:tasks|more)\b/i, ["There are five tasks in all.", "一共五个任务。"]],
    [
      /\bwhich (?:room|picture)\b/i,
      ["The room in the picture, with the sofa and the tea.", "图片里的房间，有沙发和茶的那间。"],
    ],
  ],
  ending: [
    ["Five tasks, and it's still raining.", "五个任务做完了，雨还在下。"],
    ["You have earned your tea!", "这杯茶是你应得的！"],
  ],
};
