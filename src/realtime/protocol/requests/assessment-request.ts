import type { JsonRecord } from "../../../common/read-json";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";
import type { ResponseRequest } from "../realtime-event";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { turnData } from "../turn-data";
import { reviewRecognitionContract, withoutDescriptions } from "./review-tool-schemas";

/** A silent request in which the backend's assessment rules take the place of everything else that is said. */
export function assessmentRequest(
  engine: TurnEngine,
  work: TurnWork,
  request: ResponseRequest,
  rules: string,
  feedback: string | undefined,
): ResponseRequest | string {
  const { review, turn, input } = work;
  const point = review?.points[review.index];
  if (!point) return "Current compiled Review point is unavailable.";
  const data = {
    exercise: reviewExercise(review),
    coachSaid: engine.coachSaid(work),
    structureValidation: feedback ?? null,
  };
  const tools = request.tools && reviewRecognitionContract(withoutDescriptions(request.tools), point);
  return {
    ...request,
    ...(input && { input }),
    ...(tools && { tools }),
    instructions: `${rules}${turnData("APPLICATION REVIEW TURN DATA", data)}`,
    metadata: { review_turn: turn.id, review_phase: "assessment" },
  };
}

/** What the model must know of the point in hand; its kind is a category to teach, not the kind of an attempt. */
export function reviewExercise(review: FreeChatReviewContext): JsonRecord {
  const { kind, ...point } = review.points[review.index] ?? {};
  return {
    status: review.status,
    index: review.index,
    point: { ...point, targetCategory: kind },
    practice: review.practice,
    promptMode: review.promptMode,
    modelProvided: review.modelProvided,
    practiceTeaching: review.practiceTeaching,
    ...("previousTeaching" in review && { previousTeaching: review.previousTeaching }),
    learningArchive: review.learningArchive,
  };
}
