import { appInfo } from "../../platform/app-info";

/** Whether an account is the learner of a test run, who gets the testers' tools. */
export function isCycleTestLearner(accountId: string): boolean {
  const at = accountId.indexOf("@");
  return /^[0-9a-f-]{36}$/.test(accountId.slice(0, at)) && accountId.slice(at + 1) === appInfo.testLearnerDomain;
}
