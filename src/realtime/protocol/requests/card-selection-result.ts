/*
 * Builds the JSON that tells the model how the turn came out: the review decision when the turn's
 * work holds a review, and the picked cards when the engine can search for cards. Both parts only
 * read the turn's work and change nothing in it. A search that ends without a pick is explained by
 * a notice, which the practice notes use as well.
 */
import type { JsonRecord } from "../../../common/read-json";
import { freeChatPromptCards } from "../../../learning/cards/card-recommendation";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";
import { freeChatReviewSpokenTurn } from "../../../learning/review/spoken-review-plan";
import { promptText } from "../../../prompt-policy/prompt-text";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";

/** What the model is told of the turn's accepted review decision and card picks. */
export function cardSelectionResult(engine: TurnEngine, work: TurnWork, spoken = false): JsonRecord {
  return {
    ...(work.review && { learningReview: reviewResult(work, work.review, spoken) }),
    ...(engine.canSearchCards && selectedCards(work)),
  };
}

function reviewResult({ turn }: TurnWork, review: FreeChatReviewContext, spoken: boolean): JsonRecord {
  const { status, index, points, card } = review;
  // Cards picked in the turn that finishes the review get the notice that it ended for them. A
  // finish without cards gets "followReview", like other decisions, and a turn without a decision
  // "nothingToReview".
  const ended = turn.review?.action === "finish" && turn.extensions.length > 0;
  return {
    requestId: turn.id,
    event: turn.review ?? null,
    spoken: freeChatReviewSpokenTurn(review, turn.review),
    context: spoken && review.history ? { status, index, points, card } : review,
    notice: promptText(ended ? "reviewEndedForCards" : turn.review ? "followReview" : "nothingToReview"),
  };
}

/** Why a search doesn't give the learner what they asked for, as the coach reads it; nothing when it does. */
export function searchNotice({ turn, searched, search, choices }: TurnWork): unknown {
  if (!searched) return undefined;
  const fill = search?.found?.noneFits && turn.requestedContent;
  // With cards picked, only a requested content that none of the found cards fits is still worth a
  // word.
  if (turn.extensions.length > 0) return fill ? promptText("otherCards") : undefined;
  return choices?.error ?? promptText(turn.requestedContent ? "noCardFits" : "noCardChosen");
}

function selectedCards(work: TurnWork): JsonRecord {
  const { turn, cards } = work;
  // Picks are matched by place, so this holds only while the prompt cards keep the order of
  // `cards`.
  const selected = freeChatPromptCards(cards, true).filter((_card, place) =>
    turn.extensions.includes(cards[place]?.id ?? ""),
  );
  return { selected, ...(selected.length === 0 && { notice: searchNotice(work) ?? promptText("noCardChosen") }) };
}
