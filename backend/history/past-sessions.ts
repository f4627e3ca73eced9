/*
 * Gathers a learner's talks from three places into one shape, so that lists and reviews needn't
 * know where a talk was stored. Free chats are put together from their turns, topic talks are
 * parsed from JSON in `conversations`, and talks about articles are grouped from `article_turns`.
 * Everything is read anew on each call and nothing is written. Whether a review exists is added
 * only when a session is listed.
 */
import type { ChatMessage } from "../../src/chat/chat-message";
import type { HistoryKind, HistorySession } from "../../src/history/history-records";
import type { BackendContext } from "../context";
import type { KeptConversation } from "../conversations/conversations";
import { allSessions, type ChatSession } from "../free-chat/chat-sessions";
import { messagesOf, turnsBefore } from "../free-chat/turns";
import { articles } from "../library/library";
import { coverPath } from "../library/media-routes";
import { allTopics } from "../topics/all-topics";
import { pictureOf } from "../topics/topic-cards";
import { articleMessages } from "../voice/articles/article-turns";
import { keptReviews } from "./kept-reviews";

/**
 * The fields left out depend on the kept reviews and the number of messages, and `listed` works
 * them out.
 */
export type PastSession = Omit<HistorySession, "hasCorrections" | "hasReview" | "count"> & {
  messages: Pick<ChatMessage, "id" | "role" | "content" | "createdAt" | "spoken">[];
};

/** The learner's conversations of one kind in which they said something, newest first. */
export function pastSessions(context: BackendContext, learner: string, kind: HistoryKind): PastSession[] {
  // A session in which the learner sent nothing but blanks is left out. The dates are compared as
  // text, which gives the order in time for the `toISOString` form used below.
  return sessionsOf(context, learner, kind)
    .filter(({ messages }) => messages.some(({ role, content }) => role === "user" && content.trim()))
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}

/**
 * Goes through the kinds in turn and takes the first match. Unlike the list, it also finds a talk
 * in which the learner said nothing, so callers have to check for that themselves.
 */
export function findPastSession(context: BackendContext, learner: string, id: string): PastSession | undefined {
  const kinds: HistoryKind[] = ["conversation", "topic", "article_chat", "reading_qa"];
  for (const kind of kinds) {
    const found = sessionsOf(context, learner, kind).find((session) => session.id === id);
    if (found) return found;
  }
  return undefined;
}

function sessionsOf(context: BackendContext, learner: string, kind: HistoryKind): PastSession[] {
  switch (kind) {
    case "conversation":
      return allSessions(context, learner).map((session) => chat(context, session));
    case "reading_qa":
      return articleTalks(context, learner);
    default:
      // Topics and article chats lie in the same table, and the kind is known only once the topic
      // has been looked up.
      return topicTalks(context, learner).filter((talk) => talk.kind === kind);
  }
}

/** A session as the list of earlier chats shows it. */
export function listed(context: BackendContext, learner: string, session: PastSession): HistorySession {
  const { messages, ...rest } = session;
  // Reviews count only while they cover as many learner messages as the talk has, so both flags go
  // back to false when it goes on.
  const { brief, review } = keptReviews(context, learner, session);
  return { ...rest, count: messages.length, hasCorrections: brief !== undefined, hasReview: review !== undefined };
}

function chat(context: BackendContext, session: ChatSession): PastSession {
  const turns = turnsBefore(context, session.id, Number.POSITIVE_INFINITY, 10_000);
  // Takes one turn at a time, because whether a message was spoken is known from its turn's
  // connection.
  const messages = turns.flatMap((turn) =>
    messagesOf([turn]).map((message) => ({ ...message, spoken: turn.connection !== undefined })),
  );
  const said = messages.find(({ role }) => role === "user")?.content ?? "";
  // A session without messages gets an empty title and the start of its day in UTC.
  const createdAt = messages[0]?.createdAt ?? `${session.day}T00:00:00.000Z`;
  return { id: session.id, kind: "conversation", title: beginning(said), createdAt, messages };
}

/** The beginning of a text, as much as a title takes. An emoji is one sign, however many make it up. */
function beginning(text: string): string {
  // Splits by visible signs, since cutting the string itself at 60 could leave half an emoji.
  const signs = [...new Intl.Segmenter().segment(text)];
  return signs
    .slice(0, 60)
    .map(({ segment }) => segment)
    .join("");
}

function topicTalks({ sql }: BackendContext, learner: string): PastSession[] {
  const rows = sql.all`select conversation from conversations where learner = ${learner} order by number desc`;
  return rows.flatMap((row): PastSession[] => {
    const { id, topic: topicId, begunAt, endedAt, messages }: KeptConversation = JSON.parse(String(row.conversation));
    const topic = allTopics.find((other) => other.id === topicId);
    // A talk whose topic is no longer listed is skipped, as its title and picture come from there.
    if (!topic) return [];
    return [
      {
        id,
        topicId,
        kind: topic.piece ? "article_chat" : "topic",
        title: topic.title,
        createdAt: new Date(begunAt).toISOString(),
        ...(endedAt !== undefined && { endedAt: new Date(endedAt).toISOString() }),
        imageSrc: pictureOf(topic).imageSrc,
        messages,
      },
    ];
  });
}

/** A talk about an article always counts as ended, so that the learner can review it. */
function articleTalks(context: BackendContext, learner: string): PastSession[] {
  // `article` is neither grouped nor aggregated: beside a single `min()`, SQLite takes it from the
  // row with the smallest `at`, the first turn of the session.
  const rows = context.sql.all`
    select session, article, min(at) as begun from article_turns where learner = ${learner} group by session`;
  return rows.map(({ session, article, begun }) => {
    // The article may have left the library: what was said about it stays.
    const { title, piece } = articles.find(({ id }) => id === article) ?? { title: "An earlier article" };
    const createdAt = new Date(Number(begun)).toISOString();
    const id = String(session);
    const messages = articleMessages(context, learner, id) as PastSession["messages"];
    // For an article that has left the library `piece` is undefined, and so is the picture.
    return {
      id,
      kind: "reading_qa",
      title,
      createdAt,
      endedAt: createdAt,
      imageSrc: piece && coverPath(piece.id),
      messages,
    };
  });
}
