import type { Thread } from "./thread";

export const trip: Thread = {
  id: "trip",
  name: ["a trip", "旅行"],
  opening: [["Which trip do you remember best?", "哪一次旅行你记得最清楚？"]],
  script: [
    {
      learner: "Last year I go to Japan with my sister.",
      mistake: {
        said: "Last year I go to Japan with my sister.",
        better: "Last year I went to Japan with my sister.",
        lesson: "past_simple",
      },
      coach: [
        ["Japan with your sister: that sounds like a good team.", "和姐妹一起去日本，真是好搭档。"],
        ["What surprised you there?", "那里有什么让你吃惊的？"],
      ],
    },
    {
      learner: "The trains were always on time. We never had to wait.",
      coach: [
        ["Then even the travelling is part of the holiday.", "那样的话，坐车也是假期的一部分。"],
        ["Where did you stay?", "你们住在哪里？"],
      ],
    },
    {
      learner: "We stayed in small hotel near the sea.",
      mistake: {
        said: "We stayed in small hotel near the sea.",
        better: "We stayed in a small hotel near the sea.",
        lesson: "article",
      },
      coach: [
        ["Small hotels often have the kindest people.", "小旅馆里的人往往最热情。"],
        ["What did you do in the evenings?", "晚上你们做什么？"],
      ],
    },
    {
      learner: "We walked on the beach and enjoyed to watch the boats.",
      mistake: {
        said: "We walked on the beach and enjoyed to watch the boats.",
        better: "We walked on the beach and enjoyed watching the boats.",
        lesson: "ing_verb",
      },
      coach: [
        ["That's a calm end to a busy day.", "忙碌的一天这样结束，很安静。"],
        ["Did anything go wrong on the way?", "路上出过什么问题吗？"],
      ],
    },
    {
      learner: "Yes! I lost my passport, but an old man found it.",
      coach: [
        ["What luck!", "太幸运了！"],
        ["What did you say to him?", "你对他说了什么？"],
      ],
    },
    {
      learner: "I said thank you ten times and gave to him a box of chocolates.",
      mistake: {
        said: "I said thank you ten times and gave to him a box of chocolates.",
        better: "I said thank you ten times and gave him a box of chocolates.",
        lesson: "word_order",
      },
      coach: [["Thank you and chocolates work in every language.", "谢谢和巧克力，在哪种语言里都管用。"]],
    },
  ],
  words: {
    trip: "旅行",
    holiday: "假期",
    vacation: "假期",
    hotel: "酒店",
    airport: "机场",
    plane: "飞机",
    train: "火车",
    passport: "护照",
    luggage: "行李",
    suitcase: "行李箱",
    mountains: "山",
    island: "岛",
    sea: "海",
    tourist: "游客",
    ticket: "票",
  },
  echoes: [
    [
      ["Travelling always gives you something to tell.", "旅行总能带来可以讲的故事。"],
      ["What happened next?", "后来怎么样了？"],
    ],
    [["What do you remember most clearly about it?", "你记得最清楚的是什么？"]],
    [
      ["Not everybody travels the same way.", "每个人旅行的方式都不一样。"],
      ["Do you like to plan, or do you just go?", "你喜欢提前计划，还是说走就走？"],
    ],
  ],
  questions: [
    ["Where would you go tomorrow if you could?", "如果可以，你明天想去哪里？"],
    ["What do you always take with you?", "你出门总会带什么？"],
    ["Do you like to travel alone or with others?", "你喜欢一个人旅行，还是和别人一起？"],
    ["What would you show a visitor in your own city?", "你会带客人看你城市里的什么？"],
  ],
};
