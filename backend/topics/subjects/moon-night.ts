import type { PlannedTopic } from "../planned-topic";

/**
 * Numbers differ in form between the two languages: Chinese counts in 万, ten thousands, so 384,000
 * kilometres becomes 38.4 万公里, as 38.4 times 10,000 is 384,000. One pattern catches questions
 * about both the first and the third man, which is why its reply names Armstrong and Collins
 * together; cut one name and half of the questions lose their answer. "Who was the second?"
 * doesn't match it. "What year" works without a question mark, but "when did" needs one, so a
 * learner who tells a story with "when did" in it and no mark isn't caught.
 */
export const moonNight: PlannedTopic = {
  id: "moon-night",
  type: "today_in_history",
  level: "B1",
  minutes: 8,
  title: "The night everybody looked at the moon",
  summary: "Two people walked on the moon. A third waited.",
  youWillLearn: "Talk about the past and imagine being there",
  subjects: ["space", "history", "astronauts", "science"],
  picture: "A small lander on the moon, with the earth in the sky",
  task: {
    kind: "history",
    title: "20 July 1969",
    goals: ["Say what happened", "Imagine how it felt", "Say what you would have done"],
  },
  opening: [
    ["In the summer of 1969, three people flew to the moon.", "1969 年夏天，三个人飞向了月球。"],
    ["Neil Armstrong and Buzz Aldrin landed there.", "尼尔·阿姆斯特朗和巴兹·奥尔德林登上了月球。"],
    [
      "Michael Collins stayed in the spaceship and flew around the moon, alone.",
      "迈克尔·柯林斯留在飞船里，独自绕着月球飞行。",
    ],
  ],
  plan: [
    {
      shows: "picture",
      ask: ["What do you know about that night?", "关于那一夜，你知道些什么？"],
      choice: ["Have you seen the pictures, or is it new to you?", "你看过那些画面，还是第一次听说？"],
      take: "I know about the first step, but I've never heard of the third man.",
      toTake: ["Most people forget him, and he didn't mind.", "大多数人都忘了他，他也不介意。"],
      toAny: ["Hundreds of millions of people watched it on television.", "当时有几亿人守在电视机前。"],
    },
    {
      ask: ["How do you think it felt to stay behind?", "你觉得独自留下来是什么感觉？"],
      choice: ["Was Collins lonely or proud?", "柯林斯是孤独，还是自豪？"],
      take: "I think he felt lonely, but he was proud of his friends.",
      toTake: ["He later said that he had not felt lonely at all.", "他后来说，自己一点也不觉得孤独。"],
      toAny: ["Behind the moon, even the radio was silent.", "到了月球背面，连无线电都没了声音。"],
    },
    { practise: ["If I had been there, I would have been afraid.", "要是当时我在那里，我会害怕的。"] },
    {
      shows: "task",
      ask: ["Would you have gone with them?", "你会和他们一起去吗？"],
      choice: ["Would you rather land or stay in the ship?", "你更愿意登月，还是留在飞船里？"],
      take: "I would stay in the ship, because somebody has to bring everyone home.",
      toTake: ["Without him, nobody would have come back.", "没有他，谁也回不来。"],
      toAny: ["Even those three weren't sure that they would come back.", "连他们三个也没把握一定能回来。"],
    },
    {
      ask: [
        "What would you take with you, if there was room for one small thing?",
        "如果只能带一件小东西，你会带什么？",
      ],
      choice: ["Would you take a photo or something to eat?", "你会带一张照片，还是吃的？"],
      take: "A photo of my family, so that I don't feel alone.",
      toTake: [
        "One of the astronauts who went later left a photo of his family there.",
        "后来有位宇航员，真的在那儿留下了一张全家福。",
      ],
      toAny: ["It would weigh almost nothing up there.", "到了那儿，它几乎没有重量。"],
    },
    {
      ask: ["Is there a moment that your whole country remembers?", "有没有哪个时刻，是你们全国人都记得的？"],
      choice: ["Was it a happy moment or a sad one?", "那是快乐的时刻，还是悲伤的？"],
      take: "Yes, a football match. We was in the streets all night.",
      mistake: {
        said: "We was in the streets all night.",
        better: "We were in the streets all night.",
        lesson: "agreement",
      },
      toTake: ["For such a night, nobody needs a rocket.", "那样的夜晚，不需要火箭。"],
      toAny: ["Such moments make a country feel small and close.", "这样的时刻，让人觉得彼此很近。"],
    },
  ],
  remarks: {
    fake: ["The rocks that they brought home were studied all over the world.", "他们带回来的石头，全世界都研究过。"],
    dangerous: ["It was, and they had less than a minute of fuel left.", "确实危险，着陆时燃料只够不到一分钟。"],
    money: ["It cost a fortune, and people argued about that then, too.", "花费巨大，当时人们也为此争论。"],
  },
  asked: [
    [/\bhow long\b.*\?|\bhow many (?:days|hours)\b.*\?/i, ["The whole trip took eight days.", "整个行程用了八天。"]],
    [/\bwhen (?:was|did)\b.*\?|\bwhat year\b/i, ["It was in July 1969.", "那是 1969 年 7 月。"]],
    [/\bhow far\b.*\?/i, ["The moon is about 384,000 kilometres away.", "月球离我们大约 38.4 万公里。"]],
    [
      /\bwho (?:was|were|is) (?:the )?(?:first|third)\b/i,
      [
        "Armstrong was the first on the moon, and Collins was the third man.",
        "第一个登月的是阿姆斯特朗，第三个人是柯林斯。",
      ],
    ],
  ],
  ending: [
    ["Next time you see the moon, think of the one who waited.", "下次看到月亮时，想一想那个等待的人。"],
    ["Good night, and thank you for coming along!", "晚安，谢谢你陪我走了这一趟！"],
  ],
};
