/*
 * Holds the material for a chat about the learner's home, as six questions with an easier form, a
 * sample answer and a reply to it. Read in order, the samples describe one flat with its view, its
 * neighbours and its sofa. A list of words follows, some with a remark that the coach can make.
 */
import type { Thread } from "./thread";

/**
 * Some replies count on details of the samples. "Twelve little feet" is three dogs with four feet
 * each, so another number of dogs needs another reply, and the sofa in the last reply comes from
 * the sample before it. The mistake about the dogs quotes only the first of two sentences, as the
 * second is correct. The one with "since two years" is mended in two places, the tense and "for".
 * Singular and plural of dog and cat are separate keys with equal entries, so a change to one
 * remark belongs in both.
 */
export const home: Thread = {
  id: "home",
  name: ["your home", "你的家"],
  myself: ["I live in this app, and it has no windows.", "我住在这个应用里，这里没有窗户。"],
  questions: [
    {
      ask: ["What can you see from your window?", "从你的窗户能看到什么？"],
      choice: ["From your window, do you see trees or houses?", "从你的窗户看到的是树还是房子？"],
      take: "I see a park and many tall buildings.",
      toTake: ["Trees and towers: that's a whole city in one window.", "有树又有高楼，一扇窗里就有一座城。"],
    },
    {
      ask: ["How long have you lived in your home?", "你在现在的家住了多久？"],
      choice: ["Have you lived in your home for a long or a short time?", "你在现在的家住了很久，还是不久？"],
      take: "I live there since two years.",
      mistake: {
        said: "I live there since two years.",
        better: "I have lived there for two years.",
        lesson: "present_perfect",
      },
      toTake: ["Long enough to know the neighbours.", "住久了，邻居也认识了。"],
    },
    {
      ask: ["What are your neighbours like?", "你的邻居怎么样？"],
      choice: ["Are your neighbours loud or quiet?", "你的邻居吵还是安静？"],
      take: "The woman upstairs have three dogs. They are noisy but very cute.",
      mistake: {
        said: "The woman upstairs have three dogs.",
        better: "The woman upstairs has three dogs.",
        lesson: "third_person",
      },
      toTake: ["Twelve little feet above your head!", "头顶上有十二只小脚！"],
    },
    {
      ask: ["Which animal would you like to live with?", "你想和什么动物一起住？"],
      choice: ["Would you like to live with a cat or a dog?", "你想养猫还是养狗？"],
      take: "Maybe a cat, but my flat is too small.",
      toTake: ["Cats know how to make a small place their own.", "猫很会把小地方变成自己的地盘。"],
    },
    {
      ask: ["Which corner of your home do you like most?", "你最喜欢家里的哪个角落？"],
      choice: ["At home, do you like the kitchen or your bed more?", "在家里，你更喜欢厨房还是床？"],
      take: "My sofa. In the evening I read there with a cup of tea.",
      toTake: ["That's a good place for a quiet hour.", "那里很适合安静地待一个小时。"],
    },
    {
      ask: ["What would you do with one more room?", "如果多一个房间，你会用来做什么？"],
      choice: ["Would you use one more room for work or for fun?", "多一个房间，你会用来工作还是玩？"],
      take: "It would be for my bicycle and all my furnitures.",
      mistake: {
        said: "It would be for my bicycle and all my furnitures.",
        better: "It would be for my bicycle and all my furniture.",
        lesson: "uncountable",
      },
      toTake: ["Then the sofa would finally have some space.", "那样沙发终于宽敞了。"],
    },
  ],
  words: {
    house: ["房子"],
    flat: ["公寓"],
    apartment: ["公寓"],
    room: ["房间"],
    bedroom: ["卧室"],
    sofa: ["沙发"],
    window: ["窗户"],
    neighbours: ["邻居"],
    city: ["城市", ["Cities never really sleep.", "城市从不真正睡着。"]],
    village: ["村子", ["In a village everybody knows your name.", "在村子里，大家都知道你的名字。"]],
    street: ["街道"],
    dog: ["狗", ["Dogs are always glad to see you.", "狗见到你总是很高兴。"]],
    dogs: ["狗", ["Dogs are always glad to see you.", "狗见到你总是很高兴。"]],
    cat: ["猫", ["Cats do exactly what they like.", "猫只做自己喜欢的事。"]],
    cats: ["猫", ["Cats do exactly what they like.", "猫只做自己喜欢的事。"]],
    pet: ["宠物"],
  },
};
