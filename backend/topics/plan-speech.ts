import type { Phrase } from "../free-chat/coach/phrase";

/** What the coach says in any topic. */
export const planSpeech = {
  sayIt: ['Say this after me: "{sentence}"', "跟我说：“{sentence}”"],
  onceMore: ['Once more, slowly: "{sentence}"', "再来一遍，慢慢说：“{sentence}”"],
  almost: ["Almost!", "差一点！"],
  exactly: ["Exactly!", "就是这样！"],
  goodTry: ["It gets easier every time.", "每说一次都会更容易。"],
  heard: ["I see.", "我明白了。"],
  repeat: ["Of course.", "当然。"],
  easier: ["I'll say it in easier words.", "我换个简单的说法。"],
  beginning: ['Begin with these words: "{start}"', "先说开头：“{start}”"],
  fromTheStart: ["Gladly, from the beginning.", "好啊，我们从头再来。"],
  hint: ['You could say something like this: "{example}"', "你可以这样说：“{example}”"],
  later: ["We can do that in the chat, after this.", "这个我们之后可以在聊天里做。"],
  nextQuestion: ["Then let's leave that one.", "那这个就先放一放。"],
  otherTopics: [
    "The arrow at the top takes you to the other topics, and in the chat we can talk about anything.",
    "点上方的箭头，就能看到其他话题；在聊天里，我们什么都可以聊。",
  ],
  orStay: ["Or shall we go on here?", "还是我们继续聊这个？"],
  translated: ['"{sentence}" means: {chinese}', "“{sentence}”的意思是：{chinese}"],
  noWord: [
    'I don\'t know the English for "{word}", but you can say what it is for.',
    "我不知道“{word}”的英语，不过你可以说说它是做什么用的。",
  ],
  thisOne: ['I would say "{word}".', "我会说“{word}”。"],
  better: ['You could say it like this: "{sentence}"', "你可以这样说：“{sentence}”"],
  nothingYet: ["None so far, because we've only just begun.", "还没有，我们才刚开始呢。"],
  noMistake: ['I found no mistake in "{sentence}"', "“{sentence}”这句话里，我没有发现错误。"],
  unsure: ["I can't say for certain, but I understood you.", "我不能肯定，不过我听懂了。"],
  unknown: ["I don't know that, but you can ask it in the chat.", "这个我不知道，不过你可以在聊天里问。"],
  sorry: ["I'm sorry about that, and I'll do my best.", "很抱歉，我会尽力的。"],
  sound: ["The buttons on the side of your phone change the sound.", "手机侧面的按键可以调音量。"],
  slower: ["Of course, I'll speak more slowly.", "好的，我会说得慢一些。"],
  faster: ["All right, I'll speak faster.", "好的，我会说得快一些。"],
  farewell: ["All right, we'll stop here, and thank you for the chat!", "好的，那就到这里，谢谢你陪我聊！"],
} satisfies Record<string, Phrase>;
