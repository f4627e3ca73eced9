/*
 * Holds the material for a chat about food, from a lunch of noodles to a burnt cake. The script
 * runs in pairs: the learner answers the question before, and the coach remarks on the answer and
 * asks the next one, except at the end. The word list belongs together with the echoes, which have
 * a gap for a word, while the loose questions at the end can be asked whatever the learner has
 * named.
 */
import type { Thread } from "./thread";

/**
 * Four of the six learner lines carry a mistake, each for a different lesson, and better mends
 * just that point: "know" becomes "knows" and the rest of the sentence stays. Sound openings such
 * as "Sometimes." or "Oh yes." stay outside said. All the echoes contain {word}, in both
 * languages, so a new one should keep the mark in both halves. A new entry in words has to read
 * well in that gap: with "rice" the first gives "There's a lot to say about rice."
 */
export const food: Thread = {
  id: "food",
  name: ["food", "吃的"],
  opening: [["What was the best thing you ate today?", "今天吃到的最好吃的东西是什么？"]],
  script: [
    {
      learner: "I had noodles for lunch. They were very spicy.",
      coach: [
        ["Spicy noodles wake everybody up.", "辣面能让人一下子精神起来。"],
        ["Did you eat alone or with somebody?", "你是一个人吃的，还是和别人一起？"],
      ],
    },
    {
      learner: "With my colleague Lin. She know every restaurant near the office.",
      mistake: {
        said: "She know every restaurant near the office.",
        better: "She knows every restaurant near the office.",
        lesson: "third_person",
      },
      coach: [
        ["Everybody needs a Lin in the office.", "每个办公室都需要一个 Lin。"],
        ["Which place does she like most?", "她最喜欢哪一家？"],
      ],
    },
    {
      learner: "There is small place behind the station. The dumplings are cheap and delicious.",
      mistake: {
        said: "There is small place behind the station.",
        better: "There is a small place behind the station.",
        lesson: "article",
      },
      coach: [
        ["Cheap, delicious and close by: that's hard to beat.", "便宜、好吃又近，很难有比这更好的了。"],
        ["Do you cook at home, too?", "你在家也做饭吗？"],
      ],
    },
    {
      learner: "Sometimes. I'm very interesting in Italian food.",
      mistake: {
        said: "I'm very interesting in Italian food.",
        better: "I'm very interested in Italian food.",
        lesson: "feeling",
      },
      coach: [
        ["Italian food is kind to beginners.", "意大利菜对新手很友好。"],
        ["What do you cook when you have no time?", "没时间的时候你做什么吃？"],
      ],
    },
    {
      learner: "Tomato pasta. It only needs fifteen minutes.",
      coach: [
        ["Fifteen minutes is perfect after a long day.", "忙了一天之后，十五分钟正合适。"],
        ["Did anything ever go wrong in your kitchen?", "你在厨房里出过什么差错吗？"],
      ],
    },
    {
      learner: "Oh yes. Last month I burn a cake, and the whole kitchen was full of smoke.",
      mistake: {
        said: "Last month I burn a cake, and the whole kitchen was full of smoke.",
        better: "Last month I burned a cake, and the whole kitchen was full of smoke.",
        lesson: "past_simple",
      },
      coach: [["A black cake makes a good story, at least.", "烤黑的蛋糕至少能讲出一个好故事。"]],
    },
  ],
  words: {
    noodles: "面条",
    rice: "米饭",
    soup: "汤",
    pizza: "披萨",
    pasta: "意大利面",
    dumplings: "饺子",
    chicken: "鸡肉",
    fish: "鱼",
    eggs: "鸡蛋",
    salad: "沙拉",
    bread: "面包",
    vegetables: "蔬菜",
    fruit: "水果",
    cake: "蛋糕",
    chocolate: "巧克力",
    coffee: "咖啡",
    tea: "茶",
    breakfast: "早饭",
    lunch: "午饭",
    dinner: "晚饭",
  },
  echoes: [
    [
      ["There's a lot to say about {word}.", "说到 {word}，可以聊的很多。"],
      ["Do you make it yourself or buy it?", "你是自己做，还是买？"],
    ],
    [
      ["You could explain {word} to someone from far away.", "你可以给远方来的人介绍一下 {word}。"],
      ["What would you tell them?", "你会怎么说？"],
    ],
    [["What goes well with {word}?", "{word} 配什么好？"]],
  ],
  questions: [
    ["Who cooks best in your family?", "你家里谁做饭最好？"],
    ["What would you never eat?", "什么东西你绝对不吃？"],
    ["What did you like to eat as a child?", "你小时候喜欢吃什么？"],
    ["Where would you take a visitor to eat?", "有客人来，你会带他去哪里吃饭？"],
  ],
};
