import { apiForAccount } from "../api/client";
import { isRefusal } from "../common/failed-delivery";
import { SerialChain } from "../common/serial-chain";

/** Tells the backend what was heard of the coach, one message after another. */
export class PlayedAcknowledgements {
  readonly #accountId: string;
  readonly #sessionId: string;
  /** By the id of the message; each with the newest word on it. */
  readonly #waiting = new Map<string, { heard: boolean }>();
  readonly #flushes = new SerialChain();

  constructor(accountId: string, sessionId: string) {
    this.#accountId = accountId;
    this.#sessionId = sessionId;
  }

  report(itemId: string, heard: boolean): Promise<void> {
    this.#waiting.set(itemId, { heard });
    return this.flush();
  }

  /** Sends what waits. What the backend refuses for good is of no use to it, and must not keep the next turn back. */
  flush(): Promise<void> {
    return this.#flushes.run(async () => {
      for (const [itemId, played] of this.#waiting) {
        const report = { sessionId: this.#sessionId, itemId, ...played };
        await apiForAccount(this.#accountId, "text-voice/played", report).catch((error) => {
          if (!isRefusal(error)) throw error;
        });
        if (this.#waiting.get(itemId) === played) this.#waiting.delete(itemId);
      }
    });
  }
}
