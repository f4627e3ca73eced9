import { registerAccountCleanup } from "../../../api/account-cleanup";
import { PerAccount } from "../../../common/per-account";
import { filled, listOf, oneOf, parseJson, record, recordOf } from "../../../common/read-json";
import type { InputType } from "../../protocol/turn-client-types";
import { LeftBehind } from "../saving/left-behind";

const readQuestion = recordOf("dropped", {
  sessionId: filled,
  requestId: filled,
  conversationHistory: listOf(record),
  currentInput: recordOf("dropped", { type: oneOf<InputType>(["user_question", "extension"]), content: filled }),
});

/** A question about an article in writing, as the backend gets it. */
export type WrittenQuestion = NonNullable<ReturnType<typeof readQuestion>>;

/**
 * What one learner has asked in writing without an answer. Asked once more, it goes out as it was, since the backend may
 * have answered it. What they wrote themselves also outlives this run of the app.
 */
class UnansweredQuestions {
  readonly #left: LeftBehind;
  /** Of each article what was written last, and every suggestion that was tapped. */
  readonly #asked = new Map<string, WrittenQuestion>();

  constructor(accountId: string) {
    this.#left = new LeftBehind("quorvel.question.v1", accountId);
  }

  /** The question as it was asked before, or else this one. */
  ask(article: string, question: WrittenQuestion): WrittenQuestion {
    const key = keyOf(article, question);
    const before = this.#asked.get(key);
    const asked = before?.currentInput.content === question.currentInput.content ? before : question;
    this.#asked.set(key, asked);
    if (asked.currentInput.type === "user_question") this.#left.keep(article, JSON.stringify(asked));
    return asked;
  }

  /** From now on, the same words are a new question. */
  answered(article: string, question: WrittenQuestion): void {
    const key = keyOf(article, question);
    if (this.#asked.get(key) === question) this.#asked.delete(key);
  }

  /** The learner no longer waits for an answer: to this question, or to whatever they wrote last. */
  giveUp(article: string, question?: WrittenQuestion): void {
    this.#left.drop(article, question && JSON.stringify(question));
  }

  /** The words that an earlier run of the app left without an answer; this run keeps them from now on. */
  async fromBefore(article: string): Promise<string[]> {
    const left = await this.#left.take(article);
    const questions = left.flatMap((text) => readQuestion(parseJson(text)) ?? []);
    return questions.map((question) => this.ask(article, question).currentInput.content);
  }

  forget(): Promise<void> {
    return this.#left.forget();
  }
}

const keyOf = (article: string, { currentInput: { type, content } }: WrittenQuestion) =>
  type === "extension" ? `${article} ${content}` : article;

const learners = new PerAccount((accountId) => new UnansweredQuestions(accountId));

registerAccountCleanup(learners.forget);

export const unansweredQuestions = learners.forAccount;
