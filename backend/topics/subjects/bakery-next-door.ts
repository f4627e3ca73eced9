/*
 * Gives the talk about a business case: the learner owns a small bakery, and the coach asks how to
 * live beside a new supermarket. The steps go from the customers who stay to a price cut,
 * something new to sell, a sentence to practise, the costs and a measure of success. No question
 * has `mayAsk` or a `take` that ends with a question mark, so `openQuestions` offers each one that
 * isn't settled, also before its turn. For the same reason, `afterAnswer` chooses `back`, which
 * repeats the open question unless it is settled. Without a `scene`, `planInWords` ends with the
 * steps.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * The numbers hang together: one customer in five stays away, so a hundred a day become eighty,
 * and bread at half the price costs two euros against four. Whoever changes one in `opening` must
 * change `asked`, too. `toTake` may lean on `take`: “Ask her before you buy the tables” needs the
 * sister and the tables, while `toAny` has to fit whatever else was said. The words of `choice`
 * count as well: “breakfast” isn't in the question about what to sell, so once the learner has
 * told it, `rephrased` goes `back` instead of offering breakfast or baking courses.
 */
export const bakeryNextDoor: PlannedTopic = {
  id: "bakery-next-door",
  type: "business_case",
  level: "B1",
  minutes: 10,
  title: "The bakery and the supermarket",
  summary: "A supermarket opens next door. What now?",
  youWillLearn: "Weigh up plans and argue for one of them",
  subjects: ["work", "business", "food", "bread", "shopping"],
  picture: "A small bakery beside a big supermarket",
  task: {
    kind: "case",
    title: "Save the bakery",
    goals: ["Say what the real problem is", "Compare two plans", "Choose one, and say how you will know that it works"],
  },
  opening: [
    ["You own a small bakery with two employees.", "你有一家小面包店，雇了两个人。"],
    ["Last week a supermarket opened next door.", "上周，隔壁开了一家超市。"],
    [
      "Its bread costs half as much as yours, and one customer in five stays away.",
      "它的面包只卖你的半价，你的顾客五个里少了一个。",
    ],
  ],
  plan: [
    {
      shows: "picture",
      ask: ["Why do some people still come to you?", "为什么还有人来你的店？"],
      choice: ["Do they come for the bread or for the people?", "他们是冲面包来的，还是冲人来的？"],
      take: "Because our bread is fresh, and we know their names.",
      toTake: ["No supermarket can put that on a shelf.", "这个，超市的货架上可摆不出来。"],
      toAny: ["Everybody who comes back is worth a lot to you.", "每个回头客，对你都很宝贵。"],
    },
    {
      shows: "task",
      ask: ["One plan is to make your bread cheaper, so what do you think of it?", "一个办法是降价，你怎么看？"],
      choice: ["Would a lower price help you or hurt you?", "降价是帮你，还是害你？"],
      take: "It is dangerous. The supermarket can always be more cheaper.",
      mistake: {
        said: "The supermarket can always be more cheaper.",
        better: "The supermarket can always be cheaper.",
        lesson: "comparison",
      },
      toTake: ["A small shop seldom wins a price war.", "小店很少能赢价格战。"],
      toAny: ["Remember that you have two people to pay.", "别忘了你还要给两个人发工资。"],
    },
    {
      ask: ["What could you sell that they can't?", "有什么是你能卖、他们卖不了的？"],
      choice: ["Would you try breakfast or baking courses?", "你会试试早餐，还是烘焙课？"],
      take: "We could offer breakfast with warm bread and good coffee.",
      toTake: ["People who sit down also buy a cake.", "坐下来的人，往往还会买块蛋糕。"],
      toAny: ["Something new gives people a reason to come.", "有了新东西，大家就有理由来。"],
    },
    { practise: ["I'd rather sell less and keep our quality.", "我宁可少卖一些，也要保住品质。"] },
    {
      ask: ["What does your plan cost, and who has to agree?", "你的计划要花多少钱？谁得同意？"],
      choice: ["Do you need more money or more time?", "你更需要钱，还是时间？"],
      take: "We need four tables, and my sister has to start earlier.",
      toTake: ["Ask her before you buy the tables.", "买桌子之前，先问问她。"],
      toAny: ["A plan is easier when the numbers are on paper.", "把数字写在纸上，计划就好办了。"],
    },
    {
      ask: ["How will you know after three months that it works?", "三个月后，你怎么知道它有没有用？"],
      choice: ["Will you count the customers or the money?", "你会数顾客，还是数钱？"],
      take: "If thirty people have breakfast every day, we go on.",
      toTake: ["One clear number: that's how good managers talk.", "一个明确的数字，好经理就是这么说话的。"],
      toAny: ["Write that down today, so that you stay honest.", "今天就写下来，免得以后骗自己。"],
    },
  ],
  remarks: {
    online: ["Warm bread travels badly, but orders travel well.", "热面包不好送，订单却传得快。"],
    advertising: ["The smell at six in the morning is your best advertisement.", "早上六点的香味，就是最好的广告。"],
    sell: ["Selling the shop is an answer, too, but not the first one.", "把店卖了也是个办法，但不该是第一个。"],
  },
  asked: [
    [/\bhow much\b.*\?/i, ["Your bread costs four euros, and theirs costs two.", "你的面包四欧元，他们的两欧元。"]],
    [
      /\bhow many (?:customers|people|employees)\b.*\?/i,
      ["You had a hundred customers a day, and now you have eighty.", "你原来每天有一百位顾客，现在八十位。"],
    ],
    [/\bwhat would you do\b/i, ["I would look for something that the supermarket can't do.", "我会找超市做不了的事。"]],
  ],
  ending: [
    ["You looked at the problem from several sides, and you decided.", "你从几个方面看了问题，也做了决定。"],
    ["I'd like to be your first breakfast guest!", "我想做你的第一位早餐客人！"],
  ],
};
