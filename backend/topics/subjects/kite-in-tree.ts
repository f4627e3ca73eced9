/*
 * Scripts a short A1 talk about one picture: a boy, an old man, a bird and a kite that is stuck in
 * a tree. The plan asks first who is there, then what is wrong, what the man is doing and how the
 * boy could be helped, and only at the end turns to the learner's own habits. The questions rest
 * on details listed in inPicture, so the text there and the steps describe the same scene. Spoken
 * lines are pairs of English and Chinese.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * The umbrella beside the old man in inPicture is what makes the sample solution and the umbrella
 * remark possible, and his newspaper supports "He is reading". Removing either detail would leave
 * those lines without a basis. The colour reply in asked gives no colour and sends the question
 * back, since describing is the learner's task; its pattern accepts both "color" and "colour" but
 * needs a question mark. "Where is the kite" matches without one. The mistake changes just "look"
 * to "looks", and said must stay identical to the second sentence of its take.
 */
export const kiteInTree: PlannedTopic = {
  id: "kite-in-tree",
  type: "picture_talk",
  level: "A1",
  minutes: 5,
  title: "A kite in a tree",
  summary: "A boy wants his kite back, but a bird likes it, too.",
  youWillLearn: "Say who is where, and what they want to do",
  subjects: ["children", "playing", "birds", "park", "wind"],
  picture: "A boy under a tree with a kite in it, and an old man on a bench",
  task: {
    kind: "describe",
    title: "Talk about the picture",
    goals: ["Say who is in the park", "Say where the kite is", "Help the boy"],
  },
  opening: [["It is a windy day, and we are in the park.", "今天风很大，我们在公园里。"]],
  plan: [
    {
      shows: "picture",
      ask: ["Who is in the park?", "公园里有谁？"],
      choice: ["Can you see one person or two?", "你看到一个人，还是两个人？"],
      take: "There is a boy and an old man.",
      toTake: ["The old man comes here every day.", "那位老人每天都来。"],
      toAny: ["And there is a bird, too, if you look up.", "往上看，还有一只鸟。"],
    },
    {
      ask: ["What is the boy's problem?", "那个男孩遇到什么麻烦了？"],
      choice: ["Is his kite in the tree or in the water?", "他的风筝在树上，还是在水里？"],
      take: "His kite is in the tree. He look sad.",
      mistake: { said: "He look sad.", better: "He looks sad.", lesson: "third_person" },
      toTake: ["The wind took it out of his hands.", "风把它从他手里吹走了。"],
      toAny: ["Trees like kites very much.", "树可喜欢风筝了。"],
    },
    { practise: ["The bird is sitting on the kite.", "小鸟正坐在风筝上。"] },
    {
      ask: ["What is the old man doing?", "那位老人在做什么？"],
      choice: ["Is he reading or sleeping?", "他在看报，还是在睡觉？"],
      take: "He is reading a newspaper on a bench.",
      toTake: ["He doesn't see the kite.", "他没看见风筝。"],
      toAny: ["He has a quiet afternoon.", "他过着安静的下午。"],
    },
    {
      shows: "task",
      ask: ["How can the boy get his kite back?", "男孩怎样才能拿回风筝？"],
      choice: ["Can he climb up, or does he need help?", "他能爬上去，还是需要人帮忙？"],
      take: "The old man can help him with his umbrella.",
      toTake: ["That works, and the bird flies away.", "这办法行，鸟也飞走了。"],
      toAny: ["The bird can see everything from up there.", "小鸟在上面，什么都看得见。"],
    },
    {
      ask: ["What do you like to do in a park?", "你喜欢在公园里做什么？"],
      choice: ["Do you like to walk or to sit in a park?", "在公园里，你喜欢散步，还是坐着？"],
      take: "I like to sit under a tree and read.",
      toTake: ["Then look up first, there may be a kite.", "那先抬头看看，说不定有风筝。"],
      toAny: ["A park is nice on a windy day, too.", "有风的日子，公园也很不错。"],
    },
  ],
  inPicture:
    "a red kite high in a green tree, and a small blue bird on it; under the tree a boy in a yellow jumper who looks up; on a bench an old man with a hat and a newspaper, beside him a closed umbrella",
  remarks: {
    wind: ["The wind is strong today, so hold your hat.", "今天风大，拿好帽子。"],
    umbrella: ["That umbrella is just long enough for the kite.", "那把伞够得着风筝。"],
    bird: ["The bird thinks that the kite is a new house.", "小鸟以为风筝是个新家。"],
  },
  asked: [
    [/\bwhere is the kite\b/i, ["Look up into the tree.", "往树上看。"]],
    [/\bwhat colou?r\b.*\?/i, ["You can see it in the picture, so you tell me.", "图片里看得到，你来告诉我吧。"]],
    [/\bwho is (?:he|the (?:boy|man|old man))\b/i, ["They don't know each other yet.", "他们还不认识呢。"]],
  ],
  ending: [
    ["You told the whole story of the kite.", "你把风筝的故事都讲完了。"],
    ["Well done, and watch out for trees!", "做得好，小心那些树！"],
  ],
};
