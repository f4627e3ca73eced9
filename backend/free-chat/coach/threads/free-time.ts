import type { Thread } from "./thread";

export const freeTime: Thread = {
  id: "free-time",
  name: ["your free time", "你的业余时间"],
  opening: [["What do you do just for fun?", "有什么事你做只是因为好玩？"]],
  script: [
    {
      learner: "I go to running in the morning before work.",
      mistake: {
        said: "I go to running in the morning before work.",
        better: "I go running in the morning before work.",
        lesson: "ing_verb",
      },
      coach: [
        ["Before work!", "上班之前就去！"],
        ["That needs a strong will.", "这需要毅力。"],
        ["How far do you run?", "你跑多远？"],
      ],
    },
    {
      learner: "About five kilometres. It's easier than I thought.",
      coach: [
        ["Five kilometres is a proper distance.", "五公里已经很不错了。"],
        ["Do you run alone?", "你一个人跑吗？"],
      ],
    },
    {
      learner: "No, with my neighbour. She run much faster than me.",
      mistake: {
        said: "She run much faster than me.",
        better: "She runs much faster than me.",
        lesson: "third_person",
      },
      coach: [
        ["Then you have somebody to follow.", "那你就有人可以追了。"],
        ["What do you talk about on the way?", "路上你们聊什么？"],
      ],
    },
    {
      learner: "We can to talk about everything, but mostly about food.",
      mistake: {
        said: "We can to talk about everything, but mostly about food.",
        better: "We can talk about everything, but mostly about food.",
        lesson: "plain_verb",
      },
      coach: [
        ["Running and talking about food: breakfast must taste wonderful.", "一边跑一边聊吃的，早饭一定特别香。"],
        ["What do you do when it rains?", "下雨的时候你做什么？"],
      ],
    },
    {
      learner: "I stay inside and play the guitar. Not very well!",
      coach: [
        ["Nobody has to play well for fun.", "为了好玩，不用弹得好。"],
        ["Which song do you play most?", "你最常弹哪首歌？"],
      ],
    },
    {
      learner: "An old love song. My friend learned me it.",
      mistake: { said: "My friend learned me it.", better: "My friend taught me it.", lesson: "word_choice" },
      coach: [["One good song is enough for every party.", "有一首拿手的歌，去哪个聚会都够了。"]],
    },
  ],
  words: {
    running: "跑步",
    swimming: "游泳",
    football: "足球",
    basketball: "篮球",
    tennis: "网球",
    yoga: "瑜伽",
    guitar: "吉他",
    piano: "钢琴",
    games: "游戏",
    painting: "画画",
    photos: "照片",
    reading: "阅读",
    dancing: "跳舞",
    sport: "运动",
    hobby: "爱好",
    gym: "健身房",
    bike: "自行车",
  },
  echoes: [
    [
      ["Tell a beginner how to start.", "告诉新手怎么开始吧。"],
      ["What is the first step?", "第一步是什么？"],
    ],
    [["How did you first get into it?", "你最初是怎么开始的？"]],
    [["When did you last have time for it?", "你上一次有时间做这个是什么时候？"]],
  ],
  questions: [
    ["What would you like to learn next?", "接下来你想学什么？"],
    ["Do you like to win, or just to take part?", "你喜欢赢，还是参加就好？"],
    ["What did you stop doing, although you liked it?", "有什么你喜欢却不再做的事？"],
    ["Is it better alone or with others?", "这件事一个人做好，还是和别人一起好？"],
  ],
};
