/*
 * Holds the material for a chat about a friend, told as one scripted talk from how the two met to
 * their next evening together. Each coach turn but the last ends with the question that the next
 * learner line answers. The echoes and loose questions serve a learner who talks about somebody
 * else, so they name nobody.
 */
import type { Thread } from "./thread";

/**
 * The first learner line settles that the friend is a man, and the coach's "What is he like?" and
 * the later turns rely on it. A mistake can be a mere fragment: in the last turn said is "In
 * Friday." and the sentence after it is left alone. The words list has "friend" and "friends" as
 * keys of their own with the same translation. The echoes use "they" and "you", which suit a
 * sister as well as parents; a new one with "he" or "she" would not.
 */
export const friend: Thread = {
  id: "friend",
  name: ["a friend of yours", "你的一个朋友"],
  opening: [["Tell me about a friend who makes you laugh.", "说说一个会逗你笑的朋友吧。"]],
  script: [
    {
      learner: "My best friend is Tom. We met at school when we were seven.",
      coach: [
        ["Then you have a lot of old stories together.", "那你们一定有很多老故事。"],
        ["What is he like?", "他是个什么样的人？"],
      ],
    },
    {
      learner: "He is funny and he always help me.",
      mistake: {
        said: "He is funny and he always help me.",
        better: "He is funny and he always helps me.",
        lesson: "third_person",
      },
      coach: [
        ["Funny and helpful is a rare mix.", "又风趣又热心，很难得。"],
        ["When did he help you last?", "他上一次帮你是什么时候？"],
      ],
    },
    {
      learner: "Last week my computer didn't worked, and he repaired it.",
      mistake: {
        said: "Last week my computer didn't worked, and he repaired it.",
        better: "Last week my computer didn't work, and he repaired it.",
        lesson: "plain_verb",
      },
      coach: [
        ["A friend who repairs computers is worth gold.", "会修电脑的朋友太宝贵了。"],
        ["What do you do for him?", "那你为他做什么？"],
      ],
    },
    {
      learner: "I cook for him. He is a terrible cook.",
      coach: [
        ["That's a fair deal.", "这很公平。"],
        ["Do you two ever argue?", "你们俩吵过架吗？"],
      ],
    },
    {
      learner: "Only about football. I am not agree with him about the best team.",
      mistake: {
        said: "I am not agree with him about the best team.",
        better: "I don't agree with him about the best team.",
        lesson: "word_choice",
      },
      coach: [
        ["A friendship that survives football survives everything.", "经得起足球考验的友情，什么都经得起。"],
        ["When will you see him again?", "你们什么时候再见面？"],
      ],
    },
    {
      learner: "In Friday. We want to watch a film at my place.",
      mistake: { said: "In Friday.", better: "On Friday.", lesson: "time_preposition" },
      coach: [["Then somebody should buy popcorn.", "那得有人去买爆米花。"]],
    },
  ],
  words: {
    friend: "朋友",
    friends: "朋友",
    neighbour: "邻居",
    brother: "兄弟",
    sister: "姐妹",
    mother: "妈妈",
    father: "爸爸",
    parents: "父母",
    family: "家人",
    wife: "妻子",
    husband: "丈夫",
    son: "儿子",
    daughter: "女儿",
    children: "孩子",
    birthday: "生日",
  },
  echoes: [
    [
      ["People are the best subject.", "人是最好的话题。"],
      ["Can you tell me one small story that shows what they are like?", "能讲一件小事，让我知道他们是什么样的吗？"],
    ],
    [["What do you like to do together?", "你们喜欢一起做什么？"]],
    [["How did that begin?", "那是怎么开始的？"]],
  ],
  questions: [
    ["How often do you see each other?", "你们多久见一次面？"],
    ["What can you talk about for hours?", "你们聊什么能聊好几个小时？"],
    ["Are you more alike or more different?", "你们更相像，还是更不同？"],
    ["What would be a good present?", "送什么礼物好呢？"],
  ],
};
