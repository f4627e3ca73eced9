import type { News } from "./news";
import type { Speech } from "./phrase";
import type { Question } from "./question";

export const whatHelps: Question = {
  ask: ["What helps you on a day like this?", "这样的日子，什么能让你好受一点？"],
  choice: ["Does it help you more to talk or to rest?", "说说话和休息，哪个更能帮到你？"],
  take: "A cup of tea and a good talk.",
  toTake: ["The tea is up to you, and the talk is here.", "茶你来准备，聊天有我。"],
};

/** What the coach asks whoever has told of something that weighs on them. */
export const helps: readonly Question[] = [
  whatHelps,
  {
    ask: ["Who can be there for you now?", "现在谁能陪陪你？"],
    choice: ["Would you like to call somebody, or do you need some quiet?", "你想给谁打个电话，还是想静一静？"],
    take: "My sister. I'll call her this evening.",
    toTake: ["It's good that you have her.", "有她在，真好。"],
    toAny: ["You can also write it all down here, as long as you like.", "你也可以都写在这里，想写多久都行。"],
  },
  {
    ask: ["What would do you good this evening?", "今天晚上，做点什么会让你舒服些？"],
    choice: ["Would a walk or a warm drink do you good now?", "现在散散步好，还是喝点热的好？"],
    take: "A hot bath and no phone.",
    toTake: ["Then I'll be quiet for a while.", "那我就安静一会儿。"],
    toAny: ["Small things can help a little.", "小事也能帮上一点忙。"],
  },
];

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
    goesOn: helps,
  },
  worry: {
    say: [[["I'm sorry to hear that.", "真替你难过。"]], [["That isn't easy.", "这不容易。"]]],
    goesOn: helps,
  },
  good_news: {
    say: [[["How lovely!", "太好了！"]], [["What wonderful news!", "真是好消息！"]], [["I'm so glad!", "我真高兴！"]]],
    goesOn: aboutGoodNews,
  },
} satisfies Record<News, { say: readonly Speech[]; goesOn: readonly Question[] }>;
