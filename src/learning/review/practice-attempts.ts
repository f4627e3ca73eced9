import { boolean, oneOf, optional, orNull, type Reader, recordOf, text, where } from "../../common/read-json";
import { type FreeChatApplication, parseFreeChatApplication } from "./learning-target";
import type { FreeChatReviewAction } from "./review-actions";

/** How the coach asks for the next try: the same sentence again, or the wording used in a new one. */
export const FREE_CHAT_REVIEW_PRACTICE_MODES = ["application", "repeat"] as const;
export type FreeChatReviewPromptMode = (typeof FREE_CHAT_REVIEW_PRACTICE_MODES)[number];

/** Counted tries at one point before the learner must choose how to go on. */
export const FREE_CHAT_REVIEW_ATTEMPT_LIMIT = 3;

const COUNTED_KINDS = ["independent_success", "supported_success", "needs_work"] as const;

export const FREE_CHAT_REVIEW_ATTEMPT_KINDS = [
  ...COUNTED_KINDS,
  "clarification",
  "recognition_uncertain",
  "skip",
  "continue_requested",
] as const;

/** The model's assessment of what the learner just said to the point in hand. */
export type FreeChatReviewAttempt = {
  kind: (typeof FREE_CHAT_REVIEW_ATTEMPT_KINDS)[number];
  quote: string | null;
  /** The learner asked for extra practice now. */
  requested: boolean;
  application?: FreeChatApplication | null;
};

/** What was practised at one point. */
export type ReviewPractice = {
  attempts: number;
  independent: number;
  supported: number;
  needsWork: number;
  skipped: boolean;
  unassessedAdvance: boolean;
  /** Tries granted beyond the limit. */
  extraAttempts: number;
};

export type ReviewPracticeContext = ReviewPractice & { defaultLimit: number; choiceRequired: boolean };

/** Only these kinds count as tries. */
export function countedReviewAttempt({ kind }: Pick<FreeChatReviewAttempt, "kind">): boolean {
  return (COUNTED_KINDS as readonly string[]).includes(kind);
}

const attemptFields: Reader<FreeChatReviewAttempt> = recordOf("dropped", {
  kind: oneOf(FREE_CHAT_REVIEW_ATTEMPT_KINDS),
  quote: orNull(text({ min: 1, max: 800 })),
  requested: boolean,
  application: optional(orNull(parseFreeChatApplication)),
});

export const parseFreeChatReviewAttempt: Reader<FreeChatReviewAttempt> = where(
  attemptFields,
  (attempt) =>
    (attempt.quote !== null || !countedReviewAttempt(attempt)) &&
    (attempt.requested || attempt.kind !== "continue_requested"),
);

export function emptyReviewPractice(): ReviewPractice {
  return {
    attempts: 0,
    independent: 0,
    supported: 0,
    needsWork: 0,
    skipped: false,
    unassessedAdvance: false,
    extraAttempts: 0,
  };
}

/** Counters that are absent stand at zero. */
export function freeChatReviewPracticeContext(practice?: Partial<ReviewPractice>): ReviewPracticeContext {
  const counters = { ...emptyReviewPractice(), ...practice };
  const limit = FREE_CHAT_REVIEW_ATTEMPT_LIMIT;
  return { ...counters, defaultLimit: limit, choiceRequired: counters.attempts >= limit + counters.extraAttempts };
}

/**
 * Whether an attempt may go with a review action. A first supported success stays on its point, for the step in which
 * the learner applies the wording, as long as a try is left for it.
 */
export function reviewAttemptAllowed(
  before: ReviewPractice,
  action: FreeChatReviewAction,
  attempt: FreeChatReviewAttempt | null | undefined,
  promptMode: FreeChatReviewPromptMode | undefined,
  nextPromptMode: FreeChatReviewPromptMode | undefined,
): boolean {
  if (!attempt) return true;
  const { kind, requested } = attempt;
  if (countedReviewAttempt(attempt) && freeChatReviewPracticeContext(before).choiceRequired && !requested) return false;
  if (kind === "supported_success" && action === "none") {
    const triesLeft = FREE_CHAT_REVIEW_ATTEMPT_LIMIT + before.extraAttempts - before.attempts;
    return promptMode === "repeat" && nextPromptMode === "application" && before.supported === 0 && triesLeft > 1;
  }
  const settled = kind === "independent_success" || kind === "supported_success" || kind === "skip";
  return action === "finish" || action === (settled ? "next" : "none");
}

/** The counters after a turn. An extra try is granted by what the counters were before it. */
export function applyReviewAttempt(
  before: ReviewPractice | undefined,
  action: FreeChatReviewAction,
  attempt: FreeChatReviewAttempt | null | undefined,
): ReviewPractice {
  const practice = before ?? emptyReviewPractice();
  if (!attempt) return action === "next" ? { ...practice, unassessedAdvance: true } : practice;
  const { kind, requested } = attempt;
  const counted = countedReviewAttempt(attempt);
  const asksForMore = kind === "continue_requested" || (counted && requested);
  const extra = asksForMore && freeChatReviewPracticeContext(practice).choiceRequired;
  return {
    attempts: practice.attempts + Number(counted),
    independent: practice.independent + Number(kind === "independent_success"),
    supported: practice.supported + Number(kind === "supported_success"),
    needsWork: practice.needsWork + Number(kind === "needs_work"),
    skipped: practice.skipped || kind === "skip",
    unassessedAdvance: practice.unassessedAdvance,
    extraAttempts: practice.extraAttempts + Number(extra),
  };
}

/** The sum of one review. Every point falls into exactly one class. */
export type FreeChatReviewOutcome = {
  total: number;
  /** Counted tries at all points together. */
  attempts: number;
  independent: number;
  supported: number;
  needsPractice: number;
  skipped: number;
  unassessed: number;
  notPracticed: number;
  mastery: "not_assessed";
};

type OutcomeClass = "independent" | "supported" | "needsPractice" | "skipped" | "unassessed" | "notPracticed";

export function freeChatReviewOutcome(progress: readonly ReviewPractice[]): FreeChatReviewOutcome {
  const classes = progress.map(outcomeClass);
  const count = (name: OutcomeClass) => classes.filter((entry) => entry === name).length;
  return {
    total: progress.length,
    attempts: progress.reduce((sum, { attempts }) => sum + attempts, 0),
    independent: count("independent"),
    supported: count("supported"),
    needsPractice: count("needsPractice"),
    skipped: count("skipped"),
    unassessed: count("unassessed"),
    notPracticed: count("notPracticed"),
    mastery: "not_assessed",
  };
}

function outcomeClass(practice: ReviewPractice): OutcomeClass {
  if (practice.independent > 0) return "independent";
  if (practice.supported > 0) return "supported";
  if (practice.skipped) return "skipped";
  if (practice.needsWork > 0) return "needsPractice";
  return practice.unassessedAdvance ? "unassessed" : "notPracticed";
}
