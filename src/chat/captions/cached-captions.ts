import { useEffect, useMemo } from "react";
import { record } from "../../common/read-json";
import { Store, useStore } from "../../common/store";
import {
  type CaptionedMessage,
  captionRestoreMessages,
  type FreeChatCaption,
  matchingFreeChatCaption,
} from "./caption";

export type CaptionScope = { accountId: string; sessionId: string; nativeLanguage: string };

/** Asks the backend for the captions that it has of some messages. */
export type FetchCaptions = (accountId: string, sessionId: string, messageIds: string[]) => Promise<unknown>;

/** Captions by message id. */
type Restored = { captions: Readonly<Record<string, FreeChatCaption>>; error: boolean };

const mostAtOnce = 100;

/** Fetches the captions that the backend already has of a chat. It asks once for each text, unless a request failed. */
export class CaptionRestore {
  readonly state = new Store<Restored>({ captions: {}, error: false });
  readonly #scope: CaptionScope;
  readonly #fetch: FetchCaptions;
  readonly #asked = new Map<string, string>();
  #messages: readonly CaptionedMessage[] = [];
  #latest = new Map<string, string>();
  #open = true;

  constructor(scope: CaptionScope, fetch: FetchCaptions) {
    this.#scope = scope;
    this.#fetch = fetch;
  }

  /** Takes the messages as they are now. */
  async restore(messages: readonly CaptionedMessage[]): Promise<void> {
    this.#open = true;
    this.#messages = messages;
    const candidates = captionRestoreMessages(messages);
    this.#latest = new Map(candidates.map(({ id, content }) => [id, content]));
    const missing = candidates.filter(({ id, content }) => this.#asked.get(id) !== content);
    for (const { id, content } of missing) this.#asked.set(id, content);
    for (let start = 0; start < missing.length; start += mostAtOnce) {
      try {
        if (!this.#open) throw new Error("Nobody reads them now");
        await this.#restoreSome(missing.slice(start, start + mostAtOnce));
      } catch {
        for (const { id, content } of missing.slice(start)) if (this.#asked.get(id) === content) this.#asked.delete(id);
        this.state.patch({ error: this.#open });
        return;
      }
    }
  }

  readonly retry = (): void => void this.restore(this.#messages);

  /** Asks for no more, until the next messages come. */
  close(): void {
    this.#open = false;
  }

  async #restoreSome(messages: readonly CaptionedMessage[]): Promise<void> {
    const { accountId, sessionId, nativeLanguage } = this.#scope;
    const ids = messages.map(({ id }) => id);
    const answer = record(await this.#fetch(accountId, sessionId, ids));
    if (answer?.nativeLanguage !== nativeLanguage) throw new Error("These captions are in another language");
    const found = record(answer.captions) ?? {};
    const captions = { ...this.state.get().captions };
    for (const { id, content } of messages) {
      const caption = found[id];
      const stands = this.#latest.get(id) === content && matchingFreeChatCaption(caption, content, nativeLanguage);
      if (stands) captions[id] = caption;
    }
    this.state.set({ captions, error: false });
  }
}

/** The chat that was shown last. Whoever comes back to it finds its captions there, and nothing moves. */
let latest: { scope: string; fetch: FetchCaptions; restore: CaptionRestore } | undefined;

function restoreOf({ accountId, sessionId, nativeLanguage }: CaptionScope, fetch: FetchCaptions): CaptionRestore {
  const scope = JSON.stringify([accountId, sessionId, nativeLanguage]);
  if (latest?.scope !== scope || latest.fetch !== fetch) {
    latest = { scope, fetch, restore: new CaptionRestore({ accountId, sessionId, nativeLanguage }, fetch) };
  }
  return latest.restore;
}

/** The captions that the backend has of a chat's messages, while they are wanted. */
export function useCachedFreeChatCaptions(
  { accountId, sessionId, nativeLanguage }: CaptionScope,
  messages: readonly CaptionedMessage[],
  enabled: boolean,
  fetch: FetchCaptions,
): Restored & { retry: () => void } {
  // What was asked for belongs to its scope: another scope begins anew.
  const restore = useMemo(
    () => restoreOf({ accountId, sessionId, nativeLanguage }, fetch),
    [accountId, sessionId, nativeLanguage, fetch],
  );
  useEffect(() => () => restore.close(), [restore]);
  useEffect(() => {
    if (enabled) void restore.restore(messages);
  }, [restore, messages, enabled]);
  const { captions, error } = useStore(restore.state);
  return { captions, error: enabled && error, retry: restore.retry };
}
