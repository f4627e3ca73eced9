import { registerAccountCleanup } from "../api/account-cleanup";
import { currentAccountId } from "../api/learner";
import type { OutboxStore } from "../common/outbox-shelf";
import { PerAccount } from "../common/per-account";
import { boolean, filled, finite, oneOf, optional, parseJson, record, recordOf } from "../common/read-json";
import { SerialChain } from "../common/serial-chain";
import { sha256 } from "../platform/ids";
import { keyValueStore } from "../platform/key-value-store";

const readEntry = recordOf("kept", {
  sessionId: filled,
  text: filled,
  requestId: filled,
  preserveDraft: optional(boolean),
  startReviewAction: optional(oneOf([true])),
  typedAt: optional(finite()),
  accountId: filled,
});

/** A typed text that is on the device until the backend has it. */
export type PendingText = NonNullable<ReturnType<typeof readEntry>>;

type Stored = { entry: PendingText; generation: string };

/** The device can't be read or written now; whoever typed goes on all the same. */
class DeviceFailure extends Error {}

const INVALID = "Invalid pending message identity";
const TAKEN = "This request belongs to another message or removed generation";

/**
 * The typed texts of one account, in the order in which they were typed. What the device refuses is held in memory. Once
 * they are forgotten, none of them comes back, also not one that an older instance writes late: each belongs to a
 * generation, which is compared around every access to the store.
 */
export class TypedTextStaging {
  readonly #accountId: string;
  readonly #store: OutboxStore;
  readonly #isCurrentAccount: () => boolean;
  readonly #chain = new SerialChain();
  readonly #prefix: string;
  /** It outlives the account, and so doesn't name it. */
  readonly #generationKey: Promise<string>;
  /** What the device refused, by key. */
  readonly #held = new Map<string, PendingText>();
  #generation: string | undefined;
  #newest = 0;
  #retired = false;

  constructor(name: string, accountId: string, store: OutboxStore, isCurrentAccount: () => boolean) {
    if (!accountId) throw new Error("An account is required");
    const account = encodeURIComponent(accountId);
    this.#accountId = accountId;
    this.#store = store;
    this.#isCurrentAccount = isCurrentAccount;
    this.#prefix = `${name}.v1:${account}:`;
    this.#generationKey = sha256(accountId, "hex").then((digest) => `${name}-generation.v1:${digest}`);
  }

  /** Resolves once the text is kept; `existed` when it was before. */
  async stage(input: Omit<PendingText, "accountId">): Promise<{ entry: PendingText; existed: boolean }> {
    this.#mustBeInUse();
    this.#newest = Math.max(Date.now(), this.#newest + 1);
    const entry = valid({ typedAt: this.#newest, ...input, accountId: this.#accountId });
    const key = this.#keyOf(entry);
    return this.#chain.run(async () => {
      const held = this.#held.get(key);
      if (held) return { entry: sameText(held, entry), existed: true };
      try {
        const generation = await this.#checkedGeneration();
        const stored = await this.#read(key);
        if (stored && stored.generation !== generation) throw new Error(TAKEN);
        if (stored) return { entry: sameText(stored.entry, entry), existed: true };
        await this.#write(key, JSON.stringify({ ...entry, generation }));
      } catch (error) {
        if (!(error instanceof DeviceFailure)) throw error;
        this.#mustBeInUse();
        this.#held.set(key, entry);
      }
      return { entry, existed: false };
    });
  }

  /** The texts that wait for one conversation. */
  async list(sessionId: string): Promise<PendingText[]> {
    return (await this.#entries()).filter((entry) => entry.sessionId === sessionId);
  }

  /** Those of all others: a conversation may be over before its last text has arrived. */
  async listElsewhere(sessionId: string): Promise<PendingText[]> {
    return (await this.#entries()).filter((entry) => entry.sessionId !== sessionId);
  }

  /** Removes what the backend has. */
  acknowledge(entry: PendingText): Promise<void> {
    return this.#chain.run(async () => {
      const key = this.#keyOf(entry);
      if (this.#held.delete(key)) return;
      const generation = await this.#checkedGeneration();
      if (entry.accountId !== this.#accountId) throw new Error("The account changed");
      const stored = await this.#read(key);
      if (stored && (stored.generation !== generation || stored.entry.text !== entry.text)) throw new Error(TAKEN);
      await this.#ask((store) => store.remove(key));
      await this.#checkedGeneration();
    });
  }

  /** Asks the backend whether it has a text, which then leaves the device. */
  async inspect<Answer extends { confirmed: boolean }>(
    entry: PendingText,
    ask: () => Promise<Answer>,
  ): Promise<Answer> {
    const answer = await ask();
    if (answer.confirmed) await this.acknowledge(entry);
    return answer;
  }

  /** Removes everything, for good. */
  async forget(): Promise<void> {
    this.#retired = true;
    this.#held.clear();
    await this.#chain.run(async () => {
      await this.#store.set(await this.#generationKey, `${Date.now()}:${Math.random()}`);
      await this.#store.removeMany(await this.#keys());
    });
  }

  #entries(): Promise<PendingText[]> {
    return this.#chain.run(async () => {
      const generation = await this.#checkedGeneration();
      const found = [...this.#held.values()];
      for (const key of await this.#keys()) {
        await this.#checkedGeneration();
        const stored = await this.#read(key);
        if (stored?.generation === generation && this.#keyOf(stored.entry) === key) found.push(stored.entry);
      }
      return found.sort((a, b) => typedAt(a) - typedAt(b));
    });
  }

  /** Takes itself back if everything was forgotten meanwhile. */
  async #write(key: string, value: string): Promise<void> {
    await this.#ask((store) => store.set(key, value));
    try {
      await this.#checkedGeneration();
    } catch (error) {
      if ((await this.#store.get(key)) === value) await this.#store.remove(key);
      throw error;
    }
  }

  async #read(key: string): Promise<Stored | undefined> {
    const value = await this.#ask((store) => store.get(key));
    await this.#checkedGeneration();
    if (value === null) return undefined;
    const { generation = "", ...entry } = record(parseJson(value)) ?? {};
    if (typeof generation !== "string") throw new Error(INVALID);
    if (entry.accountId !== this.#accountId) throw new Error(INVALID);
    return { entry: valid(entry), generation };
  }

  async #checkedGeneration(): Promise<string> {
    this.#mustBeInUse();
    const generation = (await this.#ask(async (store) => store.get(await this.#generationKey))) ?? "";
    this.#mustBeInUse();
    this.#generation ??= generation;
    if (generation !== this.#generation) {
      this.#retired = true;
      throw new Error("Pending messages were removed.");
    }
    return generation;
  }

  async #ask<T>(question: (store: OutboxStore) => Promise<T>): Promise<T> {
    try {
      return await question(this.#store);
    } catch {
      throw new DeviceFailure("Device storage is unavailable. Keep this page open and retry.");
    }
  }

  #mustBeInUse(): void {
    if (this.#retired || !this.#isCurrentAccount())
      throw new Error("The account changed or pending messages were removed.");
  }

  #keyOf({ sessionId, requestId }: PendingText): string {
    return `${this.#prefix}${encodeURIComponent(sessionId)}:${encodeURIComponent(requestId)}`;
  }

  async #keys(): Promise<string[]> {
    return (await this.#ask((store) => store.keys())).filter((key) => key.startsWith(this.#prefix));
  }
}

function valid(value: unknown): PendingText {
  const entry = readEntry(value);
  if (!entry) throw new Error(INVALID);
  return entry;
}

/** The text that is known already; another one can't have its request. */
function sameText(known: PendingText, entry: PendingText): PendingText {
  const fields = ["text", "sessionId", "requestId", "startReviewAction"] as const;
  if (fields.some((field) => known[field] !== entry[field])) throw new Error(TAKEN);
  return known;
}

/** When a text was written; those of older versions of the app don't tell. */
export const typedAt = (entry: PendingText): number => entry.typedAt ?? 0;

/**
 * Where one kind of conversation keeps its typed texts, for each account. Its name begins the keys on the device. An
 * account's texts go when the account is deleted.
 */
export function typedTextStaging(name: string): (accountId: string) => TypedTextStaging {
  const accounts = new PerAccount(
    (accountId) => new TypedTextStaging(name, accountId, keyValueStore, () => currentAccountId() === accountId),
  );
  registerAccountCleanup(accounts.forget);
  return accounts.forAccount;
}
