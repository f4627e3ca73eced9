/*
 * Holds the script of an A2 cooking talk in which the learner explains a dish to a speaker who
 * knows recipes but has never tasted food. Apart from the patterns, the content is plain data, and
 * spoken lines come as pairs with the English first and the Chinese second. The plan runs from
 * naming the dish through ingredients and method to mistakes and guests, so later questions lean
 * on a dish that is already on the table. The type import is erased when compiled, so the object
 * carries no runtime dependency.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * In the plan, toTake answers the sample in take, while toAny must suit whatever was said: the
 * sleeping onion only makes sense after "no onion", but "The kitchen is ready" fits any list. The
 * second step's known.ask assumes that ingredients were already named. The first sample, "It's
 * tomato with eggs", matches heard through "with eggs", whereas "three eggs" alone does not,
 * because a food word counts only after "with" or "and". A mistake's said repeats its sentence in
 * take word for word, so edit both together. In asked, the timing pattern needs a question mark
 * somewhere after "how long"; the first pattern needs none.
 */
export const favouriteDish: PlannedTopic = {
  id: "favourite-dish",
  type: "how_to_guide",
  level: "A2",
  minutes: 8,
  title: "Teach me your favourite dish",
  summary: "Explain a dish so well that I could cook it.",
  youWillLearn: "Give instructions in a clear order",
  subjects: ["food", "cooking", "cook", "recipe", "kitchen", "eating"],
  picture: "Tomatoes, eggs, an onion and a pan on a kitchen table",
  task: {
    kind: "explain",
    title: "Explain a recipe",
    goals: ["Say what you need", "Explain the steps in order", "Warn me about the most common mistake"],
  },
  opening: [
    ["I know a thousand recipes, and I have never tasted anything.", "我知道一千个菜谱，却什么都没尝过。"],
    ["So please teach me a dish that you love.", "所以请教我做一道你爱吃的菜吧。"],
  ],
  plan: [
    {
      shows: "task",
      ask: ["What is it called, and what is it like?", "它叫什么？是什么味道？"],
      choice: ["Is it a soup, a main dish or something sweet?", "是汤、主菜，还是甜点？"],
      take: "It's tomato with eggs. My mother make it every Sunday.",
      mistake: {
        said: "My mother make it every Sunday.",
        better: "My mother makes it every Sunday.",
        lesson: "third_person",
      },
      toTake: ["Mothers never need a recipe.", "妈妈做菜从来不用菜谱。"],
      toAny: ["No recipe tells how a dish smells.", "菜谱从来不说一道菜有多香。"],
    },
    {
      shows: "picture",
      ask: ["Which of these things do we need?", "这些东西里，我们需要哪些？"],
      choice: ["Do we need the eggs or the onion?", "我们要用鸡蛋，还是洋葱？"],
      known: {
        heard: /\bwe need\b|\byou need\b|\b(?:with|and) (?:eggs?|tomato(?:es)?|onions?)\b/i,
        ask: [
          "You've named some things already; which of these do we need, too?",
          "有些你已经说过了；这里面还需要哪些？",
        ],
      },
      take: "We need three eggs and two tomatoes, but no onion.",
      toTake: ["The onion can go back to sleep.", "洋葱可以回去睡觉了。"],
      toAny: ["The kitchen is ready, so let's begin.", "厨房准备好了，我们开始吧。"],
    },
    { practise: ["First you wash your hands, and then you prepare everything.", "先洗手，然后把东西都准备好。"] },
    {
      ask: ["And then, what do I do next?", "然后呢，我接着做什么？"],
      choice: ["Do I cook it now, or do I have to wait?", "现在就煮，还是要等一等？"],
      take: "Fry the eggs first, take them out, and then cook the tomatoes.",
      toTake: ["Out and in again: that is easy to get wrong.", "先盛出来再放回去，这一步很容易弄错。"],
      toAny: ["I'm following you, step by step.", "我一步一步跟着呢。"],
    },
    {
      ask: ["What do people often do wrong?", "大家常在哪里出错？"],
      choice: ["Do people use too much salt or too much heat?", "大家常常盐放多了，还是火开大了？"],
      take: "They are in a hurry, and the eggs get dry.",
      toTake: ["Patience seems to be the secret ingredient.", "看来耐心才是秘方。"],
      toAny: ["I have never cooked, so I would make every mistake.", "我没做过饭，什么错都会犯。"],
    },
    {
      ask: ["Who would you like to cook it for?", "你想做给谁吃？"],
      choice: ["Would you cook it for your family or for your friends?", "做给家人，还是朋友？"],
      take: "For my sister, because she never cooks herself.",
      toTake: ["Then she is lucky to have you.", "那她有你真幸运。"],
      toAny: ["I can't eat, but I'd like to see it on the table.", "我吃不了，可真想看看它端上桌的样子。"],
    },
  ],
  remarks: {
    rice: ["Rice forgives almost everything.", "米饭几乎什么都配得上。"],
    noodles: ["Noodles and patience: that's half of all cooking.", "面条加耐心，就是一半的厨艺。"],
    spicy: ["I'll put a big glass of water on the table.", "我先在桌上放一大杯水。"],
    chocolate: ["Nobody has ever said no to chocolate.", "从来没人拒绝过巧克力。"],
  },
  asked: [
    [
      /\b(?:can|do|did) you (?:cook|eat|like|know|try|taste)\b/i,
      ["I can't cook or taste anything, but I can listen.", "我不会做也尝不到，但我可以听。"],
    ],
    [/\bhow (?:long|many minutes)\b.*\?/i, ["As long as it takes; you are the cook.", "该多久就多久，你是大厨。"]],
  ],
  ending: [
    ["Now I know a dish that isn't in my thousand recipes.", "现在我会了一道菜，我那一千个菜谱里都没有。"],
    ["Enjoy your meal!", "祝你吃得开心！"],
  ],
};
