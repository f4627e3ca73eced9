import { words } from "../text-forms";

const STOP_WORDS = new Set(
  "the and with have what want like please story topic talk about could would that this some today".split(" "),
);

const GROUPS = [
  "animal animals pet pets cat cats dog dogs bird birds rabbit rabbits duck ducks parrot horse 动物 宠物 猫 狗 鸟",
  "coffee food cooking kitchen tea meal bake baking 咖啡 食物 做饭 美食",
  "space universe planet planets moon rocket 太空 宇宙 月球",
  "technology computer robot robots software 科技 电脑 人工智能",
  "work workplace office meeting business interview 工作 职场 面试",
  "travel trip holiday vacation airport 旅行 旅游 假期",
  "sport sports football basketball running exercise 运动 足球 篮球",
].map((group) => group.split(" "));

/** The words of a text that say something about a subject. */
export function queryWords(text: string): string[] {
  return words(text.toLowerCase()).filter((word) => word.length >= 3 && !STOP_WORDS.has(word));
}

/** The subject groups that a text touches. Chinese runs on without spaces: its words are found anywhere in the text. */
export function queryGroups(text: string): number[] {
  const plain = text.toLowerCase();
  const found = new Set(queryWords(text));
  const touches = (word: string) => (/^[a-z]+$/.test(word) ? found.has(word) : plain.includes(word));
  return GROUPS.flatMap((group, place) => (group.some(touches) ? [place] : []));
}
