import type { DailyLevel } from "../../src/daily/levels";

/** What a learner wrote in their own words. */
export type OwnAnswer = {
  task: string;
  answer: string;
  /** An answer that is known to be right. */
  right?: string;
  /** What can be said without understanding it. */
  compared: Judgement;
};

export type Judgement = { correct: boolean; corrected?: string; explanation: string };

export type Standard = {
  /** The learner's. */
  level: DailyLevel;
  /** When an answer is correct: a sentence after "whether". */
  counts: string;
  /** What the tasks are about. */
  text?: string;
};
