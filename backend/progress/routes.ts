import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { text } from "../../src/common/read-json";
import { buildFreeChatLearningArchive } from "../../src/learning/backend-rules/build-learning-archive";
import { learningProgress } from "../../src/learning/progress-summary";
import { completedTurns } from "../../src/topics/summary-reminder";
import type { Achievement } from "../../src/ui/achievement/achievement";
import type { BackendContext, LearnerEnv } from "../context";
import { keptConversation } from "../conversations/conversations";
import { latestSession } from "../free-chat/chat-sessions";
import { learningArchive } from "../free-chat/reviews/choose-points";
import { localDays } from "../learner/today";
import { requestBody } from "../request-body";
import { finishedTopics } from "../topics/finished-topics";
import { type CompletionKind, completions, milestones, milestoneWith } from "./completions";
import { talkInWords } from "./talk-in-words";
import { learningWeek } from "./weekly-report";

const kinds: readonly CompletionKind[] = ["chats", "topics", "dailies", "reviews"];

/** What the learner has achieved, from what they really did. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  const { records, clock } = context;
  const routes = new Hono<LearnerEnv>();

  routes.get("achievements", (c) => {
    const account = c.get("learner");
    const done = completions(context, account);
    const shown = kinds.filter((kind) => kind !== "reviews" || c.req.query("includeReviews"));
    return c.json({
      account,
      totals: Object.fromEntries(shown.map((kind) => [kind, done[kind].length])),
      learning: learningWeek(context, account),
      lines: shown.map((kind) => milestones(kind, done[kind])),
    });
  });

  // Celebrates every finished talk once.
  routes.post("achievements/chat", async (c) => {
    const learner = c.get("learner");
    const id = text({ min: 1, max: 200 })((await requestBody(c)).conversationId);
    if (!id) throw new ApiError("This conversation doesn't exist.", 404);
    const celebrated = records.get<string[]>(learner, "celebrated-topics") ?? [];
    const talk = keptConversation(context, learner, id);
    const talks = finishedTopics(context, learner);
    const finished = talks.find((other) => other.id === id);
    const hardlyBegun = talk && !finished;
    const counted = !celebrated.includes(id) && !hardlyBegun;
    if (counted) records.set(learner, "celebrated-topics", [...celebrated, id]);
    const { chats, dailies, topics } = completions(context, learner);
    const dayOf = localDays(context, learner);
    const today = dayOf(clock.now());
    const milestone = counted && finished && milestoneWith(context, learner, finished);
    const answer: Achievement = {
      show: counted,
      counted,
      chat: { turns: completedTurns(talk?.messages ?? []) },
      today: { chats: talks.filter(({ at }) => dayOf(at) === today).length },
      total: { chats: chats.length, dailies: dailies.length, topics: topics.length },
      ...(milestone && { milestone }),
      praise: counted ? talkInWords(talk?.messages ?? []) : undefined,
    };
    return c.json(answer);
  });

  routes.get("chat2/learning-progress", (c) => {
    const account = c.get("learner");
    const session = latestSession(context, account);
    const archive = session ? learningArchive(context, session) : buildFreeChatLearningArchive([], []);
    return c.json({ account, ...learningProgress(archive) });
  });

  return routes;
}
