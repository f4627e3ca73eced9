import { withStraightApostrophes } from "../../straight-apostrophes";
import { allTopics } from "../../topics/all-topics";
import { correctionLessons, type LessonId, learningTarget } from "../correction-lessons";
import { spoken } from "../phrase";
import { answerToDespair } from "../small-talk";
import { sentences } from "../split-sentences";
import { threadQuestions } from "../threads/all-threads";
import { clausesOf } from "./clauses";
import type { FoundMistake, Mistake } from "./mistake";
import { inPlainLetters, isPlainEnglish } from "./plain-english";
import { slips } from "./slips";
import { mayBeOver, tellsOfToday } from "./told-times";

const steps = [...threadQuestions, ...allTopics.flatMap(({ plan }) => plan)];
const scriptedMistakes = new Map(
  steps.flatMap((step) => ("mistake" in step && step.mistake ? [[step.mistake.said, step.mistake] as const] : [])),
);
const scripted = new Set(
  steps.flatMap((step) => ("take" in step ? sentences(step.take) : [step.practise[0]])).map((part) => part.trim()),
);

/** The sentences with a well-known slip, where the coach is sure of how to say all of it, or else all of a clause. */
export function mistakesIn(text: string): Mistake[] {
  const mistakes = sentences(text).flatMap((sentence) => {
    const whole = sentence.trim();
    return mistakeIn(whole) ?? (answerToDespair(whole) ? [] : mistakesInClauses(withoutHesitation(whole)));
  });
  return mistakes.filter((mistake) => scripted.has(mistake.said) || !mayBeOver(mistake, text));
}

function mistakesInClauses(sentence: string): Mistake[] {
  return clausesOf(sentence).flatMap((clause) => {
    const mistake = mistakeIn(clause, sentence);
    if (!mistake) return [];
    return sentence.startsWith(clause) ? mistake : { ...mistake, better: mistake.better.replace(/^(?!I\b)./, toSmall) };
  });
}

const toSmall = (letter: string) => letter.toLowerCase();

function mistakeIn(whole: string, sentence = whole): Mistake | undefined {
  if (scripted.has(whole)) return scriptedMistakes.get(whole);
  if (answerToDespair(whole)) return undefined;
  const said = withoutHesitation(whole);
  const { better, lessons } = mended(said);
  const [lesson, ...moreLessons] = new Set(lessons);
  // "My husband lose his job" is no habit of his.
  if (lessons.includes("third_person") && !tellsOfToday(sentence)) return undefined;
  return lesson && isPlainEnglish(better) ? { said, better: inPlainLetters(better), lesson, moreLessons } : undefined;
}

export const withoutHesitation = (sentence: string) => sentence.replace(hesitation, "");

const hesitation = /^(?:(?:ah|eh|er|erm|hm+|uh|um)\b[,. …]*)+/i;

/** One mend can bring out the next. */
function mended(said: string): { better: string; lessons: LessonId[] } {
  const lessons: LessonId[] = [];
  let better = withStraightApostrophes(said);
  if (better.length > longest || isPlainEnglish(better)) return { better, lessons };
  for (let before = "", round = 0; better !== before && round < mostRounds; round++) {
    before = better;
    for (const [lesson, wrong, right] of slips) {
      const mend = better.replace(wrong, right as string);
      if (mend !== better) lessons.push(lesson);
      better = mend;
    }
  }
  return { better, lessons };
}

const longest = 200;
const mostRounds = 4;

/** What a text seems to get wrong, the rest of it aside: too little to correct it, but enough not to praise it. */
export function seemingSlips(text: string): LessonId[] {
  return sentences(text).flatMap((sentence) => {
    const said = sentence.trim();
    return scripted.has(said) ? (scriptedMistakes.get(said)?.lesson ?? []) : mended(said).lessons;
  });
}

/** A sentence as it is surely right; nothing where the coach can't tell. */
export function surelyRight(sentence: string): string | undefined {
  if (isKnownAsRight(sentence)) return sentence;
  const said = withoutHesitation(sentence);
  return isPlainEnglish(said) ? inPlainLetters(said) : mistakeIn(sentence)?.better;
}

/** Only what a script says is known to be right. */
export const isKnownAsRight = (sentence: string) => scripted.has(sentence) && !scriptedMistakes.has(sentence);

/** The whole text with its mends; nothing where none is known. */
export function betterVersion(text: string): string | undefined {
  const better = corrected(text);
  return better === text ? undefined : better;
}

/** The text as it was meant, as far as that is known. */
export function corrected(text: string): string {
  return sentences(text)
    .map((sentence) => {
      const said = sentence.trim();
      return sentence.replace(said, () => mistakeIn(said)?.better ?? said);
    })
    .join("");
}

/** The words that changed, with a neighbour where words were only added or left out. */
export function changedWords({ said, better }: Pick<Mistake, "said" | "better">): { wrong: string; right: string } {
  const before = said.split(/\s+/);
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

/** The rule behind each thing that was wrong. */
export const reasonsFor = ({ lesson, moreLessons = [] }: Mistake): string =>
  spoken([lesson, ...moreLessons].map((id) => correctionLessons[id].rule));

/** A mistake with its rules. */
export function explained(mistake: Mistake): FoundMistake {
  const { said, better, lesson } = mistake;
  return {
    original: said,
    improved: better,
    explanation: reasonsFor(mistake),
    kind: "correction",
    learning: learningTarget(lesson),
  };
}
