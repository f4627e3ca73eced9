import { date, matching, recordOf, text } from "../common/read-json";
import { appInfo } from "../platform/app-info";

/** A run in which the signed-in owner learns under a separate test learner. */
export type CycleTestRun = { id: string; learnerEmail: string; ownerEmail: string; createdAt: string };

const testRun = recordOf("dropped", {
  id: matching(/^[0-9a-f]{8}-[0-9a-f]{4}-[1-5][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/i),
  learnerEmail: text(),
  ownerEmail: text(),
  createdAt: date,
});

/** A new record of the four fields when the value is a valid run of this owner. */
export function parseCycleTestRun(value: unknown, ownerEmail: string): CycleTestRun | undefined {
  const run = testRun(value);
  const valid = run?.ownerEmail === ownerEmail && run.learnerEmail === `${run.id}@${appInfo.testLearnerDomain}`;
  return valid ? run : undefined;
}
