import type { FreeChatSessionState } from "../../learning/free-chat-state";
import { replyId } from "../../learning/messages/turn-ids";
import { allMessages } from "../../learning/messages/turn-messages";

/** A speaking review that is prepared while the chat goes on. */
export type BackgroundReviewView = {
  /** The typed turn that asked for it. */
  requestId: string;
  /** "waiting", "queued", "running" and "completed", or what else the backend says. */
  status: string;
  /** The backend still works on it: the app asks again soon. */
  poll: boolean;
  /** Nothing was found to review. */
  empty: boolean;
  ready: boolean;
};

/** Nothing once the coach has answered the turn, and while the chat is in no state to start a review. */
export function backgroundReviewView(state: FreeChatSessionState): BackgroundReviewView | undefined {
  const { reviewPreparation, closed, child, speakingReview } = state;
  if (!reviewPreparation?.background || closed || child || speakingReview) return undefined;
  const { requestId, status = "waiting", fullyPrepared, targetCount } = reviewPreparation;
  if (allMessages(state).some(({ id }) => id === replyId(requestId))) return undefined;
  const prepared = status === "completed" && fullyPrepared === true;
  return {
    requestId,
    status,
    poll: ["waiting", "queued", "running"].includes(status),
    empty: prepared && targetCount === 0,
    ready: prepared && (targetCount ?? 0) > 0,
  };
}

/** What the learner can do about the review now: start it, or have its preparation go on. */
export function preparedReviewAction(view: BackgroundReviewView | undefined): "start" | "prepare" | undefined {
  if (view?.ready) return "start";
  return view?.status === "waiting" ? "prepare" : undefined;
}

/** Every start of one review goes by one id, so that a repeated one starts nothing twice. */
export function preparedReviewRequestId(
  view: BackgroundReviewView | undefined,
  remembered: string | undefined,
  makeId: () => string,
): string {
  return view?.requestId ?? remembered ?? makeId();
}
