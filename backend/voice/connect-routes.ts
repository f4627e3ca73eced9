/*
 * Serves the requests with which the app opens, cancels, reports on and renews a voice connection.
 * Each route first resolves the learner's own session from the request. Opening depends on its
 * order: the offer is checked, the session may be replaced by a newer one, the connection is
 * noted, and only then is the offer negotiated. The app gets the peer's answer together with the
 * instructions and flags for the session.
 */
import { randomUUID } from "node:crypto";
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { oneOf, text } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { type ChatSession, noted } from "../free-chat/chat-sessions";
import { currentSession, lastTurn, sessionAfter } from "../free-chat/current-session";
import { connectionInstructions } from "../free-chat/instructions";
import { openedAtOnce } from "../free-chat/openings";
import { ownSession } from "../free-chat/own-request";
import { mayRead, readableAfter } from "../free-chat/readable-talk";
import { practiceNotes } from "../free-chat/reviews/practice-notes";
import { reviewContext } from "../free-chat/reviews/session-review";
import { sessionAnswer } from "../free-chat/session-answer";
import { freeChatTools } from "../speech-model/session-tools";
import { freeChatScript } from "./free-chat-script";
import { negotiated, sdpOffer } from "./negotiated";
import { expressionsTaught } from "./taught-expressions";

/** Opens and ends the voice connections of the free chat. */
export function connectRoutes(context: BackendContext): Hono<LearnerEnv> {
  const { voices } = context;
  const routes = new Hono<LearnerEnv>();

  routes.post("chat2/realtime", async (c) => {
    const { body, session } = await ownSession(context, c);
    const offer = sdpOffer(body.sdp);
    const handshake = text({ min: 1, max: 100 })(body.connectionId);
    // Both the offer and an id of 1 to 100 characters are needed, and they are checked before the
    // session is moved on or noted.
    if (!offer || !handshake) throw new ApiError("The voice connection can't be made.", 400);
    const now = sessionAfter(context, session);
    // If the session has been replaced, no connection is made. The app gets the new state instead,
    // and nothing is noted as a connection on the old session.
    if (now.id !== session.id)
      return c.json({ rotated: true, state: sessionAnswer(context, openedAtOnce(context, now)) });
    // This random id goes to the app as `connectionId`. It is not the id that the app has sent,
    // which names the negotiation and comes back as `callId`.
    const answer = connectionAnswer(context, noted(context, session, { voiceConnection: randomUUID() }));
    const sdp = await negotiated(context, c, {
      id: handshake,
      conversation: session.id,
      offer,
      script: freeChatScript(context, session.learner, session.id),
      instructions: answer.sessionInstructions,
      tools: freeChatTools(),
    });
    return c.json({ ...answer, callId: handshake, sdp });
  });

  routes.post("chat2/realtime-cancel", async (c) => {
    const { body } = await ownSession(context, c);
    voices.end(String(body.connectionId));
    return c.json({});
  });

  const health = oneOf(["ready", "setup_failed", "connection_lost", "closed"]);
  routes.post("chat2/connection-health", async (c) => {
    const { body } = await ownSession(context, c);
    // The event is only compared with the list above; a known one gets an empty answer.
    if (!health(body.event)) throw new ApiError("This event is unknown.", 400);
    return c.json({});
  });

  routes.post("chat2/rollover", async (c) => {
    const { session } = await ownSession(context, c);
    // The session is looked up again by learner, so the answer describes the current one even if
    // the request named an earlier one.
    return c.json(sessionAnswer(context, openedAtOnce(context, currentSession(context, session.learner))));
  });

  return routes;
}

/** All that a connection needs to know beside the peer's own answer. */
function connectionAnswer(context: BackendContext, session: ChatSession) {
  const { learner, day, timeZone, notes } = session;
  const instructions = connectionInstructions(context, learner, practiceNotes(context, session));
  const { teaching, assessment } = instructions.reviewTaskPolicy;
  const last = lastTurn(context, session);
  // Whoever comes back can talk at once: nothing is read out twice.
  const isOpening = last?.learner === undefined && last?.request !== notes.readOut;
  // There is a greeting only if the last turn has no words of the learner, hasn't been read out
  // and may be read. Otherwise both greeting fields stay undefined and drop out of the JSON. A
  // turn with the request "r1" gives the message id "c_r1".
  const opening = last && isOpening && mayRead(context, learner)(last) ? last : undefined;
  return {
    connectionId: notes.voiceConnection,
    ...instructions,
    reviewTeachingInstructions: teaching.instructions,
    reviewAssessmentInstructions: assessment.instructions,
    learningReview: reviewContext(context, session),
    expressionHelpState: expressionsTaught(context, learner),
    policyMode: "min-v1",
    cardSearchVersion: 3,
    wholeHistoryReview: true,
    directReviewStart: true,
    orderedTurns: true,
    reviewReadyEnabled: true,
    operationAcknowledgementCapable: context.mind.speaksFreely,
    goalEvidenceEnabled: false,
    profileGuidance: context.mind.speaksFreely,
    interestLearning: false,
    greetingText: opening?.coach,
    greetingMessageId: opening && `c_${opening.request}`,
    recallsAfter: readableAfter(context, learner),
    calendar: { day, timeZone, serverNow: context.clock.now() },
  };
}
