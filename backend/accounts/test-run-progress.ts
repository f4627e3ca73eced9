/*
 * Sums the exchanges over all of a test learner's sessions, but takes the stage and the review
 * from the first session alone.
 */
import { freeChatReviewOutcome } from "../../src/learning/review/practice-attempts";
import type { BackendContext } from "../context";
import { allSessions } from "../free-chat/chat-sessions";
import { countExchanges } from "../free-chat/turns";

const stages = { chat: "聊天", offered: "已邀请复盘", practice: "复盘中" };

/** How far a test learner has come in the free chat, as testers read it. */
export function testRunProgress(context: BackendContext, learner: string) {
  const sessions = allSessions(context, learner);
  const review = sessions[0]?.notes.review;
  // With a total of 5 and 2 not practiced, the review reads 3/5; a total of 0 reads as not
  // started.
  const { total, notPracticed } = freeChatReviewOutcome(review?.progress ?? []);
  return {
    savedExchanges: sessions.reduce((sum, session) => sum + countExchanges(context, session), 0),
    stage: stages[review?.status ?? "chat"],
    review: total > 0 ? `${total - notPracticed}/${total}` : "未开始",
  };
}
