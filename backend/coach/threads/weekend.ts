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
      toAny: ["For me, every day is the same.", "对我来说，每天都一样。"],
    },
    {
      ask: ["Who do you spend your days off with?", "休息的日子你和谁一起过？"],
      choice: ["Do you see friends or family on your days off?", "休息时你见朋友，还是见家人？"],
      take: "With my family. The trip takes one hour by train.",
      toTake: ["An hour on a train is just right for a book or a nap.", "坐一个小时火车，正好看看书或者睡一会儿。"],
      toAny: ["A day off is over so quickly.", "休息日总是过得很快。"],
    },
    {
      ask: ["What do the people around you do on days off?", "休息的日子，你身边的人做什么？"],
      choice: ["Are the people around you busy or lazy on days off?", "休息时，你身边的人是忙还是懒？"],
      take: "My mother works in her garden. She want to show me everything.",
      mistake: {
        said: "She want to show me everything.",
        better: "She wants to show me everything.",
        lesson: "third_person",
      },
      toTake: ["A garden is a lot of work, so she must be proud of it.", "打理花园很费功夫，她一定很自豪。"],
      toAny: ["The people around me are all on this phone.", "我身边的人，都在手机里。"],
    },
    {
      ask: ["What do you buy for a day at home?", "要在家待一天，你会买些什么？"],
      choice: ["For a day at home, do you buy fruit or something sweet?", "要在家待一天，你买水果还是甜的？"],
      take: "Tomatoes, cheese and many apple.",
      mistake: {
        said: "Tomatoes, cheese and many apple.",
        better: "Tomatoes, cheese and many apples.",
        lesson: "plural",
      },
      toTake: ["Then nobody has to go out again.", "那就不用再出门了。"],
      toAny: ["I need only electricity.", "我只要有电就行。"],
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
      toAny: ["Nobody has taught me how to be lazy.", "没人教过我怎么偷懒。"],
    },
    {
      ask: ["What do you do on Sunday evening?", "星期天晚上你做什么？"],
      choice: ["On Sunday evening, do you plan the week or forget it?", "星期天晚上，你会计划下一周，还是先不想它？"],
      take: "I wash my clothes and call my sister.",
      toTake: ["Clean clothes and a good chat: the new week can begin.", "衣服洗好了，天也聊够了，新的一周可以来了。"],
      toAny: ["On Monday everything begins again.", "到了星期一，一切又重新开始。"],
    },
  ],
  more: [
    {
      about: ["party", "my party", "picnic", "my picnic"],
      ask: ["What belongs to a good party?", "好的聚会少不了什么？"],
      choice: ["Does a good party need more food or more music?", "好的聚会，更需要吃的还是音乐？"],
      take: "A long table and people who sing.",
      toTake: ["Then the neighbours should come, too.", "那邻居也该来。"],
      toAny: ["I have never been to a party, but I hear a lot about them.", "我没参加过聚会，不过听过很多。"],
    },
  ],
  words: {
    weekend: "周末",
    saturday: "星期六",
    sunday: "星期天",
    party: "聚会",
    picnic: "野餐",
    housework: "家务",
  },
};
