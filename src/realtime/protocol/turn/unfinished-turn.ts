import type { FreeChatReviewEvent } from "../../../learning/review/review-records";
import { containsPhrase, wordForm } from "../../../learning/text-forms";
import { changesReview } from "../review-stage";
import type { ReadingTurn } from "../turn-client-types";

/**
 * A turn of free chat as it is kept if its reply never ends: the words of both, as far as they came. Once the coach has
 * begun to answer, the review goes on where the answer says; else nothing counts as assessed.
 */
export function unfinishedTurn(turn: ReadingTurn): ReadingTurn {
  const { expressionHelp, onboarding, review, profile, interestUpdates, cardOpening, unassessed, ...words } = turn;
  const answered = words.assistant.trim() !== "";
  const decided = answered && review && changesReview(review) && !beginsUnheard(review, words.assistant);
  return {
    ...words,
    assistant: answered ? words.assistant : "",
    extensions: [],
    requestedContent: false,
    unseenOnly: false,
    ...(answered && { partialReply: true }),
    ...(decided ? { review } : { unassessed: "assessment_unavailable" }),
  };
}

/** A review hasn't begun before the learner has heard which sentence it is about, in their wording or the better one. */
function beginsUnheard({ action, points: [first] }: FreeChatReviewEvent, said: string): boolean {
  if (action !== "accept" || !first) return false;
  return ![first.original, first.improved].some((sentence) => containsPhrase(wordForm(said), wordForm(sentence)));
}
