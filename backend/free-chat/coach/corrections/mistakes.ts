import type { FreeChatReviewPoint } from "../../../../src/learning/review/review-point";
import { correctionLessons, type LessonId, learningTarget } from "../correction-lessons";
import { sentences } from "../split-sentences";
import { withApostrophes } from "./apostrophes";
import { capitalised } from "./capitals";
import type { Mistake } from "./mistake";
import { certainlyRight } from "./right/certainly-right";
import { rules } from "./rules/all-rules";
import { models, scriptedMistakes, takenSentences } from "./written-sentences";

/** The sentences that can be said better. Nothing is taught in which anything is left to doubt. */
export function mistakesIn(text: string): Mistake[] {
  return sentences(text).flatMap((sentence) => mistakeIn(sentence.trim()) ?? []);
}

function mistakeIn(said: string): Mistake | undefined {
  const scripted = scriptedMistakes.get(said);
  if (scripted) return scripted;
  if (takenSentences.has(said)) return mended(said);
  if (isRight(said)) return undefined;
  const mistake = mended(said);
  return mistake && isRight(mistake.better) ? mistake : undefined;
}

function mended(said: string): Mistake | undefined {
  let better = withApostrophes(said);
  let lesson: LessonId | undefined;
  // One correction may uncover another: "she don't likes".
  for (const rule of [...rules, ...rules]) {
    const corrected = rule.unless?.test(better) ? better : better.replace(rule.pattern, rule.better as string);
    if (corrected === better) continue;
    better = corrected;
    lesson ??= rule.lesson;
  }
  return lesson && { said, better: capitalised(better), lesson };
}

/** A sentence with the capitals and apostrophes that people leave out when they type. */
export const wellWritten = (sentence: string) => capitalised(withApostrophes(sentence));

/** Whether a sentence deserves praise. Capitals and apostrophes don't count, since nobody hears them. */
export function isRight(sentence: string): boolean {
  if (takenSentences.has(sentence)) return !mistakeIn(sentence);
  return models.has(sentence) || certainlyRight(wellWritten(sentence));
}

/** The text as it was meant; sentences that can't be judged stay as they are. */
export function corrected(text: string): string {
  return sentences(text)
    .map((sentence) => {
      const said = sentence.trim();
      return sentence.replace(said, () => mistakeIn(said)?.better ?? said);
    })
    .join("");
}

/** What can be shown as a better version: the whole text, or its mended sentences where others are doubtful. */
export function betterVersion(text: string): string | undefined {
  const mistakes = mistakesIn(text);
  if (mistakes.length === 0) return undefined;
  const whole = corrected(text);
  const certain = sentences(whole).every((sentence) => isRight(sentence.trim()));
  return certain ? whole : mistakes.map(({ better }) => better).join(" ");
}

/** The words that changed, with a neighbour where words were only added or left out. */
export function changedWords({ said, better }: Pick<Mistake, "said" | "better">): { wrong: string; right: string } {
  const before = withApostrophes(said).split(/\s+/);
  const after = better.split(/\s+/);
  const same = (one = "", other = "") => one.toLowerCase() === other.toLowerCase();
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && same(before[start], after[start])) start++;
  let end = 0;
  while (end < shorter - start && same(before.at(-1 - end), after.at(-1 - end))) end++;
  if (shorter === start + end) end > 0 ? end-- : start--;
  const part = (words: readonly string[]) =>
    words
      .slice(Math.max(0, start), words.length - end)
      .join(" ")
      .replace(/[.,!?]$/, "");
  return { wrong: part(before), right: part(after) };
}

export function reviewPoint(sourceId: string, { said, better, lesson }: Mistake): FreeChatReviewPoint {
  const [explanation] = correctionLessons[lesson].rule;
  return {
    sourceId,
    original: said,
    improved: better,
    explanation,
    kind: "correction",
    learning: learningTarget(lesson),
  };
}
