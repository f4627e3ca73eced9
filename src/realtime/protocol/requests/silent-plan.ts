import { separateReviewTools, startsCardReview } from "../review-stage";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";

export type SilentRequest = {
  /** The cards found or the whole history are at hand; the model now selects. */
  selection?: boolean;
  /** The card query was malformed and is asked for once more. */
  queryRepair?: boolean;
  /** The previous call was malformed: as a whole, or in its review decision. */
  repair?: "root" | "review";
  /** What was wrong with the previous call. */
  feedback?: string;
};

/** What the model is to decide in one silent request. Tools, tool choice and guidance all follow from it. */
export type SilentPlan = SilentRequest & {
  separateReview: boolean;
  cardReviewStart: boolean;
  reviewOnly: boolean;
  /** One tool for everything: the app derives search, review and memory from the recognition in it. */
  unified: boolean;
};

export function planSilentRequest(engine: TurnEngine, work: TurnWork, request: SilentRequest): SilentPlan {
  const separateReview = separateReviewTools(engine, work);
  const cardReviewStart = startsCardReview(engine, work);
  const reviewOnly =
    separateReview && (Boolean(work.review?.history) || cardReviewStart || request.repair === "review");
  const unified =
    engine.freeChat &&
    engine.recognises &&
    !request.selection &&
    !request.queryRepair &&
    !reviewOnly &&
    work.review?.status !== "practice";
  return { ...request, separateReview, cardReviewStart, reviewOnly, unified };
}
