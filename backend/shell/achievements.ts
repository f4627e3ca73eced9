/*
 * Keeps a list of the conversations a learner has finished, each with its day, and answers with
 * the totals of today and of all time. The id decides whether a conversation is new: sending it
 * again changes nothing and shows no celebration.
 */
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { text } from "../../src/common/read-json";
import type { Achievement } from "../../src/ui/achievement/achievement";
import type { BackendContext, LearnerEnv } from "../context";
import { requestBody } from "../request-body";

const milestones = [1, 5, 10, 25, 50, 100, 250, 500, 1000];

type Chat = { id: string; day: string };

/** Counts every finished conversation once. */
export function achievements({ records, clock }: BackendContext): Hono<LearnerEnv> {
  return new Hono<LearnerEnv>().post("achievements/chat", async (c) => {
    const id = text({ min: 1, max: 200 })((await requestBody(c)).conversationId);
    if (!id) throw new ApiError("This conversation doesn't exist.", 404);
    // The day in UTC, whatever the learner's time zone.
    const day = new Date(clock.now()).toISOString().slice(0, 10);
    // Nothing is awaited between this read and the write below, so two requests can't overwrite
    // each other's chat.
    const before = records.get<Chat[]>(c.get("learner"), "finished-chats") ?? [];
    const counted = before.every((chat) => chat.id !== id);
    const chats = counted ? [...before, { id, day }] : before;
    if (counted) records.set(c.get("learner"), "finished-chats", chats);
    const total = chats.length;
    // A milestone comes only with the conversation that reaches it: the fifth gives "5 topics",
    // and sending the fifth again gives none.
    const answer: Achievement = {
      show: counted,
      counted,
      chat: { turns: 0 },
      today: { chats: chats.filter((chat) => chat.day === day).length },
      total: { chats: total, dailies: 0, topics: total },
      ...(counted &&
        milestones.includes(total) && {
          milestone: { kind: "topics", title: total === 1 ? "Your first topic" : `${total} topics`, threshold: total },
        }),
    };
    return c.json(answer);
  });
}
