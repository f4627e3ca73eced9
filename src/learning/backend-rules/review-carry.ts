import type {
  FreeChatReviewContext,
  FreeChatReviewHistory,
  FreeChatReviewSource,
  FreeChatReviewState,
} from "../review/review-records";
import { saidInPractice } from "../review/review-sources";

/** A running review, or the offer to review a card, as the next session takes it over; nothing else is carried on. */
export function carryFreeChatReview(
  state: FreeChatReviewState | undefined,
  originSessionId: string,
): FreeChatReviewState | undefined {
  if (!Array.isArray(state?.points)) return undefined;
  const { status, points, index, card, progress, sourceFloor } = state;
  const practising = status === "practice" && Number.isInteger(index) && index >= 0 && index < points.length;
  if (!practising && !(status === "offered" && card)) return undefined;
  return {
    ...state,
    ...(sourceFloor !== undefined && { sourceFloor: -1 }),
    originSessionId: state.originSessionId ?? originSessionId,
    baseline: 0,
    through: card ? state.through : -1,
    points: points.map((point) => ({ ...point })),
    ...(progress && { progress: progress.map((practice) => ({ ...practice })) }),
    ...(card && {
      card: {
        ...card,
        parentThrough: -1,
        ...(card.parentSourceFloor !== undefined && { parentSourceFloor: -1 }),
        sources: card.sources.map((source) => ({ ...source })),
      },
    }),
  };
}

/** The context of a review over everything that the learner ever said here. */
export function wholeHistoryFreeChatReview(
  context: FreeChatReviewContext,
  prepared: { history: FreeChatReviewHistory; sources: FreeChatReviewSource[] },
): FreeChatReviewContext {
  return {
    ...context,
    history: prepared.history,
    sources: prepared.sources.filter((source) => !saidInPractice(source)),
    practiceSources: prepared.sources.filter(saidInPractice),
  };
}
