import type { InDepthReview, QuickReview, ReviewSentence } from "../../src/history/review-results";
import { mistakesIn } from "../free-chat/coach/corrections/mistakes";
import { lessons } from "../free-chat/coach/lessons";
import { sentences } from "../free-chat/coach/sentences";

/** What the learner said, in order, with what each sentence teaches. */
function spokenSentences(said: readonly string[]) {
  return said
    .flatMap(sentences)
    .map((sentence) => sentence.trim())
    .filter(Boolean)
    .map((sentence) => ({ said: sentence, mistake: mistakesIn(sentence)[0] }));
}

export function quickReview(said: readonly string[]): QuickReview {
  const mistakes = spokenSentences(said).flatMap(({ mistake }) => mistake ?? []);
  return {
    highlights: mistakes.slice(0, 3).map(({ said: original, better }) => ({ said: original, better })),
    spoken: mistakes.length > 0 ? "" : "Everything you said was clear. Next time, try to add a reason or an example.",
  };
}

export function inDepthReview(said: readonly string[]): InDepthReview {
  const all = spokenSentences(said);
  const taught = [...new Set(all.flatMap(({ mistake }) => mistake?.lesson ?? []))];
  const clear = all.filter(({ mistake }) => !mistake).length;
  return {
    summary:
      taught.length > 0
        ? `You said ${count(all.length, "sentence")}, and ${clear} of them needed no change. Look at ${list(taught.map((lesson) => lessons[lesson].label.toLowerCase()))}.`
        : `You said ${count(all.length, "sentence")}, and all of them were clear.`,
    strengths: clear > 0 ? [`${count(clear, "sentence")} without a slip`] : [],
    focus: taught.map((lesson) => ({ pattern: lessons[lesson].label, tip: lessons[lesson].rule[0] })),
    sentences: all.map(({ said: original, mistake }, place): ReviewSentence => {
      const better = mistake?.better ?? original;
      const explain = mistake && lessons[mistake.lesson].rule[0];
      return {
        index: place + 1,
        ok: !mistake,
        said: original,
        corrected: better,
        natural: better,
        notes: explain ? [{ explain, wrong: original, right: better }] : [],
      };
    }),
  };
}

const count = (number: number, noun: string) => `${number} ${noun}${number === 1 ? "" : "s"}`;

function list(items: readonly string[]): string {
  return items.length < 2 ? items.join("") : `${items.slice(0, -1).join(", ")} and ${items.at(-1)}`;
}
