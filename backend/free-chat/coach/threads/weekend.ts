import type { Thread } from "./thread";

export const weekend: Thread = {
  id: "weekend",
  name: ["your weekend", "你的周末"],
  myself: ["I'm a program, so I have no weekends at all.", "我是程序，根本没有周末。"],
  questions: [
    {
      ask: ["What would you like to do this weekend?", "这个周末你想做什么？"],
      choice: ["Do you want to go out this weekend or stay at home?", "这个周末你想出门，还是待在家？"],
      take: "On Saturday I will to visit my parents.",
      mistake: {
        said: "On Saturday I will to visit my parents.",
        better: "On Saturday I will visit my parents.",
        lesson: "plain_verb",
      },
      toTake: ["They'll be glad to see you.", "他们见到你会很高兴的。"],
    },
    {
      ask: ["Who do you spend your days off with?", "休息的日子你和谁一起过？"],
      choice: ["Do you see friends or family on your days off?", "休息时你见朋友，还是见家人？"],
      take: "With my family. The trip takes one hour by train.",
      toTake: ["An hour on a train is just right for a book or a nap.", "坐一个小时火车，正好看看书或者睡一会儿。"],
    },
    {
      ask: ["What does your family do on days off?", "你家里人休息时做什么？"],
      choice: ["Is your family busy or lazy on days off?", "休息时，你家里人是忙还是懒？"],
      take: "My mother works in her garden. She want to show me everything.",
      mistake: {
        said: "She want to show me everything.",
        better: "She wants to show me everything.",
        lesson: "third_person",
      },
      toTake: ["A garden is a lot of work, so she must be proud of it.", "打理花园很费功夫，她一定很自豪。"],
    },
    {
      ask: ["What would you grow in a garden?", "如果有个花园，你会种什么？"],
      choice: ["Would you grow flowers or vegetables in a garden?", "在花园里，你会种花还是种菜？"],
      take: "Tomatoes, herbs and many flower.",
      mistake: {
        said: "Tomatoes, herbs and many flower.",
        better: "Tomatoes, herbs and many flowers.",
        lesson: "plural",
      },
      toTake: ["Then you'd always have something to give away.", "那你总有东西可以送人。"],
    },
    {
      ask: ["What does your perfect lazy day look like?", "你理想中的懒散一天是什么样的？"],
      choice: ["Is your perfect lazy day in bed or outside?", "你理想的懒散一天，是在床上还是在外面？"],
      take: "I sleep late, drink tea and listen music.",
      mistake: {
        said: "I sleep late, drink tea and listen music.",
        better: "I sleep late, drink tea and listen to music.",
        lesson: "preposition",
      },
      toTake: ["Tea, music and no alarm clock: that sounds like a real rest.", "喝茶、听音乐、不用闹钟，这才叫休息。"],
    },
    {
      ask: ["What do you do on Sunday evening?", "星期天晚上你做什么？"],
      choice: ["On Sunday evening, do you plan the week or forget it?", "星期天晚上，你会计划下一周，还是先不想它？"],
      take: "I wash my clothes and call my sister.",
      toTake: ["Clean clothes and a good chat: the new week can begin.", "衣服洗好了，天也聊够了，新的一周可以来了。"],
    },
  ],
  words: {
    weekend: ["周末"],
    saturday: ["星期六", ["Saturday is the longest day of the week.", "星期六是一周里最长的一天。"]],
    sunday: ["星期天", ["Sundays should be slow.", "星期天就该慢慢过。"]],
    party: ["聚会", ["Every party ends in the kitchen.", "每个聚会最后都聚到厨房。"]],
    picnic: ["野餐", ["A picnic makes simple food special.", "野餐让简单的食物变得特别。"]],
    garden: ["花园"],
    flowers: ["花", ["Flowers say things without words.", "花不说话也能表达。"]],
    park: ["公园", ["Parks are good for thinking.", "公园适合想事情。"]],
    market: ["市场", ["At a market you hear real language.", "在市场上能听到最地道的话。"]],
    shopping: ["购物", ["Shopping is faster with a list.", "带上清单，购物更快。"]],
    housework: ["家务"],
    museum: ["博物馆", ["Museums are quiet, even on loud days.", "外面再吵，博物馆里也安静。"]],
    concert: ["音乐会", ["At a concert thousands of people share one song.", "音乐会上，几千人分享一首歌。"]],
    sleep: ["睡觉", ["Sleep is the cheapest medicine.", "睡觉是最便宜的药。"]],
    rain: ["雨", ["Rain is a good reason to stay inside.", "下雨是待在家的好理由。"]],
    weather: ["天气"],
  },
};
