import { registerAccountCleanup } from "../api/account-cleanup";
import { currentAccountId } from "../api/learner";
import type { OutboxStore } from "../common/keyed-outbox";
import { PerAccount } from "../common/per-account";
import { boolean, oneOf, optional, parseJson, record, recordOf, text } from "../common/read-json";
import { SerialChain } from "../common/serial-chain";
import { keyValueStore } from "../platform/key-value-store";

const filled = text({ min: 1 });

const readEntry = recordOf("kept", {
  sessionId: filled,
  text: filled,
  requestId: filled,
  preserveDraft: optional(boolean),
  startReviewAction: optional(oneOf([true])),
  accountId: filled,
});

/** A typed text that is on the device until the backend has it. */
export type PendingText = NonNullable<ReturnType<typeof readEntry>>;

type Stored = { entry: PendingText; generation: string };

const INVALID = "Invalid pending message identity";
const TAKEN = "This request belongs to another message or removed generation";

/**
 * The typed texts of one account. Once they are forgotten, none of them comes back, also not one that an older instance
 * writes late: each belongs to a generation, which is compared around every access to the store.
 */
export class TypedTextStaging {
  readonly #accountId: string;
  readonly #store: OutboxStore;
  readonly #isCurrentAccount: () => boolean;
  readonly #chain = new SerialChain();
  readonly #prefix: string;
  readonly #generationKey: string;
  #generation: string | undefined;
  #retired = false;

  constructor(name: string, accountId: string, store: OutboxStore, isCurrentAccount: () => boolean) {
    if (!accountId) throw new Error("An account is required");
    const account = encodeURIComponent(accountId);
    this.#accountId = accountId;
    this.#store = store;
    this.#isCurrentAccount = isCurrentAccount;
    this.#prefix = `${name}.v1:${account}:`;
    this.#generationKey = `${name}-generation.v1:${account}`;
  }

  /** Resolves once the text is on the device; `existed` when it was there before. */
  async stage(input: Omit<PendingText, "accountId">): Promise<{ entry: PendingText; existed: boolean }> {
    this.#mustBeInUse();
    const entry = valid({ ...input, accountId: this.#accountId });
    const key = this.#keyOf(entry);
    return this.#chain.run(async () => {
      const generation = await this.#checkedGeneration();
      const stored = await this.#read(key);
      if (!stored) {
        await this.#write(key, JSON.stringify({ ...entry, generation }));
        return { entry, existed: false };
      }
      if (stored.generation !== generation || !isSameText(stored.entry, entry)) throw new Error(TAKEN);
      return { entry: stored.entry, existed: true };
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
      const generation = await this.#checkedGeneration();
      if (entry.accountId !== this.#accountId) throw new Error("The account changed");
      const key = this.#keyOf(entry);
      const stored = await this.#read(key);
      if (stored && (stored.generation !== generation || stored.entry.text !== entry.text)) throw new Error(TAKEN);
      await this.#store.remove(key);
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
    await this.#chain.run(async () => {
      await this.#store.set(this.#generationKey, `${Date.now()}:${Math.random()}`);
      await this.#store.removeMany(await this.#keys());
    });
  }

  #entries(): Promise<PendingText[]> {
    return this.#chain.run(async () => {
      const generation = await this.#checkedGeneration();
      const found: PendingText[] = [];
      for (const key of await this.#keys()) {
        await this.#checkedGeneration();
        const stored = await this.#read(key);
        if (stored?.generation === generation && this.#keyOf(stored.entry) === key) found.push(stored.entry);
      }
      return found;
    });
  }

  /** Takes itself back if everything was forgotten meanwhile. */
  async #write(key: string, value: string): Promise<void> {
    await this.#store.set(key, value);
    try {
      await this.#checkedGeneration();
    } catch (error) {
      if ((await this.#store.get(key)) === value) await this.#store.remove(key);
      throw error;
    }
  }

  async #read(key: string): Promise<Stored | undefined> {
    const value = await this.#store.get(key);
    await this.#checkedGeneration();
    if (value === null) return undefined;
    const { generation = "", ...entry } = record(parseJson(value)) ?? {};
    if (typeof generation !== "string") throw new Error(INVALID);
    if (entry.accountId !== this.#accountId) throw new Error(INVALID);
    return { entry: valid(entry), generation };
  }

  async #checkedGeneration(): Promise<string> {
    this.#mustBeInUse();
    const generation = (await this.#store.get(this.#generationKey)) ?? "";
    this.#mustBeInUse();
    this.#generation ??= generation;
    if (generation !== this.#generation) {
      this.#retired = true;
      throw new Error("Pending messages were removed.");
    }
    return generation;
  }

  #mustBeInUse(): void {
    if (this.#retired || !this.#isCurrentAccount())
      throw new Error("The account changed or pending messages were removed.");
  }

  #keyOf({ sessionId, requestId }: PendingText): string {
    return `${this.#prefix}${encodeURIComponent(sessionId)}:${encodeURIComponent(requestId)}`;
  }

  async #keys(): Promise<string[]> {
    return (await this.#store.keys()).filter((key) => key.startsWith(this.#prefix));
  }
}

function valid(value: unknown): PendingText {
  const entry = readEntry(value);
  if (!entry) throw new Error(INVALID);
  return entry;
}

function isSameText(a: PendingText, b: PendingText): boolean {
  return (["text", "sessionId", "requestId", "startReviewAction"] as const).every((field) => a[field] === b[field]);
}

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
