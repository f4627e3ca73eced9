import { SerialChain } from "../../../common/serial-chain";
import { appRun, runGoesOn } from "../../../platform/app-run";
import { keyValueStore } from "../../../platform/key-value-store";

/** In place of the run: it needn't end first. */
const AT_ONCE = "lost";

/**
 * What each run of the app leaves on the device for the next one: of one account, a text for each place that the learner
 * comes back to. What ends only after the account was deleted leaves nothing behind.
 */
export class LeftBehind {
  readonly #prefix: string;
  readonly #changes = new SerialChain();
  /** What this run has there. */
  readonly #own = new Map<string, string>();
  #deleted = false;

  constructor(name: string, accountId: string) {
    this.#prefix = `${name}:${accountId}:`;
  }

  /** Nobody finds it before this run has ended. */
  keep(place: string, text: string): void {
    if (this.#own.get(place) === text) return;
    this.#own.set(place, text);
    this.#change((store) => store.set(this.#keyOf(appRun, place), text));
  }

  /** Only this `text`, if there is one: something newer may stand there by now. */
  drop(place: string, text = this.#own.get(place)): void {
    if (text === undefined || this.#own.get(place) !== text) return;
    this.#own.delete(place);
    this.#change((store) => store.remove(this.#keyOf(appRun, place)));
  }

  /** Whoever comes next finds it, also in this run. */
  leave(place: string, text: string): void {
    this.#change((store) => store.set(this.#keyOf(AT_ONCE, place), text));
  }

  /** Takes away what was left at a place. */
  async take(place: string): Promise<string[]> {
    const left: string[] = [];
    for (const key of await this.#keys()) {
      const [run = ""] = key.slice(this.#prefix.length).split(":");
      if (key !== this.#keyOf(run, place) || (await runGoesOn(run))) continue;
      const text = await keyValueStore.get(key);
      if (text !== null) left.push(text);
      await keyValueStore.remove(key);
    }
    return left;
  }

  forget(): Promise<void> {
    this.#deleted = true;
    return this.#changes.run(async () => keyValueStore.removeMany(await this.#keys()));
  }

  #change(change: (store: typeof keyValueStore) => Promise<void>): void {
    this.#changes.run(async () => this.#deleted || change(keyValueStore)).catch(() => {});
  }

  #keyOf(run: string, place: string): string {
    return `${this.#prefix}${run}:${encodeURIComponent(place)}`;
  }

  async #keys(): Promise<string[]> {
    return (await keyValueStore.keys()).filter((key) => key.startsWith(this.#prefix));
  }
}
