import { randomUUID } from "node:crypto";
import { ApiError } from "../../src/api/api-error";
import type { ChatMessage, PracticeTask } from "../../src/chat/chat-message";
import type { ChatPicture } from "../../src/ui/pictures/chat-picture";
import type { BackendContext } from "../context";
import type { Reply } from "./leading-coach";
import { isOwnWords } from "./own-words";

/** A conversation with a coach who leads it, in writing or aloud; both are kept alike. */
export type KeptConversation = {
  id: string;
  learner: string;
  /** The topic's id; without one it is a practice or just a talk. */
  topic?: string;
  practice?: string;
  /** The device on which it was begun. */
  device?: string;
  /** A card of the free chat has opened it. */
  fromCard: boolean;
  begunAt: number;
  endedAt?: number;
  activeMilliseconds: number;
  /** Where the coach stands. */
  place: unknown;
  /** The coach's newest reply in a live conversation. */
  aloud?: ReplyAloud;
  task?: PracticeTask;
  picture?: ChatPicture;
  messages: ChatMessage[];
};

export type ReplyAloud = Pick<Reply<unknown>, "text" | "afterOwnAnswer" | "knows" | "card" | "ends" | "settings"> & {
  /** The learner's words that it answers. */
  words: string;
  /** It has been spoken: the same words are an answer to it from now on. */
  spoken?: boolean;
  /** How the conversation stood until then. */
  before?: Pick<KeptConversation, "place" | "aloud" | "task" | "picture">;
};

export function createConversationTable({ database }: BackendContext): void {
  database.exec(`
    create table if not exists conversations (
      number integer primary key,
      id text not null unique,
      learner text not null references learners on delete cascade,
      conversation text not null
    ) strict;
    create index if not exists conversations_of_learner on conversations (learner, number);
  `);
}

type NewConversation = Omit<KeptConversation, "id" | "begunAt" | "activeMilliseconds" | "messages">;

export function addConversation({ sql, clock }: BackendContext, begun: NewConversation): KeptConversation {
  const conversation = { id: randomUUID(), ...begun, begunAt: clock.now(), activeMilliseconds: 0, messages: [] };
  sql.run`
    insert into conversations (id, learner, conversation)
    values (${conversation.id}, ${begun.learner}, ${JSON.stringify(conversation)})`;
  return conversation;
}

/** Gives the conversation with what has changed, which is kept. */
export function changed(
  { sql }: BackendContext,
  conversation: KeptConversation,
  change: Partial<KeptConversation>,
): KeptConversation {
  const next = { ...conversation, ...change };
  sql.run`update conversations set conversation = ${JSON.stringify(next)} where id = ${conversation.id}`;
  return next;
}

/** A learner's own conversation; another's is unknown to them. */
export function keptConversation({ sql }: BackendContext, learner: string, id: unknown): KeptConversation | undefined {
  const row = sql.get`select conversation from conversations where learner = ${learner} and id = ${String(id)}`;
  return row && JSON.parse(String(row.conversation));
}

export function conversationOf(context: BackendContext, learner: string, id: unknown): KeptConversation {
  const found = keptConversation(context, learner, id);
  if (!found) throw new ApiError("This conversation no longer exists.", 404);
  return found;
}

/**
 * The newest conversation on a topic, or of a device, if it is still open. One in which nothing was said is none, and one
 * that was begun anew and finished doesn't lead back to its first half.
 */
export function openConversation(
  { sql }: BackendContext,
  learner: string,
  field: "topic" | "device",
  value: string,
): KeptConversation | undefined {
  const row = sql.get`
    select conversation from conversations
    where learner = ${learner} and conversation ->> ${field} = ${value} and conversation ->> 'practice' is null
      and json_array_length(conversation, '$.messages') > 0
    order by number desc limit 1`;
  const newest: KeptConversation | undefined = row && JSON.parse(String(row.conversation));
  return newest?.endedAt === undefined ? newest : undefined;
}

/** One message by its id, in whichever of the learner's conversations. */
export function findMessage({ sql }: BackendContext, learner: string, id: string): ChatMessage | undefined {
  const row = sql.get`
    select message.value from conversations, json_each(conversation, '$.messages') as message
    where learner = ${learner} and message.value ->> 'id' = ${id}`;
  return row && JSON.parse(String(row.value));
}

/** What a learner said last in topics, oldest first, each with the message after it. */
export function wordsInTopics(
  { sql }: BackendContext,
  learner: string,
  count: number,
): { said: ChatMessage; reply?: ChatMessage }[] {
  const rows = sql.all`
    select message.value as said, conversation -> ('$.messages[' || (message.key + 1) || ']') as reply
    from conversations, json_each(conversation, '$.messages') as message
    where learner = ${learner} and conversation ->> 'practice' is null and message.value ->> 'role' = 'user'
    order by number desc, message.key desc limit ${count}`;
  return rows
    .reverse()
    .map(({ said, reply }) => ({
      said: JSON.parse(String(said)) as ChatMessage,
      reply: reply ? (JSON.parse(String(reply)) as ChatMessage) : undefined,
    }))
    .filter(({ said }) => isOwnWords(said));
}
