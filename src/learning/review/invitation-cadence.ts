import type { FreeChatReviewContext, FreeChatReviewState } from "./review-records";

/** When the coach may invite the learner to a speaking review; all but `repeatEnabled` count turns or declines. */
export type FreeChatReviewCadence = {
  /** Turns before the first invitation. */
  first: number;
  /** Turns after a declined invitation before the next. */
  repeat: number;
  repeatEnabled: boolean;
  maxDeclines: number;
};

export const DEFAULT_FREE_CHAT_REVIEW_INVITE_TURNS = 10;
export const DEFAULT_FREE_CHAT_REVIEW_REPEAT_TURNS = 5;
export const DEFAULT_FREE_CHAT_REVIEW_MAX_DECLINES = 2;

type GivenCadence = Omit<FreeChatReviewCadence, "maxDeclines"> & { maxDeclines?: number | null };

/** A number stands for the first invitation, with defaults for the rest. */
export function normalizeFreeChatReviewCadence(cadence: number | GivenCadence): FreeChatReviewCadence {
  const given: GivenCadence =
    typeof cadence === "number"
      ? { first: cadence, repeat: DEFAULT_FREE_CHAT_REVIEW_REPEAT_TURNS, repeatEnabled: true }
      : cadence;
  return { ...given, maxDeclines: given.maxDeclines ?? DEFAULT_FREE_CHAT_REVIEW_MAX_DECLINES };
}

/** Whether an invitation is due. Soon after the learner has come back to the chat, one may come in any case. */
export function freeChatReviewInvitation(
  state: Partial<FreeChatReviewState>,
  completedTurns: number,
  { first, repeat, repeatEnabled, maxDeclines }: FreeChatReviewCadence,
): FreeChatReviewContext["invitation"] {
  const { status = "chat", baseline = 0, declines = 0, declinedAt, invitationUsed, returnOpportunity } = state;
  const declined = declinedAt != null;
  const gap = Math.max(0, completedTurns - (declined ? declinedAt : baseline));
  const threshold = declined ? repeat : first;
  const blocked = declined ? !repeatEnabled || declines >= maxDeclines : invitationUsed === true || baseline > 0;
  const sinceReturn = completedTurns - (returnOpportunity?.baseline ?? Number.NaN);
  const returned = returnOpportunity?.used !== true && declines === 0 && (sinceReturn === 2 || sinceReturn === 3);

  if (status !== "chat") return "not_due";
  if (!returned && (blocked || gap < threshold)) return "not_due";
  return gap < 2 * threshold ? "natural_pause" : "due";
}
