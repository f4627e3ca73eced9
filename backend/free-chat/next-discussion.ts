import { randomUUID } from "node:crypto";
import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";
import { topicById } from "../topics/find-topic";
import { suggestedTopics } from "../topics/suggested-topics";
import { offerOfTopic } from "../topics/topic-cards";
import { openCard } from "./cards";
import type { ChatSession } from "./chat-sessions";
import { visitOf } from "./current-session";

const name = "next-discussion";

/** A topic that waits for the learner under this id until they have opened it. */
type Discussion = { id: string; topic: string; round: number; opened?: boolean };

/** What the learner can talk about once they are through with this chat; newcomers first find out what a chat is. */
export function nextDiscussion(context: BackendContext, session: ChatSession) {
  if (visitOf(context, session) === "newcomer") return undefined;
  const { learner } = session;
  const last = context.records.get<Discussion>(learner, name);
  const topics = suggestedTopics(context, learner);
  const waiting = topics.find(({ id }) => id === last?.topic && !last.opened);
  const topic = waiting ?? topics.find(({ id }) => id !== last?.topic) ?? topics[0]!;
  const next = waiting ? last! : { id: randomUUID(), topic: topic.id, round: (last?.round ?? 0) + 1 };
  if (!waiting) context.records.set(learner, name, next satisfies Discussion);
  return { id: next.id, title: topic.title, round: next.round };
}

/** Opens it as any card. Its id names the visit, so that it opens once however often the request comes. */
export function openDiscussion(
  context: BackendContext,
  session: ChatSession,
  id: unknown,
  resumeVoice: boolean,
): ChatSession {
  const { learner, notes } = session;
  if (notes.selectionId === id) return session;
  const next = context.records.get<Discussion>(learner, name);
  if (!next || next.id !== id || next.opened || notes.child)
    throw new ApiError("This discussion is no longer offered.", 409);
  context.records.set(learner, name, { ...next, opened: true });
  return openCard(context, session, offerOfTopic(topicById(next.topic)), resumeVoice, next.id);
}
