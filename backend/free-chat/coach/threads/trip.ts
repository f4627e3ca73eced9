import type { Thread } from "./thread";

export const trip: Thread = {
  id: "trip",
  name: ["a trip", "旅行"],
  myself: [
    "I never leave this app, so I travel in other people's stories.",
    "我从不离开这个应用，只在别人的故事里旅行。",
  ],
  questions: [
    {
      ask: ["Which trip do you remember best?", "哪一次旅行你记得最清楚？"],
      choice: ["Was your last trip long or short?", "你上次旅行时间长还是短？"],
      take: "Last year I go to Japan with my sister.",
      mistake: {
        said: "Last year I go to Japan with my sister.",
        better: "Last year I went to Japan with my sister.",
        lesson: "past_simple",
      },
      toTake: ["Japan with your sister: that sounds like a good team.", "和姐妹一起去日本，真是好搭档。"],
    },
    {
      ask: ["What surprises you in other places?", "在别的地方，什么会让你吃惊？"],
      choice: ["In a new place, do you notice the food or the people first?", "到了新地方，你先注意到吃的，还是人？"],
      take: "The trains in Japan. They were always on time.",
      toTake: ["Then even the travelling is part of the holiday.", "那样的话，坐车也是假期的一部分。"],
    },
    {
      ask: ["Where do you like to sleep when you travel?", "旅行时你喜欢住哪里？"],
      choice: ["Do you like hotels or tents?", "你喜欢住酒店还是住帐篷？"],
      take: "We stayed in small hotel near the sea.",
      mistake: {
        said: "We stayed in small hotel near the sea.",
        better: "We stayed in a small hotel near the sea.",
        lesson: "article",
      },
      toTake: ["Small hotels often have the kindest people.", "小旅馆里的人往往最热情。"],
    },
    {
      ask: ["What do you do in the evening on holiday?", "度假时晚上你做什么？"],
      choice: ["On holiday, do you go out at night or go to bed early?", "度假时，你晚上出去玩，还是早睡？"],
      take: "We walked on the beach and enjoyed to watch the boats.",
      mistake: {
        said: "We walked on the beach and enjoyed to watch the boats.",
        better: "We walked on the beach and enjoyed watching the boats.",
        lesson: "ing_verb",
      },
      toTake: ["That's a calm end to a busy day.", "忙碌的一天这样结束，很惬意。"],
    },
    {
      ask: ["What has gone wrong on one of your trips?", "你的旅行里出过什么问题？"],
      choice: ["Have you ever missed a train or lost something on a trip?", "旅行时你误过火车，或者丢过东西吗？"],
      take: "I lost my passport, but an old man found it.",
      toTake: ["What luck!", "太幸运了！"],
    },
    {
      ask: ["How do you thank people who help you?", "别人帮了你，你怎么感谢？"],
      choice: ["Do you say thank you with words or with a present?", "你用话来感谢，还是用礼物？"],
      take: "I said thank you ten times and gave to him a box of chocolates.",
      mistake: {
        said: "I said thank you ten times and gave to him a box of chocolates.",
        better: "I said thank you ten times and gave him a box of chocolates.",
        lesson: "word_order",
      },
      toTake: ["Thank you and chocolates work in every language.", "谢谢和巧克力，在哪种语言里都管用。"],
    },
  ],
  words: {
    trip: ["旅行"],
    travel: ["去旅行"],
    travelled: ["旅行过"],
    travelling: ["旅途"],
    holiday: ["假期"],
    vacation: ["假期"],
    hotel: ["酒店"],
    airport: ["机场", ["Airports are full of hellos and goodbyes.", "机场里满是问候和告别。"]],
    plane: ["飞机", ["From a plane every city looks like a toy.", "从飞机上看，每座城市都像玩具。"]],
    trains: ["火车", ["On a train you can read, sleep or just look out.", "坐火车可以看书、睡觉，或者只是看窗外。"]],
    train: ["火车", ["On a train you can read, sleep or just look out.", "坐火车可以看书、睡觉，或者只是看窗外。"]],
    passport: ["护照"],
    luggage: ["行李", ["Half of the luggage never leaves the bag.", "行李有一半从来没拿出来过。"]],
    mountains: ["山", ["Mountains make every problem look small.", "在山面前，什么问题都显得小。"]],
    island: ["岛"],
    sea: ["海", ["The sea sounds the same in every country.", "海的声音，在哪个国家都一样。"]],
    beach: ["海滩", ["Sand from the beach comes home with everybody.", "海滩的沙子总会跟人回家。"]],
    tourist: ["游客"],
    ticket: ["票"],
  },
};
