import { apiForAccount } from "../../api/client";
import type { ChatMessage } from "../../chat/chat-message";
import { KeyedOutbox } from "../../common/keyed-outbox";
import type { OutboxStore } from "../../common/outbox-shelf";
import { parseJson, record } from "../../common/read-json";
import { keyValueStore } from "../../platform/key-value-store";
import { saveFailure } from "../../realtime/session/saving/outbox-errors";

/** The whole of a coach conversation as it was at one moment. */
export type VoiceSaveEntry = { sessionId: string; messages: ChatMessage[]; ended: boolean };

type Store = Pick<OutboxStore, "get" | "set">;

/** What is worth keeping of a conversation: words, without what only this device has. */
export function saveEntry(sessionId: string, messages: readonly ChatMessage[], ended: boolean): VoiceSaveEntry {
  return {
    sessionId,
    messages: messages
      .filter(({ content, serverStored, planNodeId }) => content.trim() && (!serverStored || planNodeId))
      .map(({ audioUri, durationMs, toRead, ...message }) => ({ ...message, content: message.content.slice(0, 4000) })),
    ended,
  };
}

/** Keeps the newest state of every coach conversation until the backend has taken it. */
export class PersistentOutbox extends KeyedOutbox<VoiceSaveEntry> {
  constructor(accountId: string, store: Store, send: (entry: VoiceSaveEntry) => Promise<unknown>) {
    super({
      store: conversationsIn(store, `quorvel.outbox.v1:${accountId}`),
      prefix: "",
      keyOf: ({ sessionId }) => sessionId,
      replaces: true,
      // The next save, or the next sweep, tries again.
      pauses: [],
      // The end of a topic tries several times within a second.
      breakdownMs: 5000,
      canSend: () => true,
      send,
      failure: saveFailure,
    });
  }
}

export class Outbox extends PersistentOutbox {
  constructor(accountId: string) {
    super(accountId, keyValueStore, (entry) => apiForAccount(accountId, "voice/save", entry));
  }
}

/**
 * All conversations stand in one text, by their ids and in the order in which they were first kept. What can't be
 * read there holds nothing to save, and must not keep new words from being stored or sent.
 */
function conversationsIn(store: Store, place: string): OutboxStore {
  const read = async () => {
    const conversations = Object.entries(record(parseJson(await store.get(place))) ?? {});
    return Object.fromEntries(conversations.filter(([id, conversation]) => record(conversation)?.sessionId === id));
  };
  const write = (conversations: object) => store.set(place, JSON.stringify(conversations));
  const removeMany = async (ids: readonly string[]) => {
    const left = Object.entries(await read()).filter(([id]) => !ids.includes(id));
    await write(Object.fromEntries(left));
  };
  return {
    async get(id) {
      const payload = (await read())[id];
      return payload === undefined ? null : JSON.stringify({ payload });
    },
    async set(id, entry) {
      await write({ ...(await read()), [id]: record(parseJson(entry))?.payload });
    },
    keys: async () => Object.keys(await read()),
    remove: (id) => removeMany([id]),
    removeMany,
  };
}
