import { toldIn } from "../memory/told";
import { inDanger } from "../wishes/danger";
import { heard } from "../wishes/heard";
import { plainWords } from "../wishes/plain-words";
import type { AnyWish } from "../wishes/wishes";
import { tellsOfLoss } from "./loss";
import { newsIn } from "./news";
import { aboutGoodNews, celebrates, helps, newsTalk, questionsOfTrouble } from "./news-talk";
import { type Phrase, type Speech, spoken } from "./phrase";
import type { Question } from "./question";

/** What the learner asks the coach to do, besides talking. */
export type Wish =
  | "review"
  | "slower"
  | "faster"
  | "subjects"
  | "activities"
  | "grammar"
  | "stories"
  | "articles"
  | "pictures"
  | "scenes"
  | "goodbye";

/** What the coach answers with cards. */
export const cardWishes: readonly Wish[] = [
  "subjects",
  "stories",
  "articles",
  "activities",
  "grammar",
  "pictures",
  "scenes",
];

/** What the coach answers to a wish, whatever the subject is. */
export type SmallTalk = {
  /** One of them, by turns. */
  say: readonly Speech[];
  /**
   * What comes then: by default the open question, put in another way, or the one after it; else as it says, a practice
   * only if there is something to practise; or the first question of its own that hasn't come yet.
   */
  goesOn?:
    | "same_question"
    | "easier_question"
    | "next_question"
    | "next_subject"
    | "practice"
    | "nothing"
    | readonly Question[];
  wish?: Wish;
};

/** Goes with cards of any kind. */
export const takeOne: Phrase = ["Take one of these, or just keep chatting.", "选一个，或者接着聊也行。"];

export const farewell: Phrase = ["Goodbye, and thank you for the chat!", "再见，谢谢你陪我聊天！"];

/** One of them, by turns, goes with the cards: whoever asks for several stories hears something else each time. */
export const someStories: readonly Phrase[] = [
  ["Here are some stories, and I'll come along while you listen.", "这里有几个故事，你听的时候我陪着你。"],
  ["Which of these would you like to hear?", "这几个里，你想听哪个？"],
  ["Maybe one of these is for you.", "也许这里有你喜欢的。"],
];

export const somethingToRead: readonly Phrase[] = [
  ["Here is something to read and listen to.", "这里有可以读、也可以听的。"],
  ["Maybe you'll like this one.", "也许你会喜欢这个。"],
  ["How about this?", "这个怎么样？"],
];

/** Before a search that takes a while. */
export const haveALook: Phrase = ["Let me have a look.", "我来看看。"];

/** For the one card that the learner has named. */
export const hereItIs: Phrase = ["Here it is.", "来了。"];

export const aShortLesson: Phrase = [
  "This begins with a short lesson, and then we talk about your own life with it.",
  "先上一节小课，再用它来聊聊你的生活。",
];

/** Somebody has asked about a rule on which there is no lesson. */
export const noSuchLesson: Phrase = [
  "I have no lesson on that, but here is one on something else.",
  "这个我没有对应的小课，不过这里有一节讲别的。",
];

/** For whoever asks what to say somewhere. */
export const playIt: Phrase = ["Here you can practise what to say.", "在这里，你可以练一练该说什么。"];

/** Nobody here can tell how a word was said. */
export const sayItAfterMe: Phrase = [
  "I can't explain sounds, but here you can listen and say it after me.",
  "发音我讲不了，不过在这里你可以边听边跟读。",
];

export const shortThings: readonly Phrase[] = [
  ["Here are some short things to do; each takes a minute or two.", "这里有几个小练习，每个只要一两分钟。"],
  ["Which of these would you like to do?", "这几个里，你想做哪个？"],
];

const howAreYou: Question = {
  ask: ["How has your day been so far?", "你今天过得怎么样？"],
  choice: ["Was your day good or difficult?", "你今天过得顺利，还是不太顺？"],
  take: "It was long, but I'm fine.",
  toTake: ["Then let's make the rest of it easy.", "那剩下的时间就轻松点。"],
};

/** For whoever comes back from a story or a topic; it is put with the title. */
export const howWasIt: Question = {
  ask: ["How did you like it?", "你觉得怎么样？"],
  choice: ["Was the beginning better, or the end?", "开头更好，还是结尾更好？"],
  take: "I liked it, and the end was the best part.",
  toAny: ["I always wonder what people will say about it.", "我总想知道大家会怎么说。"],
};

export const howWas: Phrase = ["How did you like “{title}”?", "你觉得“{title}”怎么样？"];

/** The questions that no subject owns. */
export const questionsOfSmallTalk: readonly Question[] = [howAreYou, ...questionsOfTrouble, ...aboutGoodNews, howWasIt];

/** For whoever tells of despair or danger. They hear it before anything else. */
export const comfort: Speech = [
  ["I'm so sorry that you feel like this.", "听到你这样难受，我真的很难过。"],
  [
    "I'm only a program, so please talk to somebody now: a person you trust, a doctor or an emergency number.",
    "我只是个程序，所以请现在就找人谈谈：你信任的人、医生，或者打急救电话。",
  ],
];

/** What somebody in despair hears; nothing for all other words. */
export function answerToDespair(said: string): string | undefined {
  return inDanger(said) ? spoken(comfort) : undefined;
}

/** Whether the learner has told of something that weighs on them. */
export function isTroubled(said: string): boolean {
  const news = newsIn(said);
  return inDanger(said) || (news ? news !== "good_news" : heard(said, ["tired"]) !== undefined);
}

const review: SmallTalk = { say: [[]], goesOn: "nothing", wish: "review" };

const goodbye: SmallTalk = {
  say: [
    [farewell],
    [["Goodbye, and come back whenever you like!", "再见，随时欢迎你回来！"]],
    [["See you soon, and have a good time!", "回头见，祝你愉快！"]],
  ],
  goesOn: "nothing",
  wish: "goodbye",
};

const subjects: SmallTalk = { say: [[takeOne]], goesOn: "nothing", wish: "subjects" };

export const somethingDifferent: Phrase = ["No problem, here is something different.", "没问题，换点别的。"];

const somethingElse: SmallTalk = {
  say: [[["Then let's talk about something else.", "那我们聊点别的吧。"]], [somethingDifferent]],
  goesOn: "next_subject",
};

const chooseLevel: SmallTalk = {
  say: [[["You can choose your level in the settings.", "可以在设置里选择你的水平。"]]],
};

const whoIAm: SmallTalk["say"] = [
  [["I'm your practice coach, a small program without a name.", "我是你的练习教练，一个没有名字的小程序。"]],
  [["I'm a program, so I have no age, no home and no passport.", "我是程序，没有年龄，没有家，也没有护照。"]],
  [
    [
      "I'm a small program that follows a script, so I understand only a little.",
      "我是个照着脚本走的小程序，能听懂的不多。",
    ],
  ],
];

/** For whoever asks in writing: aloud, the speed is changed at once. */
export const chooseSpeed: Phrase = [
  "You can choose how fast I speak in the settings.",
  "可以在设置里选择我说话的速度。",
];

/** In place of the recommendation below, where nobody can. */
export const cantTranslate: Phrase = [
  "I speak only English, and you can read my words, but this browser can't translate them.",
  "我只说英语，我的话你可以看文字，但这个浏览器不能翻译。",
];

/** The answers to what means the same whatever the subject is; the first wish that is heard counts. */
export const smallTalk = {
  review,
  correction: review,
  corrects: {
    say: [[["I notice the most common mistakes, but not all of them.", "最常见的错误我能发现，但不是全部。"]]],
    goesOn: "practice",
  },
  not_answered: {
    say: [[["I'm sorry, I know the answer to very few questions.", "抱歉，我能回答的问题很少。"]]],
    goesOn: "practice",
  },
  faster: { say: [[["All right, I'll speak faster.", "好的，我会说得快一些。"]]], wish: "faster" },
  slower: { say: [[["Of course, I'll speak more slowly.", "好的，我会说得慢一些。"]]], wish: "slower" },
  translation: {
    say: [
      [
        [
          "I speak only English, but with Native captions in the chat settings you can read my words and a translation.",
          "我只说英语，不过打开聊天设置里的“母语对照”，就能看到我说的话和翻译。",
        ],
      ],
    ],
  },
  goodbye,
  stop: goodbye,
  end_chat: goodbye,
  subjects,
  idea: subjects,
  stories: { say: someStories.map((offer) => [offer]), goesOn: "nothing", wish: "stories" },
  articles: { say: [somethingToRead.slice(0, 1)], goesOn: "nothing", wish: "articles" },
  activities: { say: shortThings.map((offer) => [offer]), goesOn: "nothing", wish: "activities" },
  grammar: { say: [[aShortLesson]], goesOn: "nothing", wish: "grammar" },
  pictures: { say: [[takeOne]], goesOn: "nothing", wish: "pictures" },
  scenes: { say: [[takeOne]], goesOn: "nothing", wish: "scenes" },
  asked_before: {
    say: [
      [["I'm sorry, here is another question.", "抱歉，换一个问题。"]],
      [["You're right, I'll ask something else.", "你说得对，我问点别的。"]],
    ],
    goesOn: "next_question",
  },
  another_topic: somethingElse,
  next_question: somethingElse,
  hello: { say: [[["Hello, it's good to hear from you!", "你好，很高兴看到你的消息！"]]] },
  thanks: { say: [[["You're welcome.", "不客气。"]], [["Any time.", "随时都行。"]]] },
  introduction: { say: [[["It's nice to meet you!", "很高兴认识你！"]]] },
  can_you_hear: { say: [[["Yes, I can hear you.", "能，我听得到。"]]] },
  how_are_you: {
    say: [[["I'm a program, so every day is a good day for me.", "我是一个程序，所以每天都是好日子。"]]],
    goesOn: [howAreYou],
  },
  who_are_you: { say: whoIAm },
  question: { say: [[["Of course, what is it?", "当然，什么问题？"]]], goesOn: "nothing" },
  level: chooseLevel,
  easier: { ...chooseLevel, goesOn: "easier_question" },
  harder: { ...chooseLevel, goesOn: "next_question" },
  help: {
    say: [
      [
        [
          "We can chat about food, trips or films, or you ask me for a story, an article, a picture or a scene to play.",
          "我们可以聊吃的、旅行或电影，你也可以让我给你故事、文章、图片或要演的场景。",
        ],
        [
          'When you like, write "review", and we\'ll practise your own sentences.',
          "想练习时，输入“review”，我们就来练你自己的句子。",
        ],
      ],
    ],
  },
  repeat: { say: [[["Of course.", "当然。"]]], goesOn: "same_question" },
  meaning: {
    say: [
      [["I'll say it in easier words.", "我换个简单的说法。"]],
      [["Then let's make it easier.", "那我们来简单点的。"]],
    ],
    goesOn: "easier_question",
  },
  complaint: {
    say: [
      [["I'm only a small program, and I do my best.", "我只是个小程序，已经尽力了。"]],
      [["I'm sorry, I understand only a little.", "抱歉，我能听懂的不多。"]],
    ],
    goesOn: "next_subject",
  },
  tired: { say: [[["Then we'll take it easy.", "那我们轻松一点。"]]], goesOn: helps },
  chat: { say: [[["Good, let's chat.", "好，我们聊聊。"]]] },
} satisfies { [W in AnyWish]?: SmallTalk };

/** What the coach says in any room to a wish about itself. Aloud, it changes its pace at once and says so. */
export function aboutItself(said: string): string | undefined {
  if (heard(said, ["slower", "faster"])) return spoken([chooseSpeed]);
  const wish = heard(said, ["translation", "level", "harder", "who_are_you"]);
  const [say] = wish ? smallTalk[wish].say : [];
  return say && spoken(say);
}

const listened = Object.keys(smallTalk) as (keyof typeof smallTalk)[];

/**
 * What the coach answers to a wish, a greeting or news. Who plays a scene has lost no real suitcase, and who was asked for a
 * mishap tells of nothing worse, unless somebody has died.
 */
export function smallTalkIn(said: string, { plays = false, asksForMishap = false } = {}): SmallTalk | undefined {
  const wish = heard(said, listened) ?? (tellsTheirName(said) ? "introduction" : undefined);
  const mayBeNews = !plays && (!asksForMishap || tellsOfLoss(said));
  const news = mayBeNews && (!wish || besideNews.includes(wish)) ? newsIn(said) : undefined;
  if (news === "good_news" && celebrates.test(said)) return { ...newsTalk[news], goesOn: aboutGoodNews.slice(1) };
  if (news) return newsTalk[news];
  const greets = wish === "introduction" || wish === "how_are_you";
  return greets && tellsMore(said) ? { ...smallTalk[wish], goesOn: "next_question" } : wish && smallTalk[wish];
}

/** What somebody says on the way to their news. */
const besideNews: readonly AnyWish[] = ["hello", "introduction", "how_are_you", "thanks", "tired"];

const tellsTheirName = (said: string) =>
  /^[Hh](?:i|ello)\W+I(?:.?m| am) \p{Lu}/u.test(said) ||
  toldIn(said).facts.some(({ dimension }) => dimension === "name");

/**
 * Whoever says something besides that isn't about who they are has answered. What follows "because" only tells why: it makes
 * no answer of "I'm confused", and leaves "I stay at home" one.
 */
export function tellsMore(said: string): boolean {
  const clauses = said.replace(reasons, "").split(/[.,!;\n，。！；]+|(?<=[?？])| and /);
  const greets = (clause: string) =>
    aboutMyself.test(clause) || heard(clause, listened) || toldIn(clause).facts.length > 0;
  return clauses.some((clause) => plainWords(clause) && !greets(clause));
}

const reasons = /(?<=\w),?\s+(?:because|['’]?cause|cuz)\b[^.,!?;\n]*/gi;
/** "I'm staying at home" tells of a plan, not of somebody. */
const aboutMyself = /^\s*I(?:.?m| am) (?!(?:going|staying|visiting|meeting|cooking|watching|playing)\b)|[?？]$/i;
