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

type Work = {
  learnerTurns: number;
  /** How many of the steps are looks at words that nobody has looked at yet. */
  looks: number;
  /** Whoever waits on a live connection can't be put off. */
  live: boolean;
};

/** In the background, time alone passes: neither words that have to be looked at go there, nor who can't be put off. */
export function preparationOf(requestId: string, { learnerTurns, looks, live }: Work, now: number): Preparation {
  const scans = Math.max(1, looks, Math.ceil(learnerTurns / wordsPerScan));
  const background = !live && looks === 0 && learnerTurns > longHistory;
  return { requestId, completed: 0, scans, ...(background && { startedInBackground: now }) };
}

/** One step further, or at the end of all. */
export function further(preparation: Preparation, { toTheEnd = false } = {}): Preparation {
  return { ...preparation, completed: toTheEnd ? totalSteps(preparation) : preparation.completed + 1 };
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
