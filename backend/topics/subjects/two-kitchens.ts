/*
 * Sets up an A1 spot-the-difference game about one kitchen drawn twice. The plan asks about the
 * chair, the wall and the table in turn, then about the culprit, and finally turns to the
 * learner's own kitchen. What the pictures show is written out in inPicture, and the questions,
 * sample answers and replies all depend on that description. The remarks on the window and the cup
 * cover things that are the same on both sides and send the learner back to look again.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * Left is the earlier state and right the later one: cat, three o'clock and three apples against
 * no cat, seven o'clock and two apples. Swapping sides or counts means editing inPicture, the plan
 * and the asked replies together, for example "There were three, so one apple is missing" rests on
 * 3 - 2 = 1. The mistake covers just the second sentence of its take, where "is" becomes "are".
 * The pattern for "how many" wants "differences", "are there" or "more" directly after it, so "How
 * many apples are there?" does not draw the reply about three differences.
 */
export const twoKitchens: PlannedTopic = {
  id: "two-kitchens",
  type: "spot_difference",
  level: "A1",
  minutes: 5,
  title: "Two kitchens, three differences",
  summary: "Somebody was in the kitchen. What is different?",
  youWillLearn: "Compare two pictures with easy words",
  subjects: ["home", "cooking", "furniture"],
  picture: "The same kitchen twice, with three differences",
  task: {
    kind: "spot_difference",
    title: "Find three differences",
    goals: ["Look at the chair", "Look at the wall", "Look at the table"],
  },
  opening: [["Somebody was in my kitchen last night.", "昨晚有人进过我的厨房。"]],
  plan: [
    {
      shows: "picture",
      ask: ["What is different on the chair?", "椅子上有什么不同？"],
      choice: ["Where is the cat, on the left or on the right?", "猫在哪边，左边还是右边？"],
      take: "On the left there is a cat. On the right the chair is empty.",
      toTake: ["She left, but she didn't close the door.", "它走了，门也没关。"],
      toAny: ["On the right, there is no cat.", "右边没有猫。"],
    },
    {
      ask: ["And what is different on the wall?", "那墙上有什么不同？"],
      choice: ["Is it the clock or the window?", "是钟，还是窗户？"],
      take: "The clock! First it shows three, and then seven.",
      toTake: ["So we know when it happened.", "这样我们就知道是什么时候了。"],
      toAny: ["On the right, the clock shows a later time.", "右边的钟上，时间更晚。"],
    },
    { practise: ["There are fewer apples on the table.", "桌上的苹果变少了。"] },
    {
      ask: ["How many apples are there now?", "现在有几个苹果？"],
      choice: ["Are there two apples or three?", "有两个苹果，还是三个？"],
      take: "There were three. There is two apples now.",
      mistake: { said: "There is two apples now.", better: "There are two apples now.", lesson: "agreement" },
      toTake: ["So somebody was hungry.", "看来有人饿了。"],
      toAny: ["There were three, so one apple is missing.", "原来有三个，所以少了一个。"],
    },
    {
      shows: "task",
      ask: ["Who took the apple?", "是谁拿走了苹果？"],
      choice: ["Was it the cat or a person?", "是猫，还是人？"],
      take: "Not the cat! Cats don't like apples.",
      toTake: ["You are a good detective.", "你真是个好侦探。"],
      toAny: ["Nobody saw it, so I'll keep my eyes open.", "谁也没看见，我会留意的。"],
    },
    {
      ask: ["What does your kitchen look like?", "你的厨房是什么样的？"],
      choice: ["Is your kitchen big or small?", "你的厨房大，还是小？"],
      take: "It is small, but there is a big window.",
      toTake: ["Light is the best thing in a kitchen.", "厨房里最好的就是光。"],
      toAny: ["No kitchen looks the same for long.", "厨房的样子，总是变来变去。"],
    },
  ],
  inPicture:
    "on the left a cat on the chair, three o'clock and three apples; on the right no cat, seven o'clock and two apples",
  remarks: {
    window: ["The window is the same in both, so look again.", "窗户是一样的，再看看。"],
    cup: ["The cup is in the same place, so look again.", "杯子还在老地方，再看看。"],
  },
  asked: [
    [/\bwhere is the cat\b/i, ["She is only in the picture on the left.", "它只在左边那张图里。"]],
    [
      /\bhow many (?:differences|are there|more)\b/i,
      ["There are three: the chair, the wall and the table.", "一共三处：椅子、墙和桌子。"],
    ],
    [
      /\bwhich picture\b|\bwhat picture\b/i,
      ["There are two pictures above, side by side.", "上面有两张图，并排放着。"],
    ],
  ],
  ending: [
    ["Now we know all three differences.", "现在三处不同我们都知道了。"],
    ["I'm going to look for the cat now!", "我现在去找猫了！"],
  ],
};
