import { changesReview } from "../review-stage";
import type { ReadingTurn } from "../turn-client-types";

/**
 * A turn of free chat as it is kept if its reply never ends: the words of both, as far as they came. Once the coach has
 * begun to answer, the review goes on where the answer says; else nothing counts as assessed.
 */
export function unfinishedTurn(turn: ReadingTurn): ReadingTurn {
  const { expressionHelp, onboarding, review, profile, interestUpdates, cardOpening, unassessed, ...words } = turn;
  const answered = words.assistant.trim() !== "";
  return {
    ...words,
    assistant: answered ? words.assistant : "",
    extensions: [],
    requestedContent: false,
    unseenOnly: false,
    ...(answered && { partialReply: true }),
    ...(answered && review && changesReview(review) ? { review } : { unassessed: "assessment_unavailable" }),
  };
}
