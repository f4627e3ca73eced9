import { registerAccountCleanup } from "../../../api/account-cleanup";
import { SerialChain } from "../../../common/serial-chain";
import { appRun, runGoesOn } from "../../../platform/app-run";
import { keyValueStore } from "../../../platform/key-value-store";

const marksOf = (accountId: string) => `quorvel.free-chat-take.v1:${accountId}:`;

/**
 * Marks on the device that the learner has said something that nobody has understood yet. If the app ends meanwhile, their
 * words are lost, and the mark lets the next run tell them.
 */
export class TakeInHand {
  readonly #key: string;
  readonly #sessionId: string;
  readonly #changes = new SerialChain();
  #marked = false;

  constructor(accountId: string, sessionId: string) {
    this.#key = marksOf(accountId) + appRun;
    this.#sessionId = sessionId;
  }

  follow(hears: boolean): void {
    if (hears === this.#marked) return;
    this.#marked = hears;
    const change = () => (hears ? keyValueStore.set(this.#key, this.#sessionId) : keyValueStore.remove(this.#key));
    this.#changes.run(change).catch(() => {});
  }
}

/** Whether an earlier run of the app ended on a sentence of this conversation. True once. */
export async function lostTake(accountId: string, sessionId: string): Promise<boolean> {
  const mark = marksOf(accountId);
  let lost = false;
  for (const key of (await keyValueStore.keys()).filter((key) => key.startsWith(mark))) {
    if (await runGoesOn(key.slice(mark.length))) continue;
    lost ||= (await keyValueStore.get(key)) === sessionId;
    await keyValueStore.remove(key);
  }
  return lost;
}

registerAccountCleanup(async (accountId) => {
  const keys = await keyValueStore.keys();
  await keyValueStore.removeMany(keys.filter((key) => key.startsWith(marksOf(accountId))));
});
