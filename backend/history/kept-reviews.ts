import type { ChatMessage } from "../../src/chat/chat-message";
import type { ReviewResults } from "../../src/history/review-results";
import type { BackendContext } from "../context";

type Reviewed = { id: string; messages: readonly Pick<ChatMessage, "role">[] };
/** With the number of the learner's messages that they cover. */
type Kept = { covers: number; reviews: ReviewResults };

const name = ({ id }: Reviewed) => `reviews:${id}`;
const said = ({ messages }: Reviewed) => messages.filter(({ role }) => role === "user").length;

/** The reviews that were written of a conversation, unless it has gone on since. */
export function keptReviews({ records }: BackendContext, learner: string, session: Reviewed): ReviewResults {
  const kept = records.get<Kept>(learner, name(session));
  return kept?.covers === said(session) ? kept.reviews : {};
}

export function keepReview(context: BackendContext, learner: string, session: Reviewed, review: ReviewResults): void {
  const reviews = { ...keptReviews(context, learner, session), ...review };
  context.records.set(learner, name(session), { covers: said(session), reviews } satisfies Kept);
}
