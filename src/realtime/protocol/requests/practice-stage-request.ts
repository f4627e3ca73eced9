import { forced } from "../offered-tools";
import type { RealtimeResponse, RealtimeTool } from "../realtime-event";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { withoutOldTeaching } from "./latest-words";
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
): RealtimeResponse | string {
  const { review, reviewTaskPolicy: policy } = work;
  const point = review?.points[review.index];
  if (!point) return "Current compiled Review point is unavailable.";
  work.compiledPractice = true;
  work.practiceStage ??= { phase: "recognition" };
  const { phase } = work.practiceStage;
  const tool = phase === "assessment" ? reviewNativeAssessmentTool() : recognitionTool(engine, work, point.sourceId);
  if (!tool) return "Compiled Review stage tool is unavailable.";
  const coachSaid = engine.coachSaid(work);
  const { status, promptMode, index, points, practice, practiceTeaching } = withoutOldTeaching(review, coachSaid);
  // Of the other sentences only the wording, which the learner may use, too.
  const named = points.map((other, place) => (place === index ? point : { improved: other.improved }));
  const data = {
    exercise: { status, promptMode, index, points: named, practice, practiceTeaching },
    coachSaid,
    currentLearnerText: work.turn.user || undefined,
    structureValidation: feedback,
  };
  return {
    output_modalities: ["text"],
    input: work.input,
    ...ONE_CALL,
    tools: [tool],
    tool_choice: forced(tool.name ?? ""),
    instructions: `${policy?.[phase]?.instructions}\n\nAPPLICATION REVIEW TURN DATA:\n${JSON.stringify(data)}`,
    metadata: { review_turn: work.turn.id, review_phase: phase },
  };
}

function recognitionTool(engine: TurnEngine, work: TurnWork, sourceId: string): RealtimeTool | undefined {
  const tool = reviewNativeRecognitionTool(engine.sessionTools);
  return tool && reviewRecognitionContract(transcriptTools(engine, work, [tool]), { sourceId })[0];
}
