/*
 * Turns the state of a turn into one text-only tool request and sends it. A compiled daily session
 * and a compiled practice stage with recognition leave early through their own builders. Otherwise
 * planSilentRequest decides the kind of request, and instructions, tools and tool choice are all
 * derived from that one plan so that they fit together. The builders here return either a request
 * or a string; a string is the reason that ends the connection, and then nothing is sent.
 */
import { promptText } from "../../../prompt-policy/prompt-text";
import { forced, READING_TOOL } from "../offered-tools";
import type { ResponseRequest } from "../realtime-event";
import { inheritRealtimeRecognitionInstructions } from "../recognition/recognition-tools";
import { assessmentInstructions } from "../review-stage";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { turnData } from "../turn-data";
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
export function requestSilentAnswer(engine: TurnEngine, work: TurnWork, request: SilentRequest = {}): boolean {
  const response = silentRequest(engine, work, request);
  if (typeof response === "string") {
    engine.fail(response);
    return false;
  }
  sendResponse(engine, work, response, request.feedback);
  return true;
}

/** The request for the turn's stage, or the reason why there is none. */
function silentRequest(engine: TurnEngine, work: TurnWork, request: SilentRequest): ResponseRequest | string {
  const { port, minimalPolicy } = engine;
  const { review, reviewTaskPolicy: policy } = work;
  // Checked first, so on such a connection neither a review nor a selection nor a repair changes
  // the request; of the options only the feedback is passed on.
  if (engine.compiledDaily) return dailyRequest(engine, work, request.feedback);
  // A selection of cards or a repaired query during practice isn't an attempt to assess, so it
  // goes on to the general plan.
  const practising = review?.status === "practice" && !request.selection && !request.queryRepair;
  if (practising && minimalPolicy) {
    if (!policy) return "Compiled Review assessment preparation is unavailable. Please reconnect.";
    // A policy without recognition goes on to the plan, and its assessment instructions can still
    // be used further down.
    if (policy.recognition) return practiceStageRequest(engine, work, request.feedback);
  }

  const plan = planSilentRequest(engine, work, request);
  const assessment = practising && plan.separateReview ? assessmentInstructions(engine, work) : undefined;
  const recognitionOnly = plan.unified && minimalPolicy;
  // Recognition comes first, then the exercise, then the conversation rules. A missing or blank
  // text ends up falsy here and is turned into a reason just below, instead of a request without
  // rules.
  const base = recognitionOnly
    ? port.freeChatRecognitionInstructions?.()?.trim()
    : assessment && review
      ? assessment + promptText("currentExercise") + JSON.stringify(reviewExercise(review))
      : conversationRules(engine, work, plan);
  if (!base) {
    return recognitionOnly
      ? "Recognition preparation is unavailable. Please reconnect."
      : "Conversation rules are unavailable. Please reconnect.";
  }

  const tools = silentTools(engine, work, plan);
  // Other plans may go without tools when the session has none, but a unified plan forces a named
  // tool and can't be sent without it.
  if (plan.unified && !tools) return "Unified turn metadata tool is unavailable; no operation was requested.";
  const call: ResponseRequest = {
    output_modalities: ["text"],
    ...(engine.freeChat && ONE_CALL),
    ...(tools && { tools }),
    tool_choice: silentToolChoice(engine, plan),
  };
  // The assessment gets the finished call but the policy's instructions; the text in base serves
  // only where no policy came with the review.
  if (assessment && policy)
    return assessmentRequest(engine, work, call, policy.assessment.instructions, request.feedback);

  const guided = base + silentGuidance(engine, work, plan);
  const delivery = !recognitionOnly && engine.persistentDelivery ? `\n${engine.persistentDelivery}` : "";
  // Only an assessment replaces the input; without that key the request says nothing about it. The
  // recognition rules are fitted to the tools really offered, and the delivery text follows them
  // at the very end.
  return {
    ...call,
    ...(assessment && { input: work.input }),
    ...(review?.history && { max_output_tokens: 4096 }),
    instructions: inheritRealtimeRecognitionInstructions(guided, tools ?? engine.sessionTools) + delivery,
  };
}

/**
 * The first text that isn't empty wins: the selection rules for a separate review of history, then
 * the turn's own, then the session's. Because of || an empty string counts as missing.
 */
function conversationRules(engine: TurnEngine, work: TurnWork, plan: SilentPlan): string {
  const selection = plan.separateReview && work.review?.history ? work.history?.selectionInstructions : undefined;
  return (selection || work.instructions || engine.port.instructions()).trim();
}

/** A compiled connection about an article: the session's own contract, whatever the turn is about. */
function dailyRequest(engine: TurnEngine, work: TurnWork, feedback: string | undefined): ResponseRequest | string {
  // Both parts of the contract are needed: blank rules or an empty tool list give a reason, as the
  // forced reading tool would have nothing to stand on. Feedback on an earlier structure is
  // appended as data, after the rules.
  const instructions = engine.port.instructions().trim();
  if (!instructions || engine.sessionTools.length === 0) return "Daily compiled session contract unavailable.";
  const validation = feedback ? turnData("STRUCTURE VALIDATION DATA", feedback) : "";
  return {
    output_modalities: ["text"],
    instructions: instructions + validation,
    tools: transcriptTools(engine, work, engine.sessionTools),
    tool_choice: forced(READING_TOOL),
  };
}
