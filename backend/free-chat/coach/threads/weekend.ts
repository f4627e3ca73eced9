import type { Thread } from "./thread";

export const weekend: Thread = {
  id: "weekend",
  name: ["your weekend", "你的周末"],
  opening: [["What would you like to do this weekend?", "这个周末你想做什么？"]],
  script: [
    {
      learner: "On Saturday I will to visit my parents.",
      mistake: {
        said: "On Saturday I will to visit my parents.",
        better: "On Saturday I will visit my parents.",
        lesson: "plain_verb",
      },
      coach: [
        ["They'll be glad to see you.", "他们见到你会很高兴的。"],
        ["Is it a long way?", "路远吗？"],
      ],
    },
    {
      learner: "Not really. It takes one hour by train.",
      coach: [
        ["An hour on a train is just right for a book or a nap.", "坐一个小时火车，正好看看书或者睡一会儿。"],
        ["What will you do there together?", "你们在一起会做些什么？"],
      ],
    },
    {
      learner: "My mother want to show me her garden.",
      mistake: {
        said: "My mother want to show me her garden.",
        better: "My mother wants to show me her garden.",
        lesson: "third_person",
      },
      coach: [
        ["A garden is a lot of work, so she must be proud of it.", "打理花园很费功夫，她一定很自豪。"],
        ["What grows there?", "里面种了什么？"],
      ],
    },
    {
      learner: "Tomatoes, herbs and many flower.",
      mistake: {
        said: "Tomatoes, herbs and many flower.",
        better: "Tomatoes, herbs and many flowers.",
        lesson: "plural",
      },
      coach: [
        ["So you'll go home with a full bag.", "那你回家时袋子一定装得满满的。"],
        ["And what's the plan for Sunday?", "星期天有什么打算？"],
      ],
    },
    {
      learner: "On Sunday I stay at home and do nothing.",
      coach: [
        ["Doing nothing is a real plan, and a good one.", "什么都不做也是计划，而且是个好计划。"],
        ["What does your perfect lazy day look like?", "你理想中的懒散一天是什么样的？"],
      ],
    },
    {
      learner: "I sleep late, drink tea and listen music.",
      mistake: {
        said: "I sleep late, drink tea and listen music.",
        better: "I sleep late, drink tea and listen to music.",
        lesson: "preposition",
      },
      coach: [["Tea, music and no alarm clock: that sounds like a real rest.", "喝茶、听音乐、不用闹钟，这才叫休息。"]],
    },
  ],
  words: {
    weekend: "周末",
    saturday: "星期六",
    sunday: "星期天",
    party: "聚会",
    picnic: "野餐",
    garden: "花园",
    park: "公园",
    market: "市场",
    shopping: "购物",
    housework: "家务",
    museum: "博物馆",
    concert: "音乐会",
    beach: "海滩",
  },
  echoes: [
    [
      ["That already gives the weekend a shape.", "这样周末就有个样子了。"],
      ["What will you do first?", "你先做什么？"],
    ],
    [["What could make it even better?", "怎样能让它更好？"]],
    [
      ["Weekends are short, so choose well.", "周末很短，要好好选。"],
      ["Who would you like to spend it with?", "你想和谁一起过？"],
    ],
  ],
  questions: [
    ["Do you plan your weekends or just let them happen?", "你会提前计划周末，还是随它去？"],
    ["What do you usually do on Friday evening?", "星期五晚上你一般做什么？"],
    ["What was your last really good weekend?", "你上一个特别棒的周末是怎么过的？"],
    ["If Monday were free, too, what would you do?", "如果星期一也放假，你会做什么？"],
  ],
};
