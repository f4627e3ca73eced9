/*
 * Pairs patterns for what a learner may say with a question about it, in English and Chinese. The
 * words caught by a pattern's first group go into {words} in both languages of ask and choice,
 * while take and toTake have no such place and must fit whatever was heard. Other groups are
 * therefore non-capturing. The patterns have the u flag, which \p{L} needs, but not the i flag, so
 * both cases are spelled out, as in [Ii].
 */
import type { Question } from "./question";

/** A question that takes up what the learner has just said, with their own words in it. */
export type FollowUp = Question & {
  /** Looked for in the corrected words; its first group takes the place of {words}. */
  heard: RegExp;
};

// A thing ends where the sentence goes on: at a mark, a joining word, or the words for time and degree.
const end =
  "(?=[.,!?;]|$| (?:a lot|again|also|and|as|at|because|but|every|for|from|in|last|most|myself|now|on|one|or|since|so|that|today|tomorrow|tonight|too|usually|very|when|which|who|with|yesterday)\\b)";
/** "I like eat noodles": the coach doesn't repeat that. */
const plainVerb =
  "buy|cook|do|drink|drive|eat|go|learn|listen|make|meet|play|read|see|sing|speak|spend|swim|take|watch|wear|write";
const thing = `((?!(?:${plainVerb}|to|it|you|this|that|them|him|her|a|an|some|how|what|when)\\b)(?:the |my |our |his |her |their |your )?[\\p{L}'-]+(?: [\\p{L}'-]+){0,2}?)${end}`;
const named = `((?:the|my|our|his|her|their) [\\p{L}'-]+(?: [\\p{L}'-]+)??|[A-Z][\\p{L}'-]+(?: [A-Z][\\p{L}'-]+)?)${end}`;

export const followUps: readonly FollowUp[] = [
  {
    heard:
      /\b(?:from|had|to|was at|were at|was on|were on) (?:a|an|the|my|our) ((?:[\p{L}-]+ )?(?:hike|walk|trip|party|wedding|concert|festival|match|holiday|journey|show))\b/u,
    ask: ["What was the best moment of the {words}?", "{words} 里最棒的是哪一刻？"],
    choice: ["Was the beginning or the end of the {words} better?", "{words} 是开头更好，还是结尾更好？"],
    take: "The moment when everybody began to sing.",
    toTake: ["I hope that somebody knew the words.", "希望有人记得歌词。"],
  },
  {
    heard: new RegExp(`\\b[Ii] (?:really |also )?(?:like|love|enjoy) ${thing}`, "u"),
    ask: ["What do you like most about {words}?", "关于 {words}，你最喜欢哪一点？"],
    choice: ["Have you always liked {words}, or is it new?", "你一直喜欢 {words}，还是最近才喜欢？"],
    take: "It makes me happy, even on a bad day.",
    toTake: ["There is no better reason.", "没有比这更好的理由了。"],
  },
  {
    heard: new RegExp(`\\b[Ii] (?:don't like|do not like|hate) ${thing}`, "u"),
    ask: ["What do you like better than {words}?", "比起 {words}，你更喜欢什么？"],
    choice: ["Have you ever liked {words}, or never?", "你曾经喜欢过 {words}，还是从来没有？"],
    take: "Almost everything else!",
    toTake: ["That's an honest answer.", "这回答很诚实。"],
  },
  {
    heard: new RegExp(
      `\\b(?:[Ii]|[Ww]e) (?:went|travelled|have been|drove|flew) to (?!bed\\b|sleep\\b|the toilet\\b)${named}`,
      "u",
    ),
    ask: ["How was your visit to {words}?", "你这次去 {words} 怎么样？"],
    choice: ["Was your visit to {words} long or short?", "你在 {words} 待得久，还是不久？"],
    take: "It was great, but too short.",
    toTake: ["The best visits are always too short.", "最好的行程总是太短。"],
  },
  {
    heard: new RegExp(
      `\\b(?:[Ii]|[Ww]e)(?:'d (?:like|love)| want| would (?:like|love)| plan| hope| decided) to ((?:go|buy|learn|visit|see|cook|meet|make|try|play|become|find|write|start)\\b(?: [\\p{L}'-]+){0,4}?)${end}`,
      "u",
    ),
    ask: ["What is the first step, if you want to {words}?", "如果想 {words}，第一步是什么？"],
    choice: ["Do you want to {words} soon or later?", "你想很快就 {words}，还是以后再说？"],
    take: "I'll ask somebody who knows how to do it.",
    toTake: ["Asking is always a good first step.", "先问别人，总是好的第一步。"],
  },
  {
    heard: new RegExp(`\\b[Ii](?:'m)? (?:also )?(?:play|study|learn|teach|collect|studying|learning) ${thing}`, "u"),
    ask: ["How did you get started with {words}?", "你当初是怎么接触到 {words} 的？"],
    choice: ["Did you start with {words} long ago or this year?", "你是很久以前接触到 {words} 的，还是今年？"],
    take: "A friend took me along one day.",
    toTake: ["Friends are good for that.", "朋友就是有这个好处。"],
  },
  {
    heard:
      /\b[Mm]y (?![Ee]nglish)([\p{L}'-]+) (?:is|was|has|had|works|lives|likes|loves|wants|went|said|told|always|never|can|cooks|makes|plays|helps|comes|goes|does|thinks|knows|gave)\b/u,
    ask: ["What else should I know about your {words}?", "关于你的 {words}，还有什么可以说说的？"],
    choice: ["Is there more good news or bad news about your {words}?", "说起你的 {words}，好事多还是坏事多？"],
    take: "Where shall I start? There is always something new.",
    toTake: ["Then we'll need another day for that.", "那得另外找一天聊。"],
  },
];
