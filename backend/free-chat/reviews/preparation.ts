import type { FreeChatReviewAttempt } from "../../../src/learning/review/practice-attempts";
import type { ReviewPreparationProgress } from "../../../src/learning/review/preparation-wait";
import type { ChosenPractice } from "./chosen-practice";

/** The search for sentences to practise, which takes as many steps as there is history. */
export type Preparation = {
  requestId: string;
  completed: number;
  scans: number;
  /** When the step in hand was begun, after how many others, and for which of the app's waits. */
  step?: { after: number; begun: number; attempt?: string };
  /** Which sentences the learner wants, where they say it. */
  wish?: string;
  beside?: SaidBeside;
  /** It takes the place of the practice in which it was wished for. */
  replaces?: boolean;
  /** Without one, rules choose. */
  chosen?: ChosenPractice;
  /** Goes on by itself while the learner keeps chatting. */
  startedInBackground?: number;
};

/** The answer to what else was in the words that asked for a practice, such as a try at the sentence in hand. */
export type SaidBeside = { attempt?: FreeChatReviewAttempt["kind"]; remark?: string };

const wordsPerScan = 40;
const longHistory = 400;
const selections = 1;

type Work = {
  learnerTurns: number;
  /** How many of the steps are looks at words that nobody has looked at yet. */
  looks: number;
  /** Whoever waits on a live connection can't be put off. */
  live: boolean;
  /** At the end, a model chooses. */
  chooses: boolean;
  wish?: string;
};

/** In the background, time alone passes: neither what a model has to do goes there, nor who can't be put off. */
export function preparationOf(
  requestId: string,
  { learnerTurns, looks, live, chooses, wish }: Work,
  now: number,
): Preparation {
  const scans = Math.max(1, looks, Math.ceil(learnerTurns / wordsPerScan));
  const background = !live && !chooses && looks === 0 && learnerTurns > longHistory;
  return { requestId, completed: 0, scans, wish, ...(background && { startedInBackground: now }) };
}

/** All has been looked at, and the sentences are to be chosen. */
export const choosesNow = ({ completed, scans }: Preparation) => completed >= scans;

function totalSteps({ scans }: Preparation): number {
  return scans + selections;
}

/** Steps done by now: one for each question about it, or one each second in the background. */
export function stepsDone(preparation: Preparation, now: number): number {
  const { completed, startedInBackground } = preparation;
  const done = startedInBackground === undefined ? completed : Math.floor((now - startedInBackground) / 1000);
  return Math.min(done, totalSteps(preparation));
}

export function prepared(preparation: Preparation, now: number): boolean {
  return stepsDone(preparation, now) === totalSteps(preparation);
}

export function progressOf(preparation: Preparation, now: number): ReviewPreparationProgress {
  const completed = stepsDone(preparation, now);
  const { scans, startedInBackground } = preparation;
  const scanning = completed < scans;
  return {
    pending: true,
    ...(startedInBackground !== undefined && { background: true }),
    completed,
    total: totalSteps(preparation),
    phase: scanning ? "scan" : "select",
    phaseCompleted: scanning ? completed : completed - scans,
    phaseTotal: scanning ? scans : selections,
  };
}
