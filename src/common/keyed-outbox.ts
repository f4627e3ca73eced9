import { ListenerSet } from "./listener-set";
import { finite, parseJson, record } from "./read-json";
import { retry } from "./retry";
import { SerialChain } from "./serial-chain";

export type OutboxStore = {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  keys(): Promise<string[]>;
  removeMany(keys: readonly string[]): Promise<void>;
};

export type OutboxFailure =
  /** Everything of the owner was forgotten. */
  | "removed"
  /** The key is taken by another payload. */
  | "conflict"
  | "unreadable"
  /** The device can't be read, or refused what nobody took either. */
  | "noStorage"
  /** Somebody else is signed in. */
  | "notOwner";

export type OutboxPort<Payload, Receipt> = {
  store: OutboxStore;
  /** Begins every key of this outbox, and of no other. */
  prefix: string;
  /** The rest of the key, which only this payload has. */
  keyOf(payload: Payload): string;
  /** Brings a payload of any age into today's form. */
  normalise?(payload: Payload): Payload;
  canSend(): boolean;
  /** Resolves once the receiver took the payload. The receiver may be given it again, always the same. */
  send(payload: Payload): Promise<Receipt>;
  /** The receiver will never take this payload as it is. */
  refuses(error: unknown): boolean;
  failure(reason: OutboxFailure): Error;
  /** Names this run of the app, where others may go on beside it, and tells which of them do. */
  run?: { id: string; goesOn(run: string): Promise<boolean> };
  wait?(milliseconds: number): Promise<void>;
};

type Entry<Payload> = { payload: Payload; queuedAt: number };

/**
 * Brings every payload to its receiver in the order in which it was staged, across failures and restarts: it is put on
 * the device before it is sent, one is sent at a time, and it leaves the device only once the receiver took it. What the
 * device refuses is sent from memory, in its place. What the receiver refuses for good holds up nothing: it is set aside,
 * and stays on the device until somebody sends it again or gives it up.
 * After a restart, flush first: what is staged then follows what was left behind, even if the clock was set back.
 */
export class KeyedOutbox<Payload, Receipt = unknown> {
  readonly #port: OutboxPort<Payload, Receipt>;
  readonly #writes = new SerialChain();
  readonly #flushes = new SerialChain();
  readonly #changes = new ListenerSet();
  readonly #receipts = new ListenerSet<[Receipt]>();
  /** Staged, but not yet known to be on the device; in the order staged. */
  readonly #unstored = new Map<string, Entry<Payload>>();
  /** Taken by the receiver, but the device didn't let go of them yet. */
  readonly #sent = new Set<string>();
  /** Refused for good in this run, with the reason. */
  readonly #refused = new Map<string, { entry: Entry<Payload>; reason: unknown }>();
  /** The time of the newest entry: each gets a later one, also when the clock is set back. */
  #newest = 0;
  #draftsStaged = false;
  #retired = false;

  constructor(port: OutboxPort<Payload, Receipt>) {
    this.#port = port;
  }

  /** Calls the listener after every change of what is pending. */
  readonly subscribe = this.#changes.add;

  /** Calls the listener with every receipt, before the next payload is sent. What it throws disturbs nobody. */
  subscribeAcknowledged(listener: (receipt: Receipt) => void): () => void {
    return this.#receipts.add((receipt) => {
      try {
        listener(receipt);
      } catch {}
    });
  }

  /** What the receiver refused for good, of all or of those whose key begins with `group`, oldest first. */
  refused(group = ""): Payload[] {
    const refused = [...this.#refused].filter(([key]) => key.startsWith(this.#port.prefix + group));
    return refused.map(([, { entry }]) => entry.payload);
  }

  /** How many payloads are pending, of all or of those whose key begins with `group`. */
  async count(group = ""): Promise<number> {
    return (await this.#pendingKeys(group)).length;
  }

  /** Keeps what is known of a payload that isn't complete yet: if it is never staged, the next run stages this. */
  draft(payload: Payload): Promise<void> {
    const draft = { ...this.#entry(payload), run: this.#port.run?.id };
    return this.#writes.run(async () => {
      if (!this.#retired) await this.#port.store.set(draftOf(this.#key(draft.payload)), JSON.stringify(draft));
    });
  }

  /** True once the payload is on the device; false when the device refuses it, and memory alone holds it. */
  async stage(payload: Payload): Promise<boolean> {
    this.#mustBeInUse();
    const staged = this.#entry(payload);
    const key = this.#key(staged.payload);
    this.#refused.delete(key);
    const earlier = this.#unstored.get(key);
    if (earlier && !samePayload(earlier, staged)) throw this.#port.failure("conflict");
    if (!earlier) this.#unstored.set(key, staged);
    this.#changes.emit();
    return this.#writes.run(() => this.#store(key));
  }

  /**
   * Sends what is pending, oldest first, until all is sent or refused, or something fails; the rest stays for the next
   * flush.
   */
  flush(group = ""): Promise<Receipt[]> {
    return this.#flushes.run(async () => {
      this.#mustBeInUse();
      const entries = await this.#writes.run(() => this.#pending(group));
      const receipts: Receipt[] = [];
      for (const entry of entries) {
        const receipt = await this.#deliver(entry);
        if (receipt) receipts.push(receipt.value);
      }
      return receipts;
    });
  }

  /** Stages the payload and sends what is pending. Fails if this payload is refused. */
  async save(payload: Payload, group?: string): Promise<void> {
    const onDevice = await this.stage(payload);
    try {
      await this.flush(group);
    } catch (error) {
      throw onDevice ? error : this.#port.failure("noStorage");
    }
    const refusal = this.#refused.get(this.#key(this.#plain(payload)));
    if (refusal) throw refusal.reason;
  }

  /** Gives a payload up, with what was drafted of it: the receiver has it from elsewhere, or nobody wants it any more. */
  async discard(payload: Payload): Promise<void> {
    const key = this.#key(this.#plain(payload));
    this.#refused.delete(key);
    await this.#writes.run(() => this.#remove(key));
    this.#changes.emit();
  }

  /** Removes everything that is pending, for good: the outbox takes nothing any more. */
  async forget(): Promise<void> {
    this.#retired = true;
    this.#unstored.clear();
    this.#refused.clear();
    const { prefix, store } = this.#port;
    await this.#writes.run(async () => {
      const keys = await store.keys();
      await store.removeMany(keys.filter((key) => key.startsWith(prefix) || key.startsWith(draftOf(prefix))));
    });
    this.#changes.emit();
  }

  /** Gives the receipt, or nothing for what is refused. */
  async #deliver(entry: Entry<Payload>): Promise<{ value: Receipt } | undefined> {
    const { send, canSend, failure, refuses, wait } = this.#port;
    const { payload } = entry;
    const key = this.#key(payload);
    const beforeTry = () => {
      if (this.#retired || !canSend()) throw failure("notOwner");
    };
    let value: Receipt;
    try {
      value = await retry(() => send(payload), { beforeTry, retryable: mayPass, wait });
    } catch (reason) {
      if (this.#retired || !refuses(reason)) throw reason;
      this.#refused.set(key, { entry, reason });
      this.#changes.emit();
      return undefined;
    }
    await this.#writes.run(() => this.#remove(key));
    this.#mustBeInUse();
    this.#receipts.emit(value);
    this.#changes.emit();
    return { value };
  }

  async #store(key: string): Promise<boolean> {
    const entry = this.#unstored.get(key);
    if (!entry) return true;
    const { store, failure } = this.#port;
    let stored: Entry<Payload> | undefined;
    try {
      stored = this.#read(key, await store.get(key));
      if (!stored) await store.set(key, JSON.stringify(entry));
    } catch {
      return false;
    }
    this.#unstored.delete(key);
    if (!stored || samePayload(stored, entry)) return true;
    this.#changes.emit();
    throw failure("conflict");
  }

  /** A device that won't let go of a payload is asked again with the next flush. */
  async #remove(key: string): Promise<void> {
    this.#unstored.delete(key);
    this.#sent.add(key);
    try {
      await this.#port.store.removeMany([key, draftOf(key)]);
      this.#sent.delete(key);
    } catch {}
  }

  /** All that is pending at this moment, oldest first: nothing that is staged later may overtake any of it. */
  async #pending(group: string): Promise<Entry<Payload>[]> {
    for (const key of [...this.#sent]) await this.#remove(key);
    if (!this.#draftsStaged) await this.#stageDrafts();
    for (const key of [...this.#unstored.keys()]) await this.#store(key);
    const entries: Entry<Payload>[] = [];
    for (const key of await this.#pendingKeys(group)) {
      const entry = this.#unstored.get(key) ?? (await this.#stored(key));
      if (entry) entries.push(entry);
    }
    entries.sort((a, b) => a.queuedAt - b.queuedAt);
    this.#newest = Math.max(this.#newest, entries.at(-1)?.queuedAt ?? 0);
    return entries;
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

  async #stored(key: string): Promise<Entry<Payload> | undefined> {
    const text = await this.#ask((store) => store.get(key));
    const entry = this.#read(key, text);
    if (!entry && text !== null) throw this.#port.failure("unreadable");
    return entry;
  }

  #read(key: string, text: string | null): Entry<Payload> | undefined {
    const entry = record(parseJson(text));
    if (!record(entry?.payload)) return undefined;
    const payload = this.#plain(entry?.payload as Payload);
    return this.#key(payload) === key ? { payload, queuedAt: finite()(entry?.queuedAt) ?? 0 } : undefined;
  }

  async #pendingKeys(group: string): Promise<string[]> {
    // First those that may move to the device meanwhile.
    const unstored = [...this.#unstored.keys()];
    const stored = (await this.#ask((store) => store.keys())).filter((key) => !this.#sent.has(key));
    const own = (key: string) => key.startsWith(this.#port.prefix + group) && !this.#refused.has(key);
    return [...new Set([...unstored, ...stored])].filter(own);
  }

  /** Reads from the device, whose own words for a failure nobody understands. */
  async #ask<T>(question: (store: OutboxStore) => Promise<T>): Promise<T> {
    try {
      return await question(this.#port.store);
    } catch {
      throw this.#port.failure("noStorage");
    }
  }

  #entry(payload: Payload): Entry<Payload> {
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

  #mustBeInUse(): void {
    if (this.#retired) throw this.#port.failure("removed");
  }
}

function draftOf(key: string): string {
  return `draft:${key}`;
}

function samePayload(a: { payload: unknown }, b: { payload: unknown }): boolean {
  return JSON.stringify(a.payload) === JSON.stringify(b.payload);
}

/** No answer, a busy receiver or a fault of its own: the next try may do better. */
function mayPass(error: unknown): boolean {
  const { status } = (error ?? {}) as { status?: number };
  return !status || status === 408 || status === 429 || status >= 500;
}
