import type { Phrase, Speech } from "./phrase";

/** What the learner asks the coach to do, besides talking. */
export type Wish = "review" | "slower" | "faster" | "new_topic" | "goodbye";

export type SmallTalk = {
  heard: RegExp;
  say: Speech;
  /** A question about the subject in hand follows. */
  goesOn?: true;
  wish?: Wish;
};

export const farewell: Speech = [["Goodbye, and thank you for the talk!", "再见，谢谢你陪我聊天！"]];

const soThen: Phrase = ["So, back to you.", "好，说回你吧。"];

/** Words that mean the same whatever the subject is. Tried from the top, on lower-case text with straight apostrophes. */
export const smallTalk: readonly SmallTalk[] = [
  {
    heard:
      /\b(speaking review|review my|let's review|can we review|practi[cs]e my|check my|correct my|my mistakes)\b|复盘|复习/,
    say: [],
    wish: "review",
  },
  {
    heard:
      /\b(speak|talk|go|say it|a bit|a little|much|more) (more )?slow(ly|er)?\b|\bslow down\b|\btoo fast\b|^slower\b|慢一点|太快/,
    say: [["Of course, I'll speak more slowly.", "好的，我会说得慢一些。"]],
    goesOn: true,
    wish: "slower",
  },
  {
    heard:
      /\b(speak|talk|go|a bit|a little|much) (more )?(faster|quicker|quickly)\b|\btoo slow\b|^faster\b|快一点|太慢/,
    say: [["All right, I'll speak faster.", "好的，我会说得快一些。"]],
    goesOn: true,
    wish: "faster",
  },
  {
    heard: /\b(captions?|subtitles?|translations?|translate)\b|字幕|翻译/,
    say: [
      [
        "You can switch translations on under Native captions in the chat settings.",
        "可以在聊天设置的“母语对照”里打开翻译。",
      ],
    ],
    goesOn: true,
  },
  {
    heard:
      /^(ok(ay)?,? )?(bye|goodbye|bye bye|see you|good night|have a nice|take care)\b|\b(have|need) to go now\b|\bi'm done for today\b|再见|拜拜/,
    say: farewell,
    wish: "goodbye",
  },
  {
    heard:
      /\b(something else|another topic|new topic|other topic|different topic|change the (topic|subject)|i'm bored|this is boring)\b|换个话题/,
    say: [["Then let's talk about something else.", "那我们聊点别的吧。"]],
    wish: "new_topic",
  },
  {
    heard:
      /\b(don't know what to (say|talk about|write)|what (should|can|shall) (we|i) (talk|say|write)|no idea what to)\b|不知道(说|聊)什么/,
    say: [["No problem, I have a question for you.", "没关系，我来问你一个问题。"]],
    wish: "new_topic",
  },
  {
    heard: /^(hi|hello|hey|good (morning|afternoon|evening))( there| coach| again)?[.! ]*$|^(你好|您好|早上好|晚上好)/,
    say: [["Hello, it's good to read you!", "你好，很高兴看到你的消息！"]],
    goesOn: true,
  },
  {
    heard: /^(thanks|thank you)\b|谢谢/,
    say: [["You're welcome.", "不客气。"]],
    goesOn: true,
  },
  {
    heard: /\bcan you hear me\b|\bdo you hear\b|听得?到/,
    say: [
      [
        "I can't hear your voice here, but I read every word you type.",
        "我在这里听不到你的声音，但你打的每个字我都会看。",
      ],
    ],
    goesOn: true,
  },
  {
    heard: /\bhow are you\b|\bhow's it going\b|\bhow do you do\b/,
    say: [
      ["I'm a program, so every day is a good day for me.", "我是一个程序，所以每天都是好日子。"],
      ["How was your day so far?", "你今天过得怎么样？"],
    ],
  },
  {
    heard:
      /\b(who are you|what's your name|what is your name|are you (a |an )?(robot|real|human|person|ai|bot|machine)|where are you from|how old are you|where do you live)\b|你是谁/,
    say: [
      [
        "I'm your practice coach, a small program without a name or a home.",
        "我是你的练习教练，一个没有名字也没有家的小程序。",
      ],
      soThen,
    ],
    goesOn: true,
  },
  {
    heard: /\b(what (can|do) you do|what can we do|how does this work|i need help|help me)\b|^help\b/,
    say: [
      ["We can chat about food, trips, work, films and more.", "我们可以聊吃的、旅行、工作、电影等等。"],
      [
        'When you like, write "review", and we practise your own sentences.',
        "想练习时，输入“review”，我们就来练你自己的句子。",
      ],
    ],
    goesOn: true,
  },
  {
    heard:
      /^(pardon|sorry|what|huh)\??$|\b(say (that|it) again|repeat (that|it|please)|i (don't|do not|didn't) understand|what do you mean)\b|不明白|不懂|没听懂/,
    say: [["Let me ask you something easier.", "我问你一个简单一点的吧。"]],
    goesOn: true,
  },
  {
    heard:
      /^(and you|and yours?|what about you|how about you)\??$|\b(what about you|how about you|do you (like|have|know|eat|drink|play|watch|want|think|live|work)|what do you think|your favou?rite)\b/,
    say: [["I'm a program, so I have nothing to tell about myself.", "我是一个程序，自己没有什么可讲的。"], soThen],
    goesOn: true,
  },
  {
    heard: /\bi('m| am| feel| was)( so| very| really| a bit| a little)? (tired|exhausted|sleepy)\b|我(很|好)?累/,
    say: [
      ["Then we'll take it easy.", "那我们轻松一点。"],
      ["What made your day so long?", "是什么让你这一天这么累？"],
    ],
  },
  {
    heard:
      /\bi('m| am| feel| was)( so| very| really| a bit| a little)? (sad|unhappy|angry|stressed|worried|nervous|lonely|afraid|scared)\b/,
    say: [
      ["I'm sorry to read that.", "看到这个我很难过。"],
      ["Would it help to tell me what happened?", "说说发生了什么，会好一点吗？"],
    ],
  },
  {
    heard: /\bi('m| am| feel)( so| very| really| a bit| a little)? (sick|ill)\b|\bi have a (headache|cold|fever)\b/,
    say: [
      ["Then please be kind to yourself today.", "那今天请好好照顾自己。"],
      ["What do you do to feel better?", "你会做什么让自己舒服一点？"],
    ],
  },
  {
    heard: /\bi('m| am| feel| was)( so| very| really)? (happy|glad|excited|proud)\b/,
    say: [
      ["That's good news.", "这是好消息。"],
      ["What is the reason?", "是因为什么呢？"],
    ],
  },
  {
    heard: /\bi('m| am)( so| very| really| a bit| a little)? hungry\b/,
    say: [
      ["Then this is the best moment to talk about food.", "那现在最适合聊吃的。"],
      ["What would you like to eat right now?", "你现在想吃什么？"],
    ],
  },
];
