import type { ReviewPreparationProgress } from "../../../src/learning/review/preparation-wait";

/** The search for sentences to practise, which takes as many steps as there is history. */
export type Preparation = {
  requestId: string;
  completed: number;
  scans: number;
  /** Goes on by itself while the learner keeps chatting. */
  startedInBackground?: number;
};

const wordsPerScan = 40;
const longHistory = 400;
const selections = 1;

/** Whoever waits on a live connection can't be put off: their preparation never goes to the background. */
export function preparationOf(requestId: string, learnerTurns: number, live: boolean, now: number): Preparation {
  const scans = Math.max(1, Math.ceil(learnerTurns / wordsPerScan));
  const background = !live && learnerTurns > longHistory;
  return { requestId, completed: 0, scans, ...(background && { startedInBackground: now }) };
}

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
