import { ListenerSet } from "./listener-set";
import { finite, parseJson, record } from "./read-json";
import { SerialChain } from "./serial-chain";

export type OutboxStore = {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  keys(): Promise<string[]>;
  removeMany(keys: readonly string[]): Promise<void>;
};

export type ShelfFailure =
  /** The key is taken by another payload. */
  | "conflict"
  | "unreadable"
  /** The device can't be read, or refused what nobody took either. */
  | "noStorage";

export type ShelfPort<Payload> = {
  store: OutboxStore;
  /** Begins every key of this outbox, and of no other. */
  prefix: string;
  /** The rest of the key, which only this payload has. */
  keyOf(payload: Payload): string;
  /** Brings a payload of any age into today's form. */
  normalise?(payload: Payload): Payload;
  failure(reason: ShelfFailure): Error;
  /** Names this run of the app, where others may go on beside it, and tells which of them do. */
  run?: { id: string; goesOn(run: string): Promise<boolean> };
};

export type ShelfEntry<Payload> = { payload: Payload; queuedAt: number };

/** Where the payloads of an outbox wait, oldest first: on the device, and in memory as long as the device refuses them. */
export class OutboxShelf<Payload> {
  /** Tells of every change of what waits. */
  readonly changes = new ListenerSet();
  readonly #port: ShelfPort<Payload>;
  readonly #writes = new SerialChain();
  /** Not yet known to be on the device; in the order staged. */
  readonly #unstored = new Map<string, ShelfEntry<Payload>>();
  /** What the device has of them is out of date. */
  readonly #renewed = new Set<string>();
  /** To be removed, but the device didn't let go of them yet. */
  readonly #gone = new Set<string>();
  /** The time of the newest entry: each gets a later one, also when the clock is set back. */
  #newest = 0;
  #draftsStaged = false;
  #cleared = false;

  constructor(port: ShelfPort<Payload>) {
    this.#port = port;
  }

  keyOf(payload: Payload): string {
    return this.#key(this.#plain(payload));
  }

  /** Keeps what is known of a payload that isn't complete yet: if it is never put here, the next run does that with this. */
  draft(payload: Payload): Promise<void> {
    const draft = { ...this.#entry(payload), run: this.#port.run?.id };
    return this.#writes.run(async () => {
      if (!this.#cleared) await this.#port.store.set(draftOf(this.#key(draft.payload)), JSON.stringify(draft));
    });
  }

  /**
   * True once the payload is on the device; false when the device refuses it, and memory alone holds it. Only one that
   * comes `instead` may differ from what waits under its key.
   */
  async put(payload: Payload, { instead = false } = {}): Promise<boolean> {
    const entry = this.#entry(payload);
    const key = this.#key(entry.payload);
    this.#gone.delete(key);
    if (instead) {
      this.#unstored.delete(key);
      this.#renewed.add(key);
    }
    const earlier = this.#unstored.get(key);
    if (earlier && !samePayload(earlier, entry)) throw this.#port.failure("conflict");
    if (!earlier) this.#unstored.set(key, entry);
    this.changes.emit();
    return this.#writes.run(() => this.#store(key));
  }

  async keys(wanted: (key: string) => boolean): Promise<string[]> {
    // First those that may move to the device meanwhile.
    const unstored = [...this.#unstored.keys()];
    const stored = (await this.#ask((store) => store.keys())).filter((key) => !this.#gone.has(key));
    return [...new Set([...unstored, ...stored])].filter(wanted);
  }

  /** All that waits at this moment, oldest first: nothing that is put here later may overtake any of it. */
  entries(wanted: (key: string) => boolean): Promise<ShelfEntry<Payload>[]> {
    return this.#writes.run(async () => {
      for (const key of [...this.#gone]) await this.#letGo(key);
      if (!this.#draftsStaged) await this.#stageDrafts();
      for (const key of [...this.#unstored.keys()]) await this.#store(key);
      const entries: ShelfEntry<Payload>[] = [];
      for (const key of await this.keys(wanted)) {
        const entry = this.#unstored.get(key) ?? (await this.#stored(key));
        if (entry) entries.push(entry);
      }
      entries.sort((a, b) => a.queuedAt - b.queuedAt);
      this.#newest = Math.max(this.#newest, entries.at(-1)?.queuedAt ?? 0);
      return entries;
    });
  }

  /** Removes a payload, with what was drafted of it. */
  remove(key: string): Promise<void> {
    // At once: what is put here from now on stays.
    this.#unstored.delete(key);
    this.#renewed.delete(key);
    this.#gone.add(key);
    return this.#writes.run(() => this.#letGo(key));
  }

  /** Removes everything, for good. */
  async clear(): Promise<void> {
    this.#cleared = true;
    this.#unstored.clear();
    const { prefix, store } = this.#port;
    await this.#writes.run(async () => {
      const keys = await store.keys();
      await store.removeMany(keys.filter((key) => key.startsWith(prefix) || key.startsWith(draftOf(prefix))));
    });
    this.changes.emit();
  }

  async #store(key: string): Promise<boolean> {
    const entry = this.#unstored.get(key);
    if (!entry) return true;
    const { store, failure } = this.#port;
    let stored: ShelfEntry<Payload> | undefined;
    try {
      stored = this.#read(key, await store.get(key));
      if (stored && this.#renewed.has(key) && !samePayload(stored, entry)) stored = undefined;
      if (!stored) await store.set(key, JSON.stringify(entry));
      this.#renewed.delete(key);
    } catch {
      return false;
    }
    this.#unstored.delete(key);
    if (!stored || samePayload(stored, entry)) return true;
    this.changes.emit();
    throw failure("conflict");
  }

  /** A device that won't let go of a payload is asked again later. */
  async #letGo(key: string): Promise<void> {
    try {
      await this.#port.store.removeMany([key, draftOf(key)]);
      this.#gone.delete(key);
    } catch {}
  }

  /** Once in a run: what one that is over left as a draft is complete as far as it will ever be. */
  async #stageDrafts(): Promise<void> {
    const keys = await this.#ask((store) => store.keys());
    for (const draftKey of keys.filter((key) => key.startsWith(draftOf(this.#port.prefix)))) {
      const key = draftKey.slice(draftOf("").length);
      const text = await this.#ask((store) => store.get(draftKey));
      const draft = this.#read(key, text);
      if (draft && !keys.includes(key) && !(await this.#isWritten(text))) this.#unstored.set(key, draft);
    }
    this.#draftsStaged = true;
  }

  /** The run that left the draft may still complete it. */
  async #isWritten(draft: string | null): Promise<boolean> {
    const run = record(parseJson(draft))?.run;
    return typeof run === "string" && (await this.#port.run?.goesOn(run)) === true;
  }

  async #stored(key: string): Promise<ShelfEntry<Payload> | undefined> {
    const text = await this.#ask((store) => store.get(key));
    const entry = this.#read(key, text);
    if (!entry && text !== null) {
      await this.#setAside(key, text);
      throw this.#port.failure("unreadable");
    }
    return entry;
  }

  /** What can't be read is in nobody's way at the next try. */
  async #setAside(key: string, text: string): Promise<void> {
    await this.#ask((store) => store.set(`unreadable:${key}`, text));
    await this.#ask((store) => store.remove(key));
  }

  #read(key: string, text: string | null): ShelfEntry<Payload> | undefined {
    const entry = record(parseJson(text));
    if (!record(entry?.payload)) return undefined;
    const payload = this.#plain(entry?.payload as Payload);
    return this.#key(payload) === key ? { payload, queuedAt: finite()(entry?.queuedAt) ?? 0 } : undefined;
  }

  /** Reads from the device, whose own words for a failure nobody understands. */
  async #ask<T>(question: (store: OutboxStore) => Promise<T>): Promise<T> {
    try {
      return await question(this.#port.store);
    } catch {
      throw this.#port.failure("noStorage");
    }
  }

  #entry(payload: Payload): ShelfEntry<Payload> {
    this.#newest = Math.max(Date.now(), this.#newest + 1);
    return { payload: this.#plain(payload), queuedAt: this.#newest };
  }

  /** The payload as it is stored and sent. */
  #plain(payload: Payload): Payload {
    return JSON.parse(JSON.stringify(this.#port.normalise?.(payload) ?? payload));
  }

  #key(payload: Payload): string {
    return this.#port.prefix + this.#port.keyOf(payload);
  }
}

function draftOf(key: string): string {
  return `draft:${key}`;
}

function samePayload(a: { payload: unknown }, b: { payload: unknown }): boolean {
  return JSON.stringify(a.payload) === JSON.stringify(b.payload);
}
