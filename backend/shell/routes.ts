import { Hono } from "hono";
import type { BackendContext, LearnerEnv } from "../context";
import { knowledge } from "./knowledge";
import { translate } from "./translate";

/** What the coach home asks for besides the learner's own records. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  return new Hono<LearnerEnv>()
    .get("ai/runtime", (c) => c.json({ pipeline: context.topicEngine.pipeline }))
    .route("/", translate(context))
    .route("/", knowledge(context));
}
