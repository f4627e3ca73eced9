import { plainForm, words } from "../../src/learning/text-forms";

/**
 * Words that mean the same to the ear, behind the one that stands for them; the first row counts for nothing. So "I'd like to
 * hear another story, please" and "I want hear different story" are both "i want hear other story".
 */
const sameWords: Readonly<Record<string, string>> = {
  "": "a an the to some any please pls plz just very really actually so quite little bit",
  "i am": "im",
  "i have": "ive",
  "i want": "id",
  "you are": "youre",
  "it is": "its thats",
  "what is": "whats",
  "there is": "theres",
  "let us": "lets",
  "can not": "cant cannot",
  "do not": "dont",
  "did not": "didnt",
  "does not": "doesnt",
  "is not": "isnt",
  "was not": "wasnt",
  want: "wanna wan wnat wish",
  have: "gotta",
  more: "anymore",
  it: "this that",
  talk: "speak chat talking speaking chatting",
  hear: "listen",
  practise: "practice practicing practising review",
  other: "another different",
  topic: "topics subject subjects theme themes",
  story: "stories tale tales",
  article: "articles",
  exercise: "exercises activity activities game games quiz quizzes dictation dictations",
  mistake: "mistakes error errors",
  slow: "slowly slower slowlier",
  fast: "faster quick quickly quicker",
  difficult: "hard complicated",
  hello: "你好 您好 你们好 大家好 老师好",
};

const standsFor = new Map(
  Object.entries(sameWords).flatMap(([word, others]) => others.split(" ").map((other) => [other, word] as const)),
);

/** The small words of Chinese, which count for nothing, either. */
const smallChinese =
  /请问?|麻烦|能不能|可不可以|可以|不知道|好[吗的啊]|一下|今天|现在|开始|老师|非常|[你您我咱]们?|[能会想要给帮让就先那该来做听看读讲有很吧吗呢啊呀了]|一?[个篇段](?!人)/g;

/** A clause in the ear's few words, joined by blanks. */
export function plainWords(clause: string): string {
  const plain = plainForm(clause.replace(/[´`]/g, "")).replaceAll("'", "");
  // "A second" is time, "the second" is a place.
  const said = words(plain.replace(/\ba second\b/g, "one second"));
  return said
    .map((word) => standsFor.get(word) ?? (word.replace(smallChinese, "") || word))
    .filter(Boolean)
    .join(" ")
    .replace(/\b(?:want|would) (?:like|love|prefer|rather)\b/g, "want")
    .replace(/\brather /g, "")
    .replace(/\bhave (?:got|have)\b/g, "have");
}
