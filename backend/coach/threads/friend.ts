import type { Thread } from "./thread";

export const friend: Thread = {
  id: "friend",
  name: ["friends", "朋友"],
  myself: ["I meet a lot of people, but only in here.", "我遇见很多人，不过只在这里。"],
  questions: [
    {
      ask: ["Who makes you laugh?", "谁会逗你笑？"],
      choice: ["Who makes you laugh: a friend or somebody in your family?", "谁会逗你笑：朋友，还是家里人？"],
      take: "My best friend Tom. We met at school when we were seven.",
      toTake: ["Then you have a lot of old stories together.", "那你们一定有很多老故事。"],
      toAny: ["I only hear people laugh in stories.", "我只在故事里听过笑声。"],
    },
    {
      ask: ["What is a good friend like?", "好朋友是什么样的？"],
      choice: ["Is a good friend loud or quiet?", "好朋友是爱热闹的，还是安静的？"],
      take: "He is funny and he always help me.",
      mistake: {
        said: "He is funny and he always help me.",
        better: "He is funny and he always helps me.",
        lesson: "third_person",
      },
      toTake: ["Funny and helpful is a rare mix.", "又风趣又热心，很难得。"],
      toAny: ["There are many ways to be a good friend.", "做好朋友的方式有很多。"],
    },
    {
      ask: ["When did somebody last help you?", "别人上一次帮你是什么时候？"],
      choice: ["Did somebody help you this week or long ago?", "上次有人帮你，是这周还是很久以前？"],
      take: "Last week my computer didn't worked, and my friend repaired it.",
      mistake: {
        said: "Last week my computer didn't worked, and my friend repaired it.",
        better: "Last week my computer didn't work, and my friend repaired it.",
        lesson: "plain_verb",
      },
      toTake: ["Everybody needs a friend who repairs computers.", "每个人都需要一个会修电脑的朋友。"],
      toAny: ["Asking for help isn't always easy.", "请人帮忙并不总是容易的。"],
    },
    {
      ask: ["What do you do for your friends?", "你会为朋友做些什么？"],
      choice: ["Do you cook for your friends or listen to them?", "你给朋友做饭，还是听他们说话？"],
      take: "I cook for Tom. He is a terrible cook.",
      toTake: ["That's a fair deal.", "这很公平。"],
      toAny: ["I can only help my friends with English.", "我能帮朋友的，只有英语。"],
    },
    {
      ask: ["What do you argue about with other people?", "你会为什么事和别人争论？"],
      choice: ["Do you argue about big things or silly things?", "你为大事争论，还是为小事？"],
      take: "Only about football. I am not agree with Tom about the best team.",
      mistake: {
        said: "I am not agree with Tom about the best team.",
        better: "I don't agree with Tom about the best team.",
        lesson: "word_choice",
      },
      toTake: ["A friendship that survives football survives everything.", "经得起足球考验的友情，什么都经得起。"],
      toAny: ["I'm not good at arguing.", "争论我可不在行。"],
    },
    {
      ask: ["When will you see your friends again?", "你什么时候再见朋友？"],
      choice: ["Will you see your friends this week or later?", "你这周见朋友，还是以后？"],
      take: "In Friday. We want to watch a film at my place.",
      mistake: { said: "In Friday.", better: "On Friday.", lesson: "time_preposition" },
      toTake: ["Then somebody should buy popcorn.", "那得有人去买爆米花。"],
      toAny: ["I meet my friends here, whenever they open the app.", "我在这里见朋友，他们打开应用就行。"],
    },
  ],
  more: [
    {
      about: ["my friend", "my girlfriend", "my boyfriend"],
      ask: ["How did you two meet?", "你们俩是怎么认识的？"],
      choice: ["Did you two meet at school or later?", "你们俩是上学时认识的，还是后来？"],
      take: "On a train. We had the same seat.",
      toTake: ["Somebody at the ticket office deserves a thank you.", "真该谢谢卖票的人。"],
      toAny: ["Every friendship begins with a first word.", "每段友情都从第一句话开始。"],
    },
    {
      about: ["birthday", "my birthday"],
      ask: ["What does a good birthday need?", "一个好生日需要什么？"],
      choice: ["Is a good birthday loud or quiet?", "好的生日是热闹的，还是安静的？"],
      take: "A cake and a phone call from my best friend.",
      toTake: ["Both are sweet.", "两样都很甜。"],
      toAny: ["Nobody knows when my birthday is.", "没人知道我的生日是哪天。"],
    },
  ],
  words: {
    friend: "朋友",
    friends: "朋友",
    girlfriend: "女朋友",
    boyfriend: "男朋友",
    birthday: "生日",
  },
};
