import type { FreeChatReviewState } from "../../../src/learning/review/review-records";
import type { BackendContext } from "../../context";

const record = "refused-returns";
const mostRefusals = 2;
/** So many exchanges after somebody has come back, the invitation that came with that is answered. */
const answeredWithin = 4;

const refusals = ({ records }: BackendContext, learner: string) => records.get<number>(learner, record) ?? 0;

/** Whoever comes back may soon be invited to practise, until they have said no to that twice in a row. */
export const mayInviteOnReturn = (context: BackendContext, learner: string): boolean =>
  refusals(context, learner) < mostRefusals;

/** Notes a no to an invitation that came so soon, and that the learner practises again. */
export function noteReturn(
  context: BackendContext,
  learner: string,
  { status, returnOpportunity }: FreeChatReviewState,
  after: FreeChatReviewState,
  turns: number,
): void {
  const begins = after.status === "practice" && status !== "practice";
  const refuses = status === "offered" && after.declinedAt !== undefined;
  const isSoon = returnOpportunity !== undefined && turns - returnOpportunity.baseline <= answeredWithin;
  if (begins) context.records.set(learner, record, 0);
  else if (refuses && isSoon) context.records.set(learner, record, refusals(context, learner) + 1);
}
