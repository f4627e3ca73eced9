import type { DatabaseSync } from "node:sqlite";
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { failureText } from "../../src/common/failure-text";
import type { BackendContext } from "../context";
import { isInUse, openFile, wipeDeleted } from "../database";
import { requestBody } from "../request-body";
import { setAsideBeside } from "../set-aside";
import { digest } from "./secrets";
import { closeSessionsOf, sessionOwner, signInAgain } from "./sessions";
import { accessTokenOf } from "./signed-in";
import { testRun } from "./test-runs";

/**
 * Deletes an account for good. An app that asks again, since the answer got lost, hears once more that it is gone. Whoever is
 * stopped in the middle can ask again, too: the sign-in goes only with the account, and that last.
 */
export function accountDeletion(context: BackendContext): Hono {
  const { database, sql } = context;

  return new Hono().delete("account", async (c) => {
    if ((await requestBody(c)).confirm !== "DELETE") throw new ApiError("The deletion wasn't confirmed.", 400);
    const token = accessTokenOf(c);
    const owner = sessionOwner(context, token)?.owner;
    if (owner) {
      deleteSetAside(context, owner);
      sql.run`insert or ignore into deletions values (${digest(token)})`;
      deleteLearner(database, owner);
      closeSessionsOf(context, owner);
    } else if (!sql.get`select access from deletions where access = ${digest(token)}`) throw signInAgain();
    wipeDeleted(database);
    return c.json({ ok: true });
  });
}

/** With an administrator goes the test learner as whom they learn. */
function deleteLearner(database: DatabaseSync, owner: string): void {
  const learners = `
    select :owner union all
    select value ->> 'learnerEmail' from records where learner = :owner and name = :run`;
  database.prepare(`delete from learners where email in (${learners})`).run({ owner, run: testRun });
}

/** The account may also be in files of older versions. What can't be read any more keeps nobody from leaving. */
function deleteSetAside({ database, log }: BackendContext, owner: string): void {
  const here = database.location();
  for (const file of here ? setAsideBeside(here) : []) {
    try {
      using aside = openFile(file);
      deleteLearner(aside, owner);
      wipeDeleted(aside);
    } catch (error) {
      if (isInUse(error)) throw error;
      const reason = failureText(error, "no reason given");
      log(`${file} can't be read any more (${reason}). An account that was deleted may still be in there: remove it.`);
    }
  }
}
