import { Hono } from "hono";
import type { BackendContext, LearnerEnv } from "../context";
import { articleRoutes } from "./articles/article-routes";
import { connectRoutes } from "./connect-routes";
import { preferenceRoutes } from "./preference-routes";
import { readAloudRoutes } from "./read-aloud-routes";
import { reportRoutes } from "./report-routes";
import { spokenTurnRoutes } from "./spoken-turn-routes";
import { liveTopicRoutes as topicSessionRoutes } from "./topics/live-topic-routes";
import { toolRoutes } from "./topics/tool-routes";

/** Talking aloud: live connections with the speech model, and texts read aloud. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  return new Hono<LearnerEnv>()
    .route("/", connectRoutes(context))
    .route("/", spokenTurnRoutes(context))
    .route("/", preferenceRoutes(context))
    .route("/", reportRoutes(context))
    .route("/", readAloudRoutes(context))
    .route("/", articleRoutes(context))
    .route("/", topicSessionRoutes(context))
    .route("/", toolRoutes(context));
}
