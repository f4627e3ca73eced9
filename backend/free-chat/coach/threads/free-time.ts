/*
 * Holds the material for a chat about free time, built from questions that each bring their own
 * help. A question has an open form, an easier one that offers two answers, a sample answer in the
 * learner's voice and the coach's reply to that sample. The words come with a translation and, for
 * some, a remark that the coach can make about them.
 */
import type { Thread } from "./thread";

/**
 * The choice has to be clear without the open question, so it repeats the setting, as in "When it
 * rains, do you stay inside or go out?" The sample answers also form one story in this order:
 * running, how often, with whom, and what they talk about. The reply "Running and talking about
 * food" draws on the first and the fourth, so changing one sample can spoil a later reply. Two
 * questions have no mistake because their samples are correct. In words, the first item is the
 * translation and the second, where there is one, a pair in both languages; the remarks are
 * statements, so they leave room for a question.
 */
export const freeTime: Thread = {
  id: "free-time",
  name: ["your free time", "你的业余时间"],
  myself: ["I'm a program, and asking questions is my only hobby.", "我是程序，提问是我唯一的爱好。"],
  questions: [
    {
      ask: ["What do you do just for fun?", "有什么事，你只是因为好玩才做？"],
      choice: ["For fun, do you like sport or music?", "玩的时候，你喜欢运动还是音乐？"],
      take: "I go to running in the morning before work.",
      mistake: {
        said: "I go to running in the morning before work.",
        better: "I go running in the morning before work.",
        lesson: "ing_verb",
      },
      toTake: ["That takes a strong will.", "这需要毅力。"],
    },
    {
      ask: ["How often do you have time for yourself?", "你多久能有一点自己的时间？"],
      choice: [
        "Do you have time for yourself every day or only at weekends?",
        "你每天都有自己的时间，还是只有周末有？",
      ],
      take: "Three times a week. It's easier than I thought.",
      toTake: ["The first five minutes are always the hardest.", "最难的总是头五分钟。"],
    },
    {
      ask: ["Is free time better alone or with others?", "空闲时间是一个人好，还是和别人一起好？"],
      choice: [
        "In your free time, do you like to be alone or with others?",
        "空闲时，你喜欢一个人，还是和别人在一起？",
      ],
      take: "With my neighbour. She run much faster than me.",
      mistake: {
        said: "She run much faster than me.",
        better: "She runs much faster than me.",
        lesson: "third_person",
      },
      toTake: ["Then you have somebody to follow.", "那你就有人可以追了。"],
    },
    {
      ask: ["What can you talk about for hours?", "什么话题你能聊好几个小时？"],
      choice: ["Do you like to talk about work or about food?", "你喜欢聊工作，还是聊吃的？"],
      take: "We can to talk about everything, but mostly about food.",
      mistake: {
        said: "We can to talk about everything, but mostly about food.",
        better: "We can talk about everything, but mostly about food.",
        lesson: "plain_verb",
      },
      toTake: ["Running and talking about food: breakfast must taste wonderful.", "一边跑一边聊吃的，早饭一定特别香。"],
    },
    {
      ask: ["What do you do when it rains?", "下雨的时候你做什么？"],
      choice: ["When it rains, do you stay inside or go out?", "下雨时，你待在屋里，还是出门？"],
      take: "I stay inside and play the guitar. Not very well!",
      toTake: ["You don't have to play well to have fun.", "弹得不好，也一样开心。"],
    },
    {
      ask: ["What would you like to learn next?", "接下来你想学什么？"],
      choice: ["Would you like to learn a song or a sport?", "你想学一首歌，还是一项运动？"],
      take: "An old love song. My friend learned me the first part.",
      mistake: {
        said: "My friend learned me the first part.",
        better: "My friend taught me the first part.",
        lesson: "word_choice",
      },
      toTake: ["One good song is enough for every party.", "有一首拿手的歌，去哪个聚会都够了。"],
    },
  ],
  words: {
    running: ["跑步", ["For running you only need shoes.", "跑步只需要一双鞋。"]],
    swimming: ["游泳", ["In the water everybody feels light.", "在水里，每个人都觉得轻。"]],
    football: ["足球", ["Football needs only a ball and two friends.", "踢足球只要一个球和两个朋友。"]],
    basketball: ["篮球"],
    tennis: ["网球"],
    yoga: ["瑜伽"],
    guitar: ["吉他", ["A guitar fits into every corner.", "吉他放哪个角落都行。"]],
    piano: ["钢琴", ["A piano is a patient friend.", "钢琴是个有耐心的朋友。"]],
    games: ["游戏", ["Games are a good way to learn words.", "游戏是学单词的好办法。"]],
    drawing: ["画画", ["Drawing teaches people to look.", "画画教人学会观察。"]],
    painting: ["画画"],
    photos: ["照片", ["A photo keeps one second for ever.", "照片把一秒钟永远留住。"]],
    dancing: ["跳舞", ["Dancing works in every language.", "跳舞在哪种语言里都行得通。"]],
    sport: ["运动"],
    hobby: ["爱好"],
    gym: ["健身房", ["The hardest part of the gym is the door.", "去健身房，最难的是走进那扇门。"]],
    bike: ["自行车", ["In a city a bike is often the fastest.", "在城里，自行车往往最快。"]],
  },
};
