import type { ChatMessage } from "../../src/chat/chat-message";
import type { ReviewResults } from "../../src/history/review-results";
import type { BackendContext } from "../context";
import type { LookBack } from "../mind/look-back";

type Reviewed = { id: string; messages: readonly Pick<ChatMessage, "role">[] };
type Kept = {
  /** How much of the conversation this is about. */
  covers: number;
  reviews: ReviewResults;
  /** What a model told for them. */
  lookBack?: LookBack;
};

const name = ({ id }: Reviewed) => `reviews:${id}`;

/** So much of a conversation a review is about: the number of the learner's messages. */
export const covered = ({ messages }: Reviewed) => messages.filter(({ role }) => role === "user").length;

/** What was written of a conversation, unless it has gone on since. */
export function kept({ records }: BackendContext, learner: string, session: Reviewed): Omit<Kept, "covers"> {
  const found = records.get<Kept>(learner, name(session));
  return found?.covers === covered(session) ? found : { reviews: {} };
}

export const keptReviews = (context: BackendContext, learner: string, session: Reviewed): ReviewResults =>
  kept(context, learner, session).reviews;

export function keepReview(context: BackendContext, learner: string, session: Reviewed, review: ReviewResults): void {
  const reviews = { ...keptReviews(context, learner, session), ...review };
  keep(context, learner, session, { reviews });
}

export function keepLookBack(context: BackendContext, learner: string, session: Reviewed, lookBack: LookBack): void {
  keep(context, learner, session, { lookBack });
}

/** Much time may have passed: what was written since of more of the conversation stays. */
function keep(context: BackendContext, learner: string, session: Reviewed, more: Partial<Kept>): void {
  const covers = covered(session);
  const newest = context.records.get<Kept>(learner, name(session))?.covers ?? 0;
  if (newest > covers) return;
  context.records.set(learner, name(session), { ...kept(context, learner, session), ...more, covers } satisfies Kept);
}
