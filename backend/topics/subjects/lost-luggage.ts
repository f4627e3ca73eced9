/*
 * Plays the desk at an airport where the learner reports a missing suitcase. The plan moves from
 * the report to the description, the picture and the needs for tonight, and its last entry
 * announces that the suitcase has been found, so that one can't move forward without spoiling the
 * search before it. Two entries carry a second question for learners who have already given the
 * detail, which keeps the desk from asking for it again. The scene, the replies in the plan and
 * the answers to free questions tell the same story: delivery tomorrow before noon, a call from
 * the driver, and costs paid until then.
 */
import type { PlannedTopic } from "../planned-topic";

export const lostLuggage: PlannedTopic = {
  id: "lost-luggage",
  type: "role_play",
  level: "A2",
  minutes: 8,
  title: "Your suitcase didn't arrive",
  summary: "Describe your suitcase, and ask when it comes.",
  youWillLearn: "Describe a thing exactly, and ask polite questions",
  subjects: ["travel", "travelling", "trip", "holiday", "airport", "flight", "plane", "luggage", "baggage"],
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
      mayAsk: true,
      ask: ["Good evening, how can I help you?", "晚上好，有什么可以帮您？"],
      choice: ["Did you lose a suitcase or a ticket?", "您丢的是行李箱，还是机票？"],
      take: "Hello. I came from Rome, but my suitcase didn't.",
      toTake: ["Rome again: the bags seem to like it there.", "又是罗马，行李好像都喜欢待在那儿。"],
      toAny: ["I'm sorry, that's no way to begin a trip.", "很抱歉，旅行不该这样开始。"],
    },
    { practise: ["Could you tell me where my suitcase is?", "您能告诉我，我的行李箱在哪儿吗？"] },
    {
      ask: ["What does your suitcase look like?", "您的行李箱是什么样子的？"],
      choice: ["Is it big or small, and what colour is it?", "是大的还是小的？什么颜色？"],
      known: {
        heard:
          /\b(?:black|grey|gray|blue|red|green|brown|yellow|white|pink|big|small|large|little|wheels?|ribbon|leather)\b/i,
        ask: ["Is there anything else on your suitcase?", "您的箱子上还有别的什么吗？"],
      },
      take: "It's big and green. It have a yellow ribbon.",
      mistake: { said: "It have a yellow ribbon.", better: "It has a yellow ribbon.", lesson: "third_person" },
      toTake: ["A ribbon is clever, so we'll find it faster.", "系丝带真聪明，这样我们找得更快。"],
      toAny: ["Thank you, I've written that down.", "谢谢，我记下来了。"],
    },
    {
      shows: "picture",
      ask: ["Which of these suitcases looks most like yours?", "这些行李箱里，哪个最像您的？"],
      choice: ["Is yours more like the green one or the red one?", "您的更像绿色那个，还是红色那个？"],
      take: "The green one, but mine is older and it has a broken wheel.",
      toTake: ["Old suitcases know the way home.", "老行李箱认得回家的路。"],
      toAny: ["My colleagues are looking for it right now.", "我的同事们正在找。"],
    },
    {
      ask: ["What do you need most for tonight?", "今晚您最需要什么？"],
      choice: ["Do you need clothes or a toothbrush tonight?", "今晚您需要衣服，还是牙刷？"],
      known: {
        heard: /\b(?:medicines?|pills|i need|toothbrush|clothes)\b/i,
        ask: ["Is there anything else that you need for tonight?", "今晚您还需要别的什么吗？"],
      },
      take: "I need a warm jumper and something to sleep in.",
      toTake: ["Buy them, and keep the receipt for us.", "您先买，收据留给我们。"],
      toAny: [
        "All right, and here is a small bag with the most important things.",
        "好的，这个小包您拿着，里面有最要紧的东西。",
      ],
    },
    {
      ask: [
        "We've found your suitcase, so what else would you like to know?",
        "我们找到您的行李箱了，您还想知道什么？",
      ],
      choice: ["Shall we bring it to your hotel, or will you come here?", "我们送到酒店，还是您来取？"],
      take: "What time will it arrive at my hotel?",
      toTake: ["Tomorrow before noon, and the driver will call you.", "明天中午以前，司机会给您打电话。"],
      toAny: ["All right, and you can call this desk at any time.", "好的，您随时可以打电话到这个柜台。"],
    },
  ],
  scene:
    "The suitcase stayed where the flight began, and comes tomorrow before noon. A driver calls and brings it to any address. The airline pays for what they need until then.",
  inPicture: "a big green suitcase with a yellow ribbon, a big red one and a small blue one",
  remarks: {
    black: ["Half of all suitcases are black, so tell me a little more.", "一半的行李箱都是黑色的，再多说一点吧。"],
    medicine: ["Medicine comes first, and there is a pharmacy upstairs.", "药最要紧，楼上有药店。"],
    angry: ["I would be angry, too, and I'm sorry.", "换了我也会生气，真对不起。"],
  },
  asked: [
    [
      /\bhow long\b|\bhow many (?:hours|days)\b|\b(?:when|what time)\b.*\b(?:i|it|suitcase|bag|luggage|baggage)\b.*\?|\bwait\b.*\?/i,
      ["Most suitcases arrive the next day, before noon.", "大多数行李第二天中午以前就到了。"],
    ],
    [
      /\b(?:boss|manager|supervisor|chief)\b/i,
      [
        "My boss comes in at eight tomorrow morning, and she will call you.",
        "我的主管明天早上八点上班，她会给您打电话。",
      ],
    ],
    [
      /\b(?:money|pay|compensation|refund|cost)\b/i,
      ["Keep your receipts, and we will pay for what you need until then.", "收据请留好，这期间需要的东西由我们付钱。"],
    ],
    [
      /\bhotel\b|\bmy address\b|\b(?:bring|send|deliver) (?:it|my)\b/i,
      ["We'll bring it to your hotel, and you needn't come back here.", "我们会送到您的酒店，您不用再跑一趟。"],
    ],
    [
      /\b(?:phone|telephone|mobile) number\b|\bcall me\b/i,
      [
        "Take your time with the number; we'll only call when the suitcase is here.",
        "电话号码慢慢说，行李到了我们才会打。",
      ],
    ],
    [
      /\bwhere (?:is|are|can)\b.*\b(?:suitcase|bag|luggage|baggage)\b/i,
      ["We're looking for it now, so every detail helps.", "我们正在找，您说得越细越好。"],
    ],
  ],
  ending: [
    ["Your suitcase comes tomorrow, and I have all that I need.", "行李箱明天就到，需要的信息我都有了。"],
    ["Sleep well, and enjoy your trip!", "好好休息，旅途愉快！"],
  ],
};
