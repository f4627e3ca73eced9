import type { FreeChatLearningTarget } from "../../src/learning/review/learning-target";
import type { Phrase } from "./phrase";

type Lesson = Omit<FreeChatLearningTarget, "key"> & {
  rule: Phrase;
  /** A sentence in which the learner of the script uses it. */
  own: string;
};

/** What a corrected sentence teaches. */
export const correctionLessons = {
  past_simple: {
    label: "The past of finished things",
    types: ["tense"],
    own: "Last summer I took the train to the sea.",
    rule: ["This is over, so the verb changes to its form for the past.", "事情已经结束，所以动词用过去式。"],
  },
  present_perfect: {
    label: "How long something has lasted",
    types: ["tense"],
    own: "I have known my best friend for ten years.",
    rule: [
      "It began in the past and goes on today: say “I have lived”, and “for two years” or “since May”.",
      "事情从过去持续到现在，所以用 have 加过去分词，再说 for two years 或 since May。",
    ],
  },
  done_form: {
    label: "The verb after “have” and “was”",
    types: ["tense"],
    own: "I have seen the film, and my phone was broken.",
    rule: [
      "After “have” and “was”, many verbs have a form of their own: “I have seen”, “it was broken”.",
      "在 have 和 was 后面，很多动词有自己的形式：I have seen、it was broken。",
    ],
  },
  third_person: {
    label: "The “-s” after “he”, “she” and “it”",
    types: ["agreement"],
    own: "My neighbour walks his dog every evening.",
    rule: [
      "With one other person or thing, the verb ends in “s”: “she likes”, “my brother has”.",
      "说的是另一个人或一样东西时，动词以 s 结尾：she likes、my brother has。",
    ],
  },
  do_does: {
    label: "“don't” and “doesn't”",
    types: ["agreement"],
    own: "My brother doesn't drink coffee.",
    rule: [
      "Say “he doesn't” and “she doesn't”, but “I don't” and “they don't”.",
      "要说 he doesn't、she doesn't，但是 I don't、they don't。",
    ],
  },
  agreement: {
    label: "Verbs that fit their subject",
    types: ["agreement"],
    own: "There are two parks near my house.",
    rule: ["The verb changes with who does it: “he was”, but “we were”.", "动词要和主语一致：he was，但是 we were。"],
  },
  article: {
    label: "“a”, “an” and “the”",
    types: ["articles"],
    own: "I have a bike and a small car.",
    rule: [
      "One thing needs a small word before it: “a hotel”, “the cinema”.",
      "单个的东西前面要有个小词：a hotel、the cinema。",
    ],
  },
  a_an: {
    label: "“a” or “an”",
    types: ["articles"],
    own: "I ate an apple and a banana.",
    rule: [
      "Say “an” before a vowel sound: “an apple” and “an hour”, but “a university”.",
      "后面的词读音以元音开头时用 an：an apple、an hour，但是 a university。",
    ],
  },
  plural: {
    label: "Plurals",
    types: ["agreement"],
    own: "I bought three books and two cups.",
    rule: [
      "You mean more than one, so the word changes: “one book”, “two books”.",
      "不止一个的时候，名词用复数：one book、two books。",
    ],
  },
  odd_plural: {
    label: "Plurals of their own kind",
    types: ["agreement"],
    own: "I met two children and three women.",
    rule: [
      "Some words have a plural of their own: “one child”, “two children”.",
      "有些词的复数很特别：one child、two children。",
    ],
  },
  uncountable: {
    label: "Things that can't be counted",
    types: ["agreement"],
    own: "My teacher gave me good advice.",
    rule: [
      "English doesn't count this word, so it has no “a” and no plural.",
      "这个词在英语里不可数，所以不加 a，也没有复数。",
    ],
  },
  many_much: {
    label: "“many” and “much”",
    types: ["word_choice"],
    own: "We have too many boxes and too much paper.",
    rule: [
      "Say “many” with things that you can count, and “much” or “a lot of” with the rest.",
      "可数的东西用 many，不可数的用 much 或 a lot of。",
    ],
  },
  preposition: {
    label: "The small word that goes with a verb",
    types: ["prepositions"],
    own: "I waited for my friend and listened to the news.",
    rule: ["English joins these words in its own way, so learn them together.", "这些词在英语里有固定搭配，要一起记。"],
  },
  time_preposition: {
    label: "“in”, “on” and “at” with times",
    types: ["prepositions"],
    own: "We play football on Sunday.",
    rule: [
      "Say “on Monday”, “in May” and “at the weekend”, but “last week” without a small word.",
      "要说 on Monday、in May、at the weekend，但是 last week 前面什么都不加。",
    ],
  },
  plain_verb: {
    label: "The plain verb after “can”, “will” and “did”",
    types: ["tense"],
    own: "I can swim, but I didn't swim today.",
    rule: [
      "After “can”, “will” or “did”, the verb doesn't change: “I can go”, “I didn't go”.",
      "can、will、did 后面的动词不变：I can go、I didn't go。",
    ],
  },
  one_verb: {
    label: "One verb without “am”, “is” or “are”",
    types: ["tense"],
    own: "I work in a bank, and my wife works at home.",
    rule: [
      "One verb is enough here, so leave out “am”, “is” or “are”.",
      "这里一个动词就够了，不要再加 am、is 或 are。",
    ],
  },
  subject: {
    label: "Who or what does it",
    types: ["word_order"],
    own: "I like this park because it is quiet.",
    rule: [
      "Say who or what does it, but only once: “my brother works”, “it is raining”.",
      "要说出主语，但只说一次：my brother works、it is raining。",
    ],
  },
  missing_verb: {
    label: "Sentences with “am”, “is” and “are”",
    types: ["tense"],
    own: "My city is very old.",
    rule: [
      "An English sentence needs a verb, and here that is “am”, “is” or “are”.",
      "英语句子要有动词，这里用 am、is 或 are。",
    ],
  },
  no_article: {
    label: "Words without “a” and “the”",
    types: ["articles"],
    own: "I go to work by train.",
    rule: ["Here, this word stands without “a” or “the”.", "这个词在这里前面不加 a，也不加 the。"],
  },
  age: {
    label: "How old somebody is",
    types: ["word_choice"],
    own: "My brother is thirty years old.",
    rule: [
      "For an age, English uses “am”, “is” or “are”, and not “have”.",
      "说年龄时，英语用 am、is 或 are，不用 have。",
    ],
  },
  am_hungry: {
    label: "“I am hungry” and “you are right”",
    types: ["word_choice"],
    own: "I am cold, and you are right about the coat.",
    rule: [
      "Here, English uses “am”, “is” or “are”, and not “have”: “I am hungry”, “you are right”.",
      "这里英语用 am、is 或 are，不用 have：I am hungry、you are right。",
    ],
  },
  one_no: {
    label: "One “no” is enough",
    types: ["word_choice"],
    own: "I didn't buy anything today.",
    rule: ["One “no” or “not” is enough in an English sentence.", "英语句子里，有一个 no 或 not 就够了。"],
  },
  well: {
    label: "“good” and “well”",
    types: ["word_choice"],
    own: "My sister sings very well.",
    rule: [
      "Things are “good” or “bad”, and people do them “well” or “badly”.",
      "事物用 good、bad，怎么做用 well、badly。",
    ],
  },
  to_verb: {
    label: "“to” before the next verb",
    types: ["word_order"],
    own: "I want to learn a new song.",
    rule: [
      "The next verb needs “to” before it, as after “want” and “need”.",
      "后一个动词前面要有 to，就像在 want 和 need 后面一样。",
    ],
  },
  ing_verb: {
    label: "Verbs with “-ing”",
    types: ["word_choice"],
    own: "I enjoy cooking for my friends.",
    rule: [
      "The next verb ends in “-ing”, as after “enjoy” and “finish”.",
      "后一个动词以 -ing 结尾，就像在 enjoy 和 finish 后面一样。",
    ],
  },
  feeling: {
    label: "“interested” and “interesting”",
    types: ["word_choice"],
    own: "I was surprised, because the ending was surprising.",
    rule: ["A person is “interested”, and the thing is “interesting”.", "人用 interested，事物用 interesting。"],
  },
  comparison: {
    label: "Comparing",
    types: ["word_choice"],
    own: "My new phone is cheaper than the old one.",
    rule: ["Short words compare without “more”: “cheaper”, “better”.", "短的词比较时不用 more：cheaper、better。"],
  },
  word_order: {
    label: "Word order",
    types: ["word_order"],
    own: "I know where the station is.",
    rule: ["English puts these words in another order.", "英语里这几个词的顺序不一样。"],
  },
  word_choice: {
    label: "The usual words",
    types: ["word_choice"],
    own: "I agree, and I really like the idea.",
    rule: ["People understand you, but this is how it is usually said.", "别人听得懂，不过通常是这样说的。"],
  },
} satisfies Record<string, Lesson>;

export type LessonId = keyof typeof correctionLessons;

export function lessonOf(target: { key: string } | null | undefined): Lesson | undefined {
  return Object.hasOwn(correctionLessons, target?.key ?? "") ? correctionLessons[target?.key as LessonId] : undefined;
}

export function learningTarget(id: LessonId): FreeChatLearningTarget {
  const { label, types } = correctionLessons[id];
  return { key: id, label, types: [...types] };
}
