import type { JsonRecord } from "../../../common/read-json";
import { countedReviewAttempt, type FreeChatReviewAttempt } from "../../../learning/review/practice-attempts";
import type { FreeChatReviewPoint } from "../../../learning/review/review-point";
import type { FreeChatReviewSpokenTurn } from "../../../learning/review/spoken-review-plan";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";

/** The plan of a spoken review turn, as the coach needs it: what was tried last, and how the learner is to go on. */
export function practicePlan(engine: TurnEngine, work: TurnWork, spoken: FreeChatReviewSpokenTurn): JsonRecord {
  const feedback = "feedback" in spoken ? spoken.feedback : undefined;
  const plan = {
    ...spoken,
    ...("point" in spoken && { point: { ...wording(spoken.point), learning: spoken.point.learning } }),
    ...(feedback && { feedback: { ...feedback, point: wording(feedback.point) } }),
  };
  if (spoken.phase !== "coach") return plan;
  // Where the coach's last words are known, they count instead of how the point was taught.
  const taught = engine.coachSaid(work) ? undefined : spoken.practiceTeaching;
  const coaching = { ...plan, practiceTeaching: taught, outcome: undefined };
  const { practiceMode } = spoken;
  if (practiceMode === "application" && feedback?.assessment.kind === "needs_work") {
    return { ...coaching, practiceMode: "repeat" };
  }
  if (practiceMode !== "clarify") return coaching;
  const lastTry = triedLast(engine, work);
  const promptMode = lastTry?.kind === "needs_work" ? "repeat" : work.review?.promptMode;
  return { ...coaching, promptMode, lastTry };
}

/** A point without ids and categories, which can't be said. */
function wording({ original, improved, explanation }: FreeChatReviewPoint): JsonRecord {
  return { original, improved, explanation };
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
