import type { JsonRecord } from "../../../common/read-json";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";
import { promptPolicyUnit } from "../../../prompt-policy/prompt-policy";
import type { Connection } from "../connection";
import { forced, READING_TOOL } from "../offered-tools";
import { inheritRealtimeRecognitionInstructions } from "../recognition/recognition-tools";
import { assessmentInstructions } from "../review-stage";
import type { RealtimeResponse } from "../turn-client-types";
import type { TurnWork } from "../turn-work";
import { requestPracticeStage } from "./practice-stage-request";
import { reviewRecognitionContract, withoutDescriptions } from "./review-tool-schemas";
import { ONE_CALL, sendResponse } from "./send-response";
import { silentGuidance } from "./silent-guidance";
import { planSilentRequest, type SilentPlan, type SilentRequest } from "./silent-plan";
import { silentToolChoice, silentTools } from "./silent-tools";
import { transcriptTools } from "./transcript-tools";

/**
 * Asks the model for the one tool call that says what the learner said and wants; nothing of it is heard.
 * False when the request can't be made: the connection has then ended with the reason.
 */
export function requestSilentAnswer(connection: Connection, work: TurnWork, request: SilentRequest = {}): boolean {
  const refuse = (reason: string) => {
    connection.fail(reason);
    return false;
  };
  if (connection.compiledDaily) {
    return (
      requestDailyAnswer(connection, work, request.feedback) || refuse("Daily compiled session contract unavailable.")
    );
  }
  const practising = work.review?.status === "practice" && !request.selection && !request.queryRepair;
  if (practising && connection.minimalPolicy) {
    if (!work.reviewTaskPolicy) {
      return refuse("Compiled Review assessment preparation is unavailable. Please reconnect.");
    }
    if (work.reviewTaskPolicy.recognition) return requestPracticeStage(connection, work, request.feedback);
  }

  const plan = planSilentRequest(connection, work, request);
  const recognitionOnly = plan.unified && connection.minimalPolicy;
  const assessment = practising && plan.separateReview ? assessmentInstructions(connection, work) : undefined;
  const base = recognitionOnly
    ? connection.session.freeChatRecognitionInstructions?.()?.trim()
    : baseInstructions(connection, work, plan, assessment);
  if (!base) {
    return refuse(
      recognitionOnly
        ? "Recognition preparation is unavailable. Please reconnect."
        : "Conversation rules are unavailable. Please reconnect.",
    );
  }
  const tools = silentTools(connection, work, plan);
  if (plan.unified && !tools) {
    return refuse("Unified turn metadata tool is unavailable; no operation was requested.");
  }
  const call: RealtimeResponse = {
    output_modalities: ["text"],
    ...(connection.freeChat && ONE_CALL),
    ...(tools && { tools }),
    tool_choice: silentToolChoice(connection, plan),
  };

  const policy = work.reviewTaskPolicy?.assessment;
  if (assessment && policy) {
    const point = work.review?.points[work.review.index];
    if (!point) return refuse("Current compiled Review point is unavailable.");
    const data = { exercise: exercise(work.review), structureValidation: request.feedback ?? null };
    sendResponse(
      connection,
      work,
      {
        ...call,
        input: work.input,
        tools: tools && reviewRecognitionContract(withoutDescriptions(tools), { sourceId: point.sourceId }),
        instructions: `${policy.instructions}\n\nAPPLICATION REVIEW TURN DATA:\n${JSON.stringify(data)}`,
        metadata: { review_turn: work.turn.id, review_phase: "assessment" },
      },
      request.feedback,
    );
    return true;
  }

  const instructions = inheritRealtimeRecognitionInstructions(
    base + silentGuidance(connection, work, plan),
    connection.sessionTools,
  );
  const delivery = !recognitionOnly && connection.persistentDelivery ? `\n${connection.persistentDelivery}` : "";
  sendResponse(
    connection,
    work,
    {
      ...call,
      ...(assessment && { input: work.input }),
      ...(connection.freeChat && work.review?.history && { max_output_tokens: 4096 }),
      instructions: instructions + delivery,
    },
    request.feedback,
  );
  return true;
}

function requestDailyAnswer(connection: Connection, work: TurnWork, feedback: string | undefined): boolean {
  const instructions = connection.session.instructions().trim();
  if (!instructions || connection.sessionTools.length === 0) return false;
  const validation = feedback ? `\n\nSTRUCTURE VALIDATION DATA:\n${feedback}` : "";
  sendResponse(
    connection,
    work,
    {
      output_modalities: ["text"],
      instructions: instructions + validation,
      tools: transcriptTools(connection, work, connection.sessionTools),
      tool_choice: forced(READING_TOOL),
    },
    feedback,
  );
  return true;
}

function baseInstructions(
  connection: Connection,
  work: TurnWork,
  plan: SilentPlan,
  assessment: string | undefined,
): string {
  if (assessment) return assessment + promptPolicyUnit("RV-0087") + JSON.stringify(exercise(work.review));
  const selection = plan.separateReview && work.review?.history ? work.reviewSelectionInstructions : undefined;
  return (selection || work.instructions || connection.session.instructions()).trim();
}

/** What the model must know of the point in hand; its kind is a category to teach, not the kind of an attempt. */
function exercise(review: FreeChatReviewContext | undefined): JsonRecord {
  if (!review) return {};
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
