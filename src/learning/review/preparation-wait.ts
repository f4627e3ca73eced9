import { abortable, pause } from "../../common/pause";
import { type JsonRecord, record } from "../../common/read-json";

/** A poll's answer while the preparation runs; the answer without `pending` is the final one. */
export type ReviewPreparationProgress = {
  pending: unknown;
  background?: boolean;
  completed: number;
  total: number;
  phase?: "scan" | "select";
  phaseCompleted?: number;
  phaseTotal?: number;
};

export type ReviewWaitOptions = {
  signal?: AbortSignal;
  /** False once the caller has moved on. */
  current?: () => boolean;
  now?: () => number;
  wait?: (milliseconds: number) => Promise<void>;
  progress?: (completed: number, total: number, answer: ReviewPreparationProgress) => void;
};

export const REVIEW_WAIT_CANCELLED = "Review preparation was cancelled";
const REVIEW_WAIT_SAVED = "Review preparation is saved. Please retry to continue.";
/** A code, not a text: whoever shows failures to the learner must put words in its place. */
export const REVIEW_WAIT_IN_BACKGROUND = "SPEAKING_REVIEW_BACKGROUND";

/** So long a preparation may make no headway. */
export const REVIEW_PATIENCE = 300_000;
const PAUSE = 1_000;

/**
 * Polls until the review is prepared and gives the final answer. Only growth beyond the best progress so far renews the
 * five minutes of patience, while only an unchanged answer makes it pause.
 */
export async function waitForFreeChatReview<Answer>(
  poll: () => Promise<Answer>,
  {
    signal,
    current = () => true,
    now = Date.now,
    wait = (milliseconds) => pause(milliseconds, signal),
    progress,
  }: ReviewWaitOptions = {},
): Promise<Exclude<Answer, { pending: unknown }>> {
  const stillWanted = () => {
    if (signal?.aborted || !current()) throw new Error(REVIEW_WAIT_CANCELLED);
  };
  const unlessAborted = <T>(work: Promise<T>) =>
    abortable(work, signal).catch((error: unknown) => {
      throw signal?.aborted ? new Error(REVIEW_WAIT_CANCELLED) : error;
    });

  let deadline = now() + REVIEW_PATIENCE;
  let last = -1;
  let best = 0;
  while (true) {
    stillWanted();
    if (now() >= deadline) throw new Error(REVIEW_WAIT_SAVED);
    const answer = await unlessAborted(poll());
    stillWanted();
    const fields = record(answer);
    if (!fields || !("pending" in fields)) return answer as Exclude<Answer, { pending: unknown }>;

    const running = runningPreparation(fields);
    if (running.completed > best) {
      best = running.completed;
      deadline = now() + REVIEW_PATIENCE;
    } else if (now() >= deadline) throw new Error(REVIEW_WAIT_SAVED);
    progress?.(running.completed, running.total, running);
    if (running.completed === last) await unlessAborted(wait(PAUSE));
    last = running.completed;
  }
}

function runningPreparation(answer: JsonRecord): ReviewPreparationProgress {
  const { background, completed, total, phase, phaseCompleted, phaseTotal } = answer;
  if (background === true) throw new Error(REVIEW_WAIT_IN_BACKGROUND);
  if (!isPart(completed, total)) throw new Error("Invalid review progress");
  const parts = isPart(phaseCompleted, phaseTotal) && isPart(phaseCompleted, completed) && isPart(phaseTotal, total);
  const known = phase === "scan" || phase === "select";
  if (phase != null && !(known && parts && phaseTotal !== 0)) throw new Error("Invalid review phase progress");
  return answer as ReviewPreparationProgress;
}

/** Whether both are whole numbers, the first from 0 up to the second. */
function isPart(value: unknown, whole: unknown): boolean {
  return (
    Number.isSafeInteger(value) && Number.isSafeInteger(whole) && Number(value) >= 0 && Number(value) <= Number(whole)
  );
}
