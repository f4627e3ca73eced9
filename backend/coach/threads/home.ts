import type { Thread } from "./thread";

export const home: Thread = {
  id: "home",
  name: ["your home", "你的家"],
  myself: ["I live in this app, without windows, neighbours or pets.", "我住在这个应用里，没有窗户、邻居和宠物。"],
  questions: [
    {
      ask: ["What can you see from your window?", "从你的窗户能看到什么？"],
      choice: ["From your window, do you see trees or houses?", "从你的窗户看到的是树还是房子？"],
      take: "I see a park and many tall buildings.",
      toTake: ["Trees and towers: that's a whole city in one window.", "有树又有高楼，一扇窗里就有一座城。"],
      toAny: ["I have never looked out of a window.", "我从没往窗外看过。"],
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
      toAny: ["I moved into this app when it was new.", "这个应用刚做好，我就搬进来了。"],
    },
    {
      ask: ["What was the last thing you bought for your home?", "你最近给家里买了什么？"],
      choice: [
        "Was the last thing for your home useful or only beautiful?",
        "最近给家里买的东西，是有用，还是只为了好看？",
      ],
      take: "A lamp for the kitchen. It gives a warm light.",
      toTake: ["A warm light makes every soup better.", "灯光暖一点，汤也更好喝。"],
      toAny: ["I have never bought anything, not even a chair.", "我什么都没买过，连把椅子也没有。"],
    },
    {
      ask: ["What do you do first when you come home?", "回到家，你先做什么？"],
      choice: ["When you come home, do you eat first or rest first?", "回到家，你先吃东西，还是先休息？"],
      take: "I take off my shoes and make tea.",
      toTake: ["The shoes have worked enough.", "鞋子也该下班了。"],
      toAny: ["I never come home, because I never leave.", "我从不回家，因为我从不出门。"],
    },
    {
      ask: ["Which corner of your home do you like most?", "你最喜欢家里的哪个角落？"],
      choice: ["At home, do you like the kitchen or your bed more?", "在家里，你更喜欢厨房还是床？"],
      take: "My sofa. In the evening I read there with a cup of tea.",
      toTake: ["That's a good place for a quiet hour.", "那里很适合安静地待一个小时。"],
      toAny: ["I have never sat on a sofa.", "我从没坐过沙发。"],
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
      toAny: ["I would fill one more room with books.", "多一个房间，我会用书把它装满。"],
    },
  ],
  words: {
    house: "房子",
    flat: "公寓",
    apartment: "公寓",
    room: "房间",
    bedroom: "卧室",
    sofa: "沙发",
    window: "窗户",
  },
};
