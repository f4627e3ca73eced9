import type { ChatMessage } from "../../src/chat/chat-message";
import type { ReviewResults } from "../../src/history/review-results";
import type { BackendContext } from "../context";
import type { LookBack } from "../mind/look-back";

type Reviewed = { id: string; messages: readonly Pick<ChatMessage, "role">[] };
type Kept = {
  /** The number of the learner's messages that this covers. */
  covers: number;
  reviews: ReviewResults;
  /** What a model told for them. */
  lookBack?: LookBack;
};

const name = ({ id }: Reviewed) => `reviews:${id}`;
const said = ({ messages }: Reviewed) => messages.filter(({ role }) => role === "user").length;

/** What was written of a conversation, unless it has gone on since. */
export function kept({ records }: BackendContext, learner: string, session: Reviewed): Omit<Kept, "covers"> {
  const found = records.get<Kept>(learner, name(session));
  return found?.covers === said(session) ? found : { reviews: {} };
}

export const keptReviews = (context: BackendContext, learner: string, session: Reviewed): ReviewResults =>
  kept(context, learner, session).reviews;

export function keepReview(
  context: BackendContext,
  learner: string,
  session: Reviewed,
  review: ReviewResults,
  lookBack?: LookBack,
): void {
  const reviews = { ...keptReviews(context, learner, session), ...review };
  context.records.set(learner, name(session), { covers: said(session), reviews, lookBack } satisfies Kept);
}
