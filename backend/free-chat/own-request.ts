import type { Context } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { JsonRecord } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { requestBody } from "../request-body";
import { type ChatSession, sessionOf } from "./chat-sessions";

/** What a learner sends; refused when the app believes that somebody else is signed in. */
export async function ownBody(c: Context<LearnerEnv>): Promise<JsonRecord> {
  const body = await requestBody(c);
  const { expectedAccount = c.get("learner") } = body;
  if (expectedAccount !== c.get("learner")) {
    throw new ApiError("Account changed. Return to the original account before retrying.", 409);
  }
  return body;
}

/** The request's body, and the learner's session that it names. */
export async function ownSession(
  context: BackendContext,
  c: Context<LearnerEnv>,
  field = "sessionId",
): Promise<{ body: JsonRecord; session: ChatSession }> {
  const body = await ownBody(c);
  return { body, session: sessionOf(context, c.get("learner"), body[field]) };
}
