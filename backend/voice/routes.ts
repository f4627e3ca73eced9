import { Hono } from "hono";
import type { BackendContext, LearnerEnv } from "../context";
import { articleRoutes } from "./articles/article-routes";
import { connectRoutes } from "./connect-routes";
import { preferenceRoutes } from "./preference-routes";
import { reportRoutes } from "./report-routes";
import { speechRoutes } from "./speech-routes";
import { sessionRoutes as topicSessionRoutes } from "./topics/session-routes";
import { toolRoutes } from "./topics/tool-routes";
import { turnRoutes } from "./turn-routes";

/** Talking aloud: live connections with the speech model, and texts read aloud. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  return new Hono<LearnerEnv>()
    .route("/", connectRoutes(context))
    .route("/", turnRoutes(context))
    .route("/", preferenceRoutes(context))
    .route("/", reportRoutes(context))
    .route("/", speechRoutes(context))
    .route("/", articleRoutes(context))
    .route("/", topicSessionRoutes(context))
    .route("/", toolRoutes(context));
}
