import type { ReviewPreparationProgress } from "../learning/review/preparation-wait";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { WaitingStage } from "../ui/waiting-stages";
import type { FreeChatView } from "./session/chat-view";

/** The screen names a wait, or a step of it, only if it lasts longer than this. */
export const shortestWaitMs = 500;

export type ReviewProgress = Pick<ReviewPreparationProgress, "phase"> | undefined;

/** Everything in a chat that the learner can be waiting for. */
export type ChatActivity = Pick<
  FreeChatView,
  "state" | "voice" | "busy" | "replaying" | "preparingReview" | "typedReviewProgress"
>;

export function preparesReview({ preparingReview, voice }: Pick<ChatActivity, "preparingReview" | "voice">): boolean {
  return preparingReview || voice.preparingReview;
}

/** How far the review in preparation is. */
export function reviewProgress({ preparingReview, typedReviewProgress, voice }: ChatActivity): ReviewProgress {
  return preparingReview ? typedReviewProgress : voice.reviewProgress;
}

export function reviewStage(progress: ReviewProgress): WaitingStage {
  return progress?.phase === "select" ? "review_select" : "review_scan";
}

/** The talk button is there, and says itself what keeps the learner from talking. */
export function talkButtonStands({ keyboardActive, voice }: Pick<FreeChatView, "keyboardActive" | "voice">): boolean {
  return !keyboardActive && voice.status !== "idle" && voice.status !== "error";
}

/** What stands under the newest message; a review in preparation has a place of its own. */
export function listWaitingStage(chat: ChatActivity): WaitingStage | undefined {
  const { voice, busy } = chat;
  if (preparesReview(chat) || !(busy || voice.status === "thinking" || voice.status === "connecting")) return undefined;
  if (voice.waitingStage) return voice.waitingStage;
  if (voice.status === "connecting") return "voice_connect";
  return awaitsReply(chat) ? "response_wait" : "operation_wait";
}

/** What the talk button says while nobody can talk. */
export function talkWaitingStage(chat: ChatActivity): WaitingStage | undefined {
  const { voice, busy } = chat;
  if (preparesReview(chat)) return reviewStage(reviewProgress(chat));
  if (voice.waitingStage) return voice.waitingStage;
  if (awaitsReply(chat)) return "response_wait";
  return busy ? "operation_wait" : undefined;
}

/** The talk button's label while it waits without a stage of its own. */
export function talkBusyLabel(chat: ChatActivity, language: InterfaceLanguage): string {
  const { voice, busy, replaying } = chat;
  const { status, saving, reviewPending } = voice;
  const labels: [boolean, string, string][] = [
    [status === "connecting", "Connecting…", "正在连接…"],
    [replaying, "Replaying…", "正在重播…"],
    [preparesReview(chat), "Preparing review…", "正在准备复盘…"],
    [status === "speaking", "Playing reply…", "正在播放回答…"],
    [status === "thinking" || busy, "Preparing reply…", "正在准备回答…"],
    [saving || reviewPending, "Saving reply…", "正在保存回答…"],
    [true, "Please wait…", "请稍等…"],
  ];
  const [, english, chinese] = labels.find(([holds]) => holds)!;
  return uiText(language, english, chinese);
}

function awaitsReply({ state, voice }: Pick<ChatActivity, "state" | "voice">): boolean {
  return voice.status === "thinking" || state.replyRequest?.status === "pending";
}
