/*
 * Plays out an A2 café scene in which the topic speaks as the waiter and the learner has to
 * correct a bill. The steps go from spotting the error to stating what was ordered, agreeing on
 * the price, accepting something for the trouble and paying. The menu, the picture, the scene text
 * and the dialogue all rest on the same few prices. Patterns beside the plan hold replies about
 * prices, the manager and the reason for the error, and two steps have another question for a
 * learner who has already given the answer.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * Prices are strings and totals are written by hand: 4 x 3.00 + 4.50 = 16.50 on the bill, 2 x 3.00
 * + 4.50 = 10.50 as the right price. The wrong option, thirteen fifty, equals three coffees and
 * the cake. A coffee at 3.20 would turn the totals into 17.30 and 10.90, to be changed in words,
 * digits and both languages. The known pattern for the price accepts "ten fifty", "ten euros and
 * fifty", "10.50" and "10,50". The practise line "Could you please check it again?" fits the first
 * asked pattern through "check it".
 */
export const wrongBill: PlannedTopic = {
  id: "wrong-bill",
  type: "schedule_bill_check",
  level: "A2",
  minutes: 6,
  title: "There's a mistake on the bill",
  summary: "You had two coffees, but the bill says four.",
  youWillLearn: "Talk about numbers and solve a problem calmly",
  subjects: ["restaurant", "café", "waiter", "waitress", "bill", "food"],
  picture: "A bill: four coffees, one apple cake, 16.50 in all",
  task: {
    kind: "roleplay",
    title: "Check the bill",
    goals: ["Tell the waiter what is wrong", "Say what you really had", "Agree on the right price"],
    menu: {
      title: "Café Linden",
      currency: "€",
      sections: [
        {
          name: "Drinks",
          items: [
            { name: "Coffee", price: "3.00" },
            { name: "Tea", price: "2.50", note: "a small pot" },
          ],
        },
        {
          name: "Cakes",
          items: [
            { name: "Apple cake", price: "4.50" },
            { name: "Chocolate cake", price: "5.00" },
          ],
        },
      ],
    },
  },
  opening: [
    ["You are in a café with a friend.", "你和朋友坐在咖啡馆里。"],
    ["You both had a coffee, and you shared a piece of apple cake.", "你们一人一杯咖啡，还分了一块苹果蛋糕。"],
    ["Here I come with the bill.", "我把账单拿来了。"],
  ],
  plan: [
    {
      shows: "picture",
      mayAsk: true,
      ask: ["That's sixteen fifty; is everything all right?", "一共十六块五，没问题吧？"],
      choice: ["Is the bill right or wrong?", "账单对，还是不对？"],
      take: "Excuse me, I think there is a mistake on the bill.",
      toTake: ["Oh, let me have a look.", "哦，我看看。"],
      toAny: ["Let's go through the bill together.", "我们一起核对一下账单。"],
    },
    {
      ask: ["Just to be sure, what did you have?", "我确认一下，你们点了什么？"],
      choice: ["Did you have two coffees or four?", "你们喝了两杯咖啡，还是四杯？"],
      known: {
        heard: /\b(?:two|only|just) (?:coffees?|cups)\b/i,
        ask: ["I see, two coffees; and what did you eat?", "明白了，两杯咖啡；那你们吃了什么？"],
      },
      take: "We had two coffees and one piece of cake. My friend drink only one cup.",
      mistake: {
        said: "My friend drink only one cup.",
        better: "My friend drank only one cup.",
        lesson: "past_simple",
      },
      toTake: ["After four coffees, nobody sleeps well.", "喝了四杯咖啡，谁都睡不好。"],
      toAny: ["Thank you, I'm writing it down.", "谢谢，我记下来。"],
    },
    { practise: ["Could you please check it again?", "能麻烦您再核对一下吗？"] },
    {
      ask: ["Then what is the right price?", "那正确的价钱是多少？"],
      choice: ["Is it ten fifty or thirteen fifty?", "是十块五，还是十三块五？"],
      known: {
        heard: /\bten(?: euros?)?(?: and)? fifty\b|\b10[.,]50\b/i,
        ask: ["So it's ten fifty, as you said?", "那就是您说的十块五？"],
      },
      take: "Two times three is six, and with the cake it's ten fifty.",
      toTake: ["You add up faster than our machine.", "您算得比我们的机器还快。"],
      toAny: ["Let me count: six for the coffee and four fifty for the cake.", "我算算：咖啡六块，蛋糕四块五。"],
    },
    {
      ask: ["May I offer you something for the trouble?", "给您添麻烦了，我能请您点什么吗？"],
      choice: ["Would you like a biscuit or another coffee?", "您想要一块饼干，还是再来杯咖啡？"],
      take: "That's very kind. A biscuit would be lovely.",
      toTake: ["I'll bring two, one for your friend.", "我拿两块来，您朋友也有。"],
      toAny: ["All right, and thank you for your patience.", "好的，谢谢您的耐心。"],
    },
    {
      ask: ["How would you like to pay?", "您怎么付款？"],
      choice: ["Cash or card?", "现金还是刷卡？"],
      take: "By card, please. And this is for you.",
      toTake: ["Thank you, even after my mistake!", "谢谢，我出了错您还给小费！"],
      toAny: ["Very well, one moment, please.", "好的，请稍等。"],
    },
  ],
  scene:
    "The bill in the picture is another table's: four coffees and an apple cake, 16.50. A coffee is 3.00 and the cake 4.50, so two coffees and one cake are 10.50.",
  remarks: {
    angry: ["You have every reason to be.", "您完全有理由生气。"],
    manager: ["The manager is my mother, so please be gentle.", "经理是我妈妈，请手下留情。"],
    tea: ["There is no tea on the bill, so you're right to look again.", "账单上没有茶，您再看看是对的。"],
  },
  asked: [
    [
      /\bcheck (?:again |once more )?(?:it|this|that|the bill)\b/i,
      ["Of course, I'm looking at it now.", "当然，我这就看。"],
    ],
    [
      /\b(?:boss|manager|owner)\b/i,
      ["The manager is my mother, and she would say that you are right.", "经理是我妈妈，她也会说您是对的。"],
    ],
    [/\bhow much\b.*\b(?:coffee|one)\b/i, ["One coffee is three euros.", "一杯咖啡三欧元。"]],
    [/\bhow much\b.*\bcake\b/i, ["The apple cake is four fifty.", "苹果蛋糕四块五。"]],
    [/\bwhy\b.*\?/i, ["I brought you the next table's bill, and I am sorry.", "我拿成隔壁桌的账单了，很抱歉。"]],
    [
      /\b(?:see|show me|have) the (?:bill|menu)\b/i,
      ["It is in the picture above, line by line.", "就在上面的图片里，每一项都有。"],
    ],
  ],
  ending: [
    ["Now the bill is right, and the mistake was mine.", "现在账单对了，是我弄错了。"],
    ["Have a lovely afternoon!", "祝你下午愉快！"],
  ],
};
