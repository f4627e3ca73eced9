import type { FreeChatReviewState } from "../../../src/learning/review/review-records";
import { DAY_MS } from "../../calendar";
import type { BackendContext } from "../../context";

/** When the learner said no to that since they practised last. */
const record = "returns-refused-at";
const mostRefusals = 2;
/** After so long, a no is forgotten. */
const remembered = 7 * DAY_MS;
/** So many exchanges after somebody has come back, the invitation that came with that is answered. */
const answeredWithin = 4;

const refusals = ({ records, clock }: BackendContext, learner: string) =>
  (records.get<number[]>(learner, record) ?? []).filter((at) => clock.now() - at < remembered);

/** Whoever comes back may soon be invited to practise, unless they have said no to that twice in a week. */
export const mayInviteOnReturn = (context: BackendContext, learner: string): boolean =>
  refusals(context, learner).length < mostRefusals;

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
  if (begins) context.records.set(learner, record, []);
  else if (refuses && isSoon)
    context.records.set(learner, record, [...refusals(context, learner), context.clock.now()]);
}
