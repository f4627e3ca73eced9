import { registerAccountCleanup } from "../../../api/account-cleanup";
import { PerAccount } from "../../../common/per-account";
import type { RealtimeMode } from "../reports/realtime-timings";
import { LeftBehind } from "./left-behind";

const marks = new PerAccount((accountId) => new LeftBehind("quorvel.take.v1", accountId));

registerAccountCleanup(marks.forget);

/** Where a talk about an article is found again; every other conversation is by its own id. */
export const articleTalk = (mode: RealtimeMode, itemId: string): string => `${mode}:${itemId}`;

/**
 * Marks on the device that the learner has said something that nobody has understood yet, or that is lost and to be said
 * again. If the app ends meanwhile, the mark lets the next run tell them.
 */
export class TakeMark {
  readonly #marks: LeftBehind;
  readonly #place: string;

  /** The learner finds the same `place` again after a reload. */
  constructor(accountId: string, place: string) {
    this.#marks = marks.forAccount(accountId);
    this.#place = place;
  }

  follow(hears: boolean): void {
    if (hears) this.#marks.keep(this.#place, this.#place);
    else this.#marks.drop(this.#place);
  }

  /** The words are lost while the learner is elsewhere: they hear of it when they come back. */
  lose(): void {
    this.#marks.leave(this.#place, this.#place);
  }

  /** The learner has an answer here, aloud or in writing: they hear no more of what was lost before. */
  answered(): void {
    this.#marks.take(this.#place).catch(() => {});
  }
}

/** Whether a sentence that was said here was lost with an earlier run of the app, or behind the learner's back. True once. */
export async function lostTake(accountId: string, place: string): Promise<boolean> {
  return (await marks.forAccount(accountId).take(place)).length > 0;
}
