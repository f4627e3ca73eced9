/*
 * Shrinks a learning archive to an excerpt that the caller's own test accepts. Points are ranked,
 * cut down to a few uses each and added one by one, while counts of what was left out travel
 * along.
 */
import type { FreeChatLearningArchive, FreeChatLearningPoint } from "./learning-archive";

type ExcerptPoint = FreeChatLearningPoint & {
  examplesOmitted: number;
  evidenceExcerpt: true;
  totalEvidence: number;
};

export type LearningExcerpt = Omit<FreeChatLearningArchive, "points"> & {
  points: ExcerptPoint[];
  includedPoints: number;
  omittedPoints: number;
};

/** As much of an archive as fits the caller's budget, the most relevant points first. */
export function freeChatLearningContext(
  archive: FreeChatLearningArchive | undefined,
  priorityKeys: readonly string[] = [],
  fits: (candidate: LearningExcerpt) => boolean = () => true,
): LearningExcerpt | undefined {
  if (!archive) return undefined;
  const first = ({ target }: FreeChatLearningPoint) => Number(priorityKeys.includes(target.key));
  // Sorts a copy, so the archive keeps its order. A point without a review date compares as an
  // empty string and comes before dated ones.
  const ordered = [...archive.points].sort(
    (a, b) =>
      first(b) - first(a) ||
      Number(b.due) - Number(a.due) ||
      (a.nextReviewAt ?? "").localeCompare(b.nextReviewAt ?? "") ||
      a.target.key.localeCompare(b.target.key),
  );
  const excerpt = (points: ExcerptPoint[]): LearningExcerpt => ({
    ...archive,
    points,
    includedPoints: points.length,
    omittedPoints: archive.totalPoints - points.length,
  });
  let kept = excerpt([]);
  // A point that does not fit is passed over without ending the loop, so a smaller one further
  // down may still get in.
  for (const point of ordered) {
    const candidate = excerpt([...kept.points, cut(point)]);
    if (fits(candidate)) kept = candidate;
  }
  return kept;
}

/** A point with its last uses and without its examples; the counts still describe the whole point when it is cut again. */
function cut(point: FreeChatLearningPoint & Partial<ExcerptPoint>): ExcerptPoint {
  const { evidence, examples } = point;
  const uses = evidence.filter(({ kind }) => kind === "independent_success" || kind === "spontaneous_use");
  // The map keeps one entry per requestId: of a success, a failure and a success, all independent
  // requests, the last is picked twice but kept once, leaving two.
  const last = new Map([...uses.slice(-2), ...evidence.slice(-1)].map((entry) => [entry.requestId, entry]));
  return {
    ...point,
    examples: [],
    examplesOmitted: point.examplesOmitted ?? examples.length,
    evidence: [...last.values()],
    evidenceExcerpt: true,
    totalEvidence: point.totalEvidence ?? evidence.length,
  };
}
