import type { ReviewResults } from "../../src/history/review-results";
import type { BackendContext } from "../context";

const name = (session: string) => `reviews:${session}`;

/** The reviews that were written of a conversation. */
export function keptReviews({ records }: BackendContext, learner: string, session: string): ReviewResults {
  return records.get(learner, name(session)) ?? {};
}

export function keepReview(context: BackendContext, learner: string, session: string, review: ReviewResults): void {
  context.records.set(learner, name(session), { ...keptReviews(context, learner, session), ...review });
}
