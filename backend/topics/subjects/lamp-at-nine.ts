/*
 * Scripts a B1 puzzle about a lamp that goes on every evening in an empty house, solved by the
 * learner through clues. The order of the plan carries the logic: a first guess, the clue about
 * movement, the locked door that rules out a person, the small door, then the cat. Each answer
 * prepares the next question, so steps cannot be swapped freely. The scene holds the whole
 * solution together with the instruction to tell each part only after a guess, and the replies in
 * asked keep to that by hinting.
 */
import type { PlannedTopic } from "../planned-topic";

export const lampAtNine: PlannedTopic = {
  id: "lamp-at-nine",
  type: "situation_puzzle",
  level: "B1",
  minutes: 7,
  title: "The lamp in the empty house",
  summary: "Nobody lives there. Why does the lamp go on?",
  youWillLearn: "Guess, and say how sure you are",
  subjects: ["mystery", "detective", "secrets", "neighbours"],
  picture: "A dark house with one bright window, and a small door in the big one",
  task: {
    kind: "puzzle",
    title: "Why does the lamp go on?",
    goals: ["Make a first guess", "Use the clues", "Explain the solution"],
  },
  opening: [
    ["The old house on the corner has been empty for a year.", "街角那栋老房子空了一年了。"],
    ["But every evening around nine, a lamp goes on in the hall.", "可是每晚九点左右，门厅里的灯就会亮。"],
    ["There is no ghost, and nobody has a key.", "没有鬼，也没人有钥匙。"],
  ],
  plan: [
    {
      shows: "picture",
      ask: ["What is your first guess?", "你先猜猜看，是怎么回事？"],
      choice: ["Is it a person or a machine?", "是人，还是机器？"],
      take: "It might be a timer that turns the lamp on.",
      toTake: ["A good idea, but the time is a little different every day.", "想法不错，可是每天的时间都差一点。"],
      toAny: ["Nobody knows yet, so let's look for clues.", "现在谁也不知道，我们来找线索。"],
    },
    {
      ask: [
        "Here is a clue: the lamp goes on when something moves, so what does that tell you?",
        "线索来了：有东西动，灯就会亮，这说明什么？",
      ],
      choice: ["Is somebody in the house, or is it empty?", "屋里是有谁在，还是空的？"],
      take: "Then there must be somebody inside.",
      toTake: ["Somebody, yes, but is it a person?", "是有谁在，可那是人吗？"],
      toAny: ["So something moves in there every evening.", "这么说，每天晚上里面都有东西在动。"],
    },
    { practise: ["It can't be a person, because the door is locked.", "不可能是人，因为门锁着。"] },
    {
      shows: "task",
      ask: ["Look at the door again: what is strange about it?", "再看看那扇门：有什么奇怪的地方？"],
      choice: ["Is there something at the top or at the bottom?", "奇怪的地方在上面，还是在下面？"],
      take: "There is a very small door in the big door.",
      toTake: ["Too small for you, but not for everybody.", "对你来说太小了，可不是对谁都小。"],
      toAny: ["Look at the bottom of the door: there is a second one.", "看看门的下边，还有一扇小门。"],
    },
    {
      ask: ["So who comes home every evening at nine?", "那么，每晚九点回家的是谁？"],
      choice: ["Is it a cat or a child?", "是猫，还是小孩？"],
      take: "It's a cat! She sleeps in the hall.",
      toTake: ["You have solved it: she likes the warm carpet.", "你破案了，它喜欢那块暖和的地毯。"],
      toAny: ["It's a cat, and the warm carpet is hers now.", "是一只猫，那块暖和的地毯归它了。"],
    },
    {
      ask: ["Should we tell the owner?", "我们该告诉房主吗？"],
      choice: ["Should the cat stay or go?", "猫该留下，还是离开？"],
      take: "No, she don't disturb anybody.",
      mistake: {
        said: "No, she don't disturb anybody.",
        better: "No, she doesn't disturb anybody.",
        lesson: "do_does",
      },
      toTake: ["Then it stays our secret.", "那这就是我们的秘密。"],
      toAny: ["I'll ask the cat what she thinks of it.", "我去问问猫的意见。"],
    },
  ],
  scene:
    "A cat comes home every evening, through a door of her own at the bottom of the big one, and sleeps on the warm carpet. The lamp goes on when something moves. Tell each part only once the learner has guessed.",
  remarks: {
    ghost: ["I promised you that there is no ghost.", "我保证过，没有鬼。"],
    thief: ["A thief wouldn't turn on the lamp.", "小偷可不会开灯。"],
    wind: ["The windows are closed, so it isn't the wind.", "窗户都关着，不是风。"],
  },
  asked: [
    [/\b(?:who|does (?:any|some)body) (?:has|have) (?:a|the) key\b/i, ["Nobody has a key.", "没有人有钥匙。"]],
    [/\bis it (?:an? )?(?:animal|cat|dog|mouse|bird)\b/i, ["An animal is a very good idea.", "动物是个很好的想法。"]],
    [
      /\bis it (?:an? )?(?:person|man|woman|child|neighbou?r|owner)\b/i,
      ["No, it is nobody with two legs.", "不是，来的可没有两条腿。"],
    ],
    [
      /\b(?:tell me|what is|what.s) the (?:answer|solution)\b|\bi give up\b/i,
      ["Somebody small comes home every evening, through a door of her own.", "有个小家伙每晚从自己的门回家。"],
    ],
  ],
  ending: [
    ["You guessed, you doubted, and you found out.", "你猜过，怀疑过，最后找到了答案。"],
    ["Good night, detective!", "晚安，大侦探！"],
  ],
};
