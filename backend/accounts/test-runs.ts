import { randomUUID } from "node:crypto";
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { CycleTestRun } from "../../src/api/test-run";
import type { BackendContext, LearnerEnv } from "../context";
import { requestBody } from "../request-body";
import { testRunProgress } from "./test-run-progress";

type StoredRun = CycleTestRun & { requestId: unknown };

/** The record in which an administrator's run is kept. */
export const testRun = "test-run";

/** The domain of the test learners' addresses, by which the app knows them, too. */
const domain = "cycle-test.invalid";

export function currentTestRun({ records }: BackendContext, owner: string): CycleTestRun | undefined {
  const stored = records.get<StoredRun>(owner, testRun);
  if (!stored) return undefined;
  const { requestId: _, ...run } = stored;
  return run;
}

/** An administrator learns as a fresh test learner; starting another run forgets the one before. */
export function testRuns(context: BackendContext): Hono<LearnerEnv> {
  const { administrators, records, sql, clock } = context;
  const routes = new Hono<LearnerEnv>();

  routes.get("cycle-test/status", (c) => {
    const owner = c.get("owner");
    const enabled = administrators.includes(owner);
    const run = enabled ? currentTestRun(context, owner) : undefined;
    return c.json({ enabled, run, progress: run && testRunProgress(context, run.learnerEmail) });
  });

  routes.post("cycle-test/start", async (c) => {
    const owner = c.get("owner");
    if (!administrators.includes(owner)) throw new ApiError("Test runs are not open to this account.", 403);
    const { requestId, expectedRun } = await requestBody(c);
    const before = records.get<StoredRun>(owner, testRun);
    if (!before || before.requestId !== requestId) {
      requireRun(before, expectedRun);
      if (before) sql.run`delete from learners where email = ${before.learnerEmail}`;
      const id = randomUUID();
      const learnerEmail = `${id}@${domain}`;
      const createdAt = new Date(clock.now()).toISOString();
      sql.run`insert into learners (email) values (${learnerEmail})`;
      records.set(owner, testRun, { id, learnerEmail, ownerEmail: owner, createdAt, requestId });
    }
    return c.json({ run: currentTestRun(context, owner) });
  });

  // The run stays, so that the administrator can continue it. One that another run has replaced can be left, too.
  routes.post("cycle-test/leave", (c) => c.json({}));

  return routes;
}

function requireRun(run: CycleTestRun | undefined, expected: unknown): void {
  if ((run?.id ?? null) !== (expected ?? null))
    throw new ApiError("The test run changed elsewhere. Please load its state again.", 409);
}
