import { reviewFocusEnabled } from "../review-stage";
import { SPOKEN_PREFERENCE_INSTRUCTIONS } from "../spoken-preferences";
import type { Connection } from "../turn/connection";
import type { TurnWork } from "../turn/turn-work";
import { promptTexts } from "./prompt-texts";
import type { SilentPlan } from "./silent-plan";

/** What a silent request tells the model after its base instructions. */
export function silentGuidance(connection: Connection, work: TurnWork, plan: SilentPlan): string {
  const settings = connection.recognises ? "" : `\n${SPOKEN_PREFERENCE_INSTRUCTIONS}`;
  const decision = plan.unified ? "" : repairGuidance(work, plan) + phaseGuidance(connection, work, plan);
  const caption = work.captionFinal ? "" : promptTexts("FC-0110", work.captionMissed && "FC-0111");
  return settings + decision + caption;
}

function repairGuidance(work: TurnWork, { repair, separateReview }: SilentPlan): string {
  if (!repair) return "";
  const focus = reviewFocusEnabled(work);
  const root = separateReview ? "RV-0091" : "RV-0092";
  const review = focus ? "RV-0089" : "RV-0090";
  return promptTexts("RV-0088", repair === "review" ? review : root, focus && "RV-0093");
}

function phaseGuidance(connection: Connection, work: TurnWork, plan: SilentPlan): string {
  const { separateReview } = plan;
  const { history, status } = work.review ?? {};
  if (plan.queryRepair) return promptTexts("FC-0104", connection.noveltyEnabled && "FC-0105", "FC-0106");
  if (history) return promptTexts("RV-0094", separateReview ? "RV-0095" : "RV-0096", "RV-0097");
  if (plan.cardReviewStart) return promptTexts(reviewFocusEnabled(work) ? "RV-0098" : "RV-0099");
  if (plan.selection) return promptTexts("FC-0107");
  if (separateReview && status === "offered") return promptTexts("RV-0100");
  if (separateReview && status === "practice") return promptTexts("RV-0101");
  return promptTexts(separateReview ? "FC-0108" : connection.canSearchCards && "FC-0109");
}
