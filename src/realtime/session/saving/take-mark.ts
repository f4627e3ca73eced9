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
  #deleted = false;

  constructor(accountId: string) {
    this.#prefix = `quorvel.take.v1:${accountId}:`;
  }

  /** Sets the mark of a run, or takes it away where nothing is lost there. */
  change(run: string, name: string, place: string | undefined): void {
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

/**
 * Marks on the device that the learner has said something that nobody has understood yet, or that is lost and to be said
 * again. If the app ends meanwhile, the mark lets the next run tell them.
 */
export class TakeMark {
  readonly #marks: AccountMarks;
  readonly #place: string;
  readonly #name: string;
  /** An earlier connection may have left the mark. */
  #marked: boolean | undefined;

  /** The learner finds the same `place` again after a reload. What they write there without a voice has its own mark. */
  constructor(accountId: string, place: string, { written = false } = {}) {
    this.#marks = accounts.forAccount(accountId);
    this.#place = place;
    this.#name = written ? `${place} written` : place;
  }

  follow(hears: boolean): void {
    if (hears === this.#marked) return;
    this.#marked = hears;
    this.#marks.change(appRun, this.#name, hears ? this.#place : undefined);
  }

  /** The words are lost while the learner is elsewhere: they hear of it when they come back. */
  lose(): void {
    this.#marks.change(LOST, this.#name, this.#place);
  }
}

/** Whether a sentence that was said here was lost with an earlier run of the app, or behind the learner's back. True once. */
export function lostTake(accountId: string, place: string): Promise<boolean> {
  return accounts.forAccount(accountId).takeLost(place);
}
