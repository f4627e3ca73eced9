import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { Topic as ShownTopic } from "../../src/topics/topic";
import type { BackendContext, LearnerEnv } from "../context";
import { openTopics } from "./all-topics";
import { topicById } from "./find-topic";
import type { PlannedTopic } from "./planned-topic";
import { suggestedTopics } from "./suggested-topics";
import { pictureOf } from "./topic-cards";

const largestPage = 50;

/** What there is to talk about: one suggestion after another, the whole catalogue, and the topic that was chosen. */
export function topicRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  routes.get("topics/next", (c) => {
    const pool = suggestedTopics(context, c.get("learner"));
    const place = (pool.findIndex(({ id }) => id === c.req.query("excludeId")) + 1) % pool.length;
    return c.json({ topic: { ...shown(pool[place]!), poolSize: pool.length, poolPosition: place + 1 } });
  });

  routes.get("topics/catalog", (c) => {
    const { type, offset = "0", limit = "24" } = c.req.query();
    const [first, count] = [Number(offset), Number(limit)];
    const readable = Number.isInteger(first) && first >= 0 && Number.isInteger(count) && count > 0;
    if (!readable) throw new ApiError("This page can't be found.", 400);
    const fitting = openTopics.filter((topic) => !type || topic.type === type);
    const items = fitting.slice(first, first + Math.min(count, largestPage)).map(shown);
    return c.json({ items, total: fitting.length });
  });

  routes.get("topics/:id", (c) => c.json({ topic: shown(topicById(c.req.param("id"))) }));

  return routes;
}

function shown(topic: PlannedTopic): ShownTopic {
  const { id, type, title, summary, youWillLearn, minutes, piece } = topic;
  const { imageSrc: imageUrl } = pictureOf(topic);
  const family = piece && { dailyFamilyId: piece };
  return { id, type, title, summary, youWillLearn, estimatedMinutes: minutes, imageUrl, ...family };
}
