/*
 * Builds the silent, text-only request for one stage of a review practice, in which the model must
 * call the single tool offered. The point in hand decides what is shown and which source may be
 * named; the stage kept in the turn's work decides the tool and the instructions. Where a request
 * can't be built, a sentence with the reason comes back instead, so callers have to tell the two
 * apart by type.
 */
import type { JsonRecord } from "../../../common/read-json";
import { freeChatLearningContext } from "../../../learning/review/learning-context";
import type { FreeChatReviewPoint } from "../../../learning/review/review-point";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";
import { forced } from "../offered-tools";
import type { RealtimeTool, ResponseRequest } from "../realtime-event";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { turnData } from "../turn-data";
import {
  reviewNativeAssessmentTool,
  reviewNativeRecognitionTool,
  reviewRecognitionContract,
} from "./review-tool-schemas";
import { ONE_CALL } from "./send-response";
import { transcriptTools } from "./transcript-tools";

/** Asks for the stage in which the turn's compiled practice stands: a repair asks for the same one again. */
export function practiceStageRequest(
  engine: TurnEngine,
  work: TurnWork,
  feedback: string | undefined,
): ResponseRequest | string {
  const { review, reviewTaskPolicy: policy } = work;
  // Without a review, or with an index beyond its points, this is undefined, and the function
  // returns before it touches the practice state.
  const point = review?.points[review.index];
  if (!point) return "Current compiled Review point is unavailable.";
  work.practice ??= {};
  // Sets the first stage only where none is set. Nothing here moves it on, so that is up to the
  // caller.
  work.practice.stage ??= { phase: "recognition" };
  const { phase } = work.practice.stage;
  const tool = phase === "assessment" ? reviewNativeAssessmentTool() : recognitionTool(engine, work, point.sourceId);
  if (!tool) return "Compiled Review stage tool is unavailable.";
  const data = {
    exercise: exerciseOf(review, point),
    currentLearnerText: work.turn.user || null,
    structureValidation: feedback ?? null,
    coachSaid: engine.coachSaid(work),
  };
  // The `review_phase` in the metadata has effects in `sendResponse`: no dialogue or taught
  // expressions are added, and together with `review_turn` it gets the request a running number.
  return {
    output_modalities: ["text"],
    input: work.input,
    ...ONE_CALL,
    tools: [tool],
    tool_choice: forced(tool.name ?? ""),
    instructions: `${policy?.[phase]?.instructions}${turnData("APPLICATION REVIEW TURN DATA", data)}`,
    metadata: { review_turn: work.turn.id, review_phase: phase },
  };
}

/** The review without what serves invitations and the choice of sentences, and of what was practised before the newest. */
function exerciseOf(review: FreeChatReviewContext, { learning }: FreeChatReviewPoint): JsonRecord {
  // The fields named here are taken out only to be left behind. A field added to the review
  // context later reaches the model through `state` unless it is named here too. The archive comes
  // back below, narrowed to the key of this point.
  const {
    sources,
    practiceSources,
    sourceFloor,
    history,
    invitation,
    invitationUsed,
    inviteAfterTurns,
    turnsSinceReview,
    returnOpportunity,
    repeatAfterTurns,
    repeatEnabled,
    declines,
    declinedAt,
    maxDeclines,
    learningArchive,
    ...state
  } = review;
  return { ...state, learningArchive: freeChatLearningContext(learningArchive, learning ? [learning.key] : []) };
}

function recognitionTool(engine: TurnEngine, work: TurnWork, sourceId: string): RealtimeTool | undefined {
  const tool = reviewNativeRecognitionTool(engine.sessionTools);
  return tool && reviewRecognitionContract(transcriptTools(engine, work, [tool]), { sourceId })[0];
}
