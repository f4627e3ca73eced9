/*
 * Routes through which the app changes a learner's chat session and reports what happened in it.
 * Requests that act on a session get it from `ownSession`; a handler returns the changed session,
 * and `sessionAnswer` turns that into the reply. Observations are answered with an empty object,
 * whether or not they changed anything.
 */
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { JsonRecord } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { lookFurther } from "../corrections/look-at-words";
import { dismissCards, returnFromCard, selectCard, startCardReview } from "./cards";
import { type ChatSession, noted, sessionOf } from "./chat-sessions";
import { openDiscussion } from "./next-discussion";
import { ownBody, ownSession } from "./own-request";
import { finishReview } from "./reviews/session-review";
import { sessionAnswer } from "./session-answer";

/**
 * Gets the session as it is now and returns it as it is after the action, since the reply is made
 * from what comes back. It isn't awaited, so slow work has to be done before it is called.
 */
type Action = (context: BackendContext, session: ChatSession, body: JsonRecord) => ChatSession;

/**
 * The keys are what the app sends as `action`; a new entry can be called at once, without a route
 * of its own.
 */
const actions: Readonly<Record<string, Action>> = {
  // Only a real `true` resumes the voice; a missing value or the text "true" doesn't.
  select: (context, session, { cardId, resumeVoice }) => selectCard(context, session, cardId, resumeVoice === true),
  dismiss: dismissCards,
  return: returnFromCard,
  "review-start": startCardReview,
  end: (context, session) => noted(context, session, { closedAt: context.clock.now() }),
  "review-finish": (context, session, { reviewToken }) => finishReview(context, session, reviewToken),
};

/** What the learner does with cards and reviews, and what the app observes of it. */
export function actionRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  routes.post("chat2/action", async (c) => {
    const { body, session } = await ownSession(context, c);
    const action = String(body.action);
    // `hasOwn` keeps out names that every object inherits: "constructor" would otherwise find a
    // function and get past the check below.
    const act = Object.hasOwn(actions, action) && actions[action];
    if (!act) throw new ApiError("This isn't possible here yet.", 409);
    // What was said in the card a moment ago can be practised at once.
    if (action === "return" && body.review === true) await lookFurther(context, session.learner).catch(() => {});
    // Reads the session anew, because other requests may have changed it while `lookFurther` was
    // awaited. If that look fails, the learner still returns from the card, just without its
    // result.
    const now = sessionOf(context, session.learner, session.id);
    return c.json(sessionAnswer(context, act(context, now, body)));
  });

  // Nothing is awaited between getting the session and using it, so it needn't be read again as
  // above.
  routes.post("chat2/loop-next-start", async (c) => {
    const { body, session } = await ownSession(context, c);
    return c.json(sessionAnswer(context, openDiscussion(context, session, body.cardId, body.resumeVoice === true)));
  });

  // Both are fixed to false, whoever asks.
  routes.get("chat2/activity-availability", (c) =>
    c.json({ account: c.get("learner"), semantic: { retell: false, questions: false } }),
  );

  routes.post("chat2/material-visit-observation", async (c) => {
    const { body, session } = await ownSession(context, c);
    const isEnd = ["controller_completed", "narration_segments_finished"].includes(String(body.event));
    // An end counts just for the visit that is selected now; a late report about an earlier one
    // changes nothing and still gets the empty answer.
    if (isEnd && body.visitId === session.notes.selectionId) noted(context, session, { heardToEnd: true });
    return c.json({});
  });

  // Nobody reads these observations yet; they only have to come from the learner that they are about.
  for (const observation of ["return", "material-observation"]) {
    // The body isn't used, but the `await` has to stay: a refusal must reach the request before
    // the empty answer does.
    routes.post(`chat2/${observation}`, async (c) => {
      await ownBody(c);
      return c.json({});
    });
  }

  return routes;
}
