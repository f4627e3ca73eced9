import { wholeHistoryFreeChatReview } from "../../../src/learning/backend-rules/review-carry";
import { spoken } from "../../coach/phrase";
import type { BackendContext } from "../../context";
import type { ChatSession } from "../chat-sessions";
import { connectionInstructions } from "../instructions";
import { quotableSources } from "../turns";
import { preparedPoints } from "./choose-points";
import { practiceNotes } from "./practice-notes";
import { nothingNow } from "./review-speech";
import { reviewContext } from "./session-review";

/** The review of everything that the learner said here, as a live connection takes it over. */
export function preparedReview(context: BackendContext, session: ChatSession) {
  const points = preparedPoints(context, session);
  const prepared = { history: { proposedPoints: points }, sources: quotableSources(context, session, points) };
  const instructions = connectionInstructions(context, session.learner, practiceNotes(context, session, points));
  const { sessionInstructions, reviewTaskPolicy: policy } = instructions;
  const parts = [policy.teaching.instructions, points.length === 0 && whyNone(context, session)];
  const teaching = { instructions: parts.filter(Boolean).join("\n") };
  return {
    learningReview: wholeHistoryFreeChatReview(reviewContext(context, session), prepared),
    sessionInstructions,
    reviewTaskPolicy: { ...policy, teaching },
    reviewTeachingInstructions: teaching.instructions,
    reviewAssessmentInstructions: policy.assessment.instructions,
    reviewDecision: { action: "accept", requested: true, points, attempt: null, practiceMode: null },
  };
}

/** By itself the model would only say that there is no sentence. */
function whyNone(context: BackendContext, session: ChatSession): string {
  return `This review has no sentence. In place of a closing, tell them why: ${JSON.stringify(spoken(nothingNow(context, session)))}`;
}
