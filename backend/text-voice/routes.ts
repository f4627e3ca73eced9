import { Hono } from "hono";
import type { BackendContext, LearnerEnv } from "../context";
import { createRecordingTable } from "./recordings";
import { sessionRoutes } from "./session-routes";
import { createAttachmentTable } from "./shared-material";
import { speechRoutes } from "./speech-routes";
import { turnRoutes } from "./turn-routes";

/** Conversations in which a recorded or typed turn is answered by a text that is then spoken. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  createAttachmentTable(context);
  createRecordingTable(context);
  return new Hono<LearnerEnv>()
    .route("/", sessionRoutes(context))
    .route("/", turnRoutes(context))
    .route("/", speechRoutes(context));
}
