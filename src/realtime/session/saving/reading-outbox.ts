import { registerAccountCleanup } from "../../../api/account-cleanup";
import { apiForAccount } from "../../../api/client";
import { currentAccountId } from "../../../api/learner";
import { KeyedOutbox } from "../../../common/keyed-outbox";
import { PerAccount } from "../../../common/per-account";
import { keyValueStore } from "../../../platform/key-value-store";
import { articlePath } from "../article/article-path";
import { saveFailure } from "./outbox-errors";

/** One turn about a daily article or a story. All but `itemId` is the body of its request. */
export type ReadingSavePayload = {
  /** The article. */
  itemId: string;
  sessionId: string;
  requestId: string;
  user: string;
  assistant: string;
  extensions: string[];
  silentContinue?: true;
  story?: true;
  storyExecution?: unknown;
  dailyConnectionId?: string;
  /** Nobody asked: a narration or a checkpoint. */
  assistantOnly?: true;
};

/** Keeps the turns about articles of one account until the backend has them. */
export class ReadingOutbox {
  readonly #turns: KeyedOutbox<ReadingSavePayload>;

  constructor(accountId: string) {
    this.#turns = new KeyedOutbox<ReadingSavePayload>({
      store: keyValueStore,
      prefix: `quorvel.reading-save.v1:${accountId}:`,
      keyOf: ({ itemId, sessionId, requestId }) => `${article(itemId)}${sessionId}:${requestId}`,
      canSend: () => currentAccountId() === accountId,
      send: ({ itemId, ...body }) => apiForAccount(accountId, articlePath(itemId, "realtime-log"), body),
      failure: saveFailure,
    });
  }

  /** Resolves once the backend has the turn; a turn that couldn't be sent stays pending. */
  save(payload: ReadingSavePayload): Promise<void> {
    return this.#turns.save(payload, article(payload.itemId));
  }

  /** What the backend doesn't take, of one article or of all. */
  refused(itemId?: string): ReadingSavePayload[] {
    return this.#turns.refused(itemId === undefined ? "" : article(itemId));
  }

  discard(payload: ReadingSavePayload): Promise<void> {
    return this.#turns.discard(payload);
  }

  count(itemId: string): Promise<number> {
    return this.#turns.count(article(itemId));
  }

  async flush(itemId: string): Promise<void> {
    // What is on its way from another article is nothing to wait for.
    if (await this.#turns.waits(article(itemId))) await this.#turns.flush(article(itemId));
  }

  /** Sends what waits, whatever it is about, and holds up nobody who talks about an article meanwhile. */
  flushAll(): Promise<void> {
    return this.#turns.flushSingly();
  }

  subscribe(listener: () => void): () => void {
    return this.#turns.subscribe(listener);
  }

  forget(): Promise<void> {
    return this.#turns.forget();
  }
}

function article(itemId: string): string {
  return `${encodeURIComponent(itemId)}:`;
}

const outboxes = new PerAccount((accountId) => new ReadingOutbox(accountId));

export const readingOutbox = outboxes.forAccount;

registerAccountCleanup(async (accountId) => {
  await outboxes.forget(accountId);
  const progress = `quorvel.story-listening.v1:${accountId}`;
  const keys = await keyValueStore.keys();
  await keyValueStore.removeMany(keys.filter((key) => key === progress || key.startsWith(`${progress}:chat2:`)));
});
