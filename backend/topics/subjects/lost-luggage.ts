import type { PlannedTopic } from "../planned-topic";

export const lostLuggage: PlannedTopic = {
  id: "lost-luggage",
  type: "role_play",
  level: "A2",
  minutes: 8,
  title: "Your suitcase didn't arrive",
  summary: "Describe your suitcase, and ask when it comes.",
  youWillLearn: "Describe a thing exactly, and ask polite questions",
  picture: "Suitcases at the lost luggage desk",
  task: {
    kind: "roleplay",
    title: "At the lost luggage desk",
    goals: ["Say what has happened", "Describe your suitcase", "Find out when you will get it back"],
  },
  opening: [
    ["You have just landed, but your suitcase isn't there.", "你刚下飞机，可是行李箱没到。"],
    ["I'm the friendly person at the luggage desk.", "我是行李柜台那位热心的工作人员。"],
  ],
  plan: [
    {
      ask: ["Good evening, how can I help you?", "晚上好，有什么可以帮您？"],
      choice: ["Did you lose a suitcase or a ticket?", "您丢的是行李箱，还是机票？"],
      take: "Hello. I came from Rome, but my suitcase didn't.",
      toTake: ["Rome again: the bags seem to like it there.", "又是罗马，行李好像都喜欢待在那儿。"],
      toAny: ["I'm sorry, that's no way to begin a trip.", "很抱歉，旅行不该这样开始。"],
    },
    { practise: ["Could you tell me where my suitcase is?", "您能告诉我，我的行李箱在哪儿吗？"] },
    {
      shows: "task",
      ask: ["What does your suitcase look like?", "您的行李箱是什么样子的？"],
      choice: ["Is it big or small, and what colour is it?", "是大的还是小的？什么颜色？"],
      take: "It's big and green. It have a yellow ribbon.",
      toTake: ["A ribbon is clever, so we'll find it faster.", "系丝带真聪明，这样我们找得更快。"],
      toAny: ["Thank you, I've written that down.", "谢谢，我记下来了。"],
    },
    {
      shows: "picture",
      ask: ["Is one of these suitcases yours?", "这些行李箱里，有您的吗？"],
      choice: ["Is yours the green one or the red one?", "您的是绿色那个，还是红色那个？"],
      take: "No, mine is older and it has a broken wheel.",
      toTake: ["Old suitcases know the way home.", "老行李箱认得回家的路。"],
      toAny: ["All right, then I'll ask my colleague in Rome.", "好的，那我问问罗马的同事。"],
    },
    {
      ask: ["What do you need most for tonight?", "今晚您最需要什么？"],
      choice: ["Do you need clothes or a toothbrush tonight?", "今晚您需要衣服，还是牙刷？"],
      take: "I need a warm jumper and something to sleep in.",
      toTake: ["Buy them, and keep the receipt for us.", "您先买，收据留给我们。"],
      toAny: ["We have a small bag with the most important things.", "我们准备了一个小包，里面有最要紧的东西。"],
    },
    {
      ask: [
        "Your suitcase will be here tomorrow, so what else would you like to know?",
        "行李箱明天到，您还想知道什么？",
      ],
      choice: ["Shall we bring it to your hotel, or will you come here?", "我们送到酒店，还是您来取？"],
      take: "What time will it arrive at my hotel?",
      toTake: ["Before noon, and the driver will call you.", "中午以前，司机会给您打电话。"],
      toAny: ["Good, I'll see to it.", "好的，我来安排。"],
    },
  ],
  remarks: {
    black: ["Half of all suitcases are black, so tell me a little more.", "一半的行李箱都是黑色的，再多说一点吧。"],
    medicine: ["Medicine comes first, and there is a pharmacy upstairs.", "药最要紧，楼上有药店。"],
    angry: ["I would be angry, too.", "换了我也会生气。"],
  },
  ending: [
    ["Your suitcase is on its way, and you explained everything clearly.", "行李箱已经在路上了，你说得很清楚。"],
    ["Sleep well, and enjoy your trip!", "好好休息，旅途愉快！"],
  ],
};
