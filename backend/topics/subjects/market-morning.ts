/*
 * Describes a market picture for A1 learners, in simple sentences and with a single opening line.
 * The talk goes from what is visible, through what the woman and the dog are doing, to a guess
 * about what happens next, and ends with the learner's own shopping. The English text in inPicture
 * fixes what can be seen, and the questions and samples about the picture lean on it, so a new
 * picture means going through the plan, the remarks and the patterns as well.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * The practise sentence puts the dog under the table just before the question about what it wants,
 * so keep these two entries in that order. The task appears with "What happens next?", which is
 * its third goal. The colour pattern takes both spellings and two word orders: "What color is the
 * bag?" and "What is the colour of her hat?" match, if the question mark is there. Its reply hands
 * the question back, because naming the colour would do the learner's work. "How much" also needs
 * the mark, but "where is the dog" matches without it.
 */
export const marketMorning: PlannedTopic = {
  id: "market-morning",
  type: "picture_talk",
  level: "A1",
  minutes: 5,
  title: "A morning at the market",
  summary: "A woman buys apples, and a dog has a plan.",
  youWillLearn: "Say where things are and what people are doing",
  subjects: ["shopping", "food", "fruit", "vegetables"],
  picture: "A woman at a fruit stall, and a dog under the table",
  task: {
    kind: "describe",
    title: "Talk about the picture",
    goals: ["Say who is there", "Say what they are doing", "Guess what happens next"],
  },
  opening: [["Let's go to the market, at least in a picture.", "我们去逛市场吧，至少在图片里逛逛。"]],
  plan: [
    {
      shows: "picture",
      ask: ["What can you see?", "你看到了什么？"],
      choice: ["Can you see a market or a school?", "你看到的是市场，还是学校？"],
      take: "I see a woman and a lot of fruit.",
      toTake: ["She is early, so the best apples are still there.", "她来得早，最好的苹果还在。"],
      toAny: ["There is a lot to see here.", "这里可看的东西真不少。"],
    },
    {
      ask: ["What is the woman doing?", "那位女士在做什么？"],
      choice: ["Is she buying apples or selling them?", "她在买苹果，还是卖苹果？"],
      take: "She is buying apples. She has a yellow bag.",
      toTake: ["A yellow bag is easy to find again.", "黄色的包很好找。"],
      toAny: ["She takes her time.", "她不着急。"],
    },
    { practise: ["There is a dog under the table.", "桌子下面有一只狗。"] },
    {
      ask: ["What does the dog want?", "那只狗想要什么？"],
      choice: ["Does the dog want to sleep or to eat?", "狗想睡觉，还是想吃东西？"],
      take: "He want the sausage!",
      mistake: { said: "He want the sausage!", better: "He wants the sausage!", lesson: "third_person" },
      toTake: ["He thinks that nobody can see him.", "它以为没人看得见它。"],
      toAny: ["Dogs always have a plan.", "狗总是有计划的。"],
    },
    {
      shows: "task",
      ask: ["What happens next?", "接下来会发生什么？"],
      choice: ["Does the dog get the sausage or not?", "狗能吃到香肠吗？"],
      take: "The dog takes the sausage and runs away.",
      toTake: ["And the woman laughs and buys another one.", "女士笑了，又买了一根。"],
      toAny: ["In a picture, anything can happen next.", "在图片里，接下来什么都可能发生。"],
    },
    {
      ask: ["What do you buy at a market?", "你在市场买什么？"],
      choice: ["Do you buy fruit or flowers?", "你买水果，还是买花？"],
      take: "I buy vegetables and sometimes flowers.",
      toTake: ["Flowers make every kitchen nicer.", "有了花，厨房都更漂亮了。"],
      toAny: ["I would go to a market only to look.", "我去市场，只会到处看看。"],
    },
  ],
  inPicture:
    "a woman with a straw hat and a yellow bag, who holds a red apple; a stall with red and green apples and a sausage; a brown dog under the table; nobody else, and it is outdoors",
  remarks: {
    rain: ["There is a red roof, so the rain can't get in.", "有红色的棚子，雨进不来。"],
    hat: ["Her hat is a good place for a bird.", "她的帽子很适合小鸟停一停。"],
    apples: ["The apples are red and green.", "苹果有红的，也有绿的。"],
  },
  asked: [
    [/\bwhere is the dog\b/i, ["Look under the table.", "看看桌子下面。"]],
    [
      /\bwhat (?:colou?r|is the colou?r)\b.*\?/i,
      ["You can see it in the picture, so you tell me.", "图片里看得到，你来告诉我吧。"],
    ],
    [/\bhow much\b.*\?/i, ["The apples cost two euros a bag.", "苹果两欧元一袋。"]],
    [
      /\bwho is (?:she|the woman)\b/i,
      ["She lives near the market and comes every week.", "她住在市场附近，每周都来。"],
    ],
  ],
  ending: [
    ["You described the whole picture in English.", "你用英语讲完了整幅图。"],
    ["Well done, and say hello to the dog!", "做得好，替我向那只狗问好！"],
  ],
};
