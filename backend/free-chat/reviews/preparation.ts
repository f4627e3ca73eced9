import type { FreeChatReviewAttempt } from "../../../src/learning/review/practice-attempts";
import type { ReviewPreparationProgress } from "../../../src/learning/review/preparation-wait";
import type { ChosenPractice } from "./chosen-practice";

/** The search for sentences to practise. The more the learner has said, the more steps it takes. */
export type Preparation = {
  requestId: string;
  completed: number;
  scans: number;
  /** The step under way: after how many others, when, and for which of the app's attempts at this practice it began. */
  step?: { after: number; begun: number; attempt?: string };
  /** Which sentences the learner wants, if they say so. */
  wish?: string;
  beside?: SaidBeside;
  /** The learner asked for it in the middle of another practice, and it takes the place of that one. */
  replaces?: boolean;
  /** What a model has chosen; without it, rules choose. */
  chosen?: ChosenPractice;
  /** When it began, if it goes on by itself while the learner keeps chatting. */
  startedInBackground?: number;
};

/** What else the learner said when they asked for a practice: whether it was a try at a sentence, and the model's answer. */
export type SaidBeside = { attempt?: FreeChatReviewAttempt["kind"]; remark?: string };

const wordsPerScan = 40;
const longHistory = 400;
const selections = 1;

type Work = {
  learnerTurns: number;
  /** How many steps a model needs to look for mistakes in words that it hasn't seen yet. */
  looks: number;
  /** The learner waits on a live connection, and can't be put off. */
  live: boolean;
  /** A model chooses the sentences, in the last step. */
  chooses: boolean;
  wish?: string;
};

/** In the background, only time passes: what needs a model can't go there, nor what the learner waits for aloud. */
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

/** Steps done by now: one each time that the app asks, or one each second in the background. */
export function stepsDone(preparation: Preparation, now: number): number {
  const { completed, startedInBackground } = preparation;
  const done = startedInBackground === undefined ? completed : Math.floor((now - startedInBackground) / 1000);
  return Math.min(done, totalSteps(preparation));
}

/** The same with nothing left to do. */
export const readyWith = (preparation: Preparation, chosen: ChosenPractice): Preparation => ({
  ...preparation,
  completed: totalSteps(preparation),
  chosen,
});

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
