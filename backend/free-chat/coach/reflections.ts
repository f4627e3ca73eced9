import type { Speech } from "./phrase";

/** Questions that take up what the learner has just said, tried from the top on the corrected words. */
export type Reflection = {
  heard: RegExp;
  say: Speech;
  /** The name of the learner's words in `say`; they are the pattern's first group. */
  place?: string;
};

// A thing ends where the sentence goes on: at a mark, a joining word, or the words for time and degree.
const end =
  "(?=[.,!?;]|$| (?:a lot|again|also|and|as|at|because|but|every|for|from|in|last|now|on|or|since|so|that|today|tomorrow|tonight|too|usually|very|when|which|who|with|yesterday)\\b)";
const thing = `((?:the |my |our |his |her |their |your )?[\\p{L}'-]+(?: [\\p{L}'-]+){0,2}?)${end}`;
const named = `((?:the|my|our|his|her|their) [\\p{L}'-]+(?: [\\p{L}'-]+)??|[A-Z][\\p{L}'-]+(?: [A-Z][\\p{L}'-]+)?)${end}`;

/** With the learner's own words in the question. */
export const closeReflections: readonly Reflection[] = [
  {
    heard: new RegExp(
      `\\b[Ii] (?:really |also )?(?:like|love|enjoy) (?!to\\b|it\\b|you\\b|this\\b|that\\b|them\\b)${thing}`,
      "u",
    ),
    say: [["What do you like most about {thing}?", "关于 {thing}，你最喜欢哪一点？"]],
    place: "thing",
  },
  {
    heard: new RegExp(
      `\\b[Ii] (?:don't like|do not like|hate) (?!to\\b|it\\b|you\\b|this\\b|that\\b|them\\b)${thing}`,
      "u",
    ),
    say: [["What would have to change, so that you could like {thing}?", "要怎么改变，你才会喜欢 {thing}？"]],
    place: "thing",
  },
  {
    heard: new RegExp(`\\b(?:[Ii]|[Ww]e) (?:went|travelled|have been|drove|flew) to (?!bed\\b|sleep\\b)${named}`, "u"),
    say: [["How was your visit to {place}?", "{place} 之行怎么样？"]],
    place: "place",
  },
  {
    heard: new RegExp(
      `\\b(?:[Ii]|[Ww]e) (?:want|would like|plan|hope|decided) to ((?:go|buy|learn|visit|see|eat|cook|meet|make|try|watch|play|become)\\b(?: [\\p{L}'-]+){0,4}?)${end}`,
      "u",
    ),
    say: [["What will be the first step, if you want to {action}?", "如果想 {action}，第一步是什么？"]],
    place: "action",
  },
  {
    heard: new RegExp(
      `\\b(?:[Ii]|[Ww]e) (?:have|had|bought|got|found|lost|made|cooked|need) an? ([\\p{L}'-]+(?: [\\p{L}'-]+)?)${end}`,
      "u",
    ),
    say: [["Tell me more about your {thing}.", "再说说你的 {thing} 吧。"]],
    place: "thing",
  },
  {
    heard:
      /\b[Mm]y ([\p{L}'-]+) (?:is|was|has|had|works|lives|likes|loves|wants|went|said|told|always|never|can|cooks|makes|plays|helps|comes|goes|does|thinks|knows)\b/u,
    say: [["What else should I know about your {thing}?", "关于你的 {thing}，我还应该知道什么？"]],
    place: "thing",
  },
];

/** For what nothing more exact can be asked about. */
export const looseReflections: readonly Reflection[] = [
  {
    heard: /\bbecause\b/i,
    say: [
      ["That explains it.", "原来是这样。"],
      ["Has it always been like that?", "一直都是这样吗？"],
    ],
  },
  {
    heard: /\b(yesterday|last (night|week|weekend|month|year)|ago)\b/i,
    say: [["And how did it end?", "后来怎么样了？"]],
  },
  {
    heard: /\b(tomorrow|tonight|next (week|weekend|month|year)|going to|will)\b/i,
    say: [["What are you looking forward to most?", "你最期待什么？"]],
  },
];
