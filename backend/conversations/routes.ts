import { type Context, Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { ChatMessage } from "../../src/chat/chat-message";
import { finite } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { keptReviews } from "../history/kept-reviews";
import { requestBody } from "../request-body";
import { allTopics } from "../topics/all-topics";
import { createAnswerTable } from "./answered-once";
import {
  changed,
  conversationOf,
  createConversationTable,
  type KeptConversation,
  keptConversation,
  openConversation,
} from "./conversations";

/** Conversations with a coach as both engines find them again, and their end. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  createConversationTable(context);
  createAnswerTable(context);
  const routes = new Hono<LearnerEnv>();

  routes.get("conversations/current", (c) => {
    const { topicId, clientInstanceId = "" } = c.req.query();
    const [field, value] = topicId ? (["topic", topicId] as const) : (["device", clientInstanceId] as const);
    const conversation = openConversation(context, c.get("learner"), field, value);
    return c.json({ conversation: conversation && answerOf(conversation) });
  });

  // Every other kind of conversation is found in the history.
  routes.get("conversations/:id", (c, next) => {
    const conversation = keptConversation(context, c.get("learner"), c.req.param("id"));
    if (!conversation) return next();
    const saved = keptReviews(context, c.get("learner"), conversation);
    return c.json({ ...answerOf(conversation), saved });
  });

  routes.post("conversations/:id/engagement", async (c) => {
    const { conversation, activeMilliseconds } = await active(c);
    changed(context, conversation, { activeMilliseconds });
    return c.json({});
  });

  routes.post("conversations/:id/finish", async (c) => {
    const { conversation, activeMilliseconds } = await active(c);
    changed(context, conversation, {
      activeMilliseconds,
      endedAt: conversation.endedAt ?? context.clock.now(),
    });
    return c.json({});
  });

  /** The conversation, and how long the learner has taken part by now: reports may arrive late or twice. */
  async function active(c: Context<LearnerEnv, "conversations/:id/finish">) {
    const conversation = conversationOf(context, c.get("learner"), c.req.param("id"));
    const reported = finite({ min: 0 })((await requestBody(c)).activeMilliseconds);
    if (reported === undefined) throw new ApiError("This time can't be read.", 400);
    return { conversation, activeMilliseconds: Math.max(conversation.activeMilliseconds, reported) };
  }

  return routes;
}

function answerOf(conversation: KeptConversation) {
  const { id, topic: topicId, task, picture } = conversation;
  const title = allTopics.find((topic) => topic.id === topicId)?.title ?? "";
  return { id, topicId, title, messages: withWholeReply(conversation), task, picture };
}

/** Whoever left while the coach was speaking reads on their return what they were asked. */
function withWholeReply({ messages, aloud }: KeptConversation): ChatMessage[] {
  const last = messages.at(-1);
  const heard = last?.role === "assistant" && last.interrupted && last.content.trim();
  if (!heard || !aloud?.text.startsWith(heard)) return messages;
  return [...messages.slice(0, -1), { ...last, content: aloud.text, interrupted: false }];
}
