import { registerAccountCleanup } from "../../../api/account-cleanup";
import { PerAccount } from "../../../common/per-account";
import { SerialChain } from "../../../common/serial-chain";
import { appRun, runGoesOn } from "../../../platform/app-run";
import { keyValueStore } from "../../../platform/key-value-store";
import type { RealtimeMode } from "../reports/realtime-timings";

/** In place of the run: the words are lost already. */
const LOST = "lost";

/** All marks of an account on the device. What ends only after the account was deleted leaves none behind. */
class AccountMarks {
  readonly #prefix: string;
  readonly #changes = new SerialChain();
  /** The names of those that this run has set. */
  readonly #names = new Set<string>();
  #deleted = false;

  constructor(accountId: string) {
    this.#prefix = `quorvel.take.v1:${accountId}:`;
  }

  /** Sets the mark of this run, or takes it away where nothing would be lost. */
  follow(name: string, place: string, hears: boolean): void {
    if (hears === this.#names.has(name)) return;
    if (hears) this.#names.add(name);
    else this.#names.delete(name);
    this.#change(appRun, name, hears ? place : undefined);
  }

  lose(name: string, place: string): void {
    this.#change(LOST, name, place);
  }

  #change(run: string, name: string, place: string | undefined): void {
    const key = `${this.#prefix}${run}:${encodeURIComponent(name)}`;
    const change = async () => {
      if (this.#deleted) return;
      await (place === undefined ? keyValueStore.remove(key) : keyValueStore.set(key, place));
    };
    this.#changes.run(change).catch(() => {});
  }

  /** Takes away what is lost at a place; true if there was anything. */
  async takeLost(place: string): Promise<boolean> {
    let lost = false;
    for (const key of await this.#keys()) {
      const [run = ""] = key.slice(this.#prefix.length).split(":");
      if ((await keyValueStore.get(key)) !== place || (await runGoesOn(run))) continue;
      lost = true;
      await keyValueStore.remove(key);
    }
    return lost;
  }

  forget(): Promise<void> {
    this.#deleted = true;
    return this.#changes.run(async () => keyValueStore.removeMany(await this.#keys()));
  }

  async #keys(): Promise<string[]> {
    return (await keyValueStore.keys()).filter((key) => key.startsWith(this.#prefix));
  }
}

const accounts = new PerAccount((accountId) => new AccountMarks(accountId));

registerAccountCleanup(accounts.forget);

/** Where a talk about an article is found again; every other conversation is by its own id. */
export const articleTalk = (mode: RealtimeMode, itemId: string): string => `${mode}:${itemId}`;

const writtenAt = (place: string) => `${place} written`;

/**
 * Marks on the device that the learner has said something that nobody has understood yet, or that is lost and to be said
 * again. If the app ends meanwhile, the mark lets the next run tell them.
 */
export class TakeMark {
  readonly #marks: AccountMarks;
  readonly #place: string;
  readonly #name: string;

  /** The learner finds the same `place` again after a reload. What they write there without a voice has its own mark. */
  constructor(accountId: string, place: string, { written = false } = {}) {
    this.#marks = accounts.forAccount(accountId);
    this.#place = place;
    this.#name = written ? writtenAt(place) : place;
  }

  follow(hears: boolean): void {
    this.#marks.follow(this.#name, this.#place, hears);
  }

  /** The words are lost while the learner is elsewhere: they hear of it when they come back. */
  lose(): void {
    this.#marks.lose(this.#name, this.#place);
  }

  /** The learner has an answer here, aloud or in writing: they hear no more of what was lost before. */
  answered(): void {
    this.#marks.follow(writtenAt(this.#place), this.#place, false);
    this.#marks.takeLost(this.#place).catch(() => {});
  }
}

/** Whether a sentence that was said here was lost with an earlier run of the app, or behind the learner's back. True once. */
export function lostTake(accountId: string, place: string): Promise<boolean> {
  return accounts.forAccount(accountId).takeLost(place);
}
