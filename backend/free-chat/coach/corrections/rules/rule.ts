import type { LessonId } from "../../correction-lessons";

/** One kind of slip. A wrong correction is worse than none: each is looked for only where nothing else can be meant. */
export type Rule = {
  lesson: LessonId;
  pattern: RegExp;
  better: string | ((match: string, ...groups: string[]) => string);
  /** Sentences in which the pattern proves nothing. */
  unless?: RegExp;
};

export const any = (words: readonly string[]) => `(?:${words.join("|")})`;
export const rule = (lesson: LessonId, source: string, better: Rule["better"], unless?: RegExp): Rule => ({
  lesson,
  pattern: new RegExp(source, "gi"),
  better,
  unless,
});

/** After the words in question: the end of a phrase, so that they can't belong to the next noun. */
export const phraseEnd =
  "(?=[.,!?;]|$| (?:a|about|ago|and|at|because|but|every|for|from|here|i|in|later|near|now|of|on|or|so|then|there|to|today|we|with|yesterday)\\b)";

export const relative =
  "(?:mother|father|grandmother|grandfather|grandma|grandpa|mom|mum|dad|brother|sister|son|daughter|husband|wife|friend|boss|teacher|neighbour|uncle|aunt|dog|cat)";
export const oneOther = `(?:he|she|it|my ${relative}|the (?:bus|train|cat|dog|teacher|boss|man|woman))`;
export const someone = `(?:i|you|we|they|${oneOther}|my parents|my friends)`;

/** Who is helped, loved or seen. */
export const objects: Readonly<Record<string, string>> = { he: "him", she: "her", they: "them", we: "us" };
