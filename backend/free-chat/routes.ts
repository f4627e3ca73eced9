import { Hono } from "hono";
import type { BackendContext, LearnerEnv } from "../context";
import { createMistakeTable } from "../corrections/kept-mistakes";
import { createSeenTable } from "../corrections/seen-words";
import { createWordingTable } from "../corrections/taught-wordings";
import { actionRoutes } from "./action-routes";
import { captionRoutes } from "./caption-routes";
import { createSessionTable } from "./chat-sessions";
import { conversationRoutes } from "./conversation-routes";
import { reviewRoutes } from "./review-routes";
import { createReviewTable } from "./reviews/stored-reviews";
import { createTurnTable } from "./turns";

/** The free chat of a learner: one long conversation, in sessions of a day. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  createSessionTable(context);
  createTurnTable(context);
  createReviewTable(context);
  createMistakeTable(context);
  createSeenTable(context);
  createWordingTable(context);
  return new Hono<LearnerEnv>()
    .route("/", conversationRoutes(context))
    .route("/", actionRoutes(context))
    .route("/", reviewRoutes(context))
    .route("/", captionRoutes(context));
}
