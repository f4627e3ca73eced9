/*
 * Scripts a B1 talk in which the speaker plays a friend who believes that goldfish forget after
 * three seconds, and the learner corrects him politely. The opening states the false claim in the
 * friend's voice, and the plan then moves from doubting it to what a goldfish can learn, how that
 * was found out, why the story is popular and what to tell others. Since the speaker stays in the
 * role, his replies show surprise and embarrassment and do not lecture. Each spoken line pairs
 * English with Chinese.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * The bell links several parts: the picture shows it, the second step's sample says that it means
 * food, and the fourth explains the test with it. The practise line says "for months" and the
 * corrected sentence "for three months", so a changed figure must still agree with both. That
 * corrected sentence differs from said only in the plural, which is what its lesson key names. In
 * asked, "what.s" lets one character stand before the s, so both a straight and a curly apostrophe
 * match. "Who told you that?" matches only with its question mark, while the question about how
 * long goldfish live needs none.
 */
export const goldfishMemory: PlannedTopic = {
  id: "goldfish-memory",
  type: "myth_busting",
  level: "B1",
  minutes: 6,
  title: "Do goldfish forget everything?",
  summary: "A friend believes an old story. Correct him.",
  youWillLearn: "Disagree without being rude",
  subjects: ["animals", "fish", "pets", "memory", "science"],
  picture: "A goldfish that thinks of a bell and a snack",
  task: {
    kind: "correct",
    title: "Correct a friend kindly",
    goals: ["Show that you understand the mistake", "Say what is true, and how we know it", "Stay friendly"],
  },
  opening: [
    ["I'll play a friend who believes everything he hears.", "我来演一个什么都信的朋友。"],
    [
      "Listen, my goldfish is so lucky: after three seconds it has forgotten every worry!",
      "听我说：我的金鱼真幸福，三秒钟就把烦恼全忘了！",
    ],
  ],
  plan: [
    {
      shows: "task",
      ask: ["That's true, isn't it?", "是这样的吧？"],
      choice: ["Do you believe that, or have you heard something else?", "你信吗，还是听过别的说法？"],
      take: "I see why you think so, but it isn't quite true.",
      toTake: ["Oh, and I have told it to everybody.", "哎呀，我已经跟所有人都说过了。"],
      toAny: ["Hm, now you make me curious.", "嗯，你让我好奇了。"],
    },
    {
      shows: "picture",
      ask: ["So what can a goldfish remember?", "那金鱼能记住什么呢？"],
      choice: ["Can it remember a sound or only its food?", "它能记住声音，还是只记得吃的？"],
      take: "It can learn that a bell means food.",
      toTake: ["Like my cat, when I open the fridge.", "就像我一开冰箱，猫就来了。"],
      toAny: ["I would like to ask a goldfish.", "真想问问金鱼自己。"],
    },
    { practise: ["Actually, they can remember things for months.", "其实，它们能把事情记上好几个月。"] },
    {
      ask: ["How could anybody find that out?", "这是怎么知道的呢？"],
      choice: ["Did somebody test it, or is it only a feeling?", "有人做过实验，还是只凭感觉？"],
      take: "They rang a bell at every meal. The fish remembered it for three month.",
      mistake: {
        said: "The fish remembered it for three month.",
        better: "The fish remembered it for three months.",
        lesson: "plural",
      },
      toTake: ["A restaurant for fish, I like that.", "给鱼开的餐厅，我喜欢。"],
      toAny: ["Somebody has to try it with real fish.", "总得有人拿真的鱼来试一试。"],
    },
    {
      ask: ["Why do people like the story of the three seconds so much?", "大家为什么这么喜欢“三秒记忆”的说法？"],
      choice: ["Is it because it's funny or because it's comforting?", "是因为好笑，还是因为让人安心？"],
      take: "Because then we don't have to feel bad about a small bowl.",
      toTake: ["That's a thought that I won't forget after three seconds.", "这个想法，我三秒后也忘不了。"],
      toAny: ["I have told that story to everybody.", "这个说法，我逢人就讲。"],
    },
    {
      ask: ["What should I tell my friends now?", "那我现在该怎么跟朋友们说？"],
      choice: ["Should I say sorry or tell them something new?", "我该道歉，还是讲点新知识？"],
      take: "Tell them that you have learned something new today.",
      toTake: ["I can say that without turning red.", "这句话我说出来不会脸红。"],
      toAny: ["I'll do that, and I'll buy a bigger tank.", "就这么办，我还要买个大鱼缸。"],
    },
  ],
  remarks: {
    wrong: ["You're right to say it, and you said it kindly.", "你说得对，而且说得很客气。"],
    internet: ["The internet has a long memory, even for mistakes.", "互联网的记性很好，连错误也记得。"],
    dog: ["Dogs remember who has the biscuits.", "狗都记得谁有饼干。"],
  },
  asked: [
    [
      /\bhow long do (?:they|goldfish) live\b/i,
      ["Mine is nine, and some live for more than twenty years.", "我的九岁了，有的能活二十多岁。"],
    ],
    [
      /\bwho (?:told|said)\b.*\?/i,
      ["I heard it at school, and I never asked again.", "上学时听说的，之后再也没问过。"],
    ],
    [/\bwhat(?: is|.s) (?:its|his|her|the) name\b/i, ["His name is Socrates.", "它叫苏格拉底。"]],
  ],
  ending: [
    ["You corrected me, and I still like you.", "你纠正了我，我还是喜欢你。"],
    ["That's how friends should disagree!", "朋友之间，就该这样提不同意见！"],
  ],
};
