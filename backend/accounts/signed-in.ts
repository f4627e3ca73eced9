/*
 * Resolves the access token to its session and sets `owner`, `signIn` and `learner` for the
 * handlers that follow. Learner and owner are the same unless a header names the owner's current
 * test run, whose test learner then takes the place.
 */
import type { Context } from "hono";
import { createMiddleware } from "hono/factory";
import { ApiError } from "../../src/api/api-error";
import { browserOf } from "../browser-model/page-cookie";
import type { BackendContext, LearnerEnv } from "../context";
import { sessionOwner, signInAgain } from "./sessions";
import { currentTestRun } from "./test-runs";
import { workFor } from "./work-for";

/** Lets only signed-in learners pass, and says who they are. */
export function signedIn(context: BackendContext) {
  return createMiddleware<LearnerEnv>(async (c, next) => {
    const session = sessionOwner(context, accessTokenOf(c));
    if (!session) throw signInAgain();
    const { owner, signIn } = session;
    context.browsers?.signedIn(browserOf(c), session);
    c.set("owner", owner);
    c.set("signIn", signIn);
    c.set("learner", learnerOf(context, owner, c.req.header("X-Quorvel-Test-Run")));
    await workFor.run(owner, next);
  });
}

export const accessTokenOf = (c: Context): string => c.req.header("Authorization")?.match(/^Bearer (.+)$/)?.[1] ?? "";

function learnerOf(context: BackendContext, owner: string, testRunId: string | undefined): string {
  if (!testRunId) return owner;
  const run = currentTestRun(context, owner);
  // A header that names a replaced run gets a 409 instead of falling back to the owner, whose own
  // records would otherwise receive the tester's work.
  if (run?.id !== testRunId) throw new ApiError("This test run has ended. Please leave it.", 409);
  return run.learnerEmail;
}
