import type { FreeChatReviewOutcome } from "./review/practice-attempts";
import type { FreeChatReviewContext } from "./review/review-records";

/** One message. Those of a turn are "u_" and "a_" with the turn's request id. */
export type FreeChatMessage = {
  id: string;
  role: "user" | "assistant";
  content: string;
  /** Display order; fractions are allowed. */
  position?: number | null;
  createdAt?: string | null;
  /** The learner's words were saved without an assessment. */
  unassessed?: boolean;
  /** The request whose reply is missing. */
  unansweredRequestId?: string | null;
};

/** The activity that runs in place of the chat. */
export type FreeChatChild = {
  kind: "standard_activity" | "daily" | "topic";
  /** The card's id. */
  id: string;
  practiceMode?: string;
  /** The article of a daily child, the topic of a topic child. */
  resourceId: string;
  title: string;
};

/** Whether an activity has taken the chat's place on the screen; a topic has a screen of its own. */
export function activityRuns({ child }: { child?: FreeChatChild | null }): boolean {
  return child ? child.kind !== "topic" : false;
}

/** A card that leads on from the chat. */
export type FreeChatOffer = {
  id: string;
  kind: FreeChatChild["kind"];
  practiceMode?: string;
  resourceId: string;
  imageUrl?: string | null;
  /** One more to choose from. */
  alternative?: boolean;
  title: string;
};

/** A speaking review that a typed turn asked for. */
export type FreeChatReviewPreparation = {
  /** The typed turn. */
  requestId: string;
  /** The chat goes on meanwhile; otherwise the turn waits for it. */
  background?: boolean;
  status?: string;
  fullyPrepared?: boolean;
  targetCount?: number;
};

/** The backend's compiled speaking-review policy of a free-chat connection. */
export type ReviewTaskPolicy = {
  recognition?: { instructions: string };
  assessment: { instructions: string };
  teaching: { instructions: string };
};

/** What the voice session reads when a turn was saved. */
type VoiceTerms = {
  /** Another voice connection took this one's place. */
  voiceReplaced?: boolean;
  /** How many turns the instructions know of. */
  nativeContextThrough?: number;
  goalEvidenceEnabled?: boolean;
  reviewTaskPolicy?: ReviewTaskPolicy;
  recognitionInstructions?: string;
  learningReview?: FreeChatReviewContext;
  conversationInstructions?: string;
  sessionInstructions?: string;
};

/**
 * The whole free chat as the backend holds it; every request that changes or re-reads it answers with one. The app never
 * edits it, it only takes a newer one.
 */
export type FreeChatSessionState = {
  sessionId: string;
  /** The recent part of the conversation. */
  messages: FreeChatMessage[];
  /** Messages of the latest requests that `messages` may not hold yet; those of `messages` win. */
  requestMessages?: FreeChatMessage[] | null;
  /** Leads to the page before `messages`; absent when nothing is older. */
  historyCursor?: string | null;
  /** "pending" while the coach's opening words are being written. */
  openingStatus?: string;
  /** This visit of a card. */
  selectionId?: string;
  child?: FreeChatChild | null;
  /** The conversation has ended and is saved. */
  closed?: boolean;
  outcome?: { completedTurns: number; review?: FreeChatReviewOutcome } | null;
  /** "offered" as an invitation, "practice" while points are practised; `index` counts from 0. */
  speakingReview?: { status: "offered" | "practice"; index: number; total: number; token: string } | null;
  /** A review of the card that the learner has just finished. */
  cardReview?: { sessionId: string; status: string; autoStart?: boolean } | null;
  /** The learner came back from a card; `enabled` when voice should go on. */
  cardVoiceReturn?: { id: string; enabled: boolean } | null;
  /** The reply that is being made, with status "pending". */
  replyRequest?: { id: string; status: string } | null;
  reviewPreparation?: FreeChatReviewPreparation | null;
  offers: FreeChatOffer[];
  offerGroupId?: string | null;
  /** A short label for testers. */
  stage: string;
  /** The learner was talking by voice when this state was made. */
  resumeVoice?: boolean;
  /** The learner asked for an offered card. */
  cardOpening?: { requestId: string; cardId: string } | null;
  /** The finished card has no sentences of the learner that could be reviewed. */
  cardReviewUnavailable?: boolean;
  /** A typed request was carried over from a session that had ended. */
  textRequestRollover?: { fromSessionId: string; toSessionId: string; requestId: string } | null;
} & VoiceTerms;

/** A page of earlier messages. */
export type FreeChatHistoryPage = { sessionId: string; messages: FreeChatMessage[]; historyCursor?: string | null };
