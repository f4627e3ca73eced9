import { Hono } from "hono";
import type { BackendContext, LearnerEnv } from "../context";
import { sessionRoutes } from "./session-routes";
import { speechRoutes } from "./speech-routes";
import { createAttachmentTable } from "./stored-material";
import { createRecordingTable } from "./stored-recordings";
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
