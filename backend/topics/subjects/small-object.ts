/*
 * Describes a guided A2 talk in which the learner introduces an object from home: what it looks
 * like, where it came from, what it brings to mind and who should have it next. The sample answers
 * tell one continuous story about a grandfather's old watch, and the toTake replies lean on that
 * story. The toAny replies stay neutral enough for a shell or a key. Two steps also carry a known
 * block, a pattern paired with a follow-up question that takes the detail as already told.
 */
import type { PlannedTopic } from "../planned-topic";

export const smallObject: PlannedTopic = {
  id: "small-object",
  type: "introduce_object",
  level: "A2",
  minutes: 6,
  title: "A small thing you'd never sell",
  summary: "Choose an object at home, and say why you keep it.",
  youWillLearn: "Tell a short story about the past",
  subjects: ["home", "things", "memories", "presents"],
  picture: "A shelf with a watch, a shell, a key and a little bear",
  task: {
    kind: "introduce",
    title: "Introduce an object",
    goals: ["Say what it is and what it looks like", "Say where you got it", "Explain why you keep it"],
  },
  opening: [
    ["Some things cost nothing and are worth a lot.", "有些东西不值钱，却很珍贵。"],
    ["Think of one in your home.", "想一想你家里的那一件。"],
  ],
  plan: [
    {
      shows: "picture",
      ask: ["Is there something like this on your shelf?", "你的架子上也有这样的东西吗？"],
      choice: ["Is yours more like the watch or like the bear?", "你的更像那块表，还是那只小熊？"],
      take: "Yes, I have an old watch. It doesn't work any more.",
      toTake: ["Twice a day it's right all the same.", "不过一天里它还是会准两次。"],
      toAny: ["Then let's talk about the thing that you'd never sell.", "那就说说你永远不会卖的那一件吧。"],
    },
    {
      shows: "task",
      ask: ["What does it look like?", "它是什么样子的？"],
      choice: ["Is it old or new, big or small?", "是旧的还是新的？大的还是小的？"],
      known: {
        heard: /\b(?:small|big|old|new|silver|gold|red|blue|green|black|white|brown|round)\b/i,
        ask: ["I can almost picture it; what else can you see on it?", "我大概能想象出来了；上面还能看到什么？"],
      },
      take: "It is small and silver, and there is a name on the back.",
      toTake: ["A name on the back means a story behind it.", "背面有名字，背后就有故事。"],
      toAny: ["I can't see it, so your words are all that I have.", "我看不见它，全靠你的话。"],
    },
    {
      ask: ["Where did you get it?", "它是从哪儿来的？"],
      choice: ["Was it a present, or did you find it?", "是别人送的，还是你找到的？"],
      known: {
        heard: /\b(?:gave|got|bought|found|present|gift)\b/i,
        ask: ["You've told me how you got it; when was that?", "你说过它是怎么来的；那是什么时候？"],
      },
      take: "It was my grandfather's. My father have two more of them.",
      mistake: {
        said: "My father have two more of them.",
        better: "My father has two more of them.",
        lesson: "third_person",
      },
      toTake: ["Then he is always a little bit with you.", "这样他就一直陪着你。"],
      toAny: ["Every old thing has come a long way.", "每件老东西都走过很长的路。"],
    },
    { practise: ["It reminds me of a very happy time.", "它让我想起一段很快乐的时光。"] },
    {
      ask: ["What do you think of when you hold it?", "把它拿在手里，你会想到什么？"],
      choice: ["Do you think of a person or of a place?", "你会想到一个人，还是一个地方？"],
      take: "I think of his workshop and the smell of wood.",
      toTake: ["A smell can open a whole room.", "一种气味，能打开一整间屋子。"],
      toAny: ["Some things are worth more than money.", "有些东西比钱更宝贵。"],
    },
    {
      ask: ["Who should have it one day?", "以后你想把它留给谁？"],
      choice: ["Will you keep it for ever, or give it to somebody?", "你会一直留着，还是送给别人？"],
      take: "Maybe my daughter, if she likes old things.",
      toTake: ["Tell her the story, too, because it belongs to the watch.", "故事也要讲给她听，那是表的一部分。"],
      toAny: ["A thing can live longer than its first home.", "一件东西，往往比它的第一个家更长久。"],
    },
  ],
  remarks: {
    ring: ["Rings are small, and they carry a lot.", "戒指很小，却承载很多。"],
    photo: ["A photo holds a moment still.", "照片能留住一瞬间。"],
    book: ["A book that was read often has two stories.", "一本常读的书，里面有两个故事。"],
    grandmother: ["Grandmothers give things that last.", "奶奶给的东西，总是用得很久。"],
  },
  asked: [
    [/\bdo you have\b.*\?|\band you\?/i, ["I'm a program, and I only keep words.", "我是一个程序，只收藏词语。"]],
  ],
  ending: [
    ["Now I know why you'd never sell it.", "现在我知道你为什么永远不卖它了。"],
    ["Thank you for showing it to me!", "谢谢你讲给我听！"],
  ],
};
