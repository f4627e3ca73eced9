/*
 * Keeps the answers to an article's questions and has them checked over a stream, publishing each
 * change through `state`. `open` has to come before a check; `checkAllExercises` then gathers the
 * answers, `#check` reads the stream and `#show` publishes what arrives early, until the final
 * results replace it. Two guards work together: `#checking` allows one request at a time, while
 * `#rounds` keeps a round that was left behind from showing anything.
 */
import { apiNdjson } from "../../api/client";
import { failureText } from "../../common/failure-text";
import { LatestOnly } from "../../common/latest-only";
import { Store } from "../../common/store";
import type { DailyArticle, DailyExerciseResult, DailyPracticeEvent, DailyPracticeSummary } from "../article-records";

export type RecapState = {
  /** The question that shows, from 0. */
  index: number;
  /** By question, like `results`. */
  answers: Record<string, string>;
  results: Record<string, DailyExerciseResult>;
  /** Set once all answers have been checked. */
  summary?: DailyPracticeSummary;
  checking: boolean;
  comment: string;
  error: string;
};

const fresh: RecapState = { index: 0, answers: {}, results: {}, checking: false, comment: "", error: "" };

/** Some questions about an article, of which the learner answers as many as they like. */
export class Recap {
  readonly state = new Store<RecapState>(fresh);
  readonly #rounds = new LatestOnly();
  #article: DailyArticle | undefined;
  /** A check is running, maybe of answers that are gone by now. There is never a second one beside it. */
  #checking = false;

  /** Returns the function that ends it. */
  open(article: DailyArticle): () => void {
    this.#article = article;
    this.startOver();
    return () => {
      this.#article = undefined;
      this.#rounds.cancel();
    };
  }

  readonly startOver = (): void => {
    this.#rounds.cancel();
    // Leaving a round doesn't stop its request, so the button has to stay disabled until that
    // request is over.
    this.state.set({ ...fresh, checking: this.#checking });
  };

  readonly turnTo = (index: number): void => this.state.patch({ index });

  readonly answer = (questionId: string, answer: string): void => {
    this.state.patch({ answers: { ...this.state.get().answers, [questionId]: answer } });
  };

  readonly checkAllExercises = async (): Promise<void> => {
    const article = this.#article;
    const answers = this.#answered();
    if (!article || this.#checking || answers.length === 0) return;
    // Set before the first wait, so that a second call right after this one already finds it.
    this.#checking = true;
    const { current } = this.#rounds.begin();
    this.state.patch({ checking: true, error: "", comment: "" });
    try {
      const { results, summary } = await this.#check(article, answers, current);
      const byQuestion = Object.fromEntries(results.map((result) => [result.questionId, result]));
      // Replaces the early results altogether and turns back to the first question.
      if (current()) this.state.patch({ results: byQuestion, summary, index: 0 });
    } catch (error) {
      const text = failureText(error, "Couldn't check these answers. Please try again.");
      if (current()) this.state.patch({ error: text });
    }
    this.#checking = false;
    // Done for an abandoned round too, since `startOver` may have carried its `checking` into the
    // fresh state.
    this.state.patch({ checking: false });
  };

  async #check(article: DailyArticle, answers: { questionId: string; answer: string }[], current: () => boolean) {
    const end: { done?: Extract<DailyPracticeEvent, { type: "done" }> } = {};
    const path = `daily/articles/${encodeURIComponent(article.id)}/practice-stream`;
    await apiNdjson(path, { answers }, (line) => {
      const event = line as DailyPracticeEvent;
      if (event.type === "error") throw new Error(event.error);
      // Kept even when the round is no longer current, so that an abandoned check still ends in
      // the normal way.
      if (event.type === "done") end.done = event;
      else if (current()) this.#show(event);
    });
    if (!end.done) throw new Error("The answer check ended before it finished.");
    return end.done;
  }

  #show(event: DailyPracticeEvent): void {
    if (event.type === "partial") {
      const { feedback, native } = event.data?.grade ?? {};
      // An empty `feedback` gives way to `native`; if both are empty, the last comment stays.
      const comment = feedback || native;
      if (comment) this.state.patch({ comment });
    } else if (event.type === "progress" && event.questionId && event.result)
      this.state.patch({ results: { ...this.state.get().results, [event.questionId]: event.result } });
  }

  #answered(): { questionId: string; answer: string }[] {
    const { answers } = this.state.get();
    // Goes through the exercises rather than the answers, which keeps the article's order: answers
    // given as c, a are sent as a, c.
    return (this.#article?.exercises ?? [])
      .map(({ id }) => ({ questionId: id, answer: (answers[id] ?? "").trim() }))
      .filter(({ answer }) => answer !== "");
  }
}
