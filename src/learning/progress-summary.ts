import type { FreeChatLearningArchive, FreeChatLearningPoint } from "./review/learning-archive";

export const MASTERY_LABEL_KEYS = [
  "new",
  "initial_practice",
  "next_day_consolidation",
  "cross_week_consolidation",
  "mastered",
] as const;

export type MasteryLabelKey = (typeof MASTERY_LABEL_KEYS)[number] | "needs_evidence";

/** One expression and how near it is. Two values go under two names each, of which older answers have only one. */
export type LearningProgressPoint = {
  key: string;
  label: string;
  stage: FreeChatLearningPoint["basis"];
  attempts: number;
  lastPracticedAt?: string | null;
  nextReviewAt?: string | null;
  nextReviewDueAt?: string | null;
  due?: boolean;
  isDueNow?: boolean;
  /** 0 to 4; null when the evidence conflicts. */
  masteryStage: number | null;
  masteryLabelKey: MasteryLabelKey;
};

export type LearningProgressSummary = {
  account: string;
  total: number;
  omitted: number;
  timeZone: string;
  points: LearningProgressPoint[];
};

export type ProgressPoint = LearningProgressPoint | FreeChatLearningPoint;

/** What the screens read of a point, whether it comes from the summary or from the archive itself. */
export function progressView(point: ProgressPoint) {
  if ("target" in point) {
    const { target, basis, mastery, lastPracticedAt, nextReviewAt, due } = point;
    return {
      key: target.key,
      label: target.label,
      stage: basis,
      lastPracticedAt,
      masteryStage: mastery,
      masteryLabelKey: mastery === null ? ("needs_evidence" as const) : MASTERY_LABEL_KEYS[mastery]!,
      nextReviewDueAt: nextReviewAt,
      isDueNow: due,
    };
  }
  const { key, label, stage, lastPracticedAt, masteryStage, masteryLabelKey } = point;
  const nextReviewDueAt = point.nextReviewDueAt ?? point.nextReviewAt;
  return {
    key,
    label,
    stage,
    lastPracticedAt,
    masteryStage,
    masteryLabelKey,
    nextReviewDueAt,
    isDueNow: point.isDueNow ?? point.due,
  };
}

/** What is due comes first, then what is least known, then what was practised longest ago. */
export function compareLearningProgress(a: ProgressPoint, b: ProgressPoint): number {
  const [first, second] = [progressView(a), progressView(b)];
  return (
    // Without the flag nothing is known, and the rest decides.
    Number(second.isDueNow) - Number(first.isDueNow) ||
    (first.masteryStage ?? 5) - (second.masteryStage ?? 5) ||
    practicedAt(first.lastPracticedAt) - practicedAt(second.lastPracticedAt) ||
    first.key.localeCompare(second.key)
  );
}

function practicedAt(date: string | null | undefined): number {
  return Date.parse(date ?? "") || 0;
}

const mostPoints = 50;

/** The summary that the backend makes of an archive. */
export function learningProgress({
  points,
  totalPoints,
  timeZone,
}: Pick<FreeChatLearningArchive, "points" | "totalPoints" | "timeZone">): Omit<LearningProgressSummary, "account"> {
  const shown = [...points].sort(compareLearningProgress).slice(0, mostPoints);
  return {
    total: totalPoints,
    omitted: Math.max(0, totalPoints - shown.length),
    timeZone,
    points: shown.map((point) => ({
      ...progressView(point),
      attempts: point.evidence.length,
      nextReviewAt: point.nextReviewAt,
      due: point.due,
    })),
  };
}
