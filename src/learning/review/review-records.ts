import type { FreeChatLearningArchive } from "./learning-archive";
import type {
  FreeChatReviewAttempt,
  FreeChatReviewOutcome,
  FreeChatReviewPromptMode,
  ReviewPractice,
  ReviewPracticeContext,
} from "./practice-attempts";
import type { FreeChatReviewAction } from "./review-actions";
import type { FreeChatReviewPoint } from "./review-point";

/** What the app sends in the learner's place to start a review. Compared to the letter, and never review material. */
export const FREE_CHAT_DUE_REVIEW_REQUEST =
  "Start a speaking review of my earlier learning points, one sentence at a time.";
export const FREE_CHAT_CARD_REVIEW_REQUEST =
  "Start the in-depth speaking review of the card I just finished, one sentence at a time.";

/** The same, to leave the expression in hand. */
export const SPEAKING_REVIEW_SKIP_REQUEST = "Skip this expression and move on.";

/** A chat message that a review point may quote. */
export type FreeChatReviewSource = {
  id: string;
  /** "history" for a message of an earlier session. */
  scope: string;
  position: number;
  content: string;
  /** "speaking_review" when it was said while practising in an earlier review. */
  purpose?: string;
};

type FreeChatReviewStatus = "chat" | "offered" | "practice";

/** One chance to invite again shortly after the learner came back. */
type ReviewReturnOpportunity = { baseline: number; used?: boolean };

/** The teaching already given for a point, in one prompt mode; its other fields are the backend's. */
export type PracticeTeaching = { index: number; mode: FreeChatReviewPromptMode; [field: string]: unknown };

type FreeChatReviewCard = {
  sessionId: string;
  title: string;
  sources: FreeChatReviewSource[];
  /** Of the chat that the card was opened from. */
  parentThrough: number;
  parentSourceFloor?: number;
};

/** The stored review state of one free-chat session. */
export type FreeChatReviewState = {
  status: FreeChatReviewStatus;
  /** Completed turns plus one when a review or an invitation was last left. */
  baseline: number;
  /** The last position of this session that a review has taken in. */
  through: number;
  points: FreeChatReviewPoint[];
  index: number;
  progress?: ReviewPractice[];
  /** Absent while the learner must choose how to go on. */
  promptMode?: FreeChatReviewPromptMode;
  /** The coach has already said the improved wording of the point in hand. */
  modelProvided?: boolean;
  practiceTeaching?: PracticeTeaching;
  invitationUsed?: boolean;
  declines?: number;
  declinedAt?: number;
  returnOpportunity?: ReviewReturnOpportunity;
  sourceFloor?: number;
  originSessionId?: string;
  openingEntryId?: unknown;
  learningArchive?: FreeChatLearningArchive;
  card?: FreeChatReviewCard;
};

/** The prepared history of a whole-history review. */
export type FreeChatReviewHistory = { proposedPoints?: FreeChatReviewPoint[]; [field: string]: unknown };

/** What the review state means for one learner turn. */
export type FreeChatReviewContext = Pick<
  FreeChatReviewState,
  | "returnOpportunity"
  | "invitationUsed"
  | "declinedAt"
  | "declines"
  | "sourceFloor"
  | "originSessionId"
  | "promptMode"
  | "modelProvided"
  | "status"
  | "baseline"
  | "through"
  | "points"
  | "index"
  | "progress"
  | "practiceTeaching"
> & {
  maxDeclines: number;
  repeatAfterTurns: number;
  repeatEnabled: boolean;
  inviteAfterTurns: number;
  history?: FreeChatReviewHistory;
  card?: Pick<FreeChatReviewCard, "sessionId" | "title">;
  practiceStyle: "repeat_first_bounded_application";
  completedTurns: number;
  turnsSinceReview: number;
  invitation: "not_due" | "natural_pause" | "due";
  /** Only the points that teach what the point in hand teaches. */
  learningArchive?: FreeChatLearningArchive & { includedPoints: number; omittedPoints: number };
  practice?: ReviewPracticeContext;
  previousTeaching?: unknown;
  outcome?: FreeChatReviewOutcome;
  sources: FreeChatReviewSource[];
  practiceSources?: FreeChatReviewSource[] | null;
};

/** The model's review decision for one learner turn. */
export type FreeChatReviewEvent = {
  action: FreeChatReviewAction;
  /** The learner asked for it in this turn, rather than answering an invitation. */
  requested: boolean;
  points: FreeChatReviewPoint[];
  practiceMode?: null;
  attempt?: FreeChatReviewAttempt | null;
};
