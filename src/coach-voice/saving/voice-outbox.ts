import { ApiError, isRefusal } from "../../api/api-error";
import { apiForAccount } from "../../api/client";
import type { ChatMessage } from "../../chat/chat-message";
import { parseJson, record } from "../../common/read-json";
import { SerialChain } from "../../common/serial-chain";
import { SingleFlight } from "../../common/single-flight";
import { keyValueStore } from "../../platform/key-value-store";

/** The whole of a coach conversation as it was at one moment. */
export type VoiceSaveEntry = { sessionId: string; messages: ChatMessage[]; ended: boolean };

type Store = { get(key: string): Promise<string | null>; set(key: string, value: string): Promise<void> };
type Entries = Record<string, VoiceSaveEntry>;

/** What is worth keeping of a conversation: words, without what only this device has. */
export function saveEntry(sessionId: string, messages: readonly ChatMessage[], ended: boolean): VoiceSaveEntry {
  return {
    sessionId,
    messages: messages
      .filter(({ content, serverStored, planNodeId }) => content.trim() && (!serverStored || planNodeId))
      .map(({ audioUri, durationMs, ...message }) => ({ ...message, content: message.content.slice(0, 4000) })),
    ended,
  };
}

/**
 * Keeps the newest state of every coach conversation on the device until the backend has taken it. A conversation that
 * the backend refuses for good, or at which it breaks down, stays where it is and holds up no other.
 */
export class PersistentOutbox {
  readonly #key: string;
  readonly #store: Store;
  readonly #send: (entry: VoiceSaveEntry) => Promise<unknown>;
  readonly #steps = new SerialChain();
  readonly #flushes = new SingleFlight<void>();
  /** The conversations whose present state was refused in this run of the app. */
  readonly #refused = new Map<string, string>();

  constructor(accountId: string, store: Store, send: (entry: VoiceSaveEntry) => Promise<unknown>) {
    this.#key = `quorvel.outbox.v1:${accountId}`;
    this.#store = store;
    this.#send = send;
  }

  stage(entry: VoiceSaveEntry): Promise<void> {
    return this.#change((entries) => {
      entries[entry.sessionId] = entry;
    });
  }

  /** How many conversations wait, or whether this one does. */
  async count(sessionId?: string): Promise<number> {
    const waiting = Object.keys(await this.#steps.run(() => this.#read()));
    return waiting.filter((id) => sessionId === undefined || id === sessionId).length;
  }

  /** The backend doesn't want this conversation as it stands. */
  refused(sessionId: string | undefined): boolean {
    return sessionId !== undefined && this.#refused.has(sessionId);
  }

  /** Sends all that waits, in the order in which it was first staged. A second caller joins. */
  flush(): Promise<void> {
    return this.#flushes.run(async () => {
      const entries = await this.#steps.run(() => this.#read());
      let fault: ApiError | undefined;
      for (const entry of Object.values(entries)) {
        await this.#deliver(entry).catch((error: unknown) => {
          if (!(error instanceof ApiError) || error.status !== 500) throw error;
          fault = error;
        });
      }
      if (fault) throw fault;
    });
  }

  async #deliver(entry: VoiceSaveEntry): Promise<void> {
    const sent = JSON.stringify(entry);
    if (this.#refused.get(entry.sessionId) === sent) return;
    try {
      await this.#send(entry);
    } catch (error) {
      if (!isRefusal(error)) throw error;
      this.#refused.set(entry.sessionId, sent);
      return;
    }
    this.#refused.delete(entry.sessionId);
    await this.#change((entries) => {
      // A newer state may have taken its place meanwhile.
      if (JSON.stringify(entries[entry.sessionId]) === sent) delete entries[entry.sessionId];
    });
  }

  #change(edit: (entries: Entries) => void): Promise<void> {
    return this.#steps.run(async () => {
      const entries = await this.#read();
      edit(entries);
      await this.#store.set(this.#key, JSON.stringify(entries));
    });
  }

  /** A text that can't be read holds nothing to save, and must not keep new words from being stored. */
  async #read(): Promise<Entries> {
    return (record(parseJson(await this.#store.get(this.#key))) ?? {}) as Entries;
  }
}

export class Outbox extends PersistentOutbox {
  constructor(accountId: string) {
    super(accountId, keyValueStore, (entry) => apiForAccount(accountId, "voice/save", entry));
  }
}
