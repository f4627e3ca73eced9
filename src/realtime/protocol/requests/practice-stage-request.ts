import type { Connection } from "../connection";
import { forced } from "../offered-tools";
import type { RealtimeTool } from "../turn-client-types";
import type { TurnWork } from "../turn-work";
import {
  reviewNativeAssessmentTool,
  reviewNativeRecognitionTool,
  reviewRecognitionContract,
} from "./review-tool-schemas";
import { ONE_CALL, sendResponse } from "./send-response";
import { transcriptTools } from "./transcript-tools";

/** Asks for the stage in which the turn's compiled practice stands: a repair asks for the same one again. */
export function requestPracticeStage(connection: Connection, work: TurnWork, feedback?: string): boolean {
  const { review, reviewTaskPolicy: policy } = work;
  const point = review?.points[review.index];
  if (!point) {
    connection.fail("Current compiled Review point is unavailable.");
    return false;
  }
  work.compiledPractice = true;
  work.practiceStage ??= { phase: "recognition" };
  const { phase } = work.practiceStage;
  const tool =
    phase === "assessment" ? reviewNativeAssessmentTool() : recognitionTool(connection, work, point.sourceId);
  if (!tool) {
    connection.fail("Compiled Review stage tool is unavailable.");
    return false;
  }
  const data = {
    exercise: review,
    currentLearnerText: work.turn.user || null,
    structureValidation: feedback ?? null,
  };
  const request = {
    output_modalities: ["text"],
    input: work.input,
    ...ONE_CALL,
    tools: [tool],
    tool_choice: forced(tool.name ?? ""),
    instructions: `${policy?.[phase]?.instructions}\n\nAPPLICATION REVIEW TURN DATA:\n${JSON.stringify(data)}`,
    metadata: { review_turn: work.turn.id, review_phase: phase },
  };
  sendResponse(connection, work, request, feedback);
  return true;
}

function recognitionTool(connection: Connection, work: TurnWork, sourceId: string): RealtimeTool | undefined {
  const tool = reviewNativeRecognitionTool(connection.sessionTools);
  return tool && reviewRecognitionContract(transcriptTools(connection, work, [tool]), { sourceId })[0];
}
