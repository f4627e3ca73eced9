import { SerialChain } from "../common/serial-chain";
import { keyValueStore } from "../platform/key-value-store";
import { type PendingTextVoiceTurn, restorePending } from "./pending-turn";

/** Shared: a turn from an earlier visit may end while the next one is kept. */
const steps = new SerialChain();

/** Keeps on the device what isn't answered yet, so that it outlives a failed request and the run of the app. */
export class StoredTurns {
  readonly #key: string;
  /** What the device refuses, by its conversation. */
  readonly #held = new Map<string, PendingTextVoiceTurn>();
  #forgotten = false;

  constructor(key: string) {
    this.#key = key;
  }

  /** The turn of a conversation, or the newest one. */
  find(sessionId?: string): Promise<PendingTextVoiceTurn | undefined> {
    return steps.run(async () => {
      const held = sessionId ? this.#held.get(sessionId) : [...this.#held.values()].at(-1);
      if (held) return held;
      const newest = await this.#read(this.#key);
      if (!sessionId || newest?.sessionId === sessionId) return newest;
      return this.#read(this.#aside(sessionId));
    });
  }

  /** Each conversation has one. That of another one steps aside, and waits until its own is opened again. */
  async keep(turn: PendingTextVoiceTurn): Promise<void> {
    if (this.#forgotten) return;
    this.#held.set(turn.sessionId, turn);
    const stored = steps.run(async () => {
      const newest = await this.#read(this.#key);
      if (newest && newest.sessionId !== turn.sessionId)
        await keyValueStore.set(this.#aside(newest.sessionId), JSON.stringify(newest));
      await keyValueStore.set(this.#key, JSON.stringify(turn));
      await keyValueStore.remove(this.#aside(turn.sessionId));
      this.#release(turn);
    });
    await stored.catch(() => {});
  }

  /** What the device won't let go of is found out to be answered when its conversation opens again. */
  drop(turn: PendingTextVoiceTurn): Promise<void> {
    const { sessionId, requestId } = turn;
    this.#release(turn);
    return steps
      .run(async () => {
        // An app that ended while it stepped aside has left it in both places. Something newer may stand in either.
        for (const place of [this.#key, this.#aside(sessionId)])
          if ((await this.#read(place))?.requestId === requestId) await keyValueStore.remove(place);
      })
      .catch(() => {});
  }

  /** Nothing that waits is wanted any more, nor what is still being recorded. */
  async forget(): Promise<void> {
    this.#forgotten = true;
    this.#held.clear();
    await steps.run(() => keyValueStore.remove(this.#key)).catch(() => {});
  }

  async #read(key: string): Promise<PendingTextVoiceTurn | undefined> {
    const stored = await keyValueStore.get(key);
    const turn = restorePending(stored);
    if (stored !== null && !turn) await keyValueStore.remove(key);
    return turn;
  }

  #release({ sessionId, requestId }: PendingTextVoiceTurn): void {
    if (this.#held.get(sessionId)?.requestId === requestId) this.#held.delete(sessionId);
  }

  #aside(sessionId: string): string {
    return `${this.#key}:${sessionId}`;
  }
}
