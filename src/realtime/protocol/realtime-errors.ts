import { finite, record } from "../../common/read-json";
import type { RealtimeError } from "./realtime-event";

const BUSY_NOTICE = "Voice is busy right now. Please try again in a moment.";

/** The service and the app both ended some audio at once: nothing to report. */
export function benignAudioRace(error: RealtimeError | undefined): boolean {
  if (error?.code === "response_cancel_not_active") return true;
  const shortened = /^Audio content of \d+ms is already shorter than \d+ms/;
  return error?.code === "invalid_value" && shortened.test(error.message ?? "");
}

/** Marks a failure whose message is for the learner. What the service itself writes is technical. */
export const FOR_LEARNER = "for_learner";

export function learnerNotice(error: RealtimeError | undefined): string | undefined {
  return error?.code === FOR_LEARNER ? error.message : undefined;
}

/** What the learner reads when the service is busy for a moment; nothing for any other error. */
export function realtimeErrorNotice(error: RealtimeError | undefined): string | undefined {
  return error?.code === "rate_limit_exceeded" ? BUSY_NOTICE : undefined;
}

/**
 * How long to wait before a failed reply may be asked for again, from the `status_details` of its response; nothing
 * when another try wouldn't help.
 */
export function failedReplyRetryMs(details: unknown): number | undefined {
  const error = record(record(details)?.error) as RealtimeError | undefined;
  const passing = error?.code === "rate_limit_exceeded" || error?.code === "server_error";
  if (!passing && error?.type !== "server_error") return undefined;
  const [, number, unit] = /try again in ([\d.]+)\s*(ms|s)\b/i.exec(error.message ?? "") ?? [];
  const named = finite()(Number(number));
  const delay = named === undefined ? 1000 : named * (unit?.toLowerCase() === "ms" ? 1 : 1000);
  return Math.min(5000, Math.max(300, Math.round(delay) + 250));
}

/** Asks once more after a delay, if that is still wanted then. Gives what cancels it. */
export function scheduleRealtimeReplyRetry(
  retry: () => void,
  stillWanted: () => boolean,
  milliseconds: number,
): () => void {
  const timer = setTimeout(() => {
    if (stillWanted()) retry();
  }, milliseconds);
  return () => clearTimeout(timer);
}
