/*
 * Stages an A2 dilemma between two job offers, one with more pay and one with every Friday off.
 * The steps go from a first feeling through free time, happiness and money to a final decision
 * with a reason. Neither job is treated as the right one: the toAny replies and the ending fit
 * both choices, while the toTake replies follow a sample learner who picks the second job. The
 * asked patterns add details about pay, work and days that the opening leaves open.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * The figures hang together. Five working days less the free Friday give the four days in the
 * asked reply, and one day off a week over 52 weeks gives the "about fifty" that returns in the
 * last toTake. "A third more" means that 3 units of pay in the second job stand against 4 in the
 * first. The doors follow the order of the letters, coins first and hammock second. In the salary
 * pattern ".s" lets one character stand before the s, so "what's" fits with a straight or a curly
 * apostrophe. The mistake repeats its whole take and drops "more" from "more bigger".
 */
export const twoOffers: PlannedTopic = {
  id: "two-offers",
  type: "everyday_dilemma",
  level: "A2",
  minutes: 10,
  title: "Two jobs, one choice",
  summary: "More money, or every Friday free? You decide.",
  youWillLearn: "Compare two things and give reasons",
  subjects: ["work", "job", "career", "salary", "free time"],
  picture: "Two doors: one with coins, one with a hammock",
  task: {
    kind: "discussion",
    title: "Choose a job",
    goals: ["Name a good side of each job", "Say what matters most to you", "Decide, and give your reason"],
  },
  opening: [
    ["Two letters came today, and both offer you a job.", "今天来了两封信，都请你去上班。"],
    ["The first one pays much more.", "第一份工资高得多。"],
    ["The second one pays less, but every Friday is free.", "第二份钱少一些，但每周五都休息。"],
  ],
  plan: [
    {
      shows: "task",
      ask: ["What is your first feeling?", "你的第一感觉是什么？"],
      choice: ["Do you like the money or the free Fridays more?", "你更喜欢钱，还是周五休息？"],
      take: "The money sounds good, but I'm not sure.",
      toTake: ["That's what makes it a real choice.", "所以才难选啊。"],
      toAny: ["First feelings are often worth listening to.", "第一感觉常常值得听一听。"],
    },
    {
      ask: ["What would you do with a free Friday?", "周五休息的话，你会做什么？"],
      choice: ["Would you rest on Fridays or do something new?", "周五你会休息，还是做点新鲜事？"],
      take: "I would visit my grandmother and learn to paint.",
      toTake: ["She would be happy about both.", "这两件事奶奶都会高兴的。"],
      toAny: ["A free day every week makes about fifty days a year.", "每周多休一天，一年大约就是五十天。"],
    },
    {
      shows: "picture",
      ask: ["Behind which door is the happier person?", "哪扇门后面的人更快乐？"],
      choice: ["Is it the door with the coins or the one with the hammock?", "是有硬币的门，还是有吊床的门？"],
      take: "Behind the second door, because he has more time.",
      toTake: ["Time is the one thing that nobody can save up.", "只有时间是谁也存不下来的。"],
      toAny: ["I would like to look behind both.", "两扇门后面我都想看看。"],
    },
    {
      ask: ["And what would the money change for you?", "那更多的钱会给你带来什么改变？"],
      choice: ["Would you save the money or spend it?", "你会把钱存起来，还是花掉？"],
      take: "I could buy a more bigger flat for my family.",
      mistake: {
        said: "I could buy a more bigger flat for my family.",
        better: "I could buy a bigger flat for my family.",
        lesson: "comparison",
      },
      toTake: ["A room of your own is a good reason, too.", "有自己的一间屋，也是个好理由。"],
      toAny: ["Money can make many things easier.", "钱确实能让很多事变容易。"],
    },
    { practise: ["For me, free time is more important than money.", "对我来说，空闲时间比钱重要。"] },
    {
      ask: ["So, which job do you take, and why?", "那么，你选哪份工作？为什么？"],
      choice: ["Do you take the first job or the second one?", "你选第一份，还是第二份？"],
      take: "I take the second job, because I want to learn to paint.",
      toTake: ["Then I wish you fifty wonderful Fridays.", "那就祝你有五十个美好的星期五。"],
      toAny: ["It's a big decision, and it's yours.", "这是件大事，由你自己决定。"],
    },
  ],
  remarks: {
    travel: ["A short trip every weekend sounds tempting.", "每个周末都能短途旅行，真让人心动。"],
    children: ["Children notice every free afternoon.", "每个空闲的下午，孩子都看在眼里。"],
    colleagues: ["Nice colleagues are worth a lot of money.", "好同事比钱还宝贵。"],
    boss: ["A good boss can make either job the right one.", "遇到好老板，哪份工作都对。"],
  },
  asked: [
    [
      /\bhow much\b.*\?|\bwhat(?: is|.s) the (?:salary|pay|money)\b/i,
      ["The first job pays a third more than the second.", "第一份工作的工资高三分之一。"],
    ],
    [
      /\bwhat (?:kind of |sort of )?(?:job|work)\b.*\?|\bwhat (?:must|do) i do there\b/i,
      ["Both are office jobs, like the one that you know best.", "两份都是办公室的工作，就像你最熟悉的那种。"],
    ],
    [
      /\bhow many (?:hours|days)\b.*\?/i,
      ["The first job is five days a week, and the second is four.", "第一份每周五天，第二份四天。"],
    ],
    [
      /\b(?:which|what) (?:one )?(?:would|do) you (?:take|choose|prefer)\b/i,
      ["I don't need money or Fridays, so I leave the choice to you.", "我不需要钱，也不用休周五，所以你来选。"],
    ],
  ],
  ending: [
    ["There was no wrong answer today, only good reasons.", "今天没有错的答案，只有好的理由。"],
    ["Thank you for thinking it through with me!", "谢谢你和我一起把它想清楚！"],
  ],
};
