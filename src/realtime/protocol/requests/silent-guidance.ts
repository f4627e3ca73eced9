/*
 * Puts together the text that a silent request adds to its base instructions: how to report
 * settings, what to decide now, and whether to write down the learner's words. The plan made
 * beforehand and the state of the turn's work select the passages; nothing is changed here.
 */
import { promptText } from "../../../prompt-policy/prompt-text";
import { reviewFocusEnabled } from "../review-stage";
import { SPOKEN_PREFERENCE_INSTRUCTIONS } from "../spoken-preferences";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import type { SilentPlan } from "./silent-plan";

/** What a silent request tells the model after its base instructions. */
export function silentGuidance(engine: TurnEngine, work: TurnWork, plan: SilentPlan): string {
  // Older backends don't recognise what the learner wants: the model reports changes of settings itself.
  const settings = engine.recognises ? "" : `\n${SPOKEN_PREFERENCE_INSTRUCTIONS}`;
  // A unified request gets neither repair nor phase guidance, even when it repairs an earlier
  // call. What was wrong then reaches the model through the feedback that `sendResponse` appends.
  const decision = plan.unified ? "" : repairGuidance(work, plan) + phaseGuidance(engine, work, plan);
  const caption = work.captionFinal ? "" : promptText("writeDownWords", work.captionMissed && "writeDownWordsAgain");
  return settings + decision + caption;
}

function repairGuidance(work: TurnWork, { repair, separateReview }: SilentPlan): string {
  if (!repair) return "";
  const focus = reviewFocusEnabled(work);
  // A "root" repair on a turn with separate review tools uses "correctOfferedTool", without them
  // "correctReport". A "review" repair ignores this and goes by whether the review focus is
  // enabled.
  const root = separateReview ? "correctOfferedTool" : "correctReport";
  const review = focus ? "correctReviewIntent" : "correctReviewDecision";
  return promptText("correctCall", repair === "review" ? review : root, focus && "reviewIntentFields");
}

/**
 * The first case that applies wins, so the order matters: a query repair comes before a loaded
 * history, and both before the start of a card review, the choice of cards and the status of the
 * review.
 */
function phaseGuidance(engine: TurnEngine, work: TurnWork, plan: SilentPlan): string {
  const { separateReview } = plan;
  const { history, status } = work.review ?? {};
  if (plan.queryRepair)
    return promptText("searchAgain", engine.noveltyEnabled && "searchAgainForUnseen", "searchAgainByInput");
  if (history) {
    const choose = separateReview ? "choosePoints" : "choosePointsInReport";
    return promptText("historyReady", choose, "chooseAtOnce") + choices(work, plan);
  }
  if (plan.cardReviewStart)
    return promptText(reviewFocusEnabled(work) ? "cardReviewStarted" : "cardReviewStartedWithPoints");
  if (plan.selection) return promptText("chooseCards") + choices(work, plan);
  if (separateReview && status === "offered") return promptText("reviewInvitationOpen");
  if (separateReview && status === "practice") return promptText("practiceRunning");
  return promptText(separateReview ? "toolForEachDecision" : engine.canSearchCards && "searchOrReport");
}

/** What there is to choose from. A request of its own input doesn't see what the earlier call was answered with. */
function choices(work: TurnWork, { separateReview }: SilentPlan): string {
  // Without separate review tools, or before there are choices, nothing is added.
  return separateReview && work.choices ? promptText("choices") + JSON.stringify(work.choices) : "";
}
