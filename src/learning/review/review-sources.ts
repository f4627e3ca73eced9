import {
  FREE_CHAT_CARD_REVIEW_REQUEST,
  FREE_CHAT_DUE_REVIEW_REQUEST,
  type FreeChatReviewSource,
  type FreeChatReviewState,
} from "./review-records";

/** Whether a message can be review material: the learner's own words, and none of the app's. */
export function reviewableFreeChatSource(content: string): boolean {
  return (
    content.trim() !== "" &&
    content !== FREE_CHAT_CARD_REVIEW_REQUEST &&
    content !== FREE_CHAT_DUE_REVIEW_REQUEST &&
    !content.startsWith("[Voice question:") &&
    !content.startsWith("[Transcription")
  );
}

/** Messages of this session up to here are no review material. */
export function freeChatReviewSourceFloor(state: Partial<FreeChatReviewState>): number {
  return (state.card ? undefined : state.sourceFloor) ?? state.through ?? -1;
}

/** Whether a point may quote the source, given the floor of the session. */
export function isReviewMaterial(source: FreeChatReviewSource, floor: number): boolean {
  return (source.scope === "history" || source.position > floor) && reviewableFreeChatSource(source.content);
}

export const saidInPractice = (source: FreeChatReviewSource) => source.purpose === "speaking_review";
