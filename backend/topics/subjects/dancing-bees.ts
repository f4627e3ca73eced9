/*
 * Leads the learner to work out how a bee shows the way, with replies that bring the facts for the
 * next question. Both replies to the first one say that she dances, because the second begins with
 * “She dances in a line”. The length of the line, a sentence to practise and the direction follow,
 * and then the learner describes ways of their own and asks something. The last `take` ends with a
 * question mark, which is enough for `asksTheLearnerToAsk` without `mayAsk`: `openQuestions`
 * leaves that step out until it is open. Being the last, it still goes `back` after an answer.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * `choice` should bring words that `ask` doesn't have, because `chooses` looks only at those. In
 * the first step, “Does she sing or dance?” leaves “sing” and “dance”; whoever has told one of
 * them isn't offered the two again by `rephrased`. The last `take`, “Who found out what the dance
 * means?”, also fits the first pattern in `asked`, so the same fact stands in both places and has
 * to be changed in both. The same goes for the dark home in `remarks` and `asked`. Patterns that
 * end in `\?` need a question mark: “It is dark” doesn't fit, “Is it dark?” does.
 */
export const dancingBees: PlannedTopic = {
  id: "dancing-bees",
  type: "knowledge",
  level: "A2",
  minutes: 8,
  title: "How does a bee show the way?",
  summary: "She can't speak, and her home is dark.",
  youWillLearn: "Explain how something works, and describe a way",
  subjects: ["animals", "bees", "insects", "nature", "honey"],
  picture: "A bee that dances among her sisters, and flowers in the sun",
  task: {
    kind: "explain",
    title: "Understand the dance",
    goals: ["Find out what the dance means", "Describe a way yourself", "Ask what else you want to know"],
  },
  opening: [
    ["A bee has found a field full of flowers, far from home.", "一只蜜蜂在离家很远的地方，发现了一大片花。"],
    ["She wants to tell her sisters, but she can't speak.", "它想告诉姐妹们，可是它不会说话。"],
  ],
  plan: [
    {
      ask: ["How can she tell them where the flowers are?", "它怎么才能告诉它们花在哪儿？"],
      choice: ["Does she sing or dance?", "它是唱歌，还是跳舞？"],
      take: "Maybe she flies back, and they follow her.",
      toTake: ["She has a better idea: she stays at home and dances.", "它有更好的办法：留在家里跳舞。"],
      toAny: ["She dances, and her sisters follow every step.", "它跳起舞来，姐妹们一步一步地跟着。"],
    },
    {
      shows: "picture",
      ask: [
        "She dances in a line and shakes her body, so what could a long line mean?",
        "它沿着一条线跳，边跳边抖动身体，线长会是什么意思？",
      ],
      choice: ["Are the flowers near or far away?", "花是近，还是远？"],
      take: "Maybe they have to fly a long way.",
      toTake: ["Yes, one second of dancing is about one kilometre.", "对，跳一秒，大约就是一公里。"],
      toAny: ["A long line means a long way, about a kilometre for every second.", "线长就是路远，每一秒大约一公里。"],
    },
    { practise: ["A long dance means that the flowers are far away.", "舞跳得久，就表示花很远。"] },
    {
      shows: "task",
      ask: [
        "When she dances up, they fly towards the sun, so what do they do when she dances down?",
        "它往上跳，大家就朝着太阳飞；那它往下跳呢？",
      ],
      choice: ["Do they fly away from the sun, or do they stay at home?", "它们是背着太阳飞，还是待在家里？"],
      take: "Then they fly away from the sun.",
      toTake: ["You would find the flowers, too.", "你也找得到那些花。"],
      toAny: ["Down means away from the sun, so they always know the way.", "往下就是背着太阳，所以它们总认得路。"],
    },
    {
      ask: [
        "Now you: how do I get from your home to a place that you like?",
        "轮到你了：从你家怎么去一个你喜欢的地方？",
      ],
      choice: ["Do I turn left or right at your door?", "出了你家的门，我往左转，还是往右转？"],
      take: "Turn left and go straight on to the lake. The bus don't go there.",
      mistake: { said: "The bus don't go there.", better: "The bus doesn't go there.", lesson: "do_does" },
      toTake: ["Left, and then a long line: I could dance that.", "先左转，再跳一条长线：这个我会跳。"],
      toAny: ["I'll try to dance that.", "我来试试，看能不能跳出来。"],
    },
    {
      ask: ["And how would you show a friend the way without words?", "如果不说话，你怎么给朋友指路？"],
      choice: ["Would you draw a map or use your hands?", "你会画地图，还是用手比划？"],
      take: "I would point, and show the minutes with my fingers.",
      toTake: ["Where to and how far: a bee says just that.", "往哪儿、有多远，蜜蜂说的也就是这些。"],
      toAny: ["A bee would dance.", "换成蜜蜂，就会跳舞。"],
    },
    {
      ask: ["What else would you like to know about bees?", "关于蜜蜂，你还想知道什么？"],
      choice: ["Do you want to know more about the honey or the dance?", "你想多了解蜂蜜，还是舞蹈？"],
      take: "Who found out what the dance means?",
      toTake: [
        "Karl von Frisch did: he watched bees for many years, and he got a Nobel Prize.",
        "是卡尔·冯·弗里施：他观察了蜜蜂很多年，还得了诺贝尔奖。",
      ],
      toAny: ["The bees have kept some secrets.", "蜜蜂还留着一些秘密。"],
    },
  ],
  remarks: {
    honey: [
      "In her whole life, a bee makes less than one small spoon of honey.",
      "一只蜜蜂一辈子酿的蜜，还不到一小勺。",
    ],
    dance: ["It's dark in there, so her sisters touch her and feel the dance.", "里面很黑，姐妹们就碰着它，感受舞步。"],
    map: ["A map is a dance that stands still.", "地图就是一支静止的舞。"],
    phone: ["Bees have found their way without a phone for millions of years.", "几百万年来，蜜蜂不用手机也找得到路。"],
  },
  asked: [
    [
      /\bwho (?:found|discovered|understood|saw)\b|\bhow do (?:we|people|you) know\b/i,
      [
        "Karl von Frisch watched bees for many years, and he got a Nobel Prize.",
        "卡尔·冯·弗里施观察了蜜蜂很多年，还得了诺贝尔奖。",
      ],
    ],
    [
      /\bhow far\b.*\?/i,
      ["A bee can fly ten kilometres, but most flowers are nearer.", "蜜蜂能飞十公里，不过大多数花没那么远。"],
    ],
    [
      /\bhow long do (?:they|bees) live\b|\bhow old\b.*\?/i,
      ["In summer, a bee lives for about six weeks.", "夏天，一只蜜蜂能活六周左右。"],
    ],
    [/\bdo all bees\b/i, ["No, only honeybees dance like that.", "不是，只有酿蜜的蜜蜂才这样跳舞。"]],
    [
      /\b(?:learn|teach|taught)\b.*\?/i,
      ["Young bees dance better when they have watched the older ones.", "小蜜蜂看过老蜜蜂跳舞，会跳得更好。"],
    ],
    [
      /\bdark\b.*\?|\bsee (?:her|it|the dance)\b.*\?/i,
      ["It's dark in there, so her sisters touch her and feel the dance.", "里面很黑，姐妹们就碰着它，感受舞步。"],
    ],
  ],
  ending: [
    ["Now you know what the bees are talking about.", "现在你知道蜜蜂在聊什么了。"],
    ["Say hello to the next one that you meet!", "下次遇到蜜蜂，跟它打个招呼吧！"],
  ],
};
