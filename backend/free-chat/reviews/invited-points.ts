import type { FreeChatReviewPoint } from "../../../src/learning/review/review-point";
import type { BackendContext } from "../../context";

const record = "invited_to";

/** The coach has invited to practise these: the next practice begins with them, also after a "later, please". */
export function keepInvitedTo({ records }: BackendContext, learner: string, sentences: readonly string[]): void {
  records.set(learner, record, sentences);
}

/** Those of some points that the coach has invited to last. */
export function invitedAmong(
  { records }: BackendContext,
  learner: string,
  points: readonly FreeChatReviewPoint[],
): FreeChatReviewPoint[] {
  const invitedTo = records.get<string[]>(learner, record) ?? [];
  return points.filter(({ original }) => invitedTo.includes(original));
}
