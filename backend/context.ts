import type { DatabaseSync } from "node:sqlite";
import type { Clock } from "./clock";
import type { Faults } from "./faults";

/** What every area's `routes(context)` is given. */
export type BackendContext = {
  /** Tables of a learner refer to `learners (email) on delete cascade`: deleting an account then clears them. */
  database: DatabaseSync;
  clock: Clock;
  faults: Faults;
  /** The last one-time code sent to an address. */
  codes: Map<string, string>;
  /** Prints a line in the backend's terminal. */
  log(line: string): void;
};

/**
 * Areas are mounted behind the sign-in check: `c.get("learner")` is the account that learns (the test learner during a
 * test run) and `c.get("owner")` the one that signed in.
 */
export type LearnerEnv = { Variables: { learner: string; owner: string } };
