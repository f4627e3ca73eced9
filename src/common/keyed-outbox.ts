import { withDeadline } from "./deadline";
import { failedDelivery } from "./failed-delivery";
import { ListenerSet } from "./listener-set";
import { OutboxShelf, type ShelfEntry, type ShelfFailure, type ShelfPort } from "./outbox-shelf";
import { retry } from "./retry";
import { SerialChain } from "./serial-chain";

export type OutboxFailure =
  | ShelfFailure
  /** Everything of the owner was forgotten. */
  | "removed"
  /** Somebody else is signed in. */
  | "notOwner";

export type OutboxPort<Payload, Receipt> = ShelfPort<Payload> & {
  canSend(): boolean;
  /** Resolves once the receiver took the payload. The receiver may be given it again, always the same. */
  send(payload: Payload): Promise<Receipt>;
  /**
   * A payload is the newest state of something: it takes the place of an earlier one under its key, and has no order
   * among the others, which may be sent beside it.
   */
  replaces?: boolean;
  failure(reason: OutboxFailure): Error;
  /** Between the tries of one flush, in milliseconds; without any there is one. */
  pauses?: readonly number[];
  wait?(milliseconds: number): Promise<void>;
  /** Failures that lie no further apart than this are one breakdown; by default each is one of its own. */
  breakdownMs?: number;
};

/** Nobody is kept waiting for longer by something that may never arrive. */
const MOMENT_MS = 6000;

/** When the receiver first broke down at a payload: of one that an earlier run left behind, before this run began. */
const NOT_YET = Number.POSITIVE_INFINITY;
const LONG_AGO = Number.NEGATIVE_INFINITY;

/**
 * Brings every payload to its receiver in the order in which it was staged, across failures and restarts: it is put on
 * the device before it is sent, one is sent at a time, and it leaves the device only once the receiver took it. What the
 * device refuses is sent from memory, in its place. What the receiver refuses for good, or breaks down at in two flushes,
 * holds up nothing: it is set aside, and stays on the device until somebody sends it again or gives it up. After a
 * breakdown each flush tries it once more, since the receiver may only have been down. What an earlier run left behind
 * has had its first flush there.
 * After a restart, flush first: what is staged then follows what was left behind, even if the clock was set back.
 */
export class KeyedOutbox<Payload, Receipt = unknown> {
  readonly #port: OutboxPort<Payload, Receipt>;
  readonly #shelf: OutboxShelf<Payload>;
  /** One for all; where payloads have no order, one for each key. */
  readonly #flushes = new Map<string, SerialChain>();
  readonly #receipts = new ListenerSet<[Receipt]>();
  /** Set aside in this run, with the reason. */
  readonly #refused = new Map<string, { payload: Payload; reason: unknown }>();
  /** Staged in this run, with the moment at which the receiver first broke down at it. */
  readonly #staged = new Map<string, number>();
  /** Renewed or given up since the flush under way began, which may still have them as they were. */
  readonly #outdated = new Set<string>();
  #retired = false;

  constructor(port: OutboxPort<Payload, Receipt>) {
    this.#port = port;
    this.#shelf = new OutboxShelf(port);
  }

  /** Calls the listener after every change of what is pending. */
  subscribe(listener: () => void): () => void {
    return this.#shelf.changes.add(listener);
  }

  /** Calls the listener with every receipt, before the next payload is sent. What it throws disturbs nobody. */
  subscribeAcknowledged(listener: (receipt: Receipt) => void): () => void {
    return this.#receipts.add((receipt) => {
      try {
        listener(receipt);
      } catch {}
    });
  }

  /** What was set aside, of all or of those whose key begins with `group`, oldest first. */
  refused(group = ""): Payload[] {
    const refused = [...this.#refused].filter(([key]) => this.#isOf(group, key));
    return refused.map(([, { payload }]) => payload);
  }

  /** All that hasn't arrived, also what was set aside, oldest first. */
  async undelivered(): Promise<Payload[]> {
    return (await this.#shelf.entries((key) => this.#isOf("", key))).map(({ payload }) => payload);
  }

  /** Whether anything may still arrive, also of what was set aside after a breakdown. */
  async waits(group = ""): Promise<boolean> {
    return (await this.#shelf.keys((key) => this.#isOf(group, key) && this.#sendable(key))).length > 0;
  }

  /** How many payloads are pending, of all or of those whose key begins with `group`. */
  async count(group = ""): Promise<number> {
    return (await this.#shelf.keys((key) => this.#isOf(group, key) && !this.#refused.has(key))).length;
  }

  /** Keeps what is known of a payload that isn't complete yet: if it is never staged, the next run stages this. */
  draft(payload: Payload): Promise<void> {
    return this.#shelf.draft(payload);
  }

  /** True once the payload is on the device; false when the device refuses it, and memory alone holds it. */
  async stage(payload: Payload): Promise<boolean> {
    this.#mustBeInUse();
    const key = this.#shelf.keyOf(payload);
    this.#refused.delete(key);
    if (!this.#staged.has(key)) this.#staged.set(key, NOT_YET);
    if (this.#port.replaces) this.#outdated.add(key);
    return this.#shelf.put(payload, { instead: this.#port.replaces });
  }

  /**
   * Sends what is pending, oldest first, until all is sent or refused, or something fails; the rest stays for the next
   * flush.
   */
  async flush(group = ""): Promise<Receipt[]> {
    const { replaces, prefix } = this.#port;
    if (!replaces) return this.#inLine("", group);
    this.#mustBeInUse();
    const receipts: Receipt[] = [];
    for (const { payload } of await this.#waiting(group)) {
      const key = this.#shelf.keyOf(payload);
      receipts.push(...(await this.#inLine(key, key.slice(prefix.length))));
    }
    return receipts;
  }

  /** The same, but one by one: whoever flushes a group meanwhile waits for no more than one of the others. */
  async flushSingly(): Promise<void> {
    const { prefix } = this.#port;
    for (const { payload } of await this.#waiting()) await this.flush(this.#shelf.keyOf(payload).slice(prefix.length));
  }

  /** Stages the payload and sends what is pending. Fails if this payload is refused. */
  async save(payload: Payload, group?: string): Promise<void> {
    const onDevice = await this.stage(payload);
    try {
      await this.flush(group);
    } catch (error) {
      throw onDevice ? error : this.#port.failure("noStorage");
    }
    const refusal = this.#refused.get(this.#shelf.keyOf(payload));
    if (refusal) throw refusal.reason;
  }

  /** Gives a payload up, with what was drafted of it: the receiver has it from elsewhere, or nobody wants it any more. */
  async discard(payload: Payload): Promise<void> {
    const key = this.#shelf.keyOf(payload);
    this.#refused.delete(key);
    this.#staged.delete(key);
    this.#outdated.add(key);
    await this.#shelf.remove(key);
    this.#shelf.changes.emit();
  }

  /** Removes everything that is pending, for good: the outbox takes nothing any more. */
  forget(): Promise<void> {
    this.#retired = true;
    this.#refused.clear();
    return this.#shelf.clear();
  }

  /** Sends a group once whoever stands in the same line is done. */
  #inLine(line: string, group: string): Promise<Receipt[]> {
    const flushes = this.#flushes.get(line) ?? new SerialChain();
    this.#flushes.set(line, flushes);
    return flushes.run(async () => {
      this.#mustBeInUse();
      const receipts: Receipt[] = [];
      for (const key of this.#outdated) if (this.#isOf(group, key)) this.#outdated.delete(key);
      for (const entry of await this.#waiting(group)) {
        const receipt = await this.#deliver(entry);
        if (receipt) receipts.push(receipt.value);
      }
      return receipts;
    });
  }

  /** All that may still arrive. What was set aside and is gone from the device has been seen to in another tab. */
  async #waiting(group = ""): Promise<ShelfEntry<Payload>[]> {
    const refused = [...this.#refused.keys()];
    const kept = refused.length > 0 ? await this.#shelf.keys((key) => refused.includes(key)) : [];
    const settled = refused.filter((key) => !kept.includes(key));
    for (const key of settled) this.#refused.delete(key);
    if (settled.length > 0) this.#shelf.changes.emit();
    return this.#shelf.entries((key) => this.#isOf(group, key) && this.#sendable(key));
  }

  /** Gives the receipt, or nothing for what is refused. */
  async #deliver({ payload }: ShelfEntry<Payload>): Promise<{ value: Receipt } | undefined> {
    const { send, canSend, failure, pauses, wait, breakdownMs = 0 } = this.#port;
    const key = this.#shelf.keyOf(payload);
    if (this.#outdated.has(key)) return undefined;
    const setAside = this.#refused.has(key);
    const beforeTry = () => {
      if (this.#retired || !canSend()) throw failure("notOwner");
    };
    const retryable = (error: unknown) => mayPass(error) && !setAside;
    let value: Receipt;
    try {
      // What was set aside keeps the others from it for a moment only.
      const attempt = () => (setAside ? withDeadline(MOMENT_MS, () => send(payload)) : send(payload));
      value = await retry(attempt, { pauses, beforeTry, retryable, wait, within: MOMENT_MS });
    } catch (reason) {
      const failed = failedDelivery(reason);
      const now = performance.now();
      const brokenSince = this.#staged.get(key) ?? LONG_AGO;
      const first = now - brokenSince < breakdownMs;
      if (failed === "broken down") this.#staged.set(key, Math.min(brokenSince, now));
      if (this.#retired || failed === "later" || (failed === "broken down" && first)) throw reason;
      if (this.#outdated.has(key)) return undefined;
      this.#refused.set(key, { payload, reason });
      this.#shelf.changes.emit();
      return undefined;
    }
    this.#staged.delete(key);
    if (!this.#outdated.has(key)) {
      this.#refused.delete(key);
      await this.#shelf.remove(key);
    }
    this.#mustBeInUse();
    this.#receipts.emit(value);
    this.#shelf.changes.emit();
    return { value };
  }

  #sendable(key: string): boolean {
    return !this.#refused.has(key) || failedDelivery(this.#refused.get(key)?.reason) === "broken down";
  }

  #isOf(group: string, key: string): boolean {
    return key.startsWith(this.#port.prefix + group);
  }

  #mustBeInUse(): void {
    if (this.#retired) throw this.#port.failure("removed");
  }
}

/** No answer, a busy receiver or a fault of its own: the very next try may do better. */
function mayPass(error: unknown): boolean {
  const { status } = (error ?? {}) as { status?: number };
  return !status || status === 408 || status === 429 || status >= 500;
}
