/*
 * Sets up a phone call in which the learner is locked out and the other speaker plays the
 * locksmith. The plan tells one story, so its order matters: the danger on the stove and the
 * address come first, then the learner's own question, and the last entry already has the
 * locksmith at the open door asking about the soup. Facts that hold for the whole call are
 * gathered in scene, in English only, and the ready replies repeat them. In the Chinese, the
 * locksmith says the polite 您, while the opening and ending, which speak from outside the role,
 * use 你.
 */
import type { PlannedTopic } from "../planned-topic";

export const lockedOut: PlannedTopic = {
  id: "locked-out",
  type: "troubleshooting_role_play",
  level: "A2",
  minutes: 7,
  title: "Locked out in slippers",
  summary: "No key, no shoes, and soup on the stove. Call for help!",
  youWillLearn: "Explain a problem quickly and clearly",
  subjects: ["home", "flat", "key", "locksmith", "emergency"],
  picture: "A closed door with a mat, and steam behind the window",
  task: {
    kind: "roleplay",
    title: "Call the locksmith",
    goals: ["Say what has happened", "Say why it's urgent", "Give your address and ask for the price"],
  },
  opening: [
    [
      "You only wanted to take out the rubbish, and the door has closed behind you.",
      "你只是想倒个垃圾，门就在身后关上了。",
    ],
    ["You have your phone, but no key and no shoes.", "你有手机，但没有钥匙，也没有鞋。"],
    ["I'm the locksmith, and my phone is ringing.", "我是开锁师傅，我的电话响了。"],
  ],
  plan: [
    {
      mayAsk: true,
      ask: ["Miller Locksmiths, how can I help you?", "米勒开锁，请问有什么可以帮您？"],
      choice: ["Did you lose your key, or is it inside?", "钥匙丢了，还是在屋里？"],
      take: "Hello! I can't get into my flat. My key is inside.",
      toTake: ["You're the third one today, so don't worry.", "您是今天第三个了，别担心。"],
      toAny: ["Don't worry, I hear that every day.", "别担心，我每天都遇到这种事。"],
    },
    {
      shows: "picture",
      ask: ["Is there any danger in the flat?", "屋里有什么危险吗？"],
      choice: ["Is something on the stove, or is a window open?", "是炉子开着，还是窗户开着？"],
      known: {
        heard: /\b(?:soup|stove|cooking|fire|gas)\b/i,
        ask: ["You said that something is on the stove; is anybody in the flat?", "您说炉子上有东西；屋里有人吗？"],
      },
      take: "Yes, there is soup on the stove! It look very hot.",
      mistake: { said: "It look very hot.", better: "It looks very hot.", lesson: "third_person" },
      toTake: ["Then I'm already in my car.", "那我已经上车了。"],
      toAny: ["All right, I'll hurry.", "好的，我快点来。"],
    },
    { practise: ["Please come as quickly as you can!", "请您尽快过来！"] },
    {
      ask: ["Where do you live?", "您住在哪儿？"],
      choice: ["Is it a house or a flat, and on which floor?", "是独栋还是公寓？几楼？"],
      known: {
        heard: /\b(?:i live|my address)\b|\d.*\b(?:street|road|avenue)\b|\b(?:street|road|avenue)\b.*\d/i,
        ask: ["I have your street; what name is on the bell?", "街名我记下了；门铃上写的是什么名字？"],
      },
      take: "12 Garden Street, on the third floor. The name is Lee.",
      toTake: ["Garden Street is only five minutes from here.", "花园街，离这儿五分钟。"],
      toAny: ["Thank you, I'm looking at my map.", "谢谢，我正在看地图。"],
    },
    {
      ask: ["Would you like to know anything before I come?", "我来之前，您还想问什么吗？"],
      choice: ["Do you want to know the price or the time?", "您想问价钱，还是时间？"],
      take: "Yes, how much does it cost?",
      toTake: ["Sixty euros, and your door stays in one piece.", "六十欧元，门不会坏。"],
      toAny: ["It costs sixty euros, and I won't break your door.", "六十欧元，我不会弄坏您的门。"],
    },
    {
      ask: ["Here I am, and the door is open; how is the soup?", "我到了，门也开了；汤怎么样？"],
      choice: ["Is the soup black, or can we still eat it?", "汤糊了，还是还能喝？"],
      take: "It's a little bit black, but the kitchen is fine.",
      toTake: ["Black soup is a speciality somewhere, I'm sure.", "黑汤肯定是某个地方的特色菜。"],
      toAny: ["The main thing is that you are safe.", "最要紧的是您没事。"],
    },
  ],
  scene: "You need ten minutes and sixty euros, by card or in cash, and the door stays whole.",
  remarks: {
    neighbour: ["Ring your neighbour's bell, because it's warmer in there.", "去按邻居家的门铃，那里暖和些。"],
    cold: ["Stand on the mat: that's better than the floor.", "站在门垫上吧，比地板好。"],
    children: ["If a child is inside, call the fire brigade first.", "如果屋里有孩子，先打消防电话。"],
  },
  asked: [
    [
      /\bhow long\b|\bwhen (?:do|can|will|are) you\b|\bhow (?:soon|fast|quickly)\b|\bhow many minutes\b/i,
      ["I'll be with you in ten minutes.", "我十分钟就到。"],
    ],
    [
      /\bhow much\b|\bprice\b|\bcosts?\b/i,
      ["It costs sixty euros, and your door stays in one piece.", "六十欧元，门不会坏。"],
    ],
    [/\b(?:card|cash)\b.*\?/i, ["You can pay by card or in cash.", "刷卡或付现金都行。"]],
    [
      /\bwhat (?:should|can|must|do) i do\b/i,
      [
        "Stay near the door, but if you smell smoke, call the fire brigade at once.",
        "在门口附近等着；要是闻到烟味，马上打消防电话。",
      ],
    ],
  ],
  ending: [
    ["One call, and your door is open again.", "一个电话，门就开了。"],
    ["Leave a key with a neighbour, and have a quiet evening!", "给邻居留一把钥匙吧，祝你今晚安安静静！"],
  ],
};
