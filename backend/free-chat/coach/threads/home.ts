import type { Thread } from "./thread";

export const home: Thread = {
  id: "home",
  name: ["your home", "你的家"],
  opening: [["What can you see when you look out of your window?", "从你的窗户看出去，能看到什么？"]],
  script: [
    {
      learner: "I see a park and many tall buildings.",
      coach: [
        [
          "Trees in front and towers behind: that's a whole city in one window.",
          "前面是树，后面是高楼，一扇窗里就有一座城。",
        ],
        ["How long have you lived there?", "你在那里住了多久？"],
      ],
    },
    {
      learner: "I live there since two years.",
      mistake: {
        said: "I live there since two years.",
        better: "I have lived there for two years.",
        lesson: "present_perfect",
      },
      coach: [
        ["Long enough to know the neighbours.", "住久了，邻居也认识了。"],
        ["What are they like?", "他们怎么样？"],
      ],
    },
    {
      learner: "The woman upstairs have three dogs. They are noisy but very cute.",
      mistake: {
        said: "The woman upstairs have three dogs.",
        better: "The woman upstairs has three dogs.",
        lesson: "third_person",
      },
      coach: [
        ["Twelve little feet above your head!", "头顶上有十二只小脚！"],
        ["Would you like a pet, too?", "你也想养宠物吗？"],
      ],
    },
    {
      learner: "Maybe a cat, but my flat is too small.",
      coach: [
        ["Cats know how to make a small place their own.", "猫很会把小地方变成自己的地盘。"],
        ["Which corner of your flat do you like most?", "你最喜欢家里的哪个角落？"],
      ],
    },
    {
      learner: "My sofa. In the evening I read there with a cup of tea.",
      coach: [
        ["That's a good place for a quiet hour.", "那里很适合安静地待一个小时。"],
        ["If you had one more room, what would it be?", "如果再多一个房间，你会用来做什么？"],
      ],
    },
    {
      learner: "A room for my bicycle and all my furnitures.",
      mistake: {
        said: "A room for my bicycle and all my furnitures.",
        better: "A room for my bicycle and all my furniture.",
        lesson: "uncountable",
      },
      coach: [["Then the sofa would finally have some space.", "那样沙发终于宽敞了。"]],
    },
  ],
  words: {
    house: "房子",
    flat: "公寓",
    apartment: "公寓",
    room: "房间",
    kitchen: "厨房",
    bedroom: "卧室",
    sofa: "沙发",
    window: "窗户",
    neighbours: "邻居",
    city: "城市",
    village: "村子",
    street: "街道",
    dog: "狗",
    cat: "猫",
    dogs: "狗",
    cats: "猫",
    pet: "宠物",
  },
  echoes: [
    [
      ["A home says a lot about a person.", "家能看出一个人的很多事。"],
      ["What would a visitor notice first?", "客人会先注意到什么？"],
    ],
    [["What do you like about it, and what not?", "你喜欢哪一点，不喜欢哪一点？"]],
    [["Was it always like that?", "一直都是这样的吗？"]],
  ],
  questions: [
    ["Is your street loud or quiet?", "你住的那条街吵不吵？"],
    ["What is only five minutes away from your door?", "离你家门口五分钟有什么？"],
    ["Would you rather live in a city or in the country?", "你更想住城市还是乡下？"],
    ["What would you save first if it rained inside?", "要是屋里漏雨，你会先抢救什么？"],
  ],
};
