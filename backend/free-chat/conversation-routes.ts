import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { pause } from "../../src/common/pause";
import { text, uuid } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { breath, growing } from "../replies-in-the-making";
import { writtenWords } from "../request-body";
import { noted, sessionOf } from "./chat-sessions";
import { currentSession } from "./current-session";
import { ndjson } from "./ndjson";
import { openedAtOnce, visited, withOpening } from "./openings";
import { ownBody, ownSession } from "./own-request";
import { messagePage, sessionAnswer } from "./session-answer";
import { getReady } from "./typed-question";
import { requestAnswer, takeTypedTurn } from "./typed-turn";

/** The conversation itself: its days, its openings, typed turns and older pages. */
export function conversationRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  routes.post("chat2/session", async (c) => {
    const { timeZone, entryId, opening, fresh } = await ownBody(c);
    const session = currentSession(context, c.get("learner"), { timeZone: text()(timeZone), fresh: fresh === true });
    if (typeof entryId !== "string") return c.json(sessionAnswer(context, openedAtOnce(context, session)));
    const resumed = opening === false;
    getReady(context, session);
    return c.json(
      sessionAnswer(
        context,
        resumed ? noted(context, session, { entry: entryId }) : visited(context, session, entryId),
      ),
    );
  });

  routes.post("chat2/opening", async (c) => {
    const { session } = await ownSession(context, c);
    return c.json(sessionAnswer(context, withOpening(context, session)));
  });

  routes.post("chat2/snapshot", async (c) => {
    const { body, session } = await ownSession(context, c);
    return c.json(requestAnswer(context, session, body.requestId));
  });

  routes.post("chat2/turn", async (c) => {
    const { body, session } = await ownSession(context, c);
    const request = uuid(body.requestId);
    const words = writtenWords(body.user);
    if (!request || !words) throw new ApiError("This message can't be sent.", 400);
    return ndjson(
      context,
      c,
      (async function* () {
        const reply = takeTypedTurn(context, session, request, words);
        for await (const text of growing(reply)) {
          yield { type: "text", text };
          await pause(breath);
        }
        yield {
          type: "state",
          state: requestAnswer(context, sessionOf(context, session.learner, session.id), request),
        };
      })(),
    );
  });

  routes.post("chat2/history", async (c) => {
    const { body, session } = await ownSession(context, c);
    const before = Number(body.before);
    if (!Number.isFinite(before)) throw new ApiError("These messages can't be found.", 400);
    return c.json({ sessionId: session.id, ...messagePage(context, session, before) });
  });

  return routes;
}
