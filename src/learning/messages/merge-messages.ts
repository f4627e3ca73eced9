import { learnerId, replyId } from "./turn-ids";

/** What the merge reads of a free-chat message. A turn's messages are "u_" and "a_" with the turn's request id. */
export type MergeableMessage = {
  id: string;
  role: string;
  content: string;
  /** Display order; fractions are allowed. */
  position?: number | null;
  createdAt?: string | null;
  unassessed?: unknown;
  /** The request whose reply is missing. */
  unansweredRequestId?: string | null;
};

/** Lays newer messages over older ones and puts all in display order. */
export function mergeFreeChatMessages<Message extends MergeableMessage>(
  existing: readonly Message[],
  incoming: readonly Message[],
): Message[] {
  const messages = new Map(existing.map((message) => [message.id, message]));
  for (const message of incoming) {
    const known = messages.get(message.id);
    messages.set(message.id, known ? overlaid(known, message) : message);
  }
  return [...messages.values()]
    .map((message) => ({ message, place: displayPlace(message, messages), time: creationTime(message) }))
    .sort((a, b) => ascending(a.place, b.place) || ascending(a.time, b.time) || ascending(a.message.id, b.message.id))
    .map(({ message }) => (isAnswered(message, messages) ? withoutUnanswered(message) : message));
}

function overlaid<Message extends MergeableMessage>(known: Message, message: Message): Message {
  return {
    ...known,
    ...message,
    position: message.position ?? known.position,
    createdAt: message.createdAt ?? known.createdAt,
  };
}

function isAnswered(message: MergeableMessage, messages: ReadonlyMap<string, MergeableMessage>): boolean {
  const { unansweredRequestId: request, unassessed, id, role } = message;
  if (request == null) return false;
  if (unassessed) return true;
  const reply = messages.get(replyId(request));
  return id === learnerId(request) && role === "user" && reply?.role === "assistant" && reply.content.trim() !== "";
}

function withoutUnanswered<Message extends MergeableMessage>(message: Message): Message {
  const { unansweredRequestId: _answered, ...rest } = message;
  return rest as Message;
}

/** A message without a position stands beside the other half of its turn, else at the end. */
function displayPlace(message: MergeableMessage, messages: ReadonlyMap<string, MergeableMessage>): number {
  if (isNumber(message.position)) return message.position;
  const turn = /^[ua]_(.*)$/s.exec(message.id)?.[1];
  const asks = message.role === "user";
  const partner = turn === undefined ? undefined : messages.get(`${asks ? "a" : "u"}_${turn}`)?.position;
  return isNumber(partner) ? partner + (asks ? -0.5 : 0.5) : Number.POSITIVE_INFINITY;
}

function isNumber(value: unknown): value is number {
  return Number.isFinite(value);
}

function creationTime({ createdAt }: MergeableMessage): number {
  const time = Date.parse(createdAt ?? "");
  return Number.isNaN(time) ? Number.POSITIVE_INFINITY : time;
}

/** Never subtracts: two infinities are equal. */
function ascending<T extends number | string>(a: T, b: T): number {
  return a < b ? -1 : a > b ? 1 : 0;
}
