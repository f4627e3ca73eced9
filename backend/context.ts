import type { DatabaseSync, SQLTagStore } from "node:sqlite";
import type { OneTimeCodes } from "./accounts/codes";
import type { Clock } from "./clock";
import type { Faults } from "./faults";
import type { Records } from "./records";
import type { LiveConnections } from "./voice/live-connections";

/** What every area's `routes(context)` is given. */
export type BackendContext = {
  /** For the tables of an area: those of a learner refer to `learners on delete cascade`. */
  database: DatabaseSync;
  /** Queries with their values bound: sql.get`select … where email = ${email}`. */
  sql: SQLTagStore;
  /** For what needs no table of its own. */
  records: Records;
  clock: Clock;
  faults: Faults;
  voices: LiveConnections;
  codes: OneTimeCodes;
  /** Accounts that see the administrators' and testers' tools. */
  administrators: readonly string[];
  /** What the app hears when it asks for a newer version of itself. */
  storeUpdate: { mode: "none" | "optional" | "required" };
  /** Prints a line in the backend's terminal. */
  log(line: string): void;
};

/**
 * Areas are mounted behind the sign-in check: `c.get("learner")` is the account that learns (the test learner during a
 * test run) and `c.get("owner")` the one that signed in.
 */
export type LearnerEnv = { Variables: { learner: string; owner: string } };
