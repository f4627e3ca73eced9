/*
 * Holds the three answers of the current round in a store and mirrors each change to key-value
 * storage, under one key per account. Opening another round clears them, then brings back what was
 * stored if it belongs to that same round.
 */
import { listOf, parseJson, recordOf, text } from "../common/read-json";
import { SerialChain } from "../common/serial-chain";
import { Store } from "../common/store";
import { keyValueStore } from "../platform/key-value-store";

/**
 * Compared by identity in open(): while the store still holds this very array, nobody has written
 * since the round was opened.
 */
const nothing: readonly string[] = ["", "", ""];
const kept = recordOf("dropped", { roundId: text(), answers: listOf(text(), { min: 3, max: 3 }) });

/** What the learner writes of three sentences. It outlives the page until the next round. */
export class DictationAnswers {
  readonly state = new Store(nothing);
  readonly #key: string;
  readonly #writes = new SerialChain();
  #roundId = "";

  constructor(account: string) {
    this.#key = `quorvel.activity-dictation.v1:${account}`;
  }

  async open(roundId: string): Promise<void> {
    if (roundId === this.#roundId) return;
    this.#roundId = roundId;
    this.state.set(nothing);
    // The round is compared again after this wait, since another open() may have replaced it
    // meanwhile.
    const last = kept(parseJson(await keyValueStore.get(this.#key).catch(() => null)));
    // Whoever writes already goes on with that.
    if (last && last.roundId === this.#roundId && this.state.get() === nothing) this.state.set(last.answers);
  }

  write(place: number, text: string): void {
    const answers = this.state.get().map((answer, other) => (other === place ? text : answer));
    this.state.set(answers);
    const value = JSON.stringify({ roundId: this.#roundId, answers });
    this.#writes.run(() => keyValueStore.set(this.#key, value)).catch(() => {});
  }
}
