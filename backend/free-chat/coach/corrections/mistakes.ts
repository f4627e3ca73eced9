import type { FreeChatReviewPoint } from "../../../../src/learning/review/review-point";
import { type LessonId, learningTarget, lessons } from "../lessons";
import { sentences } from "../sentences";
import { threads } from "../threads/all-threads";
import type { Mistake } from "./mistake";
import { doubtful, rules } from "./rules";
import { wellSpelt } from "./spelling";

/** Longer sentences may hold slips that no rule knows, and would be taught with them. */
const longest = 14;

const scripted = new Map(
  threads.flatMap(({ questions }) => questions.flatMap(({ mistake }) => (mistake ? [[mistake.said, mistake]] : []))),
);

export function mistakesIn(text: string): Mistake[] {
  return sentences(text)
    .map((sentence) => sentence.trim())
    .flatMap((sentence) => scripted.get(sentence) ?? typedMistake(sentence) ?? []);
}

function typedMistake(said: string): Mistake | undefined {
  if (said.split(/\s+/).length > longest || /["“”«»]/.test(said)) return undefined;
  let better = said.replaceAll("’", "'");
  let lesson: LessonId | undefined;
  // One correction may uncover another: "she don't likes".
  for (const rule of [...rules, ...rules]) {
    const corrected = rule.unless?.test(better) ? better : better.replace(rule.pattern, rule.better as string);
    if (corrected === better) continue;
    better = corrected;
    lesson ??= rule.lesson;
  }
  better = capitalised(better);
  return lesson && !doubtful.test(better) && wellSpelt(better) ? { said, better, lesson } : undefined;
}

/** The text as it would be said without its mistakes. */
export function corrected(text: string): string {
  return mistakesIn(text).reduce((whole, { said, better }) => whole.replace(said, better), text);
}

export function reviewPoint(sourceId: string, { said, better, lesson }: Mistake): FreeChatReviewPoint {
  const [explanation] = lessons[lesson].rule;
  return {
    sourceId,
    original: said,
    improved: better,
    explanation,
    kind: "correction",
    learning: learningTarget(lesson),
  };
}

function capitalised(sentence: string): string {
  return sentence
    .replace(/^\p{L}|\bi\b(?!\.)/gu, (letter) => letter.toUpperCase())
    .replace(names, (name) => name.charAt(0).toUpperCase() + name.slice(1));
}

/** What English writes with a capital, and people who type don't. */
const names =
  /\b(?:(?:mon|tues|wednes|thurs|fri|satur|sun)day|january|february|april|june|july|august|(?:septem|octo|novem|decem)ber|english|chinese|japanese|french|german|spanish|italian|american|china|england|america|europe)s?\b/g;
