/*
 * Builds the model's view of a review from its stored state, the number of completed turns and
 * what the learner said. Defaults fill the gaps in the state first, since the source floor, the
 * invitation and the practice details are all worked out from the completed state. The status then
 * decides what is shown: practice brings the current point's archive and attempts, while the other
 * states bring source material.
 */
import {
  DEFAULT_FREE_CHAT_REVIEW_INVITE_TURNS,
  type FreeChatReviewCadence,
  freeChatReviewInvitation,
  normalizeFreeChatReviewCadence,
} from "../review/invitation-cadence";
import { freeChatReviewOutcome, freeChatReviewPracticeContext } from "../review/practice-attempts";
import type { FreeChatReviewContext, FreeChatReviewSource, FreeChatReviewState } from "../review/review-records";
import { freeChatReviewSourceFloor, isReviewMaterial, saidInPractice } from "../review/review-sources";
import { INITIAL_REVIEW_STATE } from "../review/review-transitions";

/** What the state means for a turn, with its fields in the order in which the model reads them. */
export function freeChatReviewContext(
  state: Partial<FreeChatReviewState> | undefined,
  completedTurns: number,
  sources: readonly FreeChatReviewSource[] = [],
  cadence: FreeChatReviewCadence | number = DEFAULT_FREE_CHAT_REVIEW_INVITE_TURNS,
): FreeChatReviewContext {
  const current = { ...INITIAL_REVIEW_STATE, ...state };
  const { status, baseline, points, index, progress, card } = current;
  // Accepts a bare number of turns as well as a full cadence, so the fields below can rely on one
  // shape.
  const rhythm = normalizeFreeChatReviewCadence(cadence);
  const practising = status === "practice";
  const floor = freeChatReviewSourceFloor(current);
  // During practice no new material is offered, which leaves both source lists empty.
  const material = practising ? [] : sources.filter((source) => isReviewMaterial(source, floor));
  // Outside practice a card's own sources replace the ones passed in, and practiceSources stays
  // empty. Without a card, the material is split by whether it was said in practice. A baseline
  // ahead of completedTurns counts as 0 turns since the review.
  return {
    returnOpportunity: current.returnOpportunity,
    invitationUsed: current.invitationUsed,
    declinedAt: current.declinedAt,
    declines: current.declines,
    maxDeclines: rhythm.maxDeclines,
    repeatAfterTurns: rhythm.repeat,
    repeatEnabled: rhythm.repeatEnabled,
    inviteAfterTurns: rhythm.first,
    history: undefined,
    sourceFloor: current.sourceFloor,
    originSessionId: current.originSessionId,
    card: card && { sessionId: card.sessionId, title: card.title },
    practiceStyle: "repeat_first_bounded_application",
    promptMode: current.promptMode,
    modelProvided: current.modelProvided,
    status,
    baseline,
    through: current.through,
    completedTurns,
    turnsSinceReview: Math.max(0, completedTurns - baseline),
    invitation: freeChatReviewInvitation(current, completedTurns, rhythm),
    points,
    index,
    progress,
    learningArchive: practising ? archiveOfPoint(current) : undefined,
    practice: practising ? freeChatReviewPracticeContext(progress?.[index]) : undefined,
    outcome: progress && freeChatReviewOutcome(progress),
    sources:
      card && !practising
        ? card.sources.filter((source) => isReviewMaterial(source, floor))
        : material.filter((source) => !saidInPractice(source)),
    practiceSources: card ? [] : material.filter(saidInPractice),
  };
}

/**
 * Narrows the archive to the point being practised and adjusts its counts: with 12 points in total
 * and 1 kept, 11 are reported as omitted.
 */
function archiveOfPoint({ learningArchive, points, index }: FreeChatReviewState) {
  if (!learningArchive) return undefined;
  const key = points[index]?.learning?.key;
  const kept = learningArchive.points.filter(({ target }) => target.key === key);
  const omittedPoints = learningArchive.totalPoints - kept.length;
  return { ...learningArchive, points: kept, includedPoints: kept.length, omittedPoints };
}
