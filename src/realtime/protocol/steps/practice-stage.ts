/*
 * Reads the silent answers of a practice turn, with `work.practice.stage` deciding which tool and
 * which checks apply. A recognition that aims at practice comes back as a "try";
 * `askForAssessment` then moves the stage on and keeps the recognition in it, and the next call is
 * judged together with that recognition. Other wishes clear the stage, so that later calls are no
 * longer held to it. An undefined result means that the call was sent back or the turn failed, and
 * an empty object lets the call go on unchanged.
 */
import type { JsonRecord } from "../../../common/read-json";
import { parseFreeChatReviewAttempt } from "../../../learning/review/practice-attempts";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";
import { freeChatReviewEvent } from "../../../learning/review/review-state";
import { reportedFailure } from "../../../ui/reported-failures";
import type { Decision } from "../calls/decision";
import { asksForCards } from "../calls/recognised-call";
import { answerCall, type Reading, type SilentAnswer } from "../calls/silent-answer";
import { repairCall } from "../calls/tool-call-repair";
import { READING_TOOL, REVIEW_TOOL } from "../offered-tools";
import { nativeRecognitionReview } from "../recognition/recognition-actions";
import {
  groundedRecognitionObservations,
  type Recognition,
  recognitionEvidenceIssues,
  recognitionExecutionSchema,
} from "../recognition/recognition-contract";
import { nativeRecognitionValidationFeedback } from "../recognition/recognition-feedback";
import { reviewNativeAssessmentFeedback } from "../requests/review-tool-schemas";
import { requestSilentAnswer } from "../requests/silent-request";
import { projectSchemaDeclaredFields } from "../schema-projection";
import { failTurn } from "../turn/settle-turn";
import type { PracticeStage, TurnWork } from "../turn/turn-work";
import { aimsAtPractice } from "./recognition-dispatch";

/**
 * Compiled practice takes two silent answers: what the learner did, which the backend confirms, and then how well they
 * did it. A reading instead of a decision lets the call go on like any other.
 */
export function readPracticeStageOrAskAgain(
  answer: SilentAnswer,
  stage: PracticeStage,
): Decision | Reading | undefined {
  const { work, call } = answer;
  const { review } = work;
  if (!review) return {};
  const name = stage.phase === "recognition" ? READING_TOOL : REVIEW_TOOL;
  const args = call.name === name && call.arguments;
  // An undeclared field is reason enough to ask again here; it isn't silently dropped.
  if (!args || !declaresAll(args, work.offered.get(name))) return repairCall(answer, stageFeedback(work));
  return stage.phase === "recognition"
    ? takeRecognition(answer, review, args)
    : takeAssessment(answer, review, stage.recognition, args);
}

/** What the model reads when its answer doesn't fit the stage; nothing outside compiled practice. */
export function stageFeedback({ practice, offered }: TurnWork): string | undefined {
  // Takes the first tool on offer, so the stage's own tool has to come first in the map.
  const [schema] = offered.values();
  if (!practice?.stage) return undefined;
  if (practice.stage.phase === "assessment") return reviewNativeAssessmentFeedback(schema);
  // An issue with an empty path stands for the answer as a whole, for cases where no single field
  // can be named.
  const issue = { path: [], code: "invalid_type", message: "review_stage_invalid_structure" };
  return nativeRecognitionValidationFeedback([issue], {}, schema, "root");
}

function declaresAll(args: JsonRecord, schema: JsonRecord | undefined): boolean {
  const declared = projectSchemaDeclaredFields(args, schema, { opaqueFields: ["recognition"] });
  // If { recognition, extra } is projected to { recognition }, the two texts differ and the answer
  // is refused. The comparison depends on key order, so the projection must keep the order of the
  // arguments. What is inside `recognition` is left to its own schema.
  return JSON.stringify(declared) === JSON.stringify(args);
}

function takeRecognition(
  answer: SilentAnswer,
  review: FreeChatReviewContext,
  args: JsonRecord,
): Decision | Reading | undefined {
  const { engine, work, call } = answer;
  const { data, error } = recognitionExecutionSchema.safeParse(args.recognition);
  if (error) {
    const feedback = nativeRecognitionValidationFeedback(error.issues, args, work.offered.get(call.name));
    return repairCall(answer, feedback);
  }
  // There are no words to hold the recognition against, so the model is asked again before any
  // grounding.
  if (!work.words) return repairCall(answer, stageFeedback(work));
  const recognition = groundedRecognitionObservations(data, work.words, true);
  const reason = refusalReason(review, recognition, work.words);
  // A recognition at odds with the words or the review fails the turn, whereas one of the wrong
  // shape is only repaired.
  if (reason) {
    failTurn(engine, work, reason);
    return undefined;
  }
  // The stage stays in place here, because the try still has to be confirmed before the assessment
  // is asked for.
  if (aimsAtPractice(recognition)) {
    call.want(recognition);
    return { case: "try", recognition };
  }

  // Has to come before the branches below, which all leave practice.
  work.practice = {};
  if (asksForCards(answer, recognition)) return {};
  // Declining needs no assessment, so the call is rewritten as a review call without a decision,
  // and the recognition in it carries the learner's wish.
  if (recognition.intent?.id === "decline_review") {
    const undecided = { action: "none", requested: false, points: [], attempt: null, practiceMode: null };
    call.become(REVIEW_TOOL, { ...undecided, recognition });
    return { again: true };
  }
  call.want(recognition);
  return { case: "receipt" };
}

/** The backend has confirmed the try. */
export function askForAssessment({ engine, work, call }: SilentAnswer, recognition: Recognition): void {
  // Set before the new request, so that its answer is read as an assessment. The recognition now
  // lives in the stage and is cleared from the work.
  work.practice = { stage: { phase: "assessment", recognition } };
  work.recognition = undefined;
  answerCall(engine, call, { ok: true, execution: work.executionReceipt?.execution });
  requestSilentAnswer(engine, work, { repair: "review" });
}

function refusalReason(review: FreeChatReviewContext, recognition: Recognition, words: string): string | undefined {
  const { intent, needsClarification } = recognition;
  if (recognitionEvidenceIssues(recognition, words, true).length > 0) return reportedFailure("unclearWish");
  // If the review stands at a point whose source is "b" and the learner is said to practise "a",
  // the turn is refused, unless the recognition itself asks for clarification. Other intents
  // aren't compared.
  const elsewhere =
    intent?.id === "practice_review" && intent.parameters.source !== review.points[review.index]?.sourceId;
  return elsewhere && !needsClarification
    ? "Review metadata does not match the recognized intent or accepted target."
    : undefined;
}

function takeAssessment(
  answer: SilentAnswer,
  review: FreeChatReviewContext,
  recognition: Recognition,
  args: JsonRecord,
): Reading | undefined {
  const { work, call } = answer;
  // Only "none" and "next" can go with an assessment, and the attempt must be readable by itself
  // as well as the event around it.
  const assessed =
    (args.action === "none" || args.action === "next") &&
    parseFreeChatReviewAttempt(args.attempt) !== undefined &&
    freeChatReviewEvent(args) !== undefined;
  const event = assessed ? nativeRecognitionReview(recognition, args, review, false) : null;
  // The stage is still untouched at this point, so the repaired answer is again read as an
  // assessment of the same try.
  if (!event) return repairCall(answer, stageFeedback(work));
  work.recognition = undefined;
  work.practice = {};
  // From here on the call carries the finished event together with the recognition from the first
  // answer, and is read again in that form.
  call.arguments = { ...event, recognition };
  return { again: true };
}
