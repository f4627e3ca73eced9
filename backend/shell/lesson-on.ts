import { DAILY_LEVELS, type DailyLevel } from "../../src/daily/levels";
import type { KnowledgeNode } from "../../src/lessons/lesson-records";
import { languagePoints } from "./lesson-content";

/** By what a lesson is found: the names of its rule, and the mistakes that it helps against. The first that fits counts. */
const subjects: readonly (readonly [node: string, named: RegExp, mistakes?: readonly string[]])[] = [
  ["perfect-or-past", /\bpresent perfect\b/i, ["present_perfect"]],
  ["unreal-past", /\b(?:third conditional|past perfect|unreal past)\b/i],
  ["indirect-questions", /\b(?:indirect|embedded) questions?\b/i],
  ["did-questions", /\b(?:past (?:simple )?questions?|questions? (?:in|about) the past)\b/i],
  ["past-events", /\b(?:past simple|simple past|past tense|irregular verbs?)\b/i, ["past_simple"]],
  [
    "do-questions",
    /\bquestion (?:forms?|formation)\b|\bquestions? with ["“]?do\b|\bhow (?:to|can i|do (?:i|you)) (?:ask|form|make) (?:a )?questions?\b/i,
    ["question"],
  ],
  ["daily-routine", /\b(?:present simple|simple present|third person)\b/i, ["third_person", "do_does"]],
  ["making-plans", /\b(?:going to future|future with going to|making suggestions)\b/i, ["future"]],
  ["ordering", /\bpolite (?:requests?|orders?)\b/i],
  ["careful-claims", /\bhedging\b/i],
  ["emphasis", /\b(?:cleft sentences?|inversion)\b/i],
];

const pointOf = (id: string | undefined): KnowledgeNode | undefined =>
  languagePoints.find(({ node }) => node.id === id)?.node;

/** The lesson on a rule that somebody names. */
export const lessonOnRule = (words: string) => pointOf(subjects.find(([, named]) => named.test(words))?.[0]);

/** The lesson against a mistake, unless it is far above the learner's level. */
export function lessonAgainst(mistakes: readonly string[], level: DailyLevel): KnowledgeNode | undefined {
  const point = pointOf(subjects.find(([, , helps = []]) => helps.some((mistake) => mistakes.includes(mistake)))?.[0]);
  const reach: readonly string[] = DAILY_LEVELS.slice(0, DAILY_LEVELS.indexOf(level) + 2);
  return point && reach.includes(point.level) ? point : undefined;
}
