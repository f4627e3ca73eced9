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
  failure(reason: OutboxFailure): Error;
  wait?(milliseconds: number): Promise<void>;
};

type Entry<Payload> = { payload: Payload; queuedAt: number };

/**
 * Brings every payload to its receiver in the order in which it was staged, across failures and restarts: it is on the
 * device before it is sent, one is sent at a time, and it leaves the device only once the receiver took it.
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
  /** The time of the newest entry: each gets a later one, also when the clock is set back. */
  #newest = 0;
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

  /** How many payloads are pending, of all or of those whose key begins with `group`. */
  async count(group = ""): Promise<number> {
    const unstored = this.#unstoredKeys(group);
    return new Set([...unstored, ...(await this.#storedKeys(group))]).size;
  }

  /** Resolves once the payload is on the device. If that fails, the next flush tries it again. */
  async stage(payload: Payload): Promise<void> {
    this.#mustBeInUse();
    const staged = { payload: this.#plain(payload), queuedAt: Math.max(Date.now(), this.#newest + 1) };
    const key = this.#key(staged.payload);
    const earlier = this.#unstored.get(key);
    if (earlier && !samePayload(earlier, staged)) throw this.#port.failure("conflict");
    if (!earlier) {
      this.#newest = staged.queuedAt;
      this.#unstored.set(key, staged);
    }
    this.#changes.emit();
    await this.#writes.run(() => this.#store(key));
  }

  /** Sends what is pending, oldest first, until all is sent or something fails; the rest stays for the next flush. */
  flush(group = ""): Promise<Receipt[]> {
    return this.#flushes.run(async () => {
      this.#mustBeInUse();
      const keys = await this.#writes.run(() => this.#storeAll(group));
      const receipts: Receipt[] = [];
      for (const { payload } of await this.#oldestFirst(keys)) receipts.push(await this.#deliver(payload));
      return receipts;
    });
  }

  /** Removes everything that is pending, for good: the outbox takes nothing any more. */
  async forget(): Promise<void> {
    this.#retired = true;
    this.#unstored.clear();
    await this.#writes.run(async () => this.#port.store.removeMany(await this.#storedKeys()));
    this.#changes.emit();
  }

  async #deliver(payload: Payload): Promise<Receipt> {
    const { store, send, canSend, failure, wait } = this.#port;
    const beforeTry = () => {
      if (this.#retired || !canSend()) throw failure("notOwner");
    };
    const receipt = await retry(() => send(payload), { beforeTry, retryable: mayPass, wait });
    await this.#writes.run(() => store.remove(this.#key(payload)));
    this.#mustBeInUse();
    this.#receipts.emit(receipt);
    this.#changes.emit();
    return receipt;
  }

  async #store(key: string): Promise<void> {
    const entry = this.#unstored.get(key);
    if (!entry) return;
    const stored = this.#read(key, await this.#port.store.get(key));
    if (stored && !samePayload(stored, entry)) {
      this.#unstored.delete(key);
      this.#changes.emit();
      throw this.#port.failure("conflict");
    }
    if (!stored) await this.#port.store.set(key, JSON.stringify(entry));
    this.#unstored.delete(key);
  }

  /** Gives the keys of all that is pending at this moment: nothing that is staged later may overtake any of it. */
  async #storeAll(group: string): Promise<string[]> {
    for (const key of this.#unstoredKeys(group)) await this.#store(key);
    return this.#storedKeys(group);
  }

  async #oldestFirst(keys: readonly string[]): Promise<Entry<Payload>[]> {
    const entries: Entry<Payload>[] = [];
    for (const key of keys) {
      const text = await this.#port.store.get(key);
      const entry = this.#read(key, text);
      if (entry) entries.push(entry);
      else if (text !== null) throw this.#port.failure("unreadable");
    }
    entries.sort((a, b) => a.queuedAt - b.queuedAt);
    this.#newest = Math.max(this.#newest, entries.at(-1)?.queuedAt ?? 0);
    return entries;
  }

  #read(key: string, text: string | null): Entry<Payload> | undefined {
    const entry = record(parseJson(text));
    if (!record(entry?.payload)) return undefined;
    const payload = this.#plain(entry?.payload as Payload);
    return this.#key(payload) === key ? { payload, queuedAt: finite()(entry?.queuedAt) ?? 0 } : undefined;
  }

  /** The payload as it is stored and sent. */
  #plain(payload: Payload): Payload {
    return JSON.parse(JSON.stringify(this.#port.normalise?.(payload) ?? payload));
  }

  #key(payload: Payload): string {
    return this.#port.prefix + this.#port.keyOf(payload);
  }

  async #storedKeys(group = ""): Promise<string[]> {
    return (await this.#port.store.keys()).filter((key) => key.startsWith(this.#port.prefix + group));
  }

  #unstoredKeys(group: string): string[] {
    return [...this.#unstored.keys()].filter((key) => key.startsWith(this.#port.prefix + group));
  }

  #mustBeInUse(): void {
    if (this.#retired) throw this.#port.failure("removed");
  }
}

function samePayload(a: { payload: unknown }, b: { payload: unknown }): boolean {
  return JSON.stringify(a.payload) === JSON.stringify(b.payload);
}

/** No answer, a busy receiver or a fault of its own: the next try may do better. */
function mayPass(error: unknown): boolean {
  const { status } = (error ?? {}) as { status?: number };
  return !status || status === 408 || status === 429 || status >= 500;
}
