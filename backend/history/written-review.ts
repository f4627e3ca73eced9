import type { InDepthReview, QuickReview, ReviewSentence } from "../../src/history/review-results";
import { correctionLessons } from "../free-chat/coach/correction-lessons";
import { changedWords, isRight, mistakesIn, wellWritten } from "../free-chat/coach/corrections/mistakes";
import { sentences } from "../free-chat/coach/split-sentences";

/** What the learner said, in order: a sentence is clear, has something to teach, or is more than can be judged. */
function spokenSentences(said: readonly string[]) {
  return said
    .flatMap(sentences)
    .map((sentence) => sentence.trim())
    .filter(Boolean)
    .map((sentence, place) => ({
      index: place + 1,
      said: sentence,
      ok: isRight(sentence),
      mistake: mistakesIn(sentence)[0],
    }));
}

export function quickReview(said: readonly string[]): QuickReview {
  const all = spokenSentences(said);
  const mistakes = all.flatMap(({ mistake }) => mistake ?? []);
  return {
    highlights: mistakes.slice(0, 3).map(({ said: original, better }) => ({ said: original, better })),
    spoken: all.every(({ ok }) => ok)
      ? "Everything you said was clear. Next time, try to add a reason or an example."
      : "",
  };
}

export function inDepthReview(said: readonly string[]): InDepthReview {
  const all = spokenSentences(said);
  const judged = all.filter(({ ok, mistake }) => ok || mistake);
  const taught = [...new Set(all.flatMap(({ mistake }) => mistake?.lesson ?? []))];
  const clear = all.filter(({ ok }) => ok).length;
  return {
    classSummary: { learnerTurns: said.length },
    summary: summaryOf({ all: all.length, clear, better: judged.length - clear }),
    strengths: clear > 0 ? [`${count(clear, "sentence")} without a mistake`] : [],
    focus: taught.map((lesson) => ({
      pattern: correctionLessons[lesson].label,
      tip: correctionLessons[lesson].rule[0],
    })),
    sentences: judged.map(({ index, said: original, ok, mistake }): ReviewSentence => {
      const better = mistake?.better ?? wellWritten(original);
      const notes = mistake ? [{ explain: correctionLessons[mistake.lesson].rule[0], ...changedWords(mistake) }] : [];
      return { index, ok, said: original, corrected: better, natural: better, notes };
    }),
  };
}

function summaryOf({ all, clear, better }: Record<"all" | "clear" | "better", number>): string {
  if (clear === all) return "Everything you said was clear.";
  if (clear + better === 0)
    return `I can't tell yet whether your ${all === 1 ? "sentence was" : "sentences were"} right.`;
  const rest = all - clear - better;
  const parts = [
    clear > 0 && `${clear} ${clear === 1 ? "was" : "were"} clear`,
    better > 0 && `${better} can be better`,
    rest > 0 && `${rest} ${rest === 1 ? "is" : "are"} more than I can judge`,
  ];
  return `You said ${count(all, "sentence")}: ${list(parts.filter((part) => part !== false))}.`;
}

const count = (number: number, noun: string) => `${number} ${noun}${number === 1 ? "" : "s"}`;

function list(items: readonly string[]): string {
  return items.length < 2 ? items.join("") : `${items.slice(0, -1).join(", ")} and ${items.at(-1)}`;
}
