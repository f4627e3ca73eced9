/*
 * Decides which cards fit a learner's subjects and which are excluded. A subject is translated if
 * it is a known Chinese word, split into words and stripped of those that say nothing about
 * content. It then matches a card either through a word group or by having all its words on the
 * card. Card words and subject words are reduced by the same singular rule, so they have to go
 * through it together.
 */
import type { FreeChatCard } from "../cards/practice-modes";
import { words } from "../text-forms";

/** A subject that names a group matches any of its words. */
const GROUPS = new Map(
  Object.entries({
    animals: "animal animals pet pets cat cats dog dogs bird birds rabbit rabbits duck ducks parrot horse horses",
    food: "food foods cooking kitchen coffee tea meal meals bake baking",
    space: "space universe planet planets moon rocket",
    technology: "technology tech computer computers robot robots software ai",
    work: "work workplace office meeting business interview job jobs",
    travel: "travel trip holiday vacation airport",
    sports: "sport sports football basketball running exercise",
  }).map(([group, members]) => [group, members.split(" ")]),
);

/**
 * Looked up with the whole trimmed subject, so a longer phrase that merely contains one of these
 * words isn't translated.
 */
const CHINESE = new Map([
  ["动物", "animals"],
  ["宠物", "pets"],
  ["狗", "dogs"],
  ["小狗", "dogs"],
  ["猫", "cats"],
  ["小猫", "cats"],
  ["食物", "food"],
  ["咖啡", "coffee"],
  ["太空", "space"],
  ["宇宙", "space"],
  ["科技", "technology"],
  ["人工智能", "ai"],
  ["工作", "work"],
  ["职场", "work"],
  ["旅行", "travel"],
  ["运动", "sports"],
  ["游泳", "swimming"],
]);

/**
 * Leads other names to a key of GROUPS. "pets" thus covers all animals, while "dogs" has no entry
 * and matches dogs alone.
 */
const ALIASES = new Map([
  ["animal", "animals"],
  ["pet", "animals"],
  ["pets", "animals"],
  ["foods", "food"],
  ["tech", "technology"],
  ["workplace", "work"],
  ["sport", "sports"],
]);

/**
 * A subject left with no words after these are removed is treated as if it hadn't been given.
 */
const IGNORED = new Set(
  (
    "picture pictures photo photos story stories article articles topic topics compare comparison difference " +
    "differences one two three a an the and or of about some any"
  ).split(" "),
);

/**
 * Cuts one final s from words of four letters or more: "cats" becomes "cat", while "bus" and
 * "class" stay. The result needn't be a real word, as it is only compared with other results of
 * this function.
 */
function singular(word: string): string {
  return word.length > 3 && word.endsWith("s") && !word.endsWith("ss") ? word.slice(0, -1) : word;
}

function singularWords(...texts: readonly string[]): string[] {
  return words(texts.join(" ").toLowerCase()).map(singular);
}

/** The words that a subject stands for; none when it says nothing about the content. */
function subjectWords(subject: string): string[] {
  const plain = subject.trim().toLowerCase();
  return words(CHINESE.get(plain) ?? plain).filter((word) => !IGNORED.has(word));
}

function subjectMatches(subject: readonly string[], cardWords: ReadonlySet<string>): boolean {
  const name = subject.join(" ");
  const group = GROUPS.get(ALIASES.get(name) ?? name);
  // One word of a group is enough, but a subject without a group needs all its words: "red panda"
  // doesn't match a card that only says "red".
  return group
    ? group.some((word) => cardWords.has(singular(word)))
    : subject.every((word) => cardWords.has(singular(word)));
}

/** The cards that match a subject, or all without a usable subject, less those that match an excluded one. */
export function freeChatCardsForSubjects(
  cards: readonly FreeChatCard[],
  subjects: readonly string[] = [],
  excludedSubjects: readonly string[] = [],
): FreeChatCard[] {
  // Empty subjects must go, because a test of all words succeeds on an empty list: such a subject
  // would match all cards here, and exclude all of them below.
  const wanted = subjects.map(subjectWords).filter((subject) => subject.length > 0);
  const unwanted = excludedSubjects.map(subjectWords).filter((subject) => subject.length > 0);
  return cards.filter((card) => {
    const { title, description, contentCategory = "", verifiedTagTerms = [], exclusionEvidence = [] } = card;
    // Categories are written with underscores, which become spaces so that their parts count as
    // separate words.
    const content = singularWords(title, description, contentCategory.replaceAll("_", " "), ...verifiedTagTerms);
    // exclusionEvidence can only remove a card. It joins the words checked for exclusion but not
    // those checked for a wanted subject.
    const evidence = new Set([...content, ...singularWords(...exclusionEvidence)]);
    const matched = wanted.length === 0 || wanted.some((subject) => subjectMatches(subject, new Set(content)));
    // Exclusion wins over a match: a card that fits both a wanted and an unwanted subject is
    // dropped.
    return matched && !unwanted.some((subject) => subjectMatches(subject, evidence));
  });
}
