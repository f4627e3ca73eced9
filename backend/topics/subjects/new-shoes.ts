/*
 * Plays a shoe shop where the learner brings back a pair that doesn't fit. The plan follows a
 * visit: greeting, asking for a bigger size, the fault, a new choice from the picture, how to take
 * the shoes home, and a last free question. The ending speaks of the new shoes, so the choice has
 * to come before it. Prices, sizes and the rule for returns are fixed in scene, in English only,
 * and the replies build on them. The shop assistant says the polite 您 in Chinese, but the opening
 * speaks to the learner with 你.
 */
import type { PlannedTopic } from "../planned-topic";

export const newShoes: PlannedTopic = {
  id: "new-shoes",
  type: "role_play",
  level: "A2",
  minutes: 7,
  title: "Shoes that don't fit",
  summary: "Take a pair of shoes back to the shop.",
  youWillLearn: "Say what is wrong with a thing, and ask for another",
  subjects: ["shop", "shopping", "shoes", "clothes", "fashion"],
  picture: "Three pairs of shoes in a shop",
  task: {
    kind: "roleplay",
    title: "In the shoe shop",
    goals: ["Say what is wrong", "Choose another pair", "Ask one more question"],
  },
  opening: [
    ["Yesterday you bought new shoes, and today your feet hurt.", "你昨天买了新鞋，今天脚就疼了。"],
    ["I work in the shop.", "我是店员。"],
  ],
  plan: [
    {
      mayAsk: true,
      ask: ["Hello, can I help you?", "您好，需要帮忙吗？"],
      choice: ["Do you want to buy shoes or to bring some back?", "您想买鞋，还是来退鞋？"],
      take: "Hello. I bought these shoes yesterday, but they don't fit.",
      toTake: ["Oh no, and they look so nice on you.", "哎呀，您穿着多好看啊。"],
      toAny: ["I see, so let's have a look at the shoes.", "明白了，我们来看看这双鞋。"],
    },
    { practise: ["Do you have them in a bigger size?", "这双有大一号的吗？"] },
    {
      ask: ["What is wrong with them?", "这双鞋哪里不合适？"],
      choice: ["Are they too small, or do they hurt your heel?", "是太小，还是磨脚后跟？"],
      known: {
        heard: /\b(?:small|big|large|tight|hurts?|broken|short|narrow|wide)\b/i,
        ask: ["Where does it hurt most?", "哪里最疼？"],
      },
      take: "They are too small. My left foot don't go in.",
      mistake: {
        said: "My left foot don't go in.",
        better: "My left foot doesn't go in.",
        lesson: "do_does",
      },
      toTake: ["Most people have one bigger foot.", "大多数人都有一只脚大一点。"],
      toAny: ["I'm sorry, so let's look for another pair.", "很抱歉，那我们再找一双。"],
    },
    {
      shows: "picture",
      ask: ["Which of these shoes do you like best?", "这几双里，您最喜欢哪双？"],
      choice: ["Do you like the red ones or the brown ones better?", "您更喜欢红的，还是棕的？"],
      take: "The brown ones look comfortable.",
      toTake: ["They are, and I wear the same ones at work.", "确实舒服，我上班就穿这双。"],
      toAny: ["You can try on all of them, so take your time.", "每双都可以试，慢慢来。"],
    },
    {
      ask: ["Where would you like to wear your new shoes first?", "新鞋您想先穿去哪儿？"],
      choice: ["Would you like to wear them home, or do you need a box?", "您想直接穿回家，还是要个盒子？"],
      take: "I'd like to wear them home, because it's a long walk.",
      toTake: ["Then I'll put the old ones in the box.", "那我把旧的那双放进盒子。"],
      toAny: ["New shoes like a short walk first.", "新鞋最好先走一小段路。"],
    },
    {
      mayAsk: true,
      ask: ["Is there anything else that you would like to ask?", "您还有什么想问的吗？"],
      choice: [
        "Would you like to know how to clean them, or how long you can bring them back?",
        "您想知道怎么清洗，还是多久之内能退？",
      ],
      take: "How long can I bring them back?",
      toTake: ["You have thirty days, as long as they stay clean.", "三十天之内都行，只要鞋还干净。"],
      toAny: ["And if something is wrong again, just come back.", "要是还有问题，再来就是。"],
    },
  ],
  scene:
    "The shop takes shoes back for thirty days if they are clean and the learner has the receipt. There are bigger sizes of every pair. The red ones cost forty euros, the brown ones fifty and the white ones thirty.",
  inPicture: "red shoes with high heels, flat brown shoes and white sports shoes, each pair on a shelf of its own",
  remarks: {
    receipt: ["Thank you, the receipt is all that I need.", "谢谢，有小票就行了。"],
    rain: ["Then don't wear them today, or they get wet.", "那今天别穿，会淋湿的。"],
    wedding: ["Then you need shoes in which you can dance.", "那您得穿能跳舞的鞋。"],
  },
  asked: [
    [
      /\bmoney\b|\brefund\b/i,
      ["You can have your money back if no pair here fits you.", "要是没有一双合脚，可以退钱。"],
    ],
    [
      /\b(?:bigger|larger|other|another|smaller|size)\b.*\?/i,
      ["We have every size here, so I'll bring you a bigger pair.", "尺码都有，我给您拿双大一点的。"],
    ],
    [
      /\bhow much\b|\b(?:cost|price)\b.*\?/i,
      [
        "The red ones cost forty euros, the brown ones fifty and the white ones thirty.",
        "红的四十欧元，棕的五十，白的三十。",
      ],
    ],
    [/\bclean\b.*\?/i, ["Use a soft brush, and no hot water.", "用软刷子刷，别用热水。"]],
  ],
  ending: [
    ["Then these are your new shoes, and I hope that they fit.", "那这就是您的新鞋了，希望合脚。"],
    ["Have a good walk home!", "祝您回家一路走得舒服！"],
  ],
};
