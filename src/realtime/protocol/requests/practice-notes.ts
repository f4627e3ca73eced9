import type { JsonRecord } from "../../../common/read-json";
import { countedReviewAttempt, type FreeChatReviewAttempt } from "../../../learning/review/practice-attempts";
import type { FreeChatReviewSpokenTurn } from "../../../learning/review/spoken-review-plan";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { searchNotice } from "./card-selection-result";

/**
 * What the coach needs beside the plan of a spoken review turn: how the learner is to go on, or that nothing was found of
 * what they wished for instead.
 */
export function practiceNotes(engine: TurnEngine, work: TurnWork, spoken: FreeChatReviewSpokenTurn): JsonRecord {
  if (spoken.phase !== "coach") return { cardSearch: searchNotice(work) };
  if (spoken.practiceMode !== "clarify") return {};
  return { promptMode: work.review?.promptMode, lastTry: triedLast(engine, work) };
}

/** The last try at the sentence in hand that was judged, in this connection. */
function triedLast(
  { turns }: TurnEngine,
  { turn: current }: TurnWork,
): Pick<FreeChatReviewAttempt, "kind" | "quote"> | undefined {
  for (const { id, failed, review } of turns.toReversed()) {
    if (id === current.id || failed || !review) continue;
    // The review moved on to this sentence.
    if (review.action !== "none") return undefined;
    const { attempt } = review;
    if (attempt && countedReviewAttempt(attempt)) return { kind: attempt.kind, quote: attempt.quote };
  }
  return undefined;
}
