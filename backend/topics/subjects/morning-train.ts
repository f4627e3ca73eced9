/*
 * Holds an A2 talk about a picture of a sleeping man, a girl who draws him and a cat in a bag. It
 * begins with looks and actions, brings in the cat through the practise sentence, and then asks
 * for things the picture can't show: whose cat it is and how the story ends. The replies add small
 * facts of their own, such as the visit to the vet, and these must agree with the places, colours
 * and morning light set down in inPicture. The last question turns to the learner's own journeys.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * The question about the cat shows why there are two replies: toTake says the man is taking her to
 * the vet, which fits only if the cat is his, as in the sample, while toAny jokes that she belongs
 * to nobody and so suits either answer. The two "where" patterns ask for different words after
 * "where": "Where is the cat?" fits the first and "Where is the train going?" the second. The bag
 * is brown in inPicture and in the cat's reply, so change its colour in both.
 */
export const morningTrain: PlannedTopic = {
  id: "morning-train",
  type: "picture_talk",
  level: "A2",
  minutes: 6,
  title: "On the morning train",
  summary: "One person sleeps, one draws, and one cat wakes up.",
  youWillLearn: "Describe people, and guess what comes next",
  subjects: ["trains", "people", "cats"],
  picture: "A sleeping man, a girl who draws him, and a cat in a bag",
  task: {
    kind: "describe",
    title: "Talk about the picture",
    goals: ["Describe the two people", "Find the cat", "Say how the story ends"],
  },
  opening: [["It's half past seven, and we're on a train.", "七点半了，我们在火车上。"]],
  plan: [
    {
      shows: "picture",
      ask: ["What do the two people look like?", "这两个人长什么样？"],
      choice: ["Who is older, the man or the girl?", "谁年纪大，男人还是女孩？"],
      take: "The man has a grey beard, and the girl has long red hair.",
      toTake: ["They see each other every morning, but they never talk.", "他们每天早上见面，但从不说话。"],
      toAny: ["There is a lot to see on this train.", "这趟火车上可看的真不少。"],
    },
    {
      ask: ["What is the girl drawing?", "女孩在画什么？"],
      choice: ["Is she drawing the man or the window?", "她在画那个男人，还是窗户？"],
      take: "She is drawing the man, but he don't know it.",
      mistake: {
        said: "She is drawing the man, but he don't know it.",
        better: "She is drawing the man, but he doesn't know it.",
        lesson: "do_does",
      },
      toTake: ["People who sleep sit very still.", "睡着的人坐得最稳。"],
      toAny: ["She has twenty minutes until she has to get off.", "离她下车还有二十分钟。"],
    },
    { practise: ["There is a cat looking out of the bag.", "有只猫正从包里往外看。"] },
    {
      ask: ["Whose cat is it?", "这是谁的猫？"],
      choice: ["Does the cat belong to the man or to the girl?", "猫是男人的，还是女孩的？"],
      take: "I think it belongs to the man, because the bag is next to him.",
      toTake: ["He is taking her to the vet, and she knows it.", "他要带它去看兽医，它心里清楚。"],
      toAny: ["The cat would say that it belongs to nobody.", "猫会说，它谁的也不是。"],
    },
    {
      shows: "task",
      ask: ["What happens when the man wakes up?", "男人醒来后会怎样？"],
      choice: ["Is he angry, or does he like the drawing?", "他会生气，还是会喜欢这幅画？"],
      take: "He likes the drawing, and he buys it for his wife.",
      toTake: ["And the girl gets off with money for a coffee.", "女孩下车时，有钱买咖啡了。"],
      toAny: ["I'd like to see his face.", "真想看看他的表情。"],
    },
    {
      ask: ["What do you do when you're on a train or a bus?", "坐火车或者公交车时，你会做什么？"],
      choice: ["Do you read or listen to music on the way?", "路上你看书，还是听音乐？"],
      take: "I listen to music and look out of the window.",
      toTake: ["The best films are outside the window.", "最好看的电影就在窗外。"],
      toAny: ["A journey is short when you have something to do.", "有事可做，路就短了。"],
    },
  ],
  inPicture:
    "on the left a sleeping man with a grey beard and a green coat; on the right a girl with long red hair who draws him; between them a brown bag from which an orange cat looks; in the window hills and the morning sun",
  remarks: {
    ticket: ["His ticket is somewhere in that coat, so somebody has to wake him.", "车票就在他大衣里，得有人叫醒他。"],
    sun: ["The sun has just come up.", "太阳刚刚升起来。"],
    sleep: ["A train is a good place to sleep, until you miss your stop.", "火车上睡觉挺舒服，只要别坐过站。"],
  },
  asked: [
    [/\bwhere is the cat\b/i, ["Look into the brown bag.", "看看那个棕色的包。"]],
    [
      /\bwhere (?:are they|do they|does the train|is the train)\b.*\?/i,
      ["They are going to the city, like every morning.", "他们去城里，每天早上都这样。"],
    ],
    [/\bwhat colou?r\b.*\?/i, ["You can see it in the picture, so you tell me.", "图片里看得到，你来告诉我吧。"]],
  ],
  ending: [
    ["This is our stop, and you have told me a whole film.", "到站了，你给我讲了一整部电影。"],
    ["Have a good day, and say hello to the cat!", "祝你今天愉快，替我向猫问好！"],
  ],
};
