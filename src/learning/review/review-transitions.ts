/*
 * Moves a session's review between chat, an open invitation and practice, one decision at a time.
 * A decision first has its attempt counted at the point in hand, then its action picks the next
 * state: offered, started, the next point, or back to chat. States are never changed in place;
 * each admitted decision builds a new record, and a refused one returns the old record itself.
 * Proposed points enter practice only after their quotes are found in the learner's messages.
 */
import {
  DEFAULT_FREE_CHAT_REVIEW_INVITE_TURNS,
  type FreeChatReviewCadence,
  freeChatReviewInvitation,
  normalizeFreeChatReviewCadence,
} from "./invitation-cadence";
import {
  applyReviewAttempt,
  emptyReviewPractice,
  type FreeChatReviewPromptMode,
  freeChatReviewPracticeContext,
  reviewAttemptAllowed,
} from "./practice-attempts";
import type { FreeChatReviewPoint } from "./review-point";
import type { FreeChatReviewEvent, FreeChatReviewSource, FreeChatReviewState } from "./review-records";
import { freeChatReviewSourceFloor, isReviewMaterial, saidInPractice } from "./review-sources";

/**
 * Positions must be greater than the floor to count, so -1 lets in a message at position 0.
 */
export const INITIAL_REVIEW_STATE: FreeChatReviewState = {
  status: "chat",
  baseline: 0,
  through: -1,
  points: [],
  index: 0,
};

/** How the coach begins with a point. */
const freshPoint = { promptMode: "repeat", modelProvided: undefined, practiceTeaching: undefined } as const;

/** How the coach asks for the next try, once the attempt is counted; nothing while the learner must choose. */
function nextReviewPromptMode(
  { promptMode, progress, index }: FreeChatReviewState,
  { attempt }: FreeChatReviewEvent,
): FreeChatReviewPromptMode | undefined {
  // The progress read here must already include the attempt, which is why supported === 1 below
  // means that this very try was the first success.
  const practice = progress?.[index];
  if (freeChatReviewPracticeContext(practice).choiceRequired) return undefined;
  // Neither kind says how well the learner spoke, so the task stays as it was.
  if (attempt?.kind === "clarification" || attempt?.kind === "recognition_uncertain") return promptMode;
  const firstSuccess = attempt?.kind === "supported_success" && practice?.supported === 1;
  if (firstSuccess && promptMode === "repeat") return "application";
  // A second try that needs work sends an application task back to plain repetition.
  if (attempt?.kind === "needs_work" && practice && practice.needsWork >= 2) return "repeat";
  return promptMode ?? "repeat";
}

/**
 * The state after a decision. A decision that the state doesn't admit gives back the very same record: by that, callers
 * tell whether it was allowed.
 */
export function applyFreeChatReview<State extends FreeChatReviewState | undefined>(
  state: State,
  event: FreeChatReviewEvent | undefined,
  completedTurns: number,
  sources: readonly FreeChatReviewSource[] = [],
  cadence: FreeChatReviewCadence | number = DEFAULT_FREE_CHAT_REVIEW_INVITE_TURNS,
): State | FreeChatReviewState {
  // A missing state comes back as undefined too, not as the initial state, so the identity rule
  // holds for it as well.
  if (!event || (event.action === "none" && !event.attempt)) return state;
  const { action, attempt, requested } = event;
  const before: FreeChatReviewState = state ?? INITIAL_REVIEW_STATE;
  const practising = before.status === "practice";
  if (attempt && !practising) return state;

  // "next" is counted even without an attempt, so that the point's record shows it was passed
  // unassessed. Other actions without an attempt leave the progress alone.
  const current = practising && (attempt || action === "next") ? withAttempt(before, event) : before;
  if (!current) return state;

  switch (action) {
    case "none":
      // A bare "none" has returned above, so there is an attempt here and the review is in
      // practice.
      return { ...current, promptMode: nextReviewPromptMode(current, event) };
    case "offer": {
      const rhythm = normalizeFreeChatReviewCadence(cadence);
      // A request by the learner overrides the cadence, but not the rule that an offer can only be
      // made from chat.
      const due = requested || freeChatReviewInvitation(current, completedTurns, rhythm) !== "not_due";
      return current.status === "chat" && due ? offered(current) : state;
    }
    case "decline":
    case "finish":
      return current.status === "chat" ? state : left(current, completedTurns, action === "decline");
    case "next":
      if (!practising) return state;
      return current.index + 1 < current.points.length
        ? { ...current, ...freshPoint, index: current.index + 1 }
        : left(current, completedTurns);
    case "accept":
      // An open invitation can be accepted as it stands; from plain chat the learner must have
      // asked.
      if (practising || (current.status === "chat" && !requested)) return state;
      return started(current, event, completedTurns, sources);
  }
}

/** The state with the turn counted at the point in hand; nothing when the attempt doesn't go with the action. */
function withAttempt(state: FreeChatReviewState, event: FreeChatReviewEvent): FreeChatReviewState | undefined {
  const { action, attempt } = event;
  // Builds a new array with one entry for each point, filling gaps with empty practice, so that
  // the write below never touches the stored progress.
  const progress = state.points.map((_point, place) => state.progress?.[place] ?? emptyReviewPractice());
  const practice = progress[state.index] ?? emptyReviewPractice();
  progress[state.index] = applyReviewAttempt(practice, action, attempt);
  const counted = { ...state, progress };
  // The rule below needs the mode that would follow, so the attempt is counted first, and the
  // count is discarded if the attempt is refused.
  const nextMode = nextReviewPromptMode(counted, event);
  return reviewAttemptAllowed(practice, action, attempt, state.promptMode, nextMode) ? counted : undefined;
}

/**
 * Making an offer uses up the invitation at once, whatever the learner answers, together with a
 * return opportunity if there is one.
 */
function offered(state: FreeChatReviewState): FreeChatReviewState {
  return {
    ...state,
    status: "offered",
    invitationUsed: true,
    returnOpportunity: state.returnOpportunity && { ...state.returnOpportunity, used: true },
    points: [],
    index: 0,
    progress: undefined,
  };
}

/** Back in ordinary chat. The progress stays, so that the outcome can still be told. */
function left(state: FreeChatReviewState, completedTurns: number, declined = false): FreeChatReviewState {
  // Only a decline of an open invitation adds to declines. Declining during practice ends the
  // review without that, and clears declinedAt. Leaving after 12 completed turns sets the baseline
  // to 13. A card review restores its parent chat's through and floor, even when that floor is
  // undefined.
  const { card, declines } = state;
  const refused = declined && state.status === "offered";
  return {
    ...state,
    status: "chat",
    baseline: completedTurns + 1,
    declinedAt: refused ? completedTurns + 1 : undefined,
    declines: refused ? (declines ?? 0) + 1 : declines,
    points: [],
    index: 0,
    through: card?.parentThrough ?? state.through,
    sourceFloor: card ? card.parentSourceFloor : state.sourceFloor,
    returnOpportunity: undefined,
    openingEntryId: undefined,
    card: undefined,
    originSessionId: undefined,
    learningArchive: undefined,
    promptMode: undefined,
    modelProvided: undefined,
    practiceTeaching: undefined,
  };
}

/** The review starts with the points that quote the learner truly; without any, the chat goes on. */
function started(
  state: FreeChatReviewState,
  { points, requested }: FreeChatReviewEvent,
  completedTurns: number,
  sources: readonly FreeChatReviewSource[],
): FreeChatReviewState {
  // Words said in earlier practice count only when the learner asked for the review; a card brings
  // its own sources and skips this filter.
  const pool = state.card?.sources ?? sources.filter((source) => requested || !saidInPractice(source));
  const grounded = groundedPoints(points, pool, freeChatReviewSourceFloor(state));
  // History messages are left out because their positions belong to other sessions and would push
  // through to a wrong place.
  const current = pool.filter((source) => source.scope !== "history").map((source) => source.position);
  const through = Math.max(state.through, ...current);
  if (grounded.length === 0) {
    const chat = left(state, completedTurns);
    // Messages that gave no points still count as taken in, except under a card, where the
    // parent's position stands. The progress is emptied because left would carry the old one over.
    return { ...chat, through: state.card ? chat.through : through, progress: [] };
  }
  return {
    ...state,
    ...freshPoint,
    status: "practice",
    through,
    points: grounded,
    index: 0,
    learningArchive: undefined,
    progress: grounded.map(emptyReviewPractice),
  };
}

/**
 * Keeps the proposed order and drops each point that fails. The quote must match letter for
 * letter, capitals included.
 */
function groundedPoints(
  points: readonly FreeChatReviewPoint[],
  pool: readonly FreeChatReviewSource[],
  floor: number,
): FreeChatReviewPoint[] {
  const taken = new Set<string>();
  return points.filter(({ sourceId, original, improved }) => {
    const quoted = pool.some(
      (source) => source.id === sourceId && isReviewMaterial(source, floor) && source.content.includes(original),
    );
    const identity = `${sourceId}:${original}`;
    // Of two points on the same words of one message the first wins, even if their improvements
    // differ. A refused point isn't remembered, so a later one on the same words can still be
    // taken.
    if (!quoted || original.trim() === improved.trim() || taken.has(identity)) return false;
    taken.add(identity);
    return true;
  });
}
