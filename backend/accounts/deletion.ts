import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";
import { wipeDeleted } from "../database";
import { requestBody } from "../request-body";
import { digest } from "./secrets";
import { closeSessionsOf, sessionOwner, signInAgain } from "./sessions";
import { accessTokenOf } from "./signed-in";
import { currentTestRun } from "./test-runs";

/** Deletes an account for good. An app that asks again, since the answer got lost, hears once more that it is gone. */
export function accountDeletion(context: BackendContext): Hono {
  const { database, sql } = context;

  return new Hono().delete("account", async (c) => {
    if ((await requestBody(c)).confirm !== "DELETE") throw new ApiError("The deletion wasn't confirmed.", 400);
    const token = accessTokenOf(c);
    const owner = sessionOwner(context, token)?.owner;
    if (owner) {
      const testLearner = currentTestRun(context, owner)?.learnerEmail ?? null;
      sql.run`insert or ignore into deletions values (${digest(token)})`;
      closeSessionsOf(context, owner);
      sql.run`delete from learners where email in (${owner}, ${testLearner})`;
    } else if (!sql.get`select access from deletions where access = ${digest(token)}`) throw signInAgain();
    wipeDeleted(database);
    return c.json({ ok: true });
  });
}
