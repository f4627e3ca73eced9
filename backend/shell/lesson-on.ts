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

/** Rules that learners ask about, though no lesson teaches them. */
const otherRules = new RegExp(
  [
    "\\b(?:in)?definite articles?\\b|\\b(?:explain|use|understand|with|learn|teach)\\b.*\\barticles\\b(?! (?:about|on|in|from|to|i|you|we|that)\\b)|\\barticles? [\"“'‘]?(?:an?|the)\\b|\\b(?:zero|first|second|mixed)? ?conditionals?\\b|\\bif[- ]clauses?\\b",
    "\\bpassive(?: voice)?\\b|\\breported speech\\b|\\bindirect speech\\b|\\b(?:modal|phrasal|auxiliary|helping) verbs?\\b|\\bmodals\\b",
    "\\b(?:gerunds?|infinitives?|participles?|prepositions|pronouns|conjunctions|adverbs|adjectives|comparatives|superlatives|possessives|quantifiers)\\b",
    "\\b(?:relative (?:clauses?|pronouns?)|question tags?|tag questions?|word order|subjunctive|imperatives?|linking words|(?:un)?countable nouns?)\\b",
    "\\b(?:past|present|future) (?:continuous|progressive|perfect|simple|tenses?)\\b|\\b(?:verb |english )?tenses\\b",
  ].join("|"),
  "i",
);

/** Whoever says this wants to know it, and doesn't just tell of it. */
const wantsToKnow =
  /\?|\b(?:explain|teach|lesson|tell me)\b|\b(?:can|could|let['’]?s|want to|like to|need to|have to|how to|help me) (?:\w+ )?(?:explain|know|learn|practi[sc]e|study|teach|understand)\b|(?:\b(?:not|never)|n['’]?t) (?:really |quite )?(?:get|know|understand)\b|^(?:and |but |so )?(?:when|how|why|what)\b/i;

/** "Is the word order ok?" asks about what they have just said. */
const wantsJudgement = /\b(?:ok(?:ay)?|correct|right|wrong|check)\b/i;

/** A rule of grammar about which somebody asks, with its lesson if there is one. */
export function ruleAsked(words: string): { lesson?: KnowledgeNode } | undefined {
  const asked = words
    .split(/(?<=[.!?])\s+/)
    .filter((sentence) => wantsToKnow.test(sentence) && !wantsJudgement.test(sentence));
  const lesson = asked.map(lessonOnRule).find(Boolean);
  return lesson || asked.some((sentence) => otherRules.test(sentence)) ? { lesson } : undefined;
}

/** The lesson against a mistake, unless it is far above the learner's level. */
export function lessonAgainst(mistakes: readonly string[], level: DailyLevel): KnowledgeNode | undefined {
  const point = pointOf(subjects.find(([, , helps = []]) => helps.some((mistake) => mistakes.includes(mistake)))?.[0]);
  const reach: readonly string[] = DAILY_LEVELS.slice(0, DAILY_LEVELS.indexOf(level) + 2);
  return point && reach.includes(point.level) ? point : undefined;
}
