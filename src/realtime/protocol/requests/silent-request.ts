import { promptText } from "../../../prompt-policy/prompt-text";
import { forced, READING_TOOL } from "../offered-tools";
import type { RealtimeResponse } from "../realtime-event";
import { inheritRealtimeRecognitionInstructions } from "../recognition/recognition-tools";
import { assessmentInstructions } from "../review-stage";
import type { Connection } from "../turn/connection";
import type { TurnWork } from "../turn/turn-work";
import { assessmentRequest, reviewExercise } from "./assessment-request";
import { practiceStageRequest } from "./practice-stage-request";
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
  const response = silentRequest(connection, work, request);
  if (typeof response === "string") {
    connection.fail(response);
    return false;
  }
  sendResponse(connection, work, response, request.feedback);
  return true;
}

/** The request for the turn's stage, or the reason why there is none. */
function silentRequest(connection: Connection, work: TurnWork, request: SilentRequest): RealtimeResponse | string {
  const { session, minimalPolicy } = connection;
  const { review, reviewTaskPolicy: policy } = work;
  if (connection.compiledDaily) return dailyRequest(connection, work, request.feedback);
  const practising = review?.status === "practice" && !request.selection && !request.queryRepair;
  if (practising && minimalPolicy) {
    if (!policy) return "Compiled Review assessment preparation is unavailable. Please reconnect.";
    if (policy.recognition) return practiceStageRequest(connection, work, request.feedback);
  }

  const plan = planSilentRequest(connection, work, request);
  const assessment = practising && plan.separateReview ? assessmentInstructions(connection, work) : undefined;
  const recognitionOnly = plan.unified && minimalPolicy;
  const base = recognitionOnly
    ? session.freeChatRecognitionInstructions?.()?.trim()
    : assessment && review
      ? assessment + promptText("currentExercise") + JSON.stringify(reviewExercise(review))
      : conversationRules(connection, work, plan);
  if (!base) {
    return recognitionOnly
      ? "Recognition preparation is unavailable. Please reconnect."
      : "Conversation rules are unavailable. Please reconnect.";
  }

  const tools = silentTools(connection, work, plan);
  if (plan.unified && !tools) return "Unified turn metadata tool is unavailable; no operation was requested.";
  const call: RealtimeResponse = {
    output_modalities: ["text"],
    ...(connection.freeChat && ONE_CALL),
    ...(tools && { tools }),
    tool_choice: silentToolChoice(connection, plan),
  };
  if (assessment && policy)
    return assessmentRequest(connection, work, call, policy.assessment.instructions, request.feedback);

  const guided = base + silentGuidance(connection, work, plan);
  const delivery = !recognitionOnly && connection.persistentDelivery ? `\n${connection.persistentDelivery}` : "";
  return {
    ...call,
    ...(assessment && { input: work.input }),
    ...(review?.history && { max_output_tokens: 4096 }),
    instructions: inheritRealtimeRecognitionInstructions(guided, tools ?? connection.sessionTools) + delivery,
  };
}

function conversationRules(connection: Connection, work: TurnWork, plan: SilentPlan): string {
  const selection = plan.separateReview && work.review?.history ? work.reviewSelectionInstructions : undefined;
  return (selection || work.instructions || connection.session.instructions()).trim();
}

/** A compiled connection about an article: the session's own contract, whatever the turn is about. */
function dailyRequest(connection: Connection, work: TurnWork, feedback: string | undefined): RealtimeResponse | string {
  const instructions = connection.session.instructions().trim();
  if (!instructions || connection.sessionTools.length === 0) return "Daily compiled session contract unavailable.";
  const validation = feedback ? `\n\nSTRUCTURE VALIDATION DATA:\n${feedback}` : "";
  return {
    output_modalities: ["text"],
    instructions: instructions + validation,
    tools: transcriptTools(connection, work, connection.sessionTools),
    tool_choice: forced(READING_TOOL),
  };
}
