/*
 * Provides an A1 sentence-building exercise around three joining words, "because", "but" and
 * "when". Each word gets its own step, and a last step asks for one long sentence. The practise
 * line gives a model with "when" just before the step that asks for it. The task goals, the
 * picture and the plan name the same three words, so exchanging one of them touches all three
 * places as well as the youWillLearn text.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * The choice lines for the first two words hide the joining word in an easier question: "Why do
 * you learn English?" calls for a "because" answer. The sample for the last step uses both
 * "because" and "but", as its choice line asks. Texts with straight double quotes inside sit in
 * single-quoted strings, so keep that when editing. In the first asked pattern ".?because.?"
 * allows one optional character on each side, so the word fits with or without quote marks. "For
 * example?" needs its question mark at once, which leaves a learner's "for example, I..." alone.
 */
export const wordBlocks: PlannedTopic = {
  id: "word-blocks",
  type: "sentence_building",
  level: "A1",
  minutes: 5,
  title: "Small words, big sentences",
  summary: "I give you a word, and you build a sentence around it.",
  youWillLearn: "Join two thoughts with “because”, “but” and “when”",
  subjects: ["grammar", "sentences"],
  picture: "Wooden blocks with the words “because”, “but” and “when”",
  task: {
    kind: "construction",
    title: "Build a sentence",
    goals: ["One with “because”", "One with “but”", "One with “when”"],
  },
  opening: [["I have a box full of words, and they want to be used.", "我有一盒子词，它们都想被用上。"]],
  plan: [
    {
      shows: "task",
      ask: ['Can you build a sentence with "because"?', "你能用“because”造一个句子吗？"],
      choice: ["Why do you learn English?", "你为什么学英语？"],
      take: "I learn English because I want to travel.",
      toTake: ["Then your sentence can come with you.", "那这句话可以陪你上路。"],
      toAny: ['After "because", people hear your reason.', "“because”后面，就是你的理由。"],
    },
    {
      shows: "picture",
      ask: ['Now take the next block: "but".', "现在拿下一块：“but”。"],
      choice: ["What do you like, but not every day?", "什么东西你喜欢，但不是每天都喜欢？"],
      take: "I like coffee, but it don't like me.",
      mistake: {
        said: "I like coffee, but it don't like me.",
        better: "I like coffee, but it doesn't like me.",
        lesson: "do_does",
      },
      toTake: ["Poor you, and poor coffee.", "可怜的你，可怜的咖啡。"],
      toAny: ['A good "but" makes people listen.', "好的“but”能让人竖起耳朵。"],
    },
    { practise: ["When it rains, I stay at home.", "下雨的时候，我就待在家里。"] },
    {
      shows: "lessons",
      ask: ['The last block is "when": what do you do when you are tired?', "最后一块是“when”：你累的时候会做什么？"],
      choice: ["Do you sleep or eat when you are tired?", "你累的时候睡觉，还是吃东西？"],
      take: "When I'm tired, I drink tea and listen to music.",
      toTake: ["That helps with almost everything.", "这几乎什么都能治。"],
      toAny: ["Everybody has their own way to rest.", "每个人都有自己的休息方式。"],
    },
    {
      ask: ["Now build the longest sentence that you can.", "现在造一个你能造的最长的句子。"],
      choice: ['Can you use "because" and "but" in one sentence?', "你能在一句话里用上“because”和“but”吗？"],
      take: "I want to sleep because it's late, but my neighbour is playing the drums.",
      toTake: ["Your neighbour is in my box of words now.", "你的邻居也进了我的词盒子。"],
      toAny: ["A long sentence needs a deep breath.", "说长句子，要先深吸一口气。"],
    },
  ],
  asked: [
    [
      /\bwhat do(?:es)? (?:it|.?because.?) mean\b/i,
      ['"Because" gives the reason: I am happy because you are here.', "“Because”说明原因：我很高兴，因为你在这儿。"],
    ],
    [
      /\b(?:give|tell|show) me an example\b|\bfor example\?/i,
      ["For example: I am tired because it is late.", "比如：我累了，因为很晚了。"],
    ],
    [/\bhow long\b.*\?/i, ["One short sentence is enough.", "一个短句就够了。"]],
  ],
  ending: [
    ["The box is empty, because the words are all in your sentences now.", "盒子空了，因为词都到你的句子里去了。"],
    ["See you when the next words arrive!", "等新词到了再见！"],
  ],
};
