/*
 * Tells a story in instalments at level A2: a postcard from Rosa to Emil turns up after thirty
 * years, and the learner guesses each turn before hearing it. The plan alternates a question with
 * a reply that reveals the next piece, moves on to a lucky mistake in the learner's own life, and
 * closes with a retelling. Later questions presuppose earlier revelations; asking how the two
 * became a couple makes sense only after the wife has been named. The scene sums up the plot and
 * asks that each part wait for a guess.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * Both replies of a story step must carry the same plot fact, since either may lead into the next
 * question. After the sample about the lake, toTake can say "She waited there", while toAny names
 * Rosa and the lake in full. Early questions in asked give nothing away: "What happened next?" is
 * put off, and "Who is Rosa?" does not mention the marriage. The final toTake says "Two
 * sentences", so that sample has to keep exactly two. "Sunday at three" on the card in inPicture
 * returns in the ending. That string uses single quotes because the card's text contains double
 * ones.
 */
export const latePostcard: PlannedTopic = {
  id: "late-postcard",
  type: "story",
  level: "A2",
  minutes: 8,
  title: "The postcard that came late",
  summary: "It was lost for thirty years. Was that bad luck?",
  youWillLearn: "Guess how a story goes on, and tell it again",
  subjects: ["letters", "post", "love", "luck"],
  picture: "An old postcard from Rosa to Emil, behind a machine",
  task: {
    kind: "retell",
    title: "Follow the story",
    goals: ["Guess what happened next", "Compare it with your own life", "Tell the story in your own words"],
  },
  opening: [
    ["I'll tell you a story, and you guess how it goes on.", "我给你讲个故事，你来猜后面会怎样。"],
    ["Last week, a postman found an old postcard behind a machine.", "上周，一位邮递员在机器后面发现了一张旧明信片。"],
    ["It had been there for thirty years.", "它在那儿躺了三十年。"],
  ],
  plan: [
    {
      shows: "picture",
      ask: ["What did Rosa write to Emil?", "罗莎给埃米尔写了什么？"],
      choice: ["Did she want to meet him at the lake or at the station?", "她想在湖边见他，还是在车站？"],
      take: "She wanted to meet him at the lake on Sunday.",
      toTake: ["She waited there for two hours, in the rain.", "她在那儿等了两个小时，还下着雨。"],
      toAny: ["Rosa waited at the lake for two hours, in the rain.", "罗莎在湖边等了两个小时，还下着雨。"],
    },
    {
      ask: [
        "Emil still lives in the same house, so what would you do with the card?",
        "埃米尔还住在那栋房子里，换作你，会拿这张明信片怎么办？",
      ],
      choice: ["Would you take it to him or keep it?", "你会给他送去，还是自己留着？"],
      take: "I would take it to him and say sorry.",
      toTake: ["The postman thought so, too, and rang the bell.", "邮递员也这么想，就去按了门铃。"],
      toAny: ["The postman thought about it, and then he rang Emil's bell.", "邮递员想了想，去按了埃米尔家的门铃。"],
    },
    { practise: ["I'm sorry that it took so long.", "很抱歉，过了这么久才送到。"] },
    {
      shows: "task",
      ask: ["Why do you think Emil laughed when he read the card?", "埃米尔读完却笑了，你猜是为什么？"],
      choice: ["Had he forgotten Rosa, or did he know her well?", "他是忘了罗莎，还是跟她很熟？"],
      take: "Maybe Rosa is his wife now.",
      toTake: ["She is, and she was standing right behind him.", "没错，她当时就站在他身后。"],
      toAny: ["He turned round and called his wife, and her name was Rosa.", "他转身叫来了妻子，而她的名字就叫罗莎。"],
    },
    {
      ask: [
        "So how did Rosa and Emil become a couple without the card?",
        "没有这张明信片，罗莎和埃米尔是怎么走到一起的？",
      ],
      choice: ["Did she go to his house, or did he come to hers?", "是她去了他家，还是他去了她家？"],
      take: "She was angry, so she went to his house.",
      toTake: [
        "She wanted to shout at him, but she was so wet that he made her some tea.",
        "她本想骂他一顿，可是她浑身湿透了，他就给她泡了杯茶。",
      ],
      toAny: [
        "She went to his house to shout at him, but she was so wet that he made her some tea.",
        "她上门去骂他，可是她浑身湿透了，他就给她泡了杯茶。",
      ],
    },
    {
      ask: ["Has a mistake ever brought you something good?", "有没有哪次出了错，反而给你带来了好事？"],
      choice: ["Did you once find a nice place or a friend by mistake?", "你有没有因为出错，找到过好地方或者朋友？"],
      take: "Yes, I took the wrong bus and found my favourite café.",
      toTake: ["Then it was the right bus after all.", "那它其实就是对的那班车。"],
      toAny: ["With some mistakes, you only find out after thirty years.", "有些错误是好是坏，三十年后才知道。"],
    },
    {
      ask: [
        "Now it's your turn: how would you tell this story to a friend?",
        "现在轮到你了：你会怎么把这个故事讲给朋友听？",
      ],
      choice: ["How does it begin, and how does it end?", "它怎么开头，又怎么结尾？"],
      take: "A postcard was lost, and Rosa waited in the rain. She get angry, but Emil made her tea.",
      mistake: {
        said: "She get angry, but Emil made her tea.",
        better: "She got angry, but Emil made her tea.",
        lesson: "past_simple",
      },
      toTake: ["Two sentences, and nothing is missing.", "两句话，什么都没落下。"],
      toAny: ["I know how it ends, and I still like to hear it.", "我知道结局，可还是爱听。"],
    },
  ],
  scene:
    "Rosa waited at the lake for two hours in the rain. Then she went to Emil's house to shout at him, but she was so wet that he made her tea. Today they are married. Tell each part only once the learner has guessed.",
  inPicture: 'a postcard that says: "Dear Emil, meet me at the lake on Sunday at three! Rosa"',
  remarks: {
    email: ["An email can't fall behind a machine.", "电子邮件可不会掉到机器后面。"],
  },
  asked: [
    [
      /\b(?:is|was) (?:it|this|that|the story) (?:a )?(?:true|real)\b/i,
      ["I made it up, but some postcards really do come that late.", "是我编的，不过真有明信片会晚到这么久。"],
    ],
    [
      /\bwhat happen(?:s|ed) (?:next|then|after)\b|\bhow does (?:it|the story) end\b/i,
      ["I'll tell you soon, but your guess comes first.", "我很快就告诉你，不过你得先猜一猜。"],
    ],
    [
      /\bwho (?:is|was|are|were) (?:rosa|emil|they)\b/i,
      ["Rosa wrote the card, and Emil should have got it.", "明信片是罗莎写的，本该寄到埃米尔手里。"],
    ],
    [
      /\bwhy\b.*\b(?:late|lost|behind|arrive)\b.*\?/i,
      ["It fell behind the machine, and nobody looked there.", "它掉到了机器后面，没有人往那儿看。"],
    ],
  ],
  ending: [
    ["Next Sunday at three, Rosa and Emil are going to the lake.", "下周日三点，罗莎和埃米尔要去湖边。"],
    ["The postman is invited, too!", "邮递员也受到了邀请！"],
  ],
};
