import { wholeHistoryFreeChatReview } from "../../../src/learning/backend-rules/review-carry";
import type { BackendContext } from "../../context";
import type { ChatSession } from "../chat-sessions";
import { connectionInstructions } from "../instructions";
import { quotableSources } from "../turns";
import { choosePoints, dueAmong } from "./choose-points";
import { reviewContext } from "./session-review";

/** The review of everything that the learner said here, as a live connection takes it over. */
export function preparedReview(context: BackendContext, session: ChatSession) {
  const points = choosePoints(context, session);
  const prepared = { history: { proposedPoints: points }, sources: quotableSources(context, session, points) };
  const { sessionInstructions, reviewTaskPolicy } = connectionInstructions(
    context,
    session.learner,
    dueAmong(context, session, points),
  );
  return {
    learningReview: wholeHistoryFreeChatReview(reviewContext(context, session), prepared),
    sessionInstructions,
    reviewTaskPolicy,
    reviewTeachingInstructions: reviewTaskPolicy.teaching.instructions,
    reviewAssessmentInstructions: reviewTaskPolicy.assessment.instructions,
    reviewDecision: { action: "accept", requested: true, points, attempt: null, practiceMode: null },
  };
}
