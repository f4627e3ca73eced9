import { held } from "./session-store";
import type { CycleTestRun } from "./test-run";
import type { User } from "./user";

/** Tells work that waited whether it still serves the learner for whom it began. */
export type LearningContext = { accountId: string | undefined; current(): boolean };

/** The account that learns: the test learner during a test run, else the signed-in user. */
export function currentAccountId(): string | undefined {
  return activeTestRun()?.learnerEmail ?? held.session?.user.email;
}

export function captureLearningContext(): LearningContext {
  const accountId = currentAccountId();
  const { generation } = held;
  return { accountId, current: () => currentAccountId() === accountId && held.generation === generation };
}

/** The user as the learner's screens see them: during a test run, the test learner. */
export function learningUser(user: User): User {
  const testRun = activeTestRun();
  if (!testRun) return user;
  const own = user.email === testRun.learnerEmail;
  const learner = own ? user : { name: "Cycle test learner", learnerLevel: "A1" };
  return { ...learner, email: testRun.learnerEmail, role: "user", testRun };
}

function activeTestRun(): CycleTestRun | undefined {
  return held.testRun && held.testRun.ownerEmail === held.session?.user.email ? held.testRun : undefined;
}
