/*
 * Loads an account's achievements into a store that the page draws from. Each load begins a
 * request, checks the answer and writes only while that request is the newest, so a slow answer
 * can't overwrite a later one.
 */
import { apiForAccount } from "../api/client";
import { unreadableAnswer } from "../api/unreadable-answer";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { listOf, record } from "../common/read-json";
import { Store } from "../common/store";

type MilestoneStep = { threshold: number; achievedAt?: string };

export type MilestoneLine = {
  /** "reviews", "dailies" or "topics"; anything else counts chats. */
  kind: string;
  steps: MilestoneStep[];
  /** `progress` runs from 0 to 1. */
  next?: { threshold: number; remaining: number; progress: number };
};

export type LearningWeekReport = {
  current: { attempts: number; practicedPoints: number; independentPoints: number; supportedPoints: number };
  topIssues: { type: string; examples: string | number | string[] }[];
};

export type AchievementsSummary = {
  account?: string;
  totals: { chats: number; dailies: number; topics: number; reviews?: number };
  learning?: LearningWeekReport;
  lines: MilestoneLine[];
};

/** The figures of one account, read anew each time the tab opens. */
export class AchievementsLoader {
  /**
   * A failed reload patches only `error`, so figures read before stay.
   */
  readonly state = new Store<{ summary?: AchievementsSummary; error: string }>({ error: "" });
  readonly #account: string;
  readonly #requests = new LatestOnly();

  constructor(account: string) {
    this.#account = account;
  }

  /**
   * After this, a running load still finishes, but its result is dropped.
   */
  readonly stop = (): void => this.#requests.cancel();

  readonly load = async (): Promise<void> => {
    const request = this.#requests.begin();
    this.state.patch({ error: "" });
    try {
      const answer = await apiForAccount(this.#account, "achievements?includeReviews=1");
      // An answer that names no account passes; only a different one is refused.
      if (answer.account && answer.account !== this.#account)
        throw new Error("Account changed. Reopen your achievements.");
      // Only the outer shape is checked: `totals` is a record and `lines` a list of records. Their
      // fields are taken on trust by the cast below.
      if (!record(answer.totals) || !listOf(record)(answer.lines)) throw unreadableAnswer();
      if (request.current()) this.state.patch({ summary: answer as AchievementsSummary });
    } catch (error) {
      if (request.current()) this.state.patch({ error: failureText(error, "Couldn't load your achievements.") });
    }
  };
}
