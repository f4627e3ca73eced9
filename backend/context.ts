import type { DatabaseSync, SQLTagStore } from "node:sqlite";
import type { JsonRecord } from "../src/common/read-json";
import type { OneTimeCodes } from "./accounts/codes";
import type { Browsers } from "./browser-model/browsers";
import type { Clock } from "./clock";
import type { Eyes } from "./eyes/eyes";
import type { Faults } from "./faults";
import type { Records } from "./learner-records";
import type { Mind } from "./mind/mind";
import type { Mouth } from "./mouth/mouth";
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
  mind: Mind;
  /** Those in which the app is open, where their models are asked. */
  browsers?: Browsers;
  mouth: Mouth;
  /** Where no language model looks for mistakes; without them, rules see a few. */
  eyes?: Eyes;
  voices: LiveConnections;
  codes: OneTimeCodes;
  /** Accounts that see the administrators' and testers' tools. */
  administrators: readonly string[];
  /** What carries topic conversations. */
  topicEngine: TopicEngine;
  /** What the app hears when it asks for a newer version of itself. */
  storeUpdate: { mode: "none" | "optional" | "required" };
  /** Administrators find three weeks of their own behind them when they register. */
  sampleWeeks: boolean;
  /** Is given what the app reports of a voice connection, by the name of the report. */
  keepReport(name: string, report: JsonRecord): void;
  /** Prints a line in the backend's terminal. */
  log(line: string): void;
};

export type TopicEngine = {
  /** "realtime" is a live voice; anything else lets the app record its turns. */
  pipeline: "realtime" | "text" | "staged";
  /**
   * How the live voice comes to a reply: by a silent call with a context of its own, by a silent call, or at once, with
   * calls only where the coach wants to show or end something.
   */
  liveTurns: "compiled" | "gated" | "plain";
  /** Whether the speech model speaks the opening, or the app by itself. */
  openingBy: "model" | "app";
};

/**
 * Areas are mounted behind the sign-in check: `c.get("learner")` is the account that learns (the test learner during a
 * test run), `c.get("owner")` the one that signed in, and `c.get("signIn")` names the device on which they did.
 */
export type LearnerEnv = { Variables: { learner: string; owner: string; signIn: string } };
