import { registerAccountCleanup } from "../../../api/account-cleanup";
import { SerialChain } from "../../../common/serial-chain";
import { appRun, runGoesOn } from "../../../platform/app-run";
import { keyValueStore } from "../../../platform/key-value-store";

/** In place of the run: the words are lost already. */
const LOST = "lost";

const marksOf = (accountId: string) => `quorvel.take.v1:${accountId}:`;

/**
 * Marks on the device that the learner has said something that nobody has understood yet, or that is lost and to be said
 * again. If the app ends meanwhile, the mark lets the next run tell them.
 */
export class TakeMark {
  readonly #marks: string;
  readonly #place: string;
  readonly #changes = new SerialChain();
  /** An earlier connection may have left the mark. */
  #marked: boolean | undefined;

  /** The learner finds the same `place` again after a reload: a conversation, or the talk about an article. */
  constructor(accountId: string, place: string) {
    this.#marks = marksOf(accountId);
    this.#place = place;
  }

  follow(hears: boolean): void {
    if (hears === this.#marked) return;
    this.#marked = hears;
    this.#change(appRun, hears);
  }

  /** The words are lost while the learner is elsewhere: they hear of it when they come back. */
  lose(): void {
    this.#change(LOST, true);
  }

  #change(run: string, marked: boolean): void {
    const key = `${this.#marks}${run}:${encodeURIComponent(this.#place)}`;
    const change = () => (marked ? keyValueStore.set(key, this.#place) : keyValueStore.remove(key));
    this.#changes.run(change).catch(() => {});
  }
}

/** Whether a sentence that was said here was lost with an earlier run of the app, or behind the learner's back. True once. */
export async function lostTake(accountId: string, place: string): Promise<boolean> {
  const mark = marksOf(accountId);
  let lost = false;
  for (const key of (await keyValueStore.keys()).filter((key) => key.startsWith(mark))) {
    const [run = ""] = key.slice(mark.length).split(":");
    if ((await keyValueStore.get(key)) !== place || (await runGoesOn(run))) continue;
    lost = true;
    await keyValueStore.remove(key);
  }
  return lost;
}

registerAccountCleanup(async (accountId) => {
  const keys = await keyValueStore.keys();
  await keyValueStore.removeMany(keys.filter((key) => key.startsWith(marksOf(accountId))));
});
