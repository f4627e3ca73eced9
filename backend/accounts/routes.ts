/*
 * Serves what an owner does with the account, test runs included; `owner` must already be set on
 * the request.
 */
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { BackendContext, LearnerEnv } from "../context";
import { requestBody } from "../request-body";
import { currentTestRun, testRuns } from "./test-runs";

/** What a signed-in owner does with the account itself. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  const { sql } = context;
  const routes = new Hono<LearnerEnv>().route("/", testRuns(context));

  routes.delete("account", async (c) => {
    if ((await requestBody(c)).confirm !== "DELETE") throw new ApiError("The deletion wasn't confirmed.", 400);
    const owner = c.get("owner");
    // Without a run this is null, which matches no row in the `in` list, so only the owner is
    // deleted.
    const testLearner = currentTestRun(context, owner)?.learnerEmail ?? null;
    sql.run`delete from learners where email in (${owner}, ${testLearner})`;
    return c.json({ ok: true });
  });

  return routes;
}
