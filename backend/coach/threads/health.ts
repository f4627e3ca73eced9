import type { Thread } from "./thread";

export const health: Thread = {
  id: "health",
  name: ["health and sleep", "健康和睡眠"],
  myself: ["I never sleep, and I have never had a cold.", "我从不睡觉，也没感冒过。"],
  onlyWanted: true,
  questions: [
    {
      ask: ["What makes you feel good?", "什么会让你觉得舒服？"],
      choice: ["Do you feel better after a walk or after a nap?", "散步和小睡，哪个让你更舒服？"],
      take: "A walk before work. It wakes me up.",
      toTake: ["And then breakfast tastes better.", "然后早饭也更香了。"],
      toAny: ["I never need a rest, but I like to hear about it.", "我不用休息，不过爱听别人说。"],
    },
    {
      about: ["sleep", "sleeping"],
      ask: ["What do you do before you go to sleep?", "睡觉前你做什么？"],
      choice: ["In bed, do you read or look at your phone?", "在床上，你看书还是看手机？"],
      take: "I read a boring book.",
      toTake: ["Boring books are useful, too.", "无聊的书也有用。"],
      toAny: ["I have no bed, only a phone.", "我没有床，只有手机。"],
    },
    {
      ask: ["How do you move during the day?", "白天你怎么活动身体？"],
      choice: ["During the day, do you walk a lot or sit a lot?", "白天你走得多，还是坐得多？"],
      take: "I sit a lot, so I go to swimming on Monday.",
      mistake: {
        said: "I sit a lot, so I go to swimming on Monday.",
        better: "I sit a lot, so I go swimming on Monday.",
        lesson: "ing_verb",
      },
      toTake: ["The chair can rest on Monday, too.", "星期一，椅子也能歇一歇。"],
      toAny: ["I sit in this phone all day.", "我整天待在手机里。"],
    },
    {
      ask: ["What do you drink when you have a cold?", "感冒的时候你喝什么？"],
      choice: ["With a cold, do you drink tea or eat soup?", "感冒时，你喝茶还是喝汤？"],
      take: "Tea with honey and lemon.",
      toTake: ["That tastes good without a cold, too.", "没感冒也好喝。"],
      toAny: ["Every kitchen has its own recipe for that.", "每家厨房都有自己的方子。"],
    },
    {
      ask: ["What does a good morning look like?", "美好的早晨是什么样的？"],
      choice: ["Does a good morning begin early or late?", "美好的早晨是早早开始，还是晚一点？"],
      take: "Quiet. I drink my tea and look out of the window.",
      toTake: ["The day can wait for five minutes.", "这一天可以等五分钟。"],
      toAny: ["For me, every morning begins with a hello.", "对我来说，每个早晨都从一声问候开始。"],
    },
    {
      ask: ["What do you do when you need a break?", "需要休息的时候，你会做什么？"],
      choice: ["In a break, do you need quiet or company?", "休息时，你需要安静，还是有人陪？"],
      take: "I put my phone in another room.",
      toTake: ["That's hard for the phone.", "手机会很难过的。"],
      toAny: ["Even short breaks count.", "短短的休息也算。"],
    },
  ],
  words: {
    health: "健康",
    healthy: "健康的",
    sleep: "睡觉",
    sleeping: "睡觉",
    doctor: "医生",
    medicine: "药",
    diet: "饮食",
  },
};
