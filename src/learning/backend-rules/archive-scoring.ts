// How evidence moves a learning point: its mastery, what that rests on, and its next review.
import { freeChatDay } from "../local-day";
import type { FreeChatLearningEvidence, FreeChatLearningPoint } from "../review/learning-archive";
import { wordForm } from "../text-forms";
import type { AssessedTurn, Lesson } from "./archive-evidence";
import { nextFreeChatReviewAt } from "./review-dates";

type Score = {
  /** Local days on which the point was practised or its sentence said. */
  days: string[];
  /** Reviews and days with a supported success. */
  supported: Set<string>;
  credited: FreeChatLearningEvidence[];
  lastCreditedDay?: string;
};

/** Scores the turns in the order in which they happened. */
export function scoreArchive(turns: readonly AssessedTurn[], now: Date, timeZone: string): void {
  const ordered = [...turns].sort(
    ({ evidence: a }, { evidence: b }) => a.at.localeCompare(b.at) || a.requestId.localeCompare(b.requestId),
  );
  const scores = new Map<Lesson, Score>();
  const counted = new Set<string>();
  for (const turn of ordered) {
    const identity = identityOf(turn);
    if (counted.has(identity)) continue;
    counted.add(identity);
    const score = scores.get(turn.lesson) ?? newScore(turn.lesson, timeZone);
    scores.set(turn.lesson, score);
    scoreTurn(turn, score, now, timeZone);
  }
}

/** One turn counts once across all points, while a use counts once for each point. */
function identityOf({ lesson, evidence: { kind, requestId } }: AssessedTurn): string {
  const use = kind === "spontaneous_use" || kind === "supported_use";
  return JSON.stringify(use ? [requestId, lesson.point.target.key] : [requestId]);
}

function newScore({ earliestSource }: Lesson, timeZone: string): Score {
  const days = earliestSource ? [freeChatDay(earliestSource, timeZone)] : [];
  return { days, supported: new Set(), credited: [] };
}

function scoreTurn(turn: AssessedTurn, score: Score, now: Date, timeZone: string): void {
  const { point } = turn.lesson;
  const day = freeChatDay(new Date(turn.evidence.at), timeZone);
  const session = `${turn.episode} ${day}`;
  const evidence = classified(withKnownContrast(turn.evidence, score.credited), turn, score.supported.has(session));
  const metBefore = score.days.some((other) => other < day);
  point.evidence.push(evidence);
  score.days.push(day);
  const { kind } = evidence;
  if (point.mastery === null || kind === "unclassified_success") return;

  const version2 = evidence.policyVersion === 2;
  if (kind === "needs_work") {
    Object.assign(point, { mastery: Math.max(0, point.mastery - 1), basis: "recent_difficulty" });
    point.nextReviewAt = nextFreeChatReviewAt(evidence.at, 1, evidence.timeZone);
  } else if (kind === "supported_success" || kind === "supported_use") {
    if (point.mastery < 1) Object.assign(point, { mastery: 1, basis: "supported" });
    score.supported.add(session);
    const next = nextFreeChatReviewAt(evidence.at, 1, evidence.timeZone);
    const earlier = version2 || point.mastery >= 2 ? point.nextReviewAt : null;
    point.nextReviewAt = earlier && earlier < next ? earlier : next;
  } else if (!version2 || (metBefore && score.lastCreditedDay !== day)) {
    creditUse(point, point.mastery, evidence, score.credited);
    score.credited.push(evidence);
    score.lastCreditedDay = day;
    point.nextReviewAt = nextFreeChatReviewAt(evidence.at, DAYS_TO_REVIEW[point.mastery] ?? 1, evidence.timeZone);
  }
  point.lastPracticedAt = evidence.at;
  point.timeZone = evidence.timeZone;
  point.due = point.nextReviewAt === null || point.nextReviewAt <= now.toISOString();
}

/** By mastery: what the learner uses without support can wait longer every time. */
const DAYS_TO_REVIEW = [1, 1, 3, 7, 16];

function creditUse(
  point: FreeChatLearningPoint,
  mastery: number,
  evidence: FreeChatLearningEvidence,
  credited: readonly FreeChatLearningEvidence[],
): void {
  const reach = (level: number) => {
    point.mastery = Math.min(4, Math.max(level, mastery));
    point.basis = point.mastery >= 3 ? "varied_across_days" : "independent";
  };
  if (evidence.policyVersion === 2) reach(Math.max(2, mastery + 1));
  else if (isVaried(evidence, credited)) reach(3);
  else if (mastery < 2) reach(2);
}

/** The use that the learner's application names as its contrast, if that use was credited. */
function contrasted({ application }: FreeChatLearningEvidence, credited: readonly FreeChatLearningEvidence[]) {
  return credited.find((use) => use.requestId === application?.contrast?.requestId);
}

/** Said again on another day, in another context and in other words. */
function isVaried(evidence: FreeChatLearningEvidence, credited: readonly FreeChatLearningEvidence[]): boolean {
  const earlier = contrasted(evidence, credited);
  if (!earlier?.application || !evidence.application) return false;
  return (
    earlier.day !== evidence.day &&
    earlier.at < evidence.at &&
    wordForm(earlier.application.context) !== wordForm(evidence.application.context) &&
    wordForm(earlier.quote) !== wordForm(evidence.quote)
  );
}

function withKnownContrast(
  evidence: FreeChatLearningEvidence,
  credited: readonly FreeChatLearningEvidence[],
): FreeChatLearningEvidence {
  const { application } = evidence;
  if (!application?.contrast || contrasted(evidence, credited)) return evidence;
  return { ...evidence, application: { ...application, contrast: null } };
}

/** Since version 2 of the policy, a success counts as independent only when nobody had given the wording before. */
function classified(
  evidence: FreeChatLearningEvidence,
  { promptMode, modelProvided }: AssessedTurn,
  supportedToday: boolean,
): FreeChatLearningEvidence {
  const { kind, policyVersion } = evidence;
  if (policyVersion !== 2) return evidence;
  if (kind === "supported_success") return { ...evidence, practice: "repetition" };
  if (kind === "spontaneous_use") return { ...evidence, practice: "spontaneous_use" };
  if (kind !== "independent_success") return evidence;
  if (promptMode === "repeat") return { ...evidence, kind: "supported_success", practice: "repetition" };
  if (promptMode === "application") {
    const prompted = modelProvided === true || supportedToday;
    if (prompted) return { ...evidence, kind: "supported_success", practice: "prompted_application" };
    if (modelProvided === false) return { ...evidence, practice: "spontaneous_use" };
  }
  return { ...evidence, kind: "unclassified_success", practice: "unclassified" };
}
