import type { FreeChatApplication, FreeChatLearningTarget } from "./learning-target";
import type { FreeChatReviewPoint } from "./review-point";

type FreeChatEvidenceKind =
  | "independent_success"
  | "supported_success"
  | "needs_work"
  | "spontaneous_use"
  | "supported_use"
  | "unclassified_success";

/** One assessed use of what a learning point teaches. */
export type FreeChatLearningEvidence = {
  requestId: string;
  sessionId: string;
  sourceId: string;
  at: string;
  /** The local calendar day of `at` in `timeZone`. */
  day: string;
  timeZone: string;
  kind: FreeChatEvidenceKind;
  quote: string;
  application?: FreeChatApplication;
  policyVersion?: 2;
  practice?: "repetition" | "prompted_application" | "spontaneous_use" | "unclassified";
};

type FreeChatLearningBasis =
  | "not_practiced"
  | "supported"
  | "independent"
  | "varied_across_days"
  | "recent_difficulty"
  | "classification_conflict";

export type FreeChatLearningPoint = {
  target: FreeChatLearningTarget;
  /** 0 to 4; null when two review points contradict each other about what the key means. */
  mastery: number | null;
  basis: FreeChatLearningBasis;
  examples: FreeChatReviewPoint[];
  evidence: FreeChatLearningEvidence[];
  lastPracticedAt: string | null;
  nextReviewAt: string | null;
  timeZone: string;
  due: boolean;
};

/** What the learner has practised over weeks, with the time of each point's next review. */
export type FreeChatLearningArchive = {
  version: 1 | 2;
  policy: "learning-evidence/v1" | "learning-evidence/v2";
  asOf: string;
  timeZone: string;
  totalPoints: number;
  unclassifiedPoints: number;
  points: FreeChatLearningPoint[];
};
