import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { text, uuid } from "../../src/common/read-json";
import { carryFreeChatReview } from "../../src/learning/backend-rules/review-carry";
import type { BackendContext, LearnerEnv } from "../context";
import { allSessions, type ChatSession, latestSession, noted, sessionOf } from "./chat-sessions";
import { nextDiscussion } from "./next-discussion";
import { practiceGoesOn } from "./openings";
import { ownSession } from "./own-request";
import { duePoints, freshPoints } from "./reviews/choose-points";
import { prepared, progressOf } from "./reviews/preparation";
import { prepareFurther } from "./reviews/prepare-further";
import { preparedReview } from "./reviews/prepared-review";
import { reviewSpeech } from "./reviews/review-speech";
import { startPractice } from "./reviews/start-practice";
import { preparationFor } from "./reviews/typed-review";
import { sessionAnswer } from "./session-answer";
import { countExchanges, hasTyped } from "./turns";

const focus = text({ min: 1, max: 500, trim: true });

/** Speaking reviews: preparing, starting and finding them again. */
export function reviewRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();
  // The app asks until the review is prepared: each request is one step. A live connection then gets the review itself.
  routes.post("chat2/review-context", async (c) => {
    const { body, session } = await ownSession(context, c);
    const request = uuid(body.requestId);
    if (!request) throw new ApiError("This review can't be prepared.", 400);
    const live = body.connectionId !== undefined;
    const known = session.notes.preparation;
    const wish = focus(body.focus);
    const preparation =
      known?.requestId === request ? known : preparationFor(context, session, request, { live, wish });
    const begun = preparation === known ? session : noted(context, session, { preparation });
    const now = context.clock.now();
    if (prepared(preparation, now)) return c.json(live ? preparedReview(context, begun) : {});
    await prepareFurther(context, begun, preparation, { attempt: uuid(body.preparationAttempt) });
    return c.json(progressOf(preparation, now));
  });

  routes.post("chat2/start-review", async (c) => {
    const { body, session } = await ownSession(context, c);
    const request = uuid(body.requestId);
    if (!request) throw new ApiError("This review can't be started.", 400);
    await startPractice(context, session, request);
    return c.json(sessionAnswer(context, sessionOf(context, session.learner, session.id)));
  });

  routes.post("chat2/loop-entry", async (c) => {
    const { session } = await ownSession(context, c);
    const firstVisit = allSessions(context, session.learner).length === 1 && countExchanges(context, session) === 0;
    const card = nextDiscussion(context, session);
    const ready = [...duePoints(context, session), ...freshPoints(context, session)].length > 0;
    return c.json({
      enabled: true,
      sessionId: session.id,
      firstVisit,
      packages: {
        speakingReview: { status: ready ? "ready" : "no_additions" },
        nextChat: card ? { status: "ready", card } : { status: "no_additions" },
        freeTalk: { status: "no_additions" },
      },
    });
  });

  routes.post("chat2/unfinished-review", async (c) => {
    const { session } = await ownSession(context, c);
    const earlier = unfinishedReview(context, session);
    const { index, points = [] } = earlier?.notes.review ?? {};
    return c.json({
      account: session.learner,
      ...(earlier && { sourceSessionId: earlier.id, index, total: points.length }),
    });
  });

  routes.post("chat2/resume-review", async (c) => {
    const { body, session } = await ownSession(context, c);
    const source = sessionOf(context, session.learner, body.sourceSessionId);
    const review = carryFreeChatReview(source.notes.review, source.id);
    if (!review) throw new ApiError("This review is already finished.", 409);
    const { reviewId } = source.notes;
    noted(context, source, { review: undefined, reviewId: undefined });
    const practice = noted(context, session, { review, reviewId, offers: undefined });
    const after = hasTyped(context, session) ? [] : reviewSpeech.canSkipEitherWay;
    return c.json(sessionAnswer(context, practiceGoesOn(context, practice, { after })));
  });

  routes.get("chat2/learning-due", (c) => {
    const learner = c.get("learner");
    const session = latestSession(context, learner);
    return c.json({ account: learner, available: session ? duePoints(context, session).length > 0 : false });
  });

  return routes;
}

/** The newest earlier session whose practice the learner left in the middle. */
function unfinishedReview(context: BackendContext, { id, learner }: ChatSession): ChatSession | undefined {
  return allSessions(context, learner).find((other) => other.id !== id && other.notes.review?.status === "practice");
}
