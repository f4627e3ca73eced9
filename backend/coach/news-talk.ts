import type { News } from "./news";
import type { Phrase, Speech } from "./phrase";
import type { Question } from "./question";

/** For whoever is tired or in despair themselves. */
export const whatHelps: Question = {
  ask: ["What helps you on a day like this?", "这样的日子，什么能让你好受一点？"],
  choice: ["Does it help you more to talk or to rest?", "说说话和休息，哪个更能帮到你？"],
  take: "A cup of tea and a good talk.",
  toTake: ["The tea is up to you, and the talk is here.", "茶你来准备，聊天有我。"],
};

const hardest: Question = {
  ask: ["What is the hardest part of it?", "这件事最难的是什么？"],
  choice: ["Do you think about it all the time, or only sometimes?", "你一直在想这件事，还是有时才想？"],
  take: "That I can do nothing but wait.",
  toTake: ["Waiting can take a lot of strength.", "等待有时很费力气。"],
};

const whoIsThere: Question = {
  ask: ["Who can be there for you now?", "现在谁能陪陪你？"],
  choice: ["Is somebody there with you, or would you like to call somebody?", "有人在你身边吗，还是想给谁打个电话？"],
  take: "My sister. I'll call her this evening.",
  toTake: ["It's good that you have her.", "有她在，真好。"],
  toAny: ["You can also write it all down here, as long as you like.", "你也可以都写在这里，想写多久都行。"],
};

const tellMore: Question = {
  ask: ["Would you like to tell me more about it?", "你想多跟我说说吗？"],
  choice: ["Would you like to talk about it, or about something else?", "你想说说这件事，还是聊点别的？"],
  take: "Yes. I have thought about it all day.",
  toTake: ["Then it's good to say it aloud.", "那说出来会好一些。"],
};

const memories: Question = {
  ask: ["Would you like to tell me about a good memory?", "你想跟我说一段美好的回忆吗？"],
  choice: ["Would you like to tell me a memory, or talk about something else?", "你想说一段回忆，还是聊点别的？"],
  take: "Yes. We always sang in the car.",
  toTake: ["Songs stay for a long time.", "歌声会留很久。"],
};

const whatStays: Question = {
  ask: ["What do you like to think of most?", "你最喜欢想起什么？"],
  choice: ["Is it a funny memory or a quiet one?", "这段回忆是好笑的，还是安静的？"],
  take: "The long talks in the kitchen.",
  toTake: ["Kitchens hear the best talks.", "最好的聊天都在厨房里。"],
};

/** For news that may be good or bad. */
export const goodOrBad: Question = {
  ask: ["How do you feel about it?", "你对这件事感觉怎么样？"],
  choice: ["Is it good news for you, or not so good?", "这对你来说是好消息，还是不太好？"],
  take: "I don't know yet. Ask me tomorrow.",
  toTake: ["Some things need a night.", "有些事要过一夜才明白。"],
};

/** What the coach asks whoever is tired. */
export const helps: readonly Question[] = [
  whatHelps,
  whoIsThere,
  {
    ask: ["What would do you good this evening?", "今天晚上，做点什么会让你舒服些？"],
    choice: ["Would a walk or a warm drink do you good now?", "现在散散步好，还是喝点热的好？"],
    take: "A hot bath and no phone.",
    toTake: ["Then I'll be quiet for a while.", "那我就安静一会儿。"],
    toAny: ["Small things can help a little.", "小事也能帮上一点忙。"],
  },
];

/** What it asks whoever has told of something that weighs on them: it may be about somebody else, who is ill or far away. */
const aboutTrouble: readonly Question[] = [tellMore, hardest, whoIsThere];

/** Whoever wants to talk about it is asked about it, for a turn or two. */
export const listensOn: ReadonlyMap<Question, Question> = new Map([
  [whatHelps, hardest],
  [tellMore, hardest],

  [memories, whatStays],
]);

export const questionsOfTrouble: readonly Question[] = [...helps, tellMore, hardest, memories, whatStays, goodOrBad];

/** Before the next question to somebody who tells what weighs on them. */
export const iListen: readonly [Phrase, Phrase] = [
  ["I'm listening.", "我在听。"],
  ["Thank you for telling me.", "谢谢你告诉我。"],
];
export const takeYourTime: Phrase = [
  "Then rest a little, and write whenever you like.",
  "那就休息一下，想写的时候随时写给我。",
];
/** Leads from what weighs on somebody to an everyday question. */
export const backToDay: Phrase = ["When you like, here is something else.", "你愿意的话，我们聊点别的。"];

/** What it asks whoever has told good news. */
export const aboutGoodNews: readonly Question[] = [
  {
    ask: ["Who did you tell first?", "你最先告诉了谁？"],
    choice: ["Did you tell a friend first or somebody at home?", "你先告诉了朋友，还是家里人？"],
    take: "I called my best friend at once.",
    toTake: ["That's what best friends are for.", "好朋友就该第一个知道。"],
    toAny: ["Good news is even better when you share it.", "好消息分享出去，就更让人高兴。"],
  },
  {
    ask: ["How will you celebrate?", "你打算怎么庆祝？"],
    choice: ["Will you celebrate with a party or with a quiet evening?", "你想办个聚会庆祝，还是安静过个晚上？"],
    take: "With a big cake and all my friends.",
    toTake: ["Please eat a piece for me, too.", "请替我也吃一块。"],
    toAny: ["A good day deserves to be remembered.", "好日子值得记住。"],
  },
  {
    ask: ["How did you feel in that moment?", "那一刻你是什么感觉？"],
    choice: ["In that moment, did you laugh or cry?", "那一刻你笑了，还是哭了？"],
    take: "I couldn't say a word.",
    toTake: ["Then you can say it now, in English.", "那现在可以用英语说出来了。"],
    toAny: ["Some moments stay for a long time.", "有些时刻会留在心里很久。"],
  },
];

/** Who has a birthday, or expects a guest, has told nobody first. */
export const celebrates =
  /\b(?:birthday|anniversary|(?:my|the) wedding|marry|getting married|comes?|coming|visits?)\b/i;

/** The only answers of the coach that are about what somebody tells. Each of them has several questions. */
export const newsTalk = {
  bad_news: {
    say: [[["I'm so sorry to hear that.", "听到这个，我真的很难过。"]], [["I'm very sorry.", "我很难过。"]]],
    goesOn: aboutTrouble,
  },
  /** Somebody has died, maybe years ago. */
  loss: {
    say: [[["I'm so sorry for your loss.", "请节哀。"]]],
    goesOn: [memories],
  },
  worry: {
    say: [[["I'm sorry to hear that.", "真替你难过。"]], [["That isn't easy.", "这不容易。"]]],
    goesOn: aboutTrouble,
  },
  some_news: { say: [[["Thank you for telling me.", "谢谢你告诉我。"]]], goesOn: [goodOrBad] },
  good_news: {
    say: [[["How lovely!", "太好了！"]], [["What wonderful news!", "真是好消息！"]], [["I'm so glad!", "我真高兴！"]]],
    goesOn: aboutGoodNews,
  },
} satisfies Record<News, { say: readonly Speech[]; goesOn: readonly Question[] }>;
