import { filled, type Reader, recordOf } from "../common/read-json";
import type { CycleTestRun } from "./test-run";

export type User = {
  /** The account id. */
  email: string;
  name: string;
  image?: string;
  avatarSource?: string;
  role: "admin" | "user";
  learnerLevel?: string;
  /** Set in the learner's view during a test run. */
  testRun?: CycleTestRun;
};

/** The value with all its fields, if it can serve as a user; the others are taken as the backend sends them. */
export const readUser = recordOf("kept", { email: filled }) as Reader<User>;
