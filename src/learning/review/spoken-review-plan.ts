/*
 * Turns one proposed review decision into the instruction for the next spoken reply. The value is
 * first checked against the review context, and a decision that isn't allowed gives phase "none".
 * An allowed one, other than an offer, is applied to a reduced copy of the state; outcome and
 * practice mode are read from the result, while the point just tried is read from the context as
 * it was before. The new state is not returned or stored here.
 */
import {
  type FreeChatReviewAttempt,
  type FreeChatReviewOutcome,
  type FreeChatReviewPromptMode,
  freeChatReviewOutcome,
  freeChatReviewPracticeContext,
  type ReviewPracticeContext,
} from "./practice-attempts";
import type { FreeChatReviewPoint } from "./review-point";
import type {
  FreeChatReviewContext,
  FreeChatReviewEvent,
  FreeChatReviewState,
  PracticeTeaching,
} from "./review-records";
import { allowedFreeChatReviewEvent, allSources } from "./review-state";
import { applyFreeChatReview } from "./review-transitions";

type Aftermath = {
  /** What the learner just tried, and how it went. */
  feedback?: { point: FreeChatReviewPoint; assessment: FreeChatReviewAttempt };
  outcome?: FreeChatReviewOutcome;
};

type Coaching = Aftermath & {
  phase: "coach";
  /** The review has just been accepted. */
  first: boolean;
  total: number;
  index: number;
  point: FreeChatReviewPoint;
  practiceMode: FreeChatReviewPromptMode | "adaptive" | "choice" | "clarify";
  practice: ReviewPracticeContext;
  practiceTeaching?: PracticeTeaching;
};

type NoTargets = {
  phase: "resume_chat";
  ending: "no_targets";
  noReliableErrors: true;
  reviewConsent: "accepted";
  nextAction: "answer_current_input_without_starting_a_drill";
  reason: string;
};

/** What the spoken reply must do for the review in this turn. The model reads it as JSON. */
export type FreeChatReviewSpokenTurn =
  | { phase: "none" }
  | { phase: "invite" }
  | Coaching
  | (Aftermath & { phase: "resume_chat"; ending: "declined" | "stopped" | "round_finished" })
  | NoTargets;

const NO_TARGETS: NoTargets = {
  phase: "resume_chat",
  ending: "no_targets",
  noReliableErrors: true,
  reviewConsent: "accepted",
  nextAction: "answer_current_input_without_starting_a_drill",
  reason: "The learner accepted review; these records did not yield a reliable practice target.",
};

export function freeChatReviewSpokenTurn(context: FreeChatReviewContext, value: unknown): FreeChatReviewSpokenTurn {
  const event = allowedFreeChatReviewEvent(context, value);
  if (!event) return { phase: "none" };
  const { action, attempt, points } = event;
  if (action === "offer") return { phase: "invite" };

  const after = stateAfter(context, event);
  // The index from before the decision names the point that the attempt was about, even when
  // "next" moves the coaching on below.
  const tried = context.points[context.index];
  // Spreading undefined adds no key, so a part that doesn't apply is absent from the object.
  const aftermath: Aftermath = {
    ...(attempt && tried && { feedback: { point: tried, assessment: attempt } }),
    ...(after.progress && { outcome: freeChatReviewOutcome(after.progress) }),
  };
  const practiceMode = modeOf(after, event);

  if (action === "decline") return { phase: "resume_chat", ending: "declined", ...aftermath };
  if (action === "finish") return { phase: "resume_chat", ending: "stopped", ...aftermath };
  if (action === "accept") {
    const [point] = points;
    // Accepting without any point goes back to the chat. The spread hands out a fresh object, so
    // the shared constant can't be changed through it.
    if (!point) return { ...NO_TARGETS };
    const practice = freeChatReviewPracticeContext();
    return { phase: "coach", first: true, total: points.length, index: 0, point, practiceMode, practice };
  }
  if (context.status !== "practice") return { phase: "none" };

  // Only "next" moves on. With three points, "next" at index 1 coaches index 2; "next" at index 2
  // finds nothing at 3 and ends the round.
  const index = context.index + (action === "next" ? 1 : 0);
  const point = context.points[index];
  if (!point) return { phase: "resume_chat", ending: "round_finished", ...aftermath };
  const practice = freeChatReviewPracticeContext(after.progress?.[index]);
  const { practiceTeaching } = context;
  // Stored teaching is passed on only while it still fits: same point, same prompt mode, and no
  // choice due. After "next" from 1 to 2, teaching kept for index 1 is left out.
  const taught =
    index === context.index &&
    !practice.choiceRequired &&
    practiceTeaching?.index === index &&
    practiceTeaching.mode === after.promptMode;
  return {
    phase: "coach",
    first: false,
    total: context.points.length,
    index,
    point,
    practiceMode,
    practice,
    ...(taught && { practiceTeaching }),
    ...aftermath,
  };
}

/** The state after the decision, seen from the running review alone: without its card, its source floor or invitations. */
function stateAfter(context: FreeChatReviewContext, event: FreeChatReviewEvent): FreeChatReviewState {
  const { status, baseline, through, points, index, progress, promptMode, modelProvided } = context;
  const reduced = { status, baseline, through, points, index, progress, promptMode, modelProvided };
  // The sources are gathered from the full context, because the reduced state lacks fields on
  // purpose.
  return applyFreeChatReview(reduced, event, context.completedTurns, allSources(context));
}

/**
 * The order decides: an unclear attempt with action "none" asks for clarification even where a
 * choice is due, and a due choice overrides the stored prompt mode.
 */
function modeOf(after: FreeChatReviewState, { action, attempt }: FreeChatReviewEvent): Coaching["practiceMode"] {
  if (after.status !== "practice") return "adaptive";
  const unclear = attempt?.kind === "clarification" || attempt?.kind === "recognition_uncertain";
  if (action === "none" && unclear) return "clarify";
  if (freeChatReviewPracticeContext(after.progress?.[after.index]).choiceRequired) return "choice";
  return after.promptMode ?? "adaptive";
}
